import { Component } from '@angular/core';
import { PAGE_FRAME } from '../../../../kit/elements/page-header';
import { IntroFlag } from '../../../../kit/intro-flag';
import { NavCtrl } from '../../../../kit/nav-ctrl';
import { Notice } from '../../../../kit/views/notice';
import { screens } from '../../../../screens';

/** What Pix keys can be managed for; each customer can hide this page. */
@Component({
  selector: 'page-dashboard-pix-gerenciamento-chaves-01-intro',
  imports: [PAGE_FRAME, Notice],
  template: `
    <page-header title="Gerenciamento de Chaves" />
    <notice
      picture="pages/dashboard/pix/pix-main-mobile"
      main="Continuar"
      second="Não exibir novamente"
      (mainTapped)="go()"
      (secondTapped)="skip()"
    >
      <h2>Gerenciamento<br />de Chaves</h2>
      <p>
        Traga suas chaves para o nosso app!<br />
        Aqui você pode registrar, gerenciar, fazer portabilidade de suas chaves de outros bancos e muito mais.
      </p>
    </notice>
  `,
})
export class DashboardPixGerenciamentoChaves01IntroPage {
  readonly pages = { enderecamento: screens.DashboardPixGerenciamentoChaves02EnderecamentoPage };

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly introFlag: IntroFlag,
  ) {}

  go() {
    return this.navCtrl.push(this.pages.enderecamento);
  }

  skip() {
    void this.introFlag.hide({ perUser: 'gerenciamento-chave' });
    return this.go();
  }
}
