import { sumByBucket } from '@kit/lists/buckets';
import { type ChartTab, bucketsOf, periodOfChart } from './period-chart';

beforeEach(() => {
  vi.stubEnv('TZ', 'America/Sao_Paulo');
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2028-02-29T23:30:00-03:00') });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

it.each<[ChartTab, string, number, string | string[], string | string[]]>([
  ['day', '2028-02-01', 29, '01', '29'],
  ['week', '2028-01-04', 8, ['05/01', 'a', '11/01'], ['23/02', 'a', '29/02']],
  ['month', '2027-03-01', 12, '03/27', '02/28'],
  ['year', '2023-01-01', 5, '2024', '2028'],
])('loads the tab "%s" from %s on, and draws %i points, from %s to %s', (tab, startDate, count, first, last) => {
  expect(periodOfChart(tab)).toEqual({ startDate, endDate: '2028-02-29' });
  const labels = bucketsOf(tab).map(({ label }) => label);
  expect([labels.length, labels[0], labels.at(-1)]).toEqual([count, first, last]);
});

it('counts a late-evening amount on its own day, and only once', () => {
  const rows = ['2028-02-23T02:59:00Z', '2028-02-23T03:00:00Z', '2028-03-01T02:59:59Z'].map((date) => ({
    date,
    amount: 0.1,
  }));
  expect(sumByBucket(bucketsOf('week'), rows).map(({ value }) => value)).toEqual([0, 0, 0, 0, 0, 0, 0.1, 0.2]);
});
