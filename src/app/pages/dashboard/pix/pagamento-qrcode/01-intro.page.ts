import { Component } from '@angular/core';
import { PAGE_FRAME } from '../../../../kit/elements/page-header';
import { IntroFlag } from '../../../../kit/intro-flag';
import { NavCtrl } from '../../../../kit/nav-ctrl';
import { Notice } from '../../../../kit/views/notice';
import { screens } from '../../../../screens';

/** How to pay a code with the camera; each customer can hide this page. */
@Component({
  selector: 'page-dashboard-pix-pagamento-qrcode-01-intro',
  imports: [PAGE_FRAME, Notice],
  template: `
    <page-header title="Pagamento com QRCode PIX" />
    <notice
      picture="pages/dashboard/pix/pix-main-mobile"
      main="Continuar"
      second="Não exibir novamente"
      [headings]="['Pagamento por QRCode PIX']"
      (mainTapped)="go()"
      (secondTapped)="skip()"
    >
      <p>Faça a leitura de um QRCode PIX com sua câmera para realizar um pagamento.</p>
    </notice>
  `,
})
export class DashboardPixPagamentoQrcode01IntroPage {
  readonly pages = { pagamento: screens.DashboardPixPagamentoQrcode02PagamentoPage };

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly introFlag: IntroFlag,
  ) {}

  go() {
    return this.navCtrl.push(this.pages.pagamento);
  }

  skip() {
    void this.introFlag.hide({ perUser: 'pagar-qr-code' });
    return this.go();
  }
}
