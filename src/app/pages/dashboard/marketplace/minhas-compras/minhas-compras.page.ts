import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { BuySellFilter, Purchase } from '@core/endpoints/transfers';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { type BuySellPeriod, periodLabel } from '../buy-sell';
import { BuySellList } from '../buy-sell-list';

/** The buyer's purchases at partners' shops. */
@Component({
  selector: 'page-dashboard-cashback-compras-minhas-compras',
  imports: [PAGE_FRAME, BuySellList, DashboardTabsComponent],
  template: `
    <page-header title="Minhas Compras">
      <button type="button" (click)="filter(list.shown())"><vector src="general/filter" /> Filtrar</button>
    </page-header>
    <buy-sell-list #list [filter]="navParams()" [load]="getBuyListCustomer" (opened)="open($event)">
      <p>{{ periodLabel(list.shown()) }}</p>
    </buy-sell-list>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardCashbackComprasMinhasComprasPage {
  readonly pages = {
    filtro: screens.DashboardCashbackComprasMinhasComprasFiltroPage,
    detalhe: screens.DashboardCashbackComprasMinhasComprasDetalhePage,
  };
  readonly navParams = input<BuySellPeriod>();
  readonly periodLabel = periodLabel;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
  ) {}

  readonly getBuyListCustomer = async (filter: BuySellFilter) => {
    const result = await this.apiCtrl.c('transfers:GetBuyListExtract', filter, QUIET);
    if (result.status === 'error') return undefined;
    return result.data.map((buy) => ({
      ...buy,
      at: buy.paymentDate,
      note: buy.description,
      cashback: buy.cashbackAmount,
    }));
  };

  async filter(shown: BuySellPeriod) {
    await this.navCtrl.push(this.pages.filtro, shown);
  }

  async open(buy: Purchase) {
    await this.navCtrl.push(this.pages.detalhe, { buy });
  }
}
