import { businessDay } from '../../business-days.ts';
import { DAY, localDay } from '../../dates.ts';
import { digitableLine, utilityLine } from '../../digitable-line.ts';
import { decide, place } from '../../orders.ts';
import { who, type State } from '../../state.ts';
import type { Bill } from './bills.ts';

/** Bills that any customer can try to pay; amounts in cents, `dueIn` in days from now. */
const OPEN: (Omit<Bill, 'digitableLine' | 'dueDate' | 'bank'> & { dueIn: number | null; isUtility?: boolean })[] = [
  { use: 'plain', beneficiary: 'Escola Aquarela Ltda', amount: 380_00, dueIn: 12 },
  { use: 'with a discount', beneficiary: 'Editora Trilha S.A.', amount: 120_00, discount: 12_00, dueIn: 8 },
  {
    use: 'overdue, with interest and fine',
    beneficiary: 'Condomínio Jardim das Acácias',
    amount: 650_00,
    fine: 13_00,
    interest: 22,
    dueIn: -9,
  },
  { use: 'may be paid in part', beneficiary: 'Loja Veleiro S.A.', amount: 2_480_90, minimum: 310_50, dueIn: 10 },
  { use: 'without a value', beneficiary: 'Associação dos Moradores', amount: null, dueIn: 15 },
  { use: 'without a due date', beneficiary: 'Clube Náutico Azul', amount: 95_00, dueIn: null },
  { use: 'utility bill', beneficiary: 'Luz do Litoral S.A.', amount: 187_34, dueIn: 6, isUtility: true },
  { use: 'unknown to the banks', beneficiary: '', amount: 50_00, dueIn: 5, isUnknown: true },
];

/** Recent payments, by the first name of the user who made or requested them. */
const PAST = [
  { daysAgo: 8, from: 'Ana', beneficiary: 'Águas da Serra S.A.', amount: 74_20, use: 'already paid' },
  { daysAgo: 2, from: 'Ana', beneficiary: 'Fibra Norte Telecom', amount: 99_90 },
  { daysAgo: 7, from: 'Paulo', beneficiary: 'Moinho Bom Trigo Ltda', amount: 1_830_00 },
  { daysAgo: 5, from: 'Sérgio', beneficiary: 'Gráfica Papel & Cor', amount: 260_00 },
];

/** How these payments have changed the holder's balance, in cents. */
export const netOfBills = (firstName: string) =>
  PAST.reduce((sum, { from, amount }) => {
    const holder = from === 'Sérgio' ? 'Paulo' : from;
    return holder === firstName ? sum - amount : sum;
  }, 0);

/** Adds open bills, paid ones, a scheduled one, and one that waits for the holder's approval. */
export function seedBills(state: State) {
  const dayIn = (days: number) => localDay(state.now() + days * DAY);
  state.bills = OPEN.map(({ dueIn, isUtility, ...bill }) => {
    const dueDate = dueIn === null ? null : dayIn(dueIn);
    const amount = bill.amount ?? 0;
    return {
      ...bill,
      dueDate,
      bank: isUtility ? '' : 'Banco Horizonte S.A.',
      digitableLine: isUtility ? utilityLine(amount) : digitableLine({ dueDate, amount }),
    };
  });

  const orderOf = (from: string, { beneficiary, amount }: { beneficiary: string; amount: number }, dueDate: string) => {
    const { customer: payer, user } = who(state, from);
    const bill = { digitableLine: digitableLine({ dueDate, amount }), dueDate };
    return { payer, user, kind: 'billet-billing', amount, to: { name: beneficiary }, description: '', bill } as const;
  };
  for (const { daysAgo, from, use, ...past } of PAST) {
    const then = { ...state, now: () => state.now() - daysAgo * DAY };
    const order = orderOf(from, past, dayIn(1 - daysAgo));
    const forApproval = from === 'Sérgio';
    const placed = place(then, order, { forApproval });
    if (forApproval) decide(then, placed, true, who(state, 'Paulo').customer.id);
    if (use) state.bills.push({ ...past, ...order.bill, use, bank: 'Banco Horizonte S.A.' });
  }

  const later = { beneficiary: 'Seguradora Farol S.A.', amount: 143_60 };
  const scheduled = place(state, { ...orderOf('Ana', later, dayIn(20)), desk: 'payment' }, { forApproval: true });
  Object.assign(scheduled, { status: 'scheduled', day: businessDay(state, dayIn(7)) });

  const asked = { beneficiary: 'Laticínios Campo Verde', amount: 415_80 };
  const request = orderOf('Sérgio', asked, dayIn(14));
  place(state, { ...request, desk: 'payment' }, { forApproval: true });
  state.bills.push({ ...asked, ...request.bill, use: 'asked for by Sérgio', bank: 'Banco Horizonte S.A.' });
}
