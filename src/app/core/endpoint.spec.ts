import { period } from './endpoint';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

it.each([
  ['America/Sao_Paulo', '2026-12-31T23:59-03:00', '2026-12-31', '2026-12-31', '2026-12-31', '2026-12-31'],
  ['America/Manaus', '2026-12-31T22:59-04:00', '2026-12-31', '2026-12-31', '2026-12-31', '2026-12-31'],
  ['America/Manaus', '2026-12-31T23:00-04:00', '2026-12-31', '2026-12-31', '2026-12-31', '2027-01-01'],
  // A list of schedules ends tomorrow: the server excludes the last day.
  ['America/Rio_Branco', '2026-12-31T22:00-05:00', '2026-12-01', '2027-01-01', '2026-12-01', '2027-01-02'],
  ['America/Rio_Branco', '2026-12-31T22:00-05:00', '2026-12-01', '2026-12-30', '2026-12-01', '2026-12-30'],
  ['Europe/Lisbon', '2027-01-01T02:59Z', '2027-01-01', '2027-01-01', '2026-12-31', '2027-01-01'],
  ['Europe/Lisbon', '2027-01-01T03:00Z', '2027-01-01', '2027-01-01', '2027-01-01', '2027-01-01'],
])('in %s at %s, requests the days from %s to %s as %s to %s', (zone, now, startDate, endDate, from, to) => {
  vi.stubEnv('TZ', zone);
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(now) });
  expect(period({ startDate, endDate })).toEqual({ startDate: from, endDate: to });
});
