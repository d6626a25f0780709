import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** The last page of the cancellation. */
@Component({
  selector: 'page-dashboard-servicos-cancelar-conta-05-sucesso',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
  template: `
    <page-header title="Cancelar Conta" />
    <notice
      picture="pages/dashboard/servicos/cancelar-conta/success-illustration.png"
      main="Até breve"
      [headings]="['Sua conta será cancelada em até 24h.']"
      (mainTapped)="action__leave()"
    >
      <p>Um e-mail será enviado explicando todos os procedimentos deste cancelamento.</p>
      <p>Ao sair deste aplicativo você não poderá mais acessá-lo.</p>
    </notice>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardServicosCancelarConta05SucessoPage {
  constructor(private readonly navCtrl: NavCtrl) {}

  action__leave() {
    return this.navCtrl.popToRoot();
  }
}
