import {
  Component,
  ElementRef,
  afterRenderEffect,
  booleanAttribute,
  computed,
  input,
  linkedSignal,
} from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import type { Dayjs } from 'dayjs';
import type { Period } from '@core/api-types';
import { dayjs } from '../dates';
import { VectorComponent } from '../elements/vector.component';
import { showDate } from '../forms/date-fields';
import { fieldsOf, groupsOf } from '../forms/fields';
import { uniqueId } from '../unique-id';

const SIDES = [
  { name: 'startDate', range: 'interval,start' },
  { name: 'endDate', range: 'interval,end' },
] as const;

/** The first and the last day of a list, gathered as `startDate` and `endDate`. */
@Component({
  selector: 'period-fields',
  imports: [VectorComponent],
  host: { '[class]': "short() ? 'range' : 'contents'" },
  template: `
    @for (field of fields(); track field.id) {
      <div
        class="field-group"
        data-type="datepicker"
        data-max-date="today"
        [attr.data-date-format]="short() ? null : 'DD [de] MMMM [de] YYYY'"
        [attr.required]="optional() ? null : ''"
        [attr.data-name]="field.name"
        [attr.data-range]="field.range"
      >
        @if (!short()) {
          <label [attr.for]="field.id">{{ field.label }}</label>
        }
        <input
          class="field"
          inputmode="numeric"
          autocomplete="off"
          [attr.aria-label]="field.label"
          [id]="field.id"
          [placeholder]="short() ? field.label : placeholder"
        />
        <vector src="general/forms/calendar" />
      </div>
    }
  `,
})
export class PeriodFields {
  readonly labels = input<readonly [start: string, end: string]>(['Data início', 'Data fim']);
  readonly optional = input(false, { transform: booleanAttribute });
  /** Places the fields side by side and without labels, for pages with several filters. */
  readonly short = input(false, { transform: booleanAttribute });
  /** The dates that the fields open with. */
  readonly value = input<Partial<Period>>();

  /** In a browser the date is typed, in digits. */
  readonly placeholder: string;
  private readonly given = linkedSignal(() => ({ ...this.value() }));
  /** New ids render the fields again, without their previous dates and limits. */
  readonly fields = computed(() => {
    this.given();
    return SIDES.map((side, index) => ({ ...side, label: this.labels()[index], id: uniqueId(side.name) }));
  });

  constructor({ nativeElement }: ElementRef<HTMLElement>, platform: Platform) {
    this.placeholder = platform.is('capacitor') ? 'DD de MM de AAAA' : 'DD/MM/AAAA';
    afterRenderEffect(() => {
      const given = this.given();
      // Waits until the form has prepared the fields.
      queueMicrotask(() => {
        for (const group of groupsOf(nativeElement)) {
          const day = given[group.dataset.name as keyof Period];
          if (day) showDate(group, fieldsOf(group)[0], dayjs(day));
        }
      });
    });
  }

  /** For "Limpar Filtros". */
  clear() {
    this.given.set({});
  }
}

/** The values gathered from these fields. */
export type PickedPeriod = Record<keyof Period, Dayjs>;

/** The error message for a period that can't be requested. Typed dates may be in the wrong order. */
export function periodFault({ startDate, endDate }: PickedPeriod, days: number): string | undefined {
  if (!startDate.isValid() || !endDate.isValid()) return 'O formato de data informado é inválido.';
  if (endDate.isBefore(startDate, 'day')) return 'A data de término deve ser posterior à data de início.';
  // Counts calendar days. The 0.1 allows for a change to or from daylight saving time.
  if (endDate.startOf('day').diff(startDate.startOf('day'), 'day', true) > days + 0.1) {
    return 'O intervalo de tempo selecionado para consulta não é permitido. Por favor, selecione um periodo inferior a 3 (três) meses.';
  }
  return undefined;
}

/** Like `periodFault`, for a filter that also works without dates. */
export function filterFault(period: PickedPeriod, days = Infinity): string | undefined {
  const [hasStart, hasEnd] = [period.startDate.isValid(), period.endDate.isValid()];
  if (hasStart && hasEnd) return periodFault(period, days);
  if (hasStart) return 'Informações incompletas. Você deve inserir uma "Data fim"';
  return hasEnd ? 'Informações incompletas. Você deve inserir uma "Data início"' : undefined;
}

export const periodOf = ({ startDate, endDate }: PickedPeriod): Period => ({
  startDate: startDate.format('YYYY-MM-DD'),
  endDate: endDate.format('YYYY-MM-DD'),
});
