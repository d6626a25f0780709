import { Injectable } from '@angular/core';
import { addDays, addWeekdays, type DateRange, formatDate, isInRange } from './dates';
import { formatCurrency, formatMask, normalize } from './text';

/** The small rules that every screen shares. */
@Injectable({ providedIn: 'root' })
export class Util {
  readonly normalize = normalize;
  readonly format__Currency = formatCurrency;
  readonly format__Mask = formatMask;

  readonly date__formatDate = formatDate;
  readonly date__addDays = addDays;
  readonly date__addWeekdays = addWeekdays;

  /** The next weekday after today, as "DD/MM/YYYY". */
  date__getNextWeekDay(): string {
    return formatDate('DMY', addWeekdays(new Date(), 1));
  }

  async date__checkRange(range: DateRange): Promise<boolean> {
    return isInRange(range);
  }

  /** An ISO date text as "DD/MM/YYYY", by the day that it names. */
  parser(text?: string | null): string {
    return text ? text.split('T')[0].split('-').reverse().join('/') : 'Em Processamento';
  }
}
