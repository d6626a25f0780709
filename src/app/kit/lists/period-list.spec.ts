import { periodOfTab } from './period-list';

describe('periodOfTab', () => {
  afterEach(() => vi.useRealTimers());

  it.each([
    ['day', '2027-03-31', '2027-03-31'],
    ['week', '2027-01-03', '2026-12-27'],
    ['month', '2027-03-31', '2027-02-28'],
    ['month', '2027-01-15', '2026-12-15'],
  ] as const)('%s on %s begins on %s', (tab, today, startDate) => {
    vi.useFakeTimers({ now: new Date(`${today}T23:30:00`) });
    expect(periodOfTab(tab)).toEqual({ startDate, endDate: today });
  });
});
