import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { HideableIntro } from '@kit/views/hideable-intro';
import { screens } from '@screens';

/** Explains how to pay a code with the camera. Each customer can hide this page. */
@Component({
  selector: 'page-dashboard-pix-pagamento-qrcode-01-intro',
  imports: [PAGE_FRAME, HideableIntro],
  template: `
    <page-header title="Pagamento com QRCode PIX" />
    <hideable-intro flag="pagar-qr-code" [next]="pages.pagamento">
      <h2>Pagamento por<br />QRCode PIX</h2>
      <p>Faça a leitura de um QRCode PIX com sua câmera para realizar um pagamento.</p>
    </hideable-intro>
  `,
})
export class DashboardPixPagamentoQrcode01IntroPage {
  readonly pages = { pagamento: screens.DashboardPixPagamentoQrcode02PagamentoPage };
}
