import { Component, type OnInit, computed, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { Sale } from '@core/endpoints/transfers';
import { formatDate } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { type Decision, DecisionList } from '@kit/lists/decision-list';
import { RecordList } from '@kit/lists/record-list';
import { NavCtrl } from '@kit/nav-ctrl';
import { reais } from '@kit/text';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

const entryOf = (sale: Sale) => ({
  id: sale.id,
  sale,
  icon: 'pages/dashboard/consultas/menu-transferencias-realizadas',
  title: ['Compra', sale.customerName].filter(Boolean).join(' de '),
  lines: [
    `Data: ${formatDate('DMYHMS', sale.date)}`,
    `Valor Total: ${reais(sale.amount)}`,
    `Valor pago pelo APP: ${reais(sale.amountPaidAccount)}`,
    `A receber do cliente: ${reais(sale.amountPaidOtherWays)}`,
  ],
});

/** Purchases that await the merchant's approval. */
@Component({
  selector: 'page-dashboard-cashback-vendas-aprovar-vendas',
  imports: [PAGE_FRAME, DashboardTabsComponent, DecisionList, RecordList],
  template: `
    <page-header title="Aprovação de Vendas" />
    <ion-content>
      <record-list
        empty="Sua empresa não tem nenhuma aprovação pendente."
        [state]="state()"
        [rows]="salesToApproved()"
        (retry)="getSalesToApproved()"
      >
        <section>
          <h2 class="day">Aprovações Pendentes</h2>
          <decision-list
            [items]="salesToApproved()"
            accept="Aprovar"
            refuse="Reprovar"
            (decided)="approveSale($event)"
          />
        </section>
      </record-list>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardCashbackVendasAprovarVendasPage implements OnInit {
  readonly pages = { senha: screens.Dashboard__CashbackVendas__AprovarVendas_SenhaPage };
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  private readonly sales = signal<Sale[]>([]);
  readonly salesToApproved = computed(() => this.sales().map(entryOf));

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
  ) {}

  async ngOnInit() {
    await this.getSalesToApproved();
  }

  async getSalesToApproved() {
    // The current list stays on screen until the new one arrives.
    if (this.state() === 'failed') this.state.set('waiting');
    const result = await this.apiCtrl.c('transfers:GetSalesListForApproval', undefined, QUIET);
    if (result.status === 'success') this.sales.set(result.data);
    this.state.set(result.status === 'success' ? 'ready' : 'failed');
  }

  async approveSale({ item: { sale }, decision }: Decision<ReturnType<typeof entryOf>>) {
    await this.navCtrl.ask(this.pages.senha, {
      requestValue: decision,
      buySellId: sale.id,
      amount: sale.amountPaidOtherWays,
      customerName: sale.customerName,
    });
    // The merchant may have decided on the sale without ever seeing the response.
    await this.getSalesToApproved();
  }
}
