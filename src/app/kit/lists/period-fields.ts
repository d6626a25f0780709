import { Component } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import type { Dayjs } from 'dayjs';
import type { Period } from '@core/api-types';
import { VectorComponent } from '../elements/vector.component';
import { uniqueId } from '../unique-id';

/** The first and the last day of a list, gathered as `startDate` and `endDate`. */
@Component({
  selector: 'kit-period-fields',
  imports: [VectorComponent],
  host: { class: 'contents' },
  template: `
    @for (field of fields; track field.name) {
      <div
        class="field-group"
        data-type="datepicker"
        data-date-format="DD [de] MMMM [de] YYYY"
        data-max-date="today"
        required
        [attr.data-name]="field.name"
        [attr.data-range]="field.range"
      >
        <label [attr.for]="field.id">{{ field.label }}</label>
        <input class="field" inputmode="numeric" autocomplete="off" [id]="field.id" [placeholder]="placeholder" />
        <vector src="general/forms/calendar" />
      </div>
    }
  `,
})
export class PeriodFields {
  readonly fields = [
    { name: 'startDate', label: 'Data de início', range: 'interval,start', id: uniqueId('start') },
    { name: 'endDate', label: 'Data de término', range: 'interval,end', id: uniqueId('end') },
  ];
  /** In a browser the date is typed, in digits. */
  readonly placeholder: string;

  constructor(platform: Platform) {
    this.placeholder = platform.is('capacitor') ? 'DD de MM de AAAA' : 'DD/MM/AAAA';
  }
}

/** What a form with these fields has gathered. */
export type PickedPeriod = Record<keyof Period, Dayjs>;

/** Why a list cannot be asked for this period; typed dates come in any order. */
export function periodFault({ startDate, endDate }: PickedPeriod, days: number): string | undefined {
  if (!startDate.isValid() || !endDate.isValid()) return 'O formato de data informado é inválido.';
  if (endDate.isBefore(startDate, 'day')) return 'A data de término deve ser posterior à data de início.';
  // Whole days by the calendar: a change of the clocks is none.
  if (endDate.startOf('day').diff(startDate.startOf('day'), 'day', true) > days + 0.1) {
    return 'O intervalo de tempo selecionado para consulta não é permitido. Por favor, selecione um periodo inferior a 3 (três) meses.';
  }
  return undefined;
}

export const periodOf = ({ startDate, endDate }: PickedPeriod): Period => ({
  startDate: startDate.format('YYYY-MM-DD'),
  endDate: endDate.format('YYYY-MM-DD'),
});
