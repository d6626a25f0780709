import { Component } from '@angular/core';
import { PAGE_FRAME } from '../../../../kit/elements/page-header';
import { IntroFlag } from '../../../../kit/intro-flag';
import { NavCtrl } from '../../../../kit/nav-ctrl';
import { Notice } from '../../../../kit/views/notice';
import { screens } from '../../../../screens';

/** What the Pix statement is for; each customer can hide this page. */
@Component({
  selector: 'page-dashboard-pix-extrato-reembolso-01-intro',
  imports: [PAGE_FRAME, Notice],
  template: `
    <page-header title="Extrato" />
    <notice
      picture="pages/dashboard/pix/pix-main-mobile"
      main="Continuar"
      second="Não exibir novamente"
      [headings]="['Extrato']"
      (mainTapped)="go()"
      (secondTapped)="skip()"
    >
      <p>
        Aqui você pode ver suas transferências feitas com PIX. Clique nelas para saber mais, baixar o comprovante ou
        relatar um ocorrido.
      </p>
    </notice>
  `,
})
export class DashboardPixExtratoReembolso01IntroPage {
  readonly pages = { filtro: screens.DashboardPixExtratoReembolso02aFiltroPeriodoPage };

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly introFlag: IntroFlag,
  ) {}

  go() {
    return this.navCtrl.push(this.pages.filtro);
  }

  skip() {
    void this.introFlag.hide({ perUser: 'extrato-reembolso' });
    return this.go();
  }
}
