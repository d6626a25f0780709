import { randomUUID } from 'node:crypto';
import * as z from 'zod';
import { checkCode, checkHolder } from '../../access.ts';
import { deliver } from '../../codes.ts';
import { DAY, localDay } from '../../dates.ts';
import { day, now, sixDigits } from '../../fields.ts';
import { balanceOf, formatMoney, moveMoney, nameOf, toReais } from '../../ledger.ts';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';
import { who, type Customer, type State, type User } from '../../state.ts';

/** A batch of payments that a company has registered for its employees. */
export interface Payroll {
  id: string;
  customer: Customer;
  createdAt: number;
  createdByName: string;
  payments: Payment[];
}

interface Payment {
  id: string;
  name: string;
  document: string;
  /** Cents. */
  amount: number;
  status: 'waiting' | 'accepted' | 'refused';
  decision?: { by: string; at: number };
}

const status = z.enum(['waiting', 'accepted', 'refused']);

/** Payrolls, which only the company's holder sees and decides on. */
export function payrolls(on: On) {
  on(
    'POST transfers/payroll',
    // `endDate` is the day after the last one asked for.
    { body: { status, startDate: day.optional(), endDate: day.optional() } },
    ({ state, customer, user, body: { status, startDate = '', endDate = '9999' } }) => {
      checkHolder(user);
      return payrollsOf(state, customer)
        .filter(({ createdAt }) => localDay(createdAt) >= startDate && localDay(createdAt) < endDate)
        .flatMap((payroll) => recordOf(payroll, status) ?? []);
    },
  );

  on(
    'PUT transfers/approval-payroll',
    {
      body: {
        payrollId: z.string(),
        payrollRecordsIds: z.array(z.string()).min(1),
        status: status.exclude(['waiting']),
        credentials: z.strictObject({ token: sixDigits, now }),
      },
    },
    ({ state, customer, user, body }) => {
      checkCode(state, user, body.credentials.token);
      const payroll = payrollsOf(state, customer).find(({ id }) => id === body.payrollId);
      decidePayments(state, { customer, user, payments: payroll?.payments ?? [] }, body.payrollRecordsIds, body.status);
      return {};
    },
  );

  on('GET transfers/requests/payroll', {}, ({ state, customer, user }) => {
    checkHolder(user);
    return waitingPayments(state, customer).map(({ id, name, document, amount }) => ({
      id,
      customer_socialName: null,
      customer_fullname: name,
      customer_cpf: document,
      internal_transfer_requests_amount: toReais(amount),
      transaction_date: localDay(state.now()),
    }));
  });
}

const payrollsOf = ({ payrolls }: State, customer: Customer) =>
  payrolls.filter((payroll) => payroll.customer === customer);

export const waitingPayments = (state: State, customer: Customer) =>
  payrollsOf(state, customer).flatMap(({ payments }) => payments.filter(({ status }) => status === 'waiting'));

/** Accepts or refuses payments: all of them, or none if one was decided before or the balance is too low. */
export function decidePayments(
  state: State,
  { customer, user, payments }: { customer: Customer; user: User; payments: Payment[] },
  ids: readonly string[],
  status: 'accepted' | 'refused',
) {
  checkHolder(user);
  const waiting = new Map(payments.filter((payment) => payment.status === 'waiting').map((one) => [one.id, one]));
  const chosen = [...new Set(ids)].map((id) => {
    const payment = waiting.get(id);
    if (!payment) throw new Refusal(404, 'Payroll record not found');
    return payment;
  });
  const sum = chosen.reduce((cents, { amount }) => cents + amount, 0);
  if (status === 'accepted') {
    if (sum > balanceOf(state, customer)) throw new Refusal(404, 'not enought balance.');
    for (const { amount, document, name } of chosen) {
      const account = state.customers.find(
        ({ cpf, cnpj, arrangementId }) => (cnpj ?? cpf) === document && arrangementId === customer.arrangementId,
      );
      const to = account ? { customer: account } : { name };
      moveMoney(state, { kind: 'payroll', amount, from: { customer }, to });
    }
  }
  for (const payment of chosen) {
    payment.status = status;
    payment.decision = { by: user.name, at: state.now() };
  }
  const outcome = status === 'accepted' ? 'pagos' : 'recusados';
  const text = `Folha de pagamento de ${nameOf(customer)}: ${chosen.length} registros ${outcome}, ${formatMoney(sum)}.`;
  deliver(state, { channel: 'email', to: user.email, text });
}

