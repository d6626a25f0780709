import { DAY } from '../../dates.ts';
import { toReais } from '../../ledger.ts';
import { place } from '../../orders.ts';
import { who, type State } from '../../state.ts';
import type { TedDetails } from './transfers.ts';

const ted: TedDetails = {
  beneficiaryDocument: '11111102554',
  beneficiaryName: 'Lúcia Prado Sá',
  number: '341',
  accountType: 0,
  branch: '0420',
  account: '102554',
  accountDigit: '7',
  name: 'Itaú Unibanco S.A.',
};

/** The last weeks' transfers, with customers' first names and amounts in cents. Transfers without `to` are TEDs. */
const PAST = [
  { daysAgo: 9, from: 'Ana', to: 'Carla', amount: 80_00, fee: 0, description: 'Feira' },
  { daysAgo: 6, from: 'Carla', to: 'Ana', amount: 25_00, fee: 0, description: 'Troco' },
  { daysAgo: 4, from: 'Ana', amount: 300_00, fee: 3_50, description: 'Aluguel da garagem' },
  { daysAgo: 3, from: 'Paulo', amount: 2_400_00, fee: 3_50, description: 'Forno novo, primeira parcela' },
];

/** The net effect of these transfers on a customer's balance, in cents. */
export const netOfTransfers = (firstName: string) =>
  PAST.reduce((sum, { from, to, amount, fee }) => {
    if (to === firstName) return sum + amount;
    return from === firstName ? sum - amount - fee : sum;
  }, 0);

/** Adds the transfers of the last weeks, two requests that wait for the holder, and some coupons. */
export function seedTransfers(state: State) {
  for (const { daysAgo, from, to, amount, description } of PAST) {
    const { customer: payer, user } = who(state, from);
    const then = { ...state, now: () => state.now() - daysAgo * DAY };
    const order = { payer, user, amount, description };
    if (to) place(then, { ...order, kind: 'internal-transfer', to: { customer: who(state, to).customer } });
    else place(then, { ...order, kind: 'bank-transfer', to: { name: ted.beneficiaryName }, ted });
  }

  const asked = { payer: who(state, 'Paulo').customer, user: who(state, 'Sérgio').user };
  const { customer: ulisses } = who(state, 'Ulisses');
  place(
    state,
    { ...asked, kind: 'internal-transfer', amount: 275_00, to: { customer: ulisses }, description: 'Revisão da van' },
    { forApproval: true },
  );
  place(
    state,
    {
      ...asked,
      kind: 'bank-transfer',
      amount: 640_00,
      to: { name: ted.beneficiaryName },
      description: 'Conserto do balcão',
      desk: 'external-transfer',
      ted,
    },
    { forApproval: true },
  );

  const { customer: ana } = who(state, 'Ana');
  const coupon = {
    customer: ana,
    customerDocument: ana.cpf,
    customerName: ana.fullname,
    bankCode: '341',
    bankName: ted.name,
    bankBranch: '1234',
    bankAccount: '56789',
    bankAccountDigit: '0',
  };
  state.coupons = (
    [
      [1, 'active', 150_00],
      [2, 'waiting', 1_250_50],
      [20, 'active', 90_00],
      [40, 'done', 500_00],
    ] as const
  ).map(([daysAgo, status, cents], index) => ({
    ...coupon,
    id: `coupon-${index + 1}`,
    status,
    amount: toReais(cents),
    createdAt: state.now() - daysAgo * DAY,
  }));
}
