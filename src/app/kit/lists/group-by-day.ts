import { dayjs } from '../dates';

export interface DayGroup<T> {
  /** Noon of the day. */
  date: Date;
  /** "segunda-feira, 05 de março" */
  dateDisplay: string;
  yearDisplay: string;
  list: T[];
}

/** Rows by the phone's calendar day, newest first; a date without a time is the day that it names. */
export function groupByDay<T>(rows: readonly T[], date: (row: T) => Date | number | string): DayGroup<T>[] {
  const groups = new Map<string, DayGroup<T>>();
  const dated = rows.map((row) => ({ row, at: dayjs(date(row)) }));
  for (const { row, at } of dated.sort((a, b) => b.at.valueOf() - a.at.valueOf())) {
    const day = at.format('YYYY-MM-DD');
    let group = groups.get(day);
    if (!group) {
      const display = { dateDisplay: at.format('dddd, DD [de] MMMM'), yearDisplay: at.format('YYYY') };
      groups.set(day, (group = { date: at.startOf('day').hour(12).toDate(), ...display, list: [] }));
    }
    group.list.push(row);
  }
  return [...groups.values()];
}
