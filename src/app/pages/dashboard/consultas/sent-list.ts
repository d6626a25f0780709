import { Component, computed, input, linkedSignal, output, signal } from '@angular/core';
import type { Period } from '@core/api-types';
import { PageLife } from '@core/page-life';
import { UtilToasts } from '@core/util-toasts';
import { dayjs } from '@kit/dates';
import { VectorComponent } from '@kit/elements/vector.component';
import { groupByDay } from '@kit/lists/group-by-day';
import type { ShareRequest } from '@kit/share';
import { reais } from '@kit/text';
import type { Approvals } from './approvals';
import { type ChartTab, PeriodChart, periodOfChart } from './period-chart';

/** Money that has left the account. */
export interface SentEntry {
  id: string;
  date: string;
  amount: number;
  receiver?: string;
  bank?: string;
}

/** How many entries are drawn at a time: enough for more than two screens. */
const BATCH_SIZE = 50;

/** The request to share a tapped entry's receipt. The customer is asked first. */
export const receiptRequest = (url: ShareRequest['url']): ShareRequest => ({
  url,
  ask: 'Deseja baixar o PDF da transação?',
  done: '',
  failed: 'Ocorreu um erro com a criação do PDF. Por favor, tente novamente mais tarde.',
});

/** Payments or transfers as a chart and by day, each with its approver. A tap offers the receipt. */
@Component({
  selector: 'sent-list',
  imports: [PeriodChart, VectorComponent],
  host: { class: 'contents' },
  template: `
    <period-chart
      [state]="state()"
      [rows]="entries()"
      [since]="since()"
      (wanted)="action__load($event)"
      (endReached)="action__showMore()"
    >
      @for (day of days(); track day.date.getTime()) {
        <section>
          <h2 class="day">{{ day.dateDisplay }}{{ tab() === 'day' ? '' : ' - ' + day.yearDisplay }}</h2>
          <div class="list">
            @for (entry of day.list; track entry) {
              <button type="button" (click)="opened.emit(entry)">
                <vector src="pages/dashboard/consultas/listings/entry-transfer" />
                <span class="text">
                  {{ entry.receiver || '-' }}
                  @if (entry.bank) {
                    <small>{{ entry.bank }}</small>
                  }
                </span>
                <b class="expense">-{{ reais(entry.amount) }}</b>
                @let approval = approvals().get(entry.id);
                @if (approval?.name) {
                  <small style="flex-basis: 100%">
                    Aprovado por: {{ approval?.name }}<br />
                    Em: {{ approval?.date }}
                  </small>
                }
              </button>
            }
          </div>
        </section>
      }
    </period-chart>
  `,
})
export class SentList<T extends SentEntry> {
  /** Resolves to undefined on failure. */
  readonly load = input.required<(period: Period) => Promise<readonly T[] | undefined>>();
  readonly approvals = input.required<Approvals>();
  /** The list opens with a period that includes this day. */
  readonly since = input<string>();
  readonly opened = output<T>();

  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  readonly tab = signal<ChartTab>('day');
  readonly entries = signal<readonly T[]>([]);
  /** How many entries are drawn: customers mostly look at the latest ones. */
  readonly count = linkedSignal({ source: this.entries, computation: () => BATCH_SIZE });
  readonly days = computed(() => groupByDay(this.entries().slice(0, this.count()), ({ date }) => date));
  readonly reais = reais;

  constructor(
    private readonly life: PageLife,
    private readonly utilToasts: UtilToasts,
  ) {}

  action__showMore() {
    this.count.update((count) => count + BATCH_SIZE);
  }

  async action__load(tab: ChartTab) {
    this.tab.set(tab);
    this.state.set('waiting');
    // On the server, the next day begins at 21:00. From then on, the period must include that day.
    const endDate = dayjs().add(3, 'hour').format('YYYY-MM-DD');
    const entries = await this.load()({ ...periodOfChart(tab), endDate });
    this.entries.set((entries ?? []).toSorted((a, b) => Date.parse(b.date) - Date.parse(a.date)));
    this.state.set(entries ? 'ready' : 'failed');
    if (!entries?.length) return;
    await this.life.here(new Promise((resolve) => setTimeout(resolve, 3000)));
    this.utilToasts.oto('download_transaction_pdf');
  }
}
