import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { TedRequested } from '../ted-requested';

/** Says that a TED waits for approval. No page leads here. */
@Component({
  selector: 'page-dashboard-enviar-dinheiro-02-b-transferencia-a-bancaria-03-b-solicitado',
  imports: [PAGE_FRAME, DashboardTabsComponent, TedRequested],
  template: `
    <page-header title="Solicitar Transferência" />
    <ted-requested (restarted)="action__restart()" />
    <dashboard-tabs active="home" />
  `,
})
export class DashboardEnviarDinheiro02BTransferenciaABancaria03BSolicitadoPage {
  readonly pages = {
    dashboard: screens.DashboardHomePage,
    pagamento: screens.DashboardEnviarDinheiro01InicioPage,
  };

  constructor(private readonly navCtrl: NavCtrl) {}

  async action__restart() {
    await this.navCtrl.rootThenPush(this.pages.dashboard, this.pages.pagamento);
  }
}
