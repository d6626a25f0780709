import { Component, computed, input, linkedSignal, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { StatementTransaction } from '@core/endpoints/statement';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { groupByDay } from '@kit/lists/group-by-day';
import { reais } from '@kit/text';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { type ChartTab, PeriodChart, periodOfChart } from '../../period-chart';

/** How many entries are drawn at a time: enough for more than two screens. */
const BATCH_SIZE = 50;

/** The movements of the cashback balance, as a chart and by day. */
@Component({
  selector: 'page-dashboard-consultas-cashback-extrato',
  imports: [PAGE_FRAME, DashboardTabsComponent, PeriodChart],
  template: `
    <page-header title="Cashback" />
    <ion-content>
      <period-chart
        [state]="state()"
        [rows]="entries()"
        [since]="navParams()?.startDate"
        (wanted)="setup__data($event)"
        (endReached)="action__showMore()"
      >
        @for (day of days(); track day.date.getTime()) {
          <section>
            <h2 class="day">{{ day.dateDisplay }}{{ filterType() === 'day' ? '' : ' - ' + day.yearDisplay }}</h2>
            <div class="list">
              @for (entry of day.list; track entry) {
                <div>
                  <vector src="pages/dashboard/consultas/listings/entry-cashback" />
                  <span class="text">{{ entry.from }}</span>
                  <b [class]="entry.type">{{ entry.type === 'expense' ? '-' : '' }}{{ reais(entry.amount) }}</b>
                </div>
              }
            </div>
          </section>
        }
      </period-chart>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardConsultasCashbackExtratoPage {
  readonly navParams = input<{ startDate: string }>();
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  readonly filterType = signal<ChartTab>('day');
  readonly entries = signal<ReturnType<typeof rowOf>>([]);
  /** How many entries are drawn: customers mostly look at the latest ones. */
  readonly count = linkedSignal({ source: this.entries, computation: () => BATCH_SIZE });
  readonly days = computed(() => groupByDay(this.entries().slice(0, this.count()), ({ date }) => date));
  readonly reais = reais;

  constructor(private readonly apiCtrl: ApiCtrl) {}

  async setup__data(tab: ChartTab) {
    this.filterType.set(tab);
    this.state.set('waiting');
    const result = await this.apiCtrl.c('statement:GetCashbackTransfers', periodOfChart(tab), QUIET);
    if (result.status === 'error') return this.state.set('failed');
    const rows = result.data.transactions.flatMap(rowOf);
    this.entries.set(rows.toSorted((a, b) => Date.parse(b.date) - Date.parse(a.date)));
    this.state.set('ready');
  }

  action__showMore() {
    this.count.update((count) => count + BATCH_SIZE);
  }
}

/** A day's closing balance is listed among the movements, unless it is unknown. */
function rowOf({ date, amount, balance, correspondentName: from, walletMovementType }: StatementTransaction) {
  const type = walletMovementType === 'transfer to wallet' ? ('expense' as const) : ('income' as const);
  const shown = from === 'Saldo final do dia' ? balance : amount;
  return typeof shown === 'number' ? [{ date, type, from, amount: shown }] : [];
}
