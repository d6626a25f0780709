import { Component } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl, menuOf } from '@kit/nav-ctrl';
import { type MenuEntry, MenuList } from '@kit/views/menu-list';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** The merchant's sales menu. */
@Component({
  selector: 'page-dashboard-cashback-vendas',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList],
  template: `
    <page-header [title]="partner" />
    <ion-content>
      <menu-list [entries]="menuItems" (go)="changePage($event)" />
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardCashbackVendasPage {
  readonly pages = {
    'aprovacoes-vendas': screens.DashboardCashbackVendasAprovarVendasPage,
    'minhas-vendas': screens.DashboardCashbackVendasMinhasVendasPage,
    'vender-parceiro': screens.DashboardOpcoesMeuQrcode01DefinirValorPage,
  };
  readonly partner: string;
  readonly menuItems: MenuEntry<keyof typeof this.pages>[];

  constructor(
    { partnerShortName }: EnvCtrl,
    private readonly navCtrl: NavCtrl,
  ) {
    this.partner = partnerShortName;
    this.menuItems = [
      { title: 'Aprovações de Vendas', key: 'aprovacoes-vendas' },
      { title: 'Minhas Vendas', key: 'minhas-vendas' },
      { title: `Vender com ${partnerShortName}`, key: 'vender-parceiro' },
    ];
  }

  changePage(key: keyof typeof this.pages) {
    return this.navCtrl.push(menuOf(this.pages)[key]);
  }
}
