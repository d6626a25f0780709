import type { Period } from '@core/api-types';
import type { IssuedBillet } from '@core/endpoints/boleto';
import { dayjs } from '@kit/dates';
import { type Bucket, spanLabel, sumByBucket } from '@kit/lists/buckets';
import type { ChartPoint } from '@kit/lists/line-chart';

/** The amounts of issued boletos over a period: by day within a week, else in up to six spans of the same length. */
export function billetChart({ startDate, endDate }: Period, invoices: readonly IssuedBillet[]): ChartPoint[] {
  const [start, end] = [dayjs(startDate), dayjs(endDate)];
  const rows = invoices.map(({ __boleto__: { createdat, amount } }) => ({ date: createdat, amount }));
  // Rounded: a clock change can make a day longer or shorter.
  const days = Math.round(end.diff(start, 'day', true));

  if (days <= 6) {
    const issued = [...new Set(rows.map(({ date }) => date))].sort().map((date) => dayjs(date));
    const points = sumByBucket(
      issued.map((day) => ({ first: day, last: day, label: day.format('DD/MM') })),
      rows,
    );
    const beside = { label: '...', value: 0 };
    return points.length === 1 ? [beside, ...points, beside] : points;
  }

  const length = Math.ceil(days / 6) + 1;
  const buckets: Bucket[] = [];
  for (let last = end; !last.isBefore(start, 'day'); last = last.subtract(length, 'day')) {
    const first = last.subtract(length - 1, 'day');
    buckets.unshift({ first, last, label: spanLabel(first, last) });
  }
  return sumByBucket(buckets, rows);
}
