import type { StatementTransaction } from '@core/endpoints/statement';
import { statementOf } from './statement';

let id = 0;
const row = (change: Partial<StatementTransaction>): StatementTransaction => ({
  id: String(++id),
  date: '2026-12-31T15:00:00Z',
  amount: 10,
  correspondentName: 'Carla',
  walletMovementType: 'transfer from wallet',
  balance: 0,
  groupedId: null,
  ...change,
});
const closing = (balance: number, date?: string) =>
  row({ correspondentName: 'Saldo final do dia', amount: 0, balance, ...(date && { date }) });
const OUT = { walletMovementType: 'transfer to wallet' };

describe('statementOf', () => {
  beforeEach(() => vi.stubEnv('TZ', 'America/Sao_Paulo'));
  afterEach(() => vi.unstubAllEnvs());

  it.each<[string, Partial<StatementTransaction>, object | undefined]>([
    ['money in', {}, { type: 'income', correspondentName: 'Carla', isPix: false }],
    ['money out', OUT, { type: 'expense' }],
    ['another type of movement', { walletMovementType: 'pix transfer to wallet' }, { type: 'income' }],
    ['a Pix', { correspondentName: 'Pix - Carla' }, { correspondentName: 'Pix - Carla', isPix: true }],
    ['a name that only begins like Pix', { correspondentName: 'PIXINGUINHA' }, { isPix: false }],
    ['a bill', { correspondentName: 'Pagamento de Contas' }, { correspondentName: 'Pagamento / Transferência' }],
    ['the operator', { correspondentName: 'Velqor' }, { correspondentName: 'Pagamento / Transferência' }],
    ['no name', { correspondentName: null! }, { correspondentName: 'Pagamento / Transferência' }],
    ['a row without a group', { groupedId: undefined }, {}],
    ['a row of an unknown group', { groupedId: 3 }, {}],
    ['an amount of zero', { amount: 0 }, undefined],
    ['an unknown name', { correspondentName: 'unknow' }, undefined],
  ])('shows the right entry, or none: %s', (_, change, shown) => {
    const entry = statementOf([row(change)]).days[0]?.list[0];
    if (shown) expect(entry).toMatchObject(shown);
    else expect(entry).toBeUndefined();
  });

  it('sums up boletos and fees in a row each, and includes them in the totals', () => {
    const rows = [row({ groupedId: 1, amount: 100.1 }), row({ groupedId: 1, amount: 0.2 }), row(OUT), closing(90.3)];
    const { days, totals } = statementOf([...rows, row({ ...OUT, groupedId: 2, amount: 1.5 })]);
    expect(days).toHaveLength(1);
    expect(days[0]).toMatchObject({ dayBalance: 90.3, taxesTotal: 1.5, list: [{ amount: 10 }] });
    expect(days[0].billetTotal).toBeCloseTo(100.3);
    expect(totals).toEqual({ income: 100.3, expense: 11.5 });
  });

  it.each(['America/Sao_Paulo', 'America/Manaus', 'Asia/Tokyo'])(
    'ends the day and the year at midnight in Brasília on a phone in %s',
    (zone) => {
      vi.stubEnv('TZ', zone);
      const dates = ['2027-01-01T02:59:59Z', '2027-01-01T03:00:00Z'];
      const { days } = statementOf(dates.flatMap((date, index) => [row({ date }), closing(index + 1, date)]));
      expect(days.map(({ dateDisplay, yearDisplay, dayBalance }) => [dateDisplay, yearDisplay, dayBalance])).toEqual([
        ['sexta-feira, 01 de janeiro', '2027', 2],
        ['quinta-feira, 31 de dezembro', '2026', 1],
      ]);
    },
  );

  it('filters by type of movement, and leaves out days without any', () => {
    const yesterday = '2026-12-30T15:00:00Z';
    const rows = [row({ date: yesterday }), closing(10, yesterday), row(OUT), closing(0)];
    expect(statementOf(rows, 'both').days).toHaveLength(2);
    const { days, totals, hasRows } = statementOf(rows, 'income');
    expect([days.length, days[0].dayBalance, totals, hasRows]).toEqual([1, 10, { income: 10, expense: 0 }, true]);
  });

  it('distinguishes a day without movements from an empty period, and a zero balance from an unknown one', () => {
    expect([closing(0), row({})].map((only) => statementOf([only]).days[0].dayBalance)).toEqual([0, undefined]);
    expect(statementOf([closing(5)])).toMatchObject({ days: [{ dayBalance: 5, list: [] }], hasRows: true });
    expect(statementOf([row({ amount: 0 })])).toMatchObject({ days: [], hasRows: false });
  });
});
