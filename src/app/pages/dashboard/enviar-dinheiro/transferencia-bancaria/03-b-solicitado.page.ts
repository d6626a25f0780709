import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Says that a TED waits for approval. */
@Component({
  selector: 'page-dashboard-enviar-dinheiro-02-b-transferencia-a-bancaria-03-b-solicitado',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
  template: `
    <page-header title="Solicitar Transferência" />
    <notice
      picture="general/success"
      main="Nova transferência"
      [headings]="['Solicitação de envio de dinheiro realizado!']"
      (mainTapped)="action__restart()"
    >
      <p>Sua solicitação de transferência bancária foi <b>realizada com sucesso</b>!</p>
      <p>Aguarde aprovação.</p>
    </notice>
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
