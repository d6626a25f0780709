import { Component, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { BuySellFilter, Sale } from '@core/endpoints/transfers';
import { PAGE_FRAME } from '@kit/elements/page-header';
import type { Total } from '@kit/lists/period-list';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { BuySellPeriod } from '../buy-sell';
import { BuySellList } from '../buy-sell-list';

/** The merchant's sales, with the total of those that went through. */
@Component({
  selector: 'page-dashboard-cashback-vendas-minhas-vendas',
  imports: [PAGE_FRAME, BuySellList, DashboardTabsComponent],
  template: `
    <page-header title="Minhas Vendas">
      <button type="button" (click)="filter(list.shown())"><vector src="general/filter" /> Filtrar</button>
    </page-header>
    <buy-sell-list
      #list
      [filter]="navParams()"
      [load]="getSalesListCustomer"
      [totals]="totals()"
      (opened)="open($event)"
    />
    <dashboard-tabs active="home" />
  `,
})
export class DashboardCashbackVendasMinhasVendasPage {
  readonly pages = {
    filtro: screens.DashboardCashbackVendasMinhasVendasFiltroPage,
    detalhe: screens.DashboardCashbackVendasMinhasVendasDetalhePage,
  };
  readonly navParams = input<BuySellPeriod>();
  readonly totals = signal(totalOf(0));

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
  ) {}

  readonly getSalesListCustomer = async (filter: BuySellFilter) => {
    const result = await this.apiCtrl.c('transfers:GetSalesListExtract', filter, QUIET);
    if (result.status === 'error') return undefined;
    const { totalAmountSaleConfirmed, salesList } = result.data;
    // Without sales the total may be missing. With sales, a missing total doesn't mean 0.
    const total = totalAmountSaleConfirmed ?? (salesList.length ? undefined : 0);
    this.totals.set(total === undefined ? [] : totalOf(total));
    return salesList.map((sale) => ({ ...sale, at: sale.date, note: sale.compressedDescription }));
  };

  async filter(shown: BuySellPeriod) {
    await this.navCtrl.push(this.pages.filtro, shown);
  }

  async open(sale: Sale) {
    await this.navCtrl.push(this.pages.detalhe, { sale });
  }
}

const totalOf = (amount: number): Total[] => [{ label: 'Total de Vendas Efetivadas', amount }];
