import { dayjs } from '../dates';
import { filterFault, periodFault } from './period-fields';

describe('periodFault', () => {
  it.each([
    ['2027-01-01', '2027-01-01', undefined],
    ['2026-10-01', '2027-01-01', undefined], // 92 days
    ['2026-09-30', '2027-01-01', 'inferior a 3 (três) meses'],
    ['2027-01-02', '2027-01-01', 'posterior'],
    ['2027-01-02', 'nunca', 'inválido'],
  ])('%s to %s: %s', (start, end, text) => {
    const fault = periodFault({ startDate: dayjs(start), endDate: dayjs(end) }, 92);
    if (text) expect(fault).toContain(text);
    else expect(fault).toBeUndefined();
  });
});

describe('filterFault', () => {
  it.each([
    ['', '', undefined],
    ['2027-01-01', '', 'Data fim'],
    ['', '2027-01-01', 'Data início'],
    ['2027-01-02', '2027-01-01', 'posterior'],
  ])('%j to %j: %s', (start, end, text) => {
    const fault = filterFault({ startDate: dayjs(start), endDate: dayjs(end) });
    if (text) expect(fault).toContain(text);
    else expect(fault).toBeUndefined();
  });
});
