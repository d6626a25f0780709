import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** A friend has been invited. */
@Component({
  selector: 'page-dashboard-servicos-indicar-amigos-02-sucesso',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
  template: `
    <page-header title="Indicar Amigos" />
    <notice
      picture="pages/dashboard/servicos/indicar-amigos/success-illustration.png"
      main="Indicar novo amigo"
      [headings]="['Sua indicação foi enviada com sucesso!']"
      (mainTapped)="action__restart()"
    />
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardServicosIndicarAmigos02SucessoPage {
  readonly pages = { 'indicar-amigos': screens.DashboardServicosIndicarAmigos01DadosPage };

  constructor(private readonly navCtrl: NavCtrl) {}

  async action__restart() {
    await this.navCtrl.pushAndDrop(this.pages['indicar-amigos'], undefined, 1);
  }
}
