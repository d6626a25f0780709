import { edition } from '@core/edition';
import type { StatementTransaction } from '@core/endpoints/statement';
import { bankTime } from '@kit/dates';
import { groupByDay } from '@kit/lists/group-by-day';

export type MovementType = 'both' | 'income' | 'expense';

const CLOSING = 'Saldo final do dia';
/** What the server sends in place of a correspondent's name when there is none. */
const NOBODY = ['', 'Pagamento de Contas', edition.operator];

/** Turns the server's rows into days and totals. With a movement type, only its movements and their days remain. */
export function statementOf(transactions: readonly StatementTransaction[], movementType: MovementType = 'both') {
  const rows = transactions.filter(
    ({ correspondentName, amount }) =>
      correspondentName === CLOSING || (correspondentName !== 'unknow' && amount !== 0),
  );
  const totals = { income: 0, expense: 0 };
  // Days in Brasília: a day of the phone's time zone could hold two closing balances.
  const days = groupByDay(rows, ({ date }) => date && bankTime(date)).map(({ list, ...day }) => {
    const movements = list
      .filter(({ correspondentName }) => correspondentName !== CLOSING)
      .map((row) => ({ ...row, type: typeOf(row) }))
      .filter(({ type }) => movementType === 'both' || type === movementType);
    for (const { type, amount } of movements) totals[type] += amount;
    const closings = list.flatMap((row) => (row.correspondentName === CLOSING ? (row.balance ?? []) : []));
    const grouped = (id: number) => sum(movements.filter(({ groupedId }) => groupedId === id).map((row) => row.amount));
    return {
      ...day,
      isEmpty: !movements.length,
      /** Unknown on a day without a closing row. */
      dayBalance: closings.length ? sum(closings) : undefined,
      billetTotal: grouped(1),
      taxesTotal: grouped(2),
      // Only these two groups have a summary row: movements of any other group must stay listed.
      list: movements.filter(({ groupedId }) => groupedId !== 1 && groupedId !== 2).map(entryOf),
    };
  });
  return { days: days.filter(({ isEmpty }) => movementType === 'both' || !isEmpty), totals, hasRows: !!days.length };
}

const sum = (amounts: readonly number[]) => amounts.reduce((total, amount) => total + amount, 0);

const typeOf = ({ walletMovementType }: StatementTransaction): 'income' | 'expense' =>
  walletMovementType === 'transfer to wallet' ? 'expense' : 'income';

function entryOf({ id, amount, correspondentName, type }: StatementTransaction & { type: 'income' | 'expense' }) {
  const name = correspondentName?.trim() ?? '';
  return {
    id,
    type,
    amount,
    correspondentName: NOBODY.includes(name) ? 'Pagamento / Transferência' : name,
    isPix: name.includes('Pix'),
  };
}
