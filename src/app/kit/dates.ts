import type { Dayjs } from 'dayjs';
import dayjs from 'dayjs/esm';
import brazil from 'dayjs/esm/locale/pt-br';
import customParseFormat from 'dayjs/esm/plugin/customParseFormat';
import { clock } from '@core/clock';

dayjs.extend(customParseFormat);
// An invalid date shows as "–", not as the English "Invalid Date".
dayjs.locale({ ...brazil, invalidDate: '–' } as typeof brazil);
/** The date library with its settings: import it from here only. */
export { dayjs };

const MINUTE = 60 * 1000;
const DAY = 24 * 60 * MINUTE;

/**
 * Formats a date by one of these codes, in the phone's time zone; empty for an invalid date.
 * "DMY" 25/12/1990, "DMYY" 251290, "YMD" 1990-12-25, "DMYHMS" 25/12/1990 - 13:05:00, any other 1990/12/25.
 */
export function formatDate(code: string, value?: Date | number | string | null): string {
  // `new Date(null)` is the first of January 1970.
  const date = dayjs(new Date(value ?? NaN));
  if (!date.isValid()) return '';
  if (code === 'DMYHMS') return date.format('DD/MM/YYYY - HH:mm:ss');
  // A date without a time ("1990-12-25") was parsed as midnight UTC, which is still the day before in Brazil.
  const isDay = date.valueOf() % DAY === 0;
  const [year, month, day] = (isDay ? date.toISOString() : date.format('YYYY-MM-DD')).slice(0, 10).split('-');
  if (code === 'DMY') return `${day}/${month}/${year}`;
  if (code === 'DMYY') return `${day}${month}${year.slice(2)}`;
  return [year, month, day].join(code === 'YMD' ? '-' : '/');
}

/** The time of an operation for its receipt, "05/03/2026 • 09:07H": Brasília time, wherever the phone is. */
export function receiptTime(value: Date | number | string): string {
  const date = dayjs(value).subtract(3, 'hour');
  if (!date.isValid()) return '';
  const [day, time] = date.toISOString().split('T');
  return `${day.split('-').reverse().join('/')} • ${time.slice(0, 5)}H`;
}

/** A date whose local hours and day are those of Brasília, which the banks go by, wherever the phone is. */
export function bankTime(value: Date | number | string = clock.now()): Date {
  const date = new Date(value);
  return new Date(date.getTime() + (date.getTimezoneOffset() - 180) * MINUTE);
}

/** A day as a timestamp for the server: midnight in Brasília, the same day in UTC, wherever the phone is. */
export const bankMidnight = (day: Dayjs) => `${day.format('YYYY-MM-DD')}T03:00:00.000Z`;

export function addDays(count: number, date: Date): Date {
  return dayjs(date).add(count, 'day').toDate();
}

/** Counts Monday to Friday; holidays are not considered. */
export function addWeekdays(start: Date, count: number): Date {
  let date = new Date(start);
  for (let left = count; left > 0;) {
    date = addDays(1, date);
    if (date.getDay() % 6 !== 0) left--;
  }
  return date;
}

interface DateRange {
  /** Defaults to the current time. */
  date?: Date;
  /** First and last day of the week: 0 is Sunday, 6 Saturday. */
  weekday: readonly [first: number, last: number];
  /** "HH:mm" texts. */
  time: readonly [start: string, end: string];
}

/** Both ranges include their ends. */
export function isInRange({ date = new Date(), weekday, time }: DateRange): boolean {
  const at = dayjs(date).format('HH:mm');
  return date.getDay() >= weekday[0] && date.getDay() <= weekday[1] && at >= time[0] && at <= time[1];
}
