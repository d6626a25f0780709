import { Component, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { BuySellPeriod } from '../buy-sell';
import { BuySellFilterForm } from '../buy-sell-filter';

/** Filters the list of purchases. */
@Component({
  selector: 'page-dashboard-cashback-compras-minhas-compras-filtro',
  imports: [PAGE_FRAME, BuySellFilterForm, DashboardTabsComponent],
  template: `
    <page-header title="Minhas Compras" />
    <buy-sell-filter [shown]="navParams()" (filtered)="handleSubmit($event)" />
    <dashboard-tabs active="home" />
  `,
})
export class DashboardCashbackComprasMinhasComprasFiltroPage {
  readonly pages = { lista: screens.DashboardCashbackComprasMinhasComprasPage };
  /** The list's current period and filter. */
  readonly navParams = input.required<BuySellPeriod>();

  constructor(private readonly navCtrl: NavCtrl) {}

  async handleSubmit(period: BuySellPeriod) {
    await this.navCtrl.push(this.pages.lista, period);
  }
}
