import type { Dayjs } from 'dayjs';
import { dayjs } from '../dates';
import type { ChartPoint } from './line-chart';

/** The consecutive days of one point in a chart, both ends included. */
export interface Bucket {
  first: Dayjs;
  last: Dayjs;
  label: ChartPoint['label'];
}

/** "05/03", "a", "11/03": a label of three lines, so that many fit side by side. */
export const spanLabel = (first: Dayjs, last: Dayjs) => [first.format('DD/MM'), 'a', last.format('DD/MM')];

/** Adds up the amounts of each bucket. Rows outside are ignored. A date without a time is that day in any time zone. */
export function sumByBucket(
  buckets: readonly Bucket[],
  rows: readonly { date: Date | number | string; amount: number }[],
): ChartPoint[] {
  const dated = rows.map(({ date, amount }) => ({ amount, at: dayjs(date).valueOf() }));
  return buckets.map(({ first, last, label }) => {
    const [from, to] = [first.startOf('day').valueOf(), last.endOf('day').valueOf()];
    const inside = dated.filter(({ at }) => at >= from && at <= to);
    const sum = inside.reduce((total, { amount }) => total + amount, 0);
    return { label, value: Math.round(sum * 100) / 100 };
  });
}
