import { Component, computed, input, linkedSignal, output, signal } from '@angular/core';
import type { BuySellFilter } from '@core/endpoints/transfers';
import { IonContent } from '@ionic/angular/ion-content';
import { VectorComponent } from '@kit/elements/vector.component';
import { type DayGroup, groupByDay } from '@kit/lists/group-by-day';
import { PeriodDay, PeriodList, type Total, type WantedPeriod, periodOfTab } from '@kit/lists/period-list';
import { Rows } from '@kit/lists/rows';
import { reais } from '@kit/text';
import { type BuySellPeriod, FIRST_TAB, statusWord } from './buy-sell';

/** A purchase or a sale as the lists show it. */
export interface BuySellEntry {
  /** The other party. */
  customerName?: string | null;
  amount: number;
  status: string;
  /** When it was made. */
  at: string;
  note?: string | null;
  /** What the buyer earns. */
  cashback?: number | null;
}

/** Purchases or sales by day, as the whole content of their page. The page's own text appears above them. */
@Component({
  selector: 'buy-sell-list',
  imports: [IonContent, PeriodDay, PeriodList, Rows, VectorComponent],
  host: { class: 'contents' },
  template: `
    <ion-content>
      <ng-content />
      <period-list
        [first]="first"
        [custom]="custom()"
        [state]="state()"
        [rows]="days()"
        [totals]="totals()"
        (wanted)="getList($event)"
      >
        @for (day of days(); track day.date) {
          <period-day [day]="day">
            <button type="button" *kitRows="let entry of day.list" (click)="opened.emit(entry)">
              <vector src="pages/dashboard/consultas/listings/entry-transfer" />
              <span class="text">
                {{ entry.customerName }} <small>{{ entry.note }}</small>
              </span>
              <b [class.expense]="entry.status === 'refused'">{{ reais(entry.amount) }}</b>
              <vector src="general/arrow-sm-right" />
              @if (entry.status === 'refused') {
                <small class="facts expense">{{ statusWord(entry.status) }}</small>
              } @else if (entry.status === 'waiting-approve' || entry.cashback) {
                <span class="facts">
                  @if (entry.status === 'waiting-approve') {
                    <small class="pending">{{ statusWord(entry.status) }}</small>
                  }
                  @if (entry.cashback) {
                    <small [class.income]="entry.status !== 'waiting-approve'">
                      Cashback: {{ reais(entry.cashback) }}
                    </small>
                  }
                </span>
              }
            </button>
          </period-day>
        }
      </period-list>
    </ion-content>
  `,
})
export class BuySellList<E extends BuySellEntry> {
  /** The filter that the customer has set. Without one, the list opens on today. */
  readonly filter = input<BuySellPeriod>();
  /** Resolves with undefined on failure. */
  readonly load = input.required<(filter: BuySellFilter) => Promise<readonly E[] | undefined>>();
  readonly totals = input<readonly Total[]>([]);
  readonly opened = output<E>();

  readonly first = FIRST_TAB;
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  readonly days = signal<DayGroup<E>[]>([]);
  readonly custom = computed(() => (this.filter()?.filterCustom ? this.filter() : undefined));
  /** The period and filter of the list on screen, with which the filter page opens. */
  readonly shown = linkedSignal<BuySellPeriod>(
    () => this.custom() ?? { ...periodOfTab(FIRST_TAB), filterCustom: false },
  );
  readonly reais = reais;
  readonly statusWord = statusWord;

  async getList({ isCustom, startDate, endDate }: WantedPeriod) {
    const filter = { startDate, endDate, paymentWay: isCustom ? this.filter()?.paymentWay : undefined };
    this.shown.set({ ...filter, filterCustom: isCustom });
    this.state.set('waiting');
    const entries = await this.load()(filter);
    if (entries) this.days.set(groupByDay(entries, ({ at }) => at));
    this.state.set(entries ? 'ready' : 'failed');
  }
}
