import type { IssuedBillet } from '@core/endpoints/boleto';
import { billetChart } from './billet-chart';

const billets = (...amounts: [createdat: string, amount: number][]) =>
  amounts.map(([createdat, amount]) => ({ __boleto__: { createdat, amount } }) as IssuedBillet);
const chart = (startDate: string, endDate: string, ...amounts: [string, number][]) =>
  billetChart({ startDate, endDate }, billets(...amounts)).map(
    ({ label, value }) => `${[label].flat().join(' ')}: ${value}`,
  );

describe('the chart of issued boletos', () => {
  it('has a point for each day with boletos, in a period of up to a week', () => {
    expect(chart('2026-03-01', '2026-03-07', ['2026-03-05', 10], ['2026-03-02', 0.1], ['2026-03-02', 0.2])).toEqual([
      '02/03: 0.3',
      '05/03: 10',
    ]);
  });

  it('draws a line even for a single day', () => {
    expect(chart('2026-03-05', '2026-03-05', ['2026-03-05', 10])).toEqual(['...: 0', '05/03: 10', '...: 0']);
  });

  it('shows boletos by date of issue, even those issued before a one-day period', () => {
    expect(chart('2026-03-05', '2026-03-05', ['2026-01-05', 1], ['2025-12-30', 2])).toEqual(['30/12: 2', '05/01: 1']);
  });

  it('divides a longer period into adjoining spans, including empty ones', () => {
    expect(chart('2026-03-01', '2026-03-08', ['2026-02-28', 1], ['2026-03-02', 2], ['2026-03-08', 4])).toEqual([
      '28/02 a 02/03: 3',
      '03/03 a 05/03: 0',
      '06/03 a 08/03: 4',
    ]);
  });

  it.each([
    ['2026-03-09', 3, '01/03 a 03/03'],
    ['2026-03-13', 5, '27/02 a 01/03'],
    ['2026-03-14', 4, '27/02 a 02/03'],
    ['2026-03-31', 6, '24/02 a 01/03'],
    ['2026-05-29', 6, '23/02 a 10/03'],
    ['2027-03-01', 6, '23/02 a 25/04'],
  ])('divides 1 March to %s into %i spans, the first one %s', (endDate, count, first) => {
    const points = chart('2026-03-01', endDate);
    expect(points).toHaveLength(count);
    expect(points[0]).toBe(`${first}: 0`);
  });
});