/** A payroll with only its payments of this status, or nothing if there are none. */
function recordOf({ id, createdAt, createdByName, payments }: Payroll, status: Payment['status']) {
  const records = payments.filter((payment) => payment.status === status);
  if (!records.length) return undefined;
  const approvers = new Set(records.flatMap(({ decision }) => decision?.by ?? []));
  return {
    id,
    createdAt: new Date(createdAt).toISOString(),
    createdByName,
    approvedByNames: [...approvers].join(', '),
    records: records.map(({ id, name, document, amount, decision }) => {
      // A refused payment keeps the day on which it was to be paid.
      const paidAt = (status === 'accepted' && decision?.at) || createdAt + 5 * DAY;
      return {
        id,
        customerName: name,
        destinationDocument: document,
        amount: toReais(amount),
        ...(decision && {
          approvalDate: new Date(decision.at).toISOString(),
          transactionDate: new Date(paidAt).toISOString(),
        }),
      };
    }),
  };
}

const FIRST_NAMES = [
  'Márcia',
  'Antônio',
  'Cecília',
  'Josué',
  'Patrícia',
  'Renan',
  'Simone',
  'Thiago',
  'Ângela',
  'Igor',
];
const LAST_NAMES = ['Souza', 'Conceição', 'Oliveira', 'Lima e Silva', 'Araújo', 'Pereira', 'Gonçalves'];
const amountOf = (index: number) => 1_150_00 + (index % 6) * 85_50;

/** Registers a payroll of made-up people; amounts in cents. */
export function addPayroll(
  state: State,
  customer: Customer,
  { people, amount = amountOf }: { people: number; amount?: (index: number) => number },
): Payroll {
  const payments = Array.from({ length: people }, (_, index): Payment => {
    const name = `${FIRST_NAMES[index % FIRST_NAMES.length]} ${LAST_NAMES[index % LAST_NAMES.length]}`;
    // Some employees are paid through a company of their own, by its CNPJ.
    const document = index % 12 === 7 ? String(20_000_000_000_000 + index) : String(22_200_000_000 + index);
    return { id: randomUUID(), name, document, amount: amount(index), status: 'waiting' };
  });
  const payroll = {
    id: randomUUID(),
    customer,
    createdAt: state.now(),
    createdByName: customer.users[0].name,
    payments,
  };
  state.payrolls.push(payroll);
  return payroll;
}

const PAID = 35;

/** The net effect of the paid payroll on a customer's balance, in cents. */
export const netOfPayrolls = (firstName: string) =>
  firstName === 'Paulo' ? -Array.from({ length: PAID }, (_, index) => amountOf(index)).reduce((a, b) => a + b) : 0;

/** Adds a payroll that waits, and one of last week that was paid except to three people who had left. */
export function seedPayrolls(state: State) {
  const { customer, user } = who(state, 'Paulo');
  const then = { ...state, log: () => undefined, outbox: [], now: () => state.now() - 8 * DAY };
  const { payments } = addPayroll(then, customer, { people: PAID + 3 });
  const ids = payments.map(({ id }) => id);
  decidePayments(then, { customer, user, payments }, ids.slice(0, PAID), 'accepted');
  decidePayments(then, { customer, user, payments }, ids.slice(PAID), 'refused');
  addPayroll(state, customer, { people: 25 });
}
