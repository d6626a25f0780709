import type { Dayjs } from 'dayjs';
import { dayjs } from '../dates';
import type { ChartPoint } from './line-chart';

/** Some days in a row, both ends included, which are one point of a chart. */
export interface Bucket {
  first: Dayjs;
  last: Dayjs;
  label: ChartPoint['label'];
}

/** "05/03", "a", "11/03": below each other they leave room for many. */
export const spanLabel = (first: Dayjs, last: Dayjs) => [first.format('DD/MM'), 'a', last.format('DD/MM')];

/** What the rows of each bucket come to; rows outside all of them count nowhere. A date without a time is the day that it names. */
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
