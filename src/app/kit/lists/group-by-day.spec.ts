import { groupByDay } from './group-by-day';

describe('groupByDay', () => {
  beforeEach(() => vi.stubEnv('TZ', 'America/Sao_Paulo'));
  afterEach(() => vi.unstubAllEnvs());

  it('sorts the newest day first, and assigns late evenings to their local day', () => {
    const days = groupByDay(['2027-03-05', '2027-03-06T01:30:00Z', '2027-03-08T12:00:00Z'], (date) => date);
    expect(days.map(({ dateDisplay, yearDisplay, list }) => [dateDisplay, yearDisplay, list])).toEqual([
      ['segunda-feira, 08 de março', '2027', ['2027-03-08T12:00:00Z']],
      ['sexta-feira, 05 de março', '2027', ['2027-03-06T01:30:00Z', '2027-03-05']],
    ]);
    expect(days[1].date).toEqual(new Date('2027-03-05T12:00:00-03:00'));
  });

  it('sorts the newest day first, and puts rows without a readable date last', () => {
    const days = groupByDay(['2027-03-05', 'ontem', '2027-03-08', '', '2027-03-05'], (date) => date);
    expect(days.map(({ list }) => list)).toEqual([['2027-03-08'], ['2027-03-05', '2027-03-05'], ['ontem', '']]);
    expect(days[2]).toMatchObject({ dateDisplay: 'Data', yearDisplay: 'não informada' });
  });
});
