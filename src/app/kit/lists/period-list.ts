import { Component, type OnInit, computed, input, linkedSignal, output } from '@angular/core';
import type { Period } from '@core/api-types';
import { countUp } from '../count-up';
import { dayjs } from '../dates';
import { VectorComponent } from '../elements/vector.component';
import { reais } from '../text';
import type { DayGroup } from './group-by-day';
import { periodOf } from './period-fields';
import { RecordList } from './record-list';

export interface Total {
  label: string;
  amount: number;
  /** Determines the colour. */
  type?: 'income' | 'expense';
}

/** `isCustom` is false for the period of a tab. */
export type WantedPeriod = Period & { isCustom: boolean };

const TABS = { day: 'Hoje', week: 'Semana', month: 'Mês' } as const;
export type Tab = keyof typeof TABS;

/** The period of a tab, which ends today. */
export function periodOfTab(tab: Tab): Period {
  const endDate = dayjs();
  // A month before the 31st may be the last day of a shorter month.
  const startDate = { day: endDate, week: endDate.subtract(7, 'day'), month: endDate.subtract(1, 'month') }[tab];
  return periodOf({ startDate, endDate });
}

/** A list by days, with tabs for the usual periods. The page loads the rows and puts the days inside. */
@Component({
  selector: 'period-list',
  imports: [RecordList],
  host: { class: 'contents' },
  template: `
    @if (state() !== 'failed' && sums().length) {
      <dl class="totals">
        @for (sum of sums(); track sum.label) {
          <div>
            <dt>{{ sum.label }}</dt>
            @if (state() === 'waiting') {
              <dd class="skeleton"><b></b></dd>
            } @else {
              <dd [class]="sum.type">{{ reais(sum.shown()) }}</dd>
            }
          </div>
        }
      </dl>
    }
    <div class="tabs" role="group" aria-label="Período">
      @for (tab of tabs; track tab.key) {
        <button
          type="button"
          [class.active]="tab.key === marked()"
          [attr.aria-pressed]="tab.key === marked()"
          (click)="action__choose(tab.key)"
        >
          {{ tab.label }}
        </button>
      }
    </div>
    <record-list
      empty="Nenhuma transação realizada no período selecionado. Tente utilizar outros filtros."
      [state]="state()"
      [rows]="rows()"
      (retry)="wanted.emit(period())"
    >
      <ng-content />
    </record-list>
  `,
})
export class PeriodList implements OnInit {
  readonly state = input.required<'waiting' | 'failed' | 'ready'>();
  readonly rows = input.required<readonly unknown[]>();
  readonly first = input.required<Tab>();
  /** The period to show instead of a tab's, until the customer taps a tab. */
  readonly custom = input<Period & { tab?: null }>();
  readonly totals = input<readonly Total[]>([]);
  /** The period to load: emitted at the start, after a tap on a tab, and for another attempt after a failure. */
  readonly wanted = output<WantedPeriod>();

  readonly tabs = Object.entries(TABS).map(([key, label]) => ({ key: key as Tab, label }));
  readonly marked = linkedSignal(() => {
    const { tab = 'month' } = this.custom() ?? { tab: this.first() };
    return tab;
  });
  readonly period = linkedSignal<WantedPeriod>(() => {
    const custom = this.custom();
    return custom ? { ...custom, isCustom: true } : { ...periodOfTab(this.first()), isCustom: false };
  });
  readonly sums = computed(() => this.totals().map((total) => ({ ...total, shown: countUp(total.amount) })));
  readonly reais = reais;

  ngOnInit() {
    this.wanted.emit(this.period());
  }

  action__choose(tab: Tab) {
    if (tab === this.marked() || this.state() === 'waiting') return;
    this.marked.set(tab);
    this.period.set({ ...periodOfTab(tab), isCustom: false });
    this.wanted.emit(this.period());
  }
}

/** One day of a `period-list`. The page puts its rows inside. */
@Component({
  selector: 'period-day',
  imports: [VectorComponent],
  template: `
    <h2 class="day">
      <vector src="general/forms/calendar" />
      {{ name() }} <small>{{ day().yearDisplay }}</small>
    </h2>
    <div class="list"><ng-content /></div>
  `,
})
export class PeriodDay {
  readonly day = input.required<Pick<DayGroup<unknown>, 'dateDisplay' | 'yearDisplay'>>();
  /** "segunda, 05 de março" */
  readonly name = computed(() => this.day().dateDisplay.replace('-feira', ''));
}
