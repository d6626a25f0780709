import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { type MenuEntry, MenuList } from '@kit/views/menu-list';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

/** The phone insurance menu. */
@Component({
  selector: 'page-dashboard-seguros-seguro-celular-menu',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList],
  template: `
    <page-header title="Seguros" />
    <ion-content>
      <menu-list [entries]="menuItems" (go)="go($event)" />
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardSegurosSeguroCelularMenuPage {
  readonly pages = {
    'contratar-seguro-celular': screens.ContratarSeguroCelular__01_DetalhesAparelhoPage,
    'seguros-ativos': screens.DashboardSegurosSegurosAtivos01SegurosAtivosPage,
    'historico-pagamentos': screens.DashboardSegurosHistoricoPagamentosPage,
  };
  readonly menuItems: MenuEntry<keyof typeof this.pages>[] = [
    { title: 'Contratar Proteção de Celular', key: 'contratar-seguro-celular' },
    { title: 'Seguros Ativos', key: 'seguros-ativos' },
    { title: 'Histórico de Pagamentos', key: 'historico-pagamentos' },
  ];

  constructor(private readonly navCtrl: NavCtrl) {}

  async go(key: keyof typeof this.pages) {
    await this.navCtrl.push(this.pages[key]);
  }
}
