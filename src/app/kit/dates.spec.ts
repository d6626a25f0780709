import { addDays, addWeekdays, dayjs, formatDate, isInRange, receiptTime } from './dates';

it.each([
  ['2026-03-05T12:07:00.000Z', '05/03/2026 • 09:07H'],
  ['2026-03-06T01:30:00Z', '05/03/2026 • 22:30H'],
  ['', ''],
])('receiptTime(%j) is %s', (date, text) => expect(receiptTime(date)).toBe(text));

it('names months in Portuguese, and shows a dash for an invalid date', () => {
  expect(['2026-03-05', null].map((date) => dayjs(date).format('MMMM'))).toEqual(['março', '–']);
});

describe('dates, in Brazil', () => {
  const night = new Date('2023-03-06T01:30:00Z'); // 22:30 on the 5th

  beforeEach(() => vi.stubEnv('TZ', 'America/Sao_Paulo'));
  afterEach(() => vi.unstubAllEnvs());

  it.each([
    ['DMY', '1990-12-25', '25/12/1990'],
    ['DMYY', '1990-12-25', '251290'],
    ['DMYY', '1990-12-25T00:00:00.000Z', '251290'],
    ['other', '1990-12-25', '1990/12/25'],
    ['YMD', night, '2023-03-05'], // the server must not be asked about tomorrow
    ['DMYHMS', night.getTime(), '05/03/2023 - 22:30:00'],
    ['DMY', 'no date', ''],
    ['DMYHMS', null, ''],
  ])('formatDate(%j, %j) is %s', (code, value, text) => expect(formatDate(code, value)).toBe(text));

  it.each([
    ['2026-10-01', 2, '2026-10-05'], // Thursday to Monday
    ['2026-10-02', 1, '2026-10-05'],
    ['2026-10-03', 1, '2026-10-05'],
    ['2026-10-03', 0, '2026-10-03'],
  ])('%s plus %i weekdays is %s', (start, count, end) => {
    expect(addWeekdays(new Date(`${start}T12:00`), count)).toEqual(new Date(`${end}T12:00`));
  });

  it('adds days across the end of a month, and leaves the given date unchanged', () => {
    const date = new Date('2026-01-31T12:00');
    expect(addDays(1, date)).toEqual(new Date('2026-02-01T12:00'));
    expect(date).toEqual(new Date('2026-01-31T12:00'));
  });

  it.each([
    ['2026-10-02T08:00', true],
    ['2026-10-02T18:00', true],
    ['2026-10-02T18:01', false],
    ['2026-10-02T07:59', false],
    ['2026-10-03T12:00', false], // Saturday
  ])('%s is within working hours: %s', (time, inside) => {
    const hours = { date: new Date(time), weekday: [1, 5], time: ['08:00', '18:00'] } as const;
    expect(isInRange(hours)).toBe(inside);
  });
});
