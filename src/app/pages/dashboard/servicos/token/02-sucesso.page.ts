import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

@Component({
  selector: 'page-dashboard-servicos-token-02-sucesso',
  template: `
    <page-header title="Token de Segurança" />
    <notice
      picture="pages/dashboard/servicos/token/success-illustration.png"
      [headings]="['Seu Token foi habilitado com sucesso neste dispositivo!']"
      main="Prosseguir"
      (mainTapped)="continue()"
    >
      <p>As transações de transferência entre contas e bancárias só poderão ser realizados por este aparelho.</p>
    </notice>
    <dashboard-tabs active="servicos" />
  `,
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
})
export class DashboardServicosToken02SucessoPage {
  readonly pages = { dashboard: screens.DashboardHomePage };

  constructor(private readonly navCtrl: NavCtrl) {}

  async continue() {
    await this.navCtrl.setRoot(this.pages.dashboard);
  }
}
