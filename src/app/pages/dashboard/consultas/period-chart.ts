import { Component, type OnInit, computed, input, linkedSignal, output } from '@angular/core';
import type { Period } from '@core/api-types';
import { dayjs } from '@kit/dates';
import { type Bucket, spanLabel, sumByBucket } from '@kit/lists/buckets';
import { LineChart } from '@kit/lists/line-chart';
import { periodOf } from '@kit/lists/period-fields';
import { RecordList } from '@kit/lists/record-list';

const TABS = { day: 'Dia', week: 'Semana', month: 'Mês', year: 'Ano' };
export type ChartTab = keyof typeof TABS;

/** The period that a tab loads, up to today. It may begin before the chart's first point. */
export function periodOfChart(tab: ChartTab): Period {
  const endDate = dayjs();
  const startDate = {
    day: endDate.startOf('month'),
    week: endDate.subtract(8, 'week'),
    month: endDate.startOf('month').subtract(11, 'month'),
    year: endDate.startOf('year').subtract(5, 'year'),
  }[tab];
  return periodOf({ startDate, endDate });
}

/** The first tab whose period includes the day; the longest one if none does. */
const tabSince = (day: string) =>
  (Object.keys(TABS) as ChartTab[]).find((tab) => periodOfChart(tab).startDate <= day) ?? 'year';

/** The points of a tab's chart, oldest first: the days of this month, or the last weeks, months or years. */
export function bucketsOf(tab: ChartTab): Bucket[] {
  const today = dayjs();
  const ago = (count: number) => Array.from({ length: count }, (_, index) => count - 1 - index);
  if (tab === 'day') {
    const first = today.startOf('month');
    return Array.from({ length: today.daysInMonth() }, (_, index) => {
      const day = first.add(index, 'day');
      return { first: day, last: day, label: day.format('DD') };
    });
  }
  if (tab === 'week') {
    return ago(8).map((weeks) => {
      const last = today.subtract(weeks, 'week');
      const first = last.subtract(6, 'day');
      return { first, last, label: spanLabel(first, last) };
    });
  }
  return ago(tab === 'month' ? 12 : 5).map((count) => {
    const first = today.startOf(tab).subtract(count, tab);
    return { first, last: first.endOf(tab), label: first.format(tab === 'month' ? 'MM/YY' : 'YYYY') };
  });
}

/** A chart of amounts by day, week, month or year, above a list. The page loads the amounts and provides the list. */
@Component({
  selector: 'period-chart',
  imports: [LineChart, RecordList],
  host: { class: 'contents' },
  template: `
    <div class="tabs" role="group" aria-label="Período">
      @for (choice of tabs; track choice.key) {
        <button
          type="button"
          [class.active]="choice.key === tab()"
          [attr.aria-pressed]="choice.key === tab()"
          (click)="action__choose(choice.key)"
        >
          {{ choice.label }}
        </button>
      }
    </div>
    @if (state() === 'ready') {
      <line-chart [points]="points()" [start]="today()" />
    }
    <record-list [state]="state()" [rows]="rows()" (retry)="wanted.emit(tab())" (endReached)="endReached.emit()">
      <ng-content />
    </record-list>
  `,
})
export class PeriodChart implements OnInit {
  readonly state = input.required<'waiting' | 'failed' | 'ready'>();
  readonly rows = input.required<readonly { date: string; amount: number }[]>();
  /** The list opens with a period that includes this day. */
  readonly since = input<string>();
  /** Emits the tab to load: at the start, after a tap on a tab, and when the customer retries after a failure. */
  readonly wanted = output<ChartTab>();
  /** Emits when the customer scrolls near the end of the list. */
  readonly endReached = output();

  readonly tabs = Object.entries(TABS).map(([key, label]) => ({ key: key as ChartTab, label }));
  readonly tab = linkedSignal<ChartTab>(() => tabSince(this.since() ?? dayjs().format('YYYY-MM-DD')));
  readonly points = computed(() => sumByBucket(bucketsOf(this.tab()), this.rows()));
  /** The index of today's point: the last one, except in the tab "day", which also has the rest of this month. */
  readonly today = computed(() => (this.tab() === 'day' ? dayjs().date() : this.points().length) - 1);

  ngOnInit() {
    this.wanted.emit(this.tab());
  }

  action__choose(tab: ChartTab) {
    if (tab === this.tab() || this.state() === 'waiting') return;
    this.tab.set(tab);
    this.wanted.emit(tab);
  }
}
