import { Component } from '@angular/core';
import { PAGE_FRAME } from '../../../../kit/elements/page-header';
import { IntroFlag } from '../../../../kit/intro-flag';
import { NavCtrl } from '../../../../kit/nav-ctrl';
import { Notice } from '../../../../kit/views/notice';
import { screens } from '../../../../screens';

/** What a Pix code is good for; each customer can hide this page. */
@Component({
  selector: 'page-dashboard-pix-recebimento-qrcode-01-intro',
  imports: [PAGE_FRAME, Notice],
  template: `
    <page-header title="Recebimento por QRCode PIX" />
    <notice
      picture="pages/dashboard/pix/pix-main-mobile"
      main="Continuar"
      second="Não exibir novamente"
      (mainTapped)="go()"
      (secondTapped)="skip()"
    >
      <h2>Recebimento por<br />QRCode PIX</h2>
      <p>Crie e compartilhe um QRCode para receber um pagamento!</p>
    </notice>
  `,
})
export class DashboardPixRecebimentoQrcode01IntroPage {
  readonly pages = { recebimento: screens.DashboardPixRecebimentoQrcode02RecebimentoPage };

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly introFlag: IntroFlag,
  ) {}

  go() {
    return this.navCtrl.push(this.pages.recebimento);
  }

  skip() {
    void this.introFlag.hide({ perUser: 'receber-pix' });
    return this.go();
  }
}
