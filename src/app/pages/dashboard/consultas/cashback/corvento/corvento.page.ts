import { Component } from '@angular/core';
import { UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { type MenuEntry, MenuList } from '@kit/views/menu-list';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

/** What a partner's customers can do with their cashback. No page leads here. */
@Component({
  selector: 'page-dashboard-corvento-cashback',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList],
  template: `
    <page-header title="Cashback Corventto" />
    <ion-content>
      <menu-list icons="pages/dashboard/consultas/menu-" [entries]="menuItems" (go)="go($event)" />
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardCorventoCashbackPage {
  readonly pages = { 'transfer-cashback': screens.DashboardCorventoCashbackTransferPage };
  readonly menuItems: MenuEntry[] = [
    { title: 'Transferir Cashback', key: 'transfer-cashback' },
    { title: 'Comprar Cashback', key: 'buy-cashback' },
    { title: 'Pagar com Cashback', key: 'pay-cashback' },
    { title: 'Resgatar Cashback', key: 'withdraw-cashback' },
    { title: 'Extrato de Cashback', key: 'receipt-cashback' },
  ];

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly utilToasts: UtilToasts,
  ) {}

  async go(key: string) {
    if (key === 'transfer-cashback') return this.navCtrl.push(this.pages[key]);
    void this.utilToasts.say('error', 'Esta página ainda não está disponível.', 2000);
  }
}
