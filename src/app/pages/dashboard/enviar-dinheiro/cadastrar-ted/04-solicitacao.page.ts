import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { TedRequested } from '../ted-requested';

/** Says that a TED waits for the administration's approval. */
@Component({
  selector: 'page-dashboard-cadastrar-ted-04-solicitacao',
  imports: [PAGE_FRAME, DashboardTabsComponent, TedRequested],
  template: `
    <page-header title="Cadastrar TED" />
    <ted-requested (restarted)="action__restart()" />
    <dashboard-tabs active="home" />
  `,
})
export class DashboardCadastrarTed04SolicitacaoPage {
  readonly pages = {
    dashboard: screens.DashboardHomePage,
    'cadastrar-ted': screens.DashboardCadastrarTed01InicioPage,
  };

  constructor(private readonly navCtrl: NavCtrl) {}

  async action__restart() {
    await this.navCtrl.rootThenPush(this.pages.dashboard, this.pages['cadastrar-ted']);
  }
}
