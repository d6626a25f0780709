import { dayjs } from '../dates';

export interface DayGroup<T> {
  /** Noon of the day. */
  date: Date;
  /** "segunda-feira, 05 de março" */
  dateDisplay: string;
  yearDisplay: string;
  list: T[];
}

const UNDATED = { date: new Date(NaN), dateDisplay: 'Data', yearDisplay: 'não informada' };

/**
 * Rows by the phone's calendar day, newest first; a date without a time is the day that it names. What has no readable
 * date comes last, by itself.
 */
export function groupByDay<T>(rows: readonly T[], date: (row: T) => Date | number | string): DayGroup<T>[] {
  const groups: DayGroup<T>[] = [];
  const dated = rows.map((row) => ({ row, at: dayjs(date(row)).valueOf() }));
  const undated = dated.filter(({ at }) => Number.isNaN(at)).map(({ row }) => row);
  // Thousands of rows, few days: only a day's first row is asked for its date.
  let start = Infinity;
  for (const { row, at } of dated.filter(({ at }) => !Number.isNaN(at)).sort((a, b) => b.at - a.at)) {
    if (at < start) {
      const day = dayjs(at).startOf('day');
      start = day.valueOf();
      groups.push({
        date: day.hour(12).toDate(),
        dateDisplay: day.format('dddd, DD [de] MMMM'),
        yearDisplay: day.format('YYYY'),
        list: [],
      });
    }
    groups.at(-1)!.list.push(row);
  }
  return undated.length ? [...groups, { ...UNDATED, list: undated }] : groups;
}
