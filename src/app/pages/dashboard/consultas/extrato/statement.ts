import { edition } from '@core/edition';
import type { StatementTransaction } from '@core/endpoints/statement';
import { bankTime } from '@kit/dates';
import { groupByDay } from '@kit/lists/group-by-day';

export type MovementType = 'both' | 'income' | 'expense';

const CLOSING = 'Saldo final do dia';
/** What the server calls payments that name nobody. */
const NOBODY = ['', 'Pagamento de Contas', edition.operator];

/** What the statement shows of the server's rows; a movement type leaves out the others, and the days without any. */
export function statementOf(transactions: readonly StatementTransaction[], movementType: MovementType = 'both') {
  const rows = transactions.filter(
    ({ correspondentName, amount }) =>
      correspondentName === CLOSING || (correspondentName !== 'unknow' && amount !== 0),
  );
  const totals = { income: 0, expense: 0 };
  // By the bank's days: of the phone's, one may hold the closing rows of two.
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
      // One of a group without a row of its own would be missing from the day.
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
