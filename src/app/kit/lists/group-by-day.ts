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
 * Groups rows by day in the phone's time zone, newest first. A date without a time is that day in any time zone. Rows
 * without a readable date form the last group.
 */
export function groupByDay<T>(rows: readonly T[], date: (row: T) => Date | number | string): DayGroup<T>[] {
  const groups: DayGroup<T>[] = [];
  const dated = rows.map((row) => ({ row, at: dayjs(date(row)).valueOf() }));
  const undated = dated.filter(({ at }) => Number.isNaN(at)).map(({ row }) => row);
  // Formats the date of each day's first row only, because a few days may have thousands of rows.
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
