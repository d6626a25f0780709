import { Component, computed, input, linkedSignal, model, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { Period } from '@core/api-types';
import { UtilToasts } from '@core/util-toasts';
import { dayjs } from '../dates';
import { VectorComponent } from '../elements/vector.component';
import { FormStep } from '../forms/form-step';
import { type Option, SelectField } from '../forms/select-field';
import { PeriodFields, type PickedPeriod, filterFault, periodOf } from './period-fields';
import { type Tab, periodOfTab } from './period-list';

/** The period that a list shows: that of a tab, or one set by the customer or the app. */
export interface ShownPeriod extends Period {
  filterCustom: boolean;
  /** Null for a period set by the app. No tab is marked then, so that each one can be tapped. */
  tab?: null;
}

/** The whole content of a page that filters a list by period and one other property. */
@Component({
  selector: 'period-filter',
  imports: [FormStep, IonContent, PeriodFields, SelectField, VectorComponent],
  host: { class: 'contents' },
  template: `
    <ion-content>
      <h2><vector src="general/filter" /> Filtrar</h2>
      <p>Personalize um período:</p>
      <form-step
        formKey="filtro"
        submit="Filtrar"
        second="Limpar Filtros"
        (submitted)="action__handleSubmit($event)"
        (secondTapped)="clearForm(fields)"
      >
        <period-fields #fields optional [value]="days()" />
        <select-field
          placeholder="Selecionar"
          optional
          [label]="label()"
          [name]="name()"
          [options]="options()"
          [value]="choice()"
          (chosen)="choice.set($event)"
        />
      </form-step>
    </ion-content>
  `,
})
export class PeriodFilter<T> {
  /** What the list shows now. */
  readonly shown = input.required<ShownPeriod>();
  /** The tab that the list opens on. */
  readonly first = input.required<Tab>();
  /** Label, name, options and choice of the other property. */
  readonly label = input.required<string>();
  readonly name = input.required<string>();
  readonly options = input.required<readonly Option<T>[]>();
  readonly choice = model<T>();
  readonly filtered = output<ShownPeriod>();

  /** The initial dates. A period set by the app may end tomorrow, which can't be chosen here. */
  readonly days = computed(() => {
    const { startDate, endDate, filterCustom } = this.shown();
    const today = dayjs().format('YYYY-MM-DD');
    return filterCustom ? { startDate, endDate: endDate < today ? endDate : today } : undefined;
  });
  /** Supplies the dates that the customer leaves out. */
  private readonly kept = linkedSignal(() => this.shown());

  constructor(private readonly utilToasts: UtilToasts) {}

  clearForm(fields: PeriodFields) {
    fields.clear();
    this.choice.set(undefined);
    // A period that was cleared must not come back.
    if (this.kept().filterCustom) this.kept.set({ ...periodOfTab(this.first()), filterCustom: false });
  }

  action__handleSubmit(picked: PickedPeriod) {
    const { filterCustom, startDate, endDate } = this.kept();
    const period = filterCustom
      ? {
          startDate: picked.startDate.isValid() ? picked.startDate : dayjs(startDate),
          endDate: picked.endDate.isValid() ? picked.endDate : dayjs(endDate),
        }
      : picked;
    const fault = filterFault(period, 92);
    if (fault) return void this.utilToasts.say('error', fault, 6000);
    const days = period.startDate.isValid() ? periodOf(period) : { startDate, endDate };
    this.filtered.emit({ ...days, filterCustom: true });
  }
}
