import * as z from 'zod';
import { deliver } from '../../codes.ts';
import { DAY, isIn } from '../../dates.ts';
import { day } from '../../fields.ts';
import { moveMoney, nameOf, toReais } from '../../ledger.ts';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';
import { who, type Customer, type State } from '../../state.ts';

/** Companies whose code an applicant may enter. */
export const AFFILIATES: Record<string, string> = { COMETA: 'Mercearia Cometa Ltda' };

/** First name and last four digits of the CPF: "ANA0187". */
const codeOf = ({ users: [holder], cpf }: Customer) => holder.name.split(' ')[0].toUpperCase() + cpf.slice(-4);

/** Somebody who has opened an account with a customer's code. */
export interface Referral {
  by: Customer;
  fullname: string;
  at: number;
}

/** The cashback for each referral, in cents. */
const REWARD = 15_00;

const order = z.enum(['fullname-asc', 'fullname-desc', 'accession_date-asc', 'accession_date-desc']);

/** Customers who refer others with a code of their own. */
export function referrals(on: On) {
  on(
    'GET transfers/cashback/my-indications',
    { query: { order, name: z.string().optional(), startDate: day.optional(), endDate: day.optional() } },
    ({ state, customer, query: { order, name = '', startDate = '', endDate = '9999' } }) => {
      const found = state.referrals
        .filter(({ by, at }) => by === customer && isIn({ startDate, endDate }, at))
        .filter(({ fullname }) => fullname.toLowerCase().includes(name.toLowerCase()))
        .map(({ fullname, at }) => ({ fullname, accession_date: new Date(at).toISOString() }));
      const [field, direction] = order.split('-') as ['fullname' | 'accession_date', string];
      found.sort((a, b) => a[field].localeCompare(b[field], 'pt-BR'));
      return direction === 'asc' ? found : found.reverse();
    },
  );
  on('GET transfers/cashback/amounts-received-by-recommendation', {}, ({ state, customer }) => {
    const { length } = state.referrals.filter(({ by }) => by === customer);
    return { amountReceived: toReais(length * REWARD), numberOfIndications: length };
  });

  on('GET userdata/my-affiliate-code', {}, ({ customer }) => ({ code: codeOf(customer) }));

  on('GET userdata/affiliate/:code', { auth: 'partner' }, ({ state, partner, params }) => {
    const customer = state.customers.find((other) => other.partnerId === partner.id && codeOf(other) === params.code);
    const name = customer ? nameOf(customer) : AFFILIATES[params.code];
    if (!name) throw new Refusal(404, 'Affiliate not found');
    return { affiliate: { name } };
  });

  on(
    'POST userdata/user-referral',
    {
      body: {
        message: z.string().min(1),
        name: z.string().optional(),
        email: z.email().optional(),
        phone: z.string().optional(),
      },
    },
    ({ state, body: { message, email, phone } }) => {
      if (email) deliver(state, { channel: 'email', to: email, text: message });
      if (phone) deliver(state, { channel: 'sms', to: phone, text: message });
    },
  );
}

/** Rewards the customer whose code an applicant has entered, if it is a customer's. */
export function reward(state: State, newcomer: Customer) {
  const { affiliate } = newcomer.complementaryData;
  const by = state.customers.find((other) => other.partnerId === newcomer.partnerId && codeOf(other) === affiliate);
  if (by) addReferral(state, { by, fullname: newcomer.fullname, at: state.now() });
}

function addReferral(state: State, referral: Referral) {
  state.referrals.push(referral);
  const to = { customer: referral.by, purse: 'cashback' } as const;
  const from = { name: 'Cashback por indicação' };
  moveMoney({ ...state, now: () => referral.at }, { kind: 'cashback-payment', amount: REWARD, from, to });
}

/** The customers whom Ana has referred, and how many days ago. */
const PAST = { 'Bruno Teixeira Lima': 190, 'Iara Duarte Reis': 45, 'Davi Nunes Prado': 2 };

/** The net effect of these referrals on a customer's cashback, in cents. */
export const netOfReferrals = (firstName: string) => (firstName === 'Ana' ? Object.keys(PAST).length * REWARD : 0);

export function seedReferrals(state: State) {
  const { customer: by } = who(state, 'Ana');
  for (const [fullname, daysAgo] of Object.entries(PAST)) {
    addReferral(state, { by, fullname, at: state.now() - daysAgo * DAY });
  }
}
