import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { HideableIntro } from '@kit/views/hideable-intro';
import { screens } from '@screens';

/** Explains how to receive money with a Pix code. Each customer can hide this page. */
@Component({
  selector: 'page-dashboard-pix-recebimento-qrcode-01-intro',
  imports: [PAGE_FRAME, HideableIntro],
  template: `
    <page-header title="Recebimento por QRCode PIX" />
    <hideable-intro flag="receber-pix" [next]="pages.recebimento">
      <h2>Recebimento por<br />QRCode PIX</h2>
      <p>Crie e compartilhe um QRCode para receber um pagamento!</p>
    </hideable-intro>
  `,
})
export class DashboardPixRecebimentoQrcode01IntroPage {
  readonly pages = { recebimento: screens.DashboardPixRecebimentoQrcode02RecebimentoPage };
}
