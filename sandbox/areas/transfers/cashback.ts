import * as z from 'zod';
import { checkMayDecide, checkPassword } from '../../access.ts';
import { amount, day, sixDigits } from '../../fields.ts';
import { formatMoney, nameOf, toCents, toReais, type Purse } from '../../ledger.ts';
import { notify } from '../../notifications.ts';
import type { On } from '../../operation.ts';
import { place } from '../../orders.ts';
import type { Kind } from '../../partners.ts';
import { Refusal } from '../../refusal.ts';
import type { Session, State } from '../../state.ts';
import { minimumOf } from '../../tariffs.ts';
import { mayReceiveCashback } from '../userdata/customers.ts';

/** The purse that receives each kind of transfer. `purseOf` gives the one that pays. */
const PURSES = {
  'wallet-to-cashback': 'cashback',
  'cashback-redemption': 'account',
  'cashback-to-cashback': 'cashback',
} satisfies Partial<Record<Kind, Purse>>;
type Way = keyof typeof PURSES;

/**
 * The smallest withdrawal, in cents. At partners with the feature `corvento-cashback`, customers redeem cashback
 * instead, and the tariff sets the minimum.
 */
const WITHDRAWAL_MINIMUM = 50_00;

/** Buys cashback with the account's money, turns it back into money, and gives it to other customers. */
export function cashback(on: On) {
  on(
    'POST transfers/cashback-transfers',
    {
      body: {
        amount,
        customerSourceId: z.string(),
        customerReceiverId: z.string(),
        type: z.enum(Object.keys(PURSES) as [Way, ...Way[]]),
      },
    },
    ({ state, customer, user, body }) => {
      if (body.customerSourceId !== customer.id) throw new Refusal(403, 'Not your own cashback');
      const { id } = move(state, { customer, user }, { ...body, amount: toCents(body.amount) });
      return body.type === 'cashback-redemption' ? { id } : { movimentDebit: { id } };
    },
  );

  on('GET transfers/cashback-min-withdraw-amount', {}, ({ state, customer }) => ({
    minWithdrawAmount: toReais(minimumOf(state, customer, 'cashback-redemption')),
  }));

  on(
    'POST transfers/withdraw-cashback',
    { code: true, body: { amount, now: day, password: sixDigits } },
    ({ state, customer, user, body }) => {
      checkPassword(state, user, body.password);
      const order = {
        type: 'cashback-redemption',
        customerReceiverId: customer.id,
        amount: toCents(body.amount),
      } as const;
      if (order.amount < WITHDRAWAL_MINIMUM) throw new Refusal(400, 'Value is below the minimum.');
      return { transferId: move(state, { customer, user }, { ...order, fee: 0 }).id, amount: body.amount };
    },
  );
}

function move(
  state: State,
  { customer, user }: Session,
  { type, customerReceiverId, ...order }: { type: Way; customerReceiverId: string; amount: number; fee?: number },
) {
  checkMayDecide(user, 'ted', 'payment');
  const receiver = state.customers.find(({ id }) => id === customerReceiverId);
  const isRight =
    type === 'cashback-to-cashback' ? receiver && mayReceiveCashback(receiver, customer) : receiver === customer;
  if (!receiver || !isRight) throw new Refusal(406, 'Transaction not allowed');
  if (order.amount < minimumOf(state, customer, type)) throw new Refusal(400, 'Value is below the minimum.');
  const to = { customer: receiver, purse: PURSES[type] };
  const placed = place(state, { ...order, payer: customer, user, kind: type, to, description: '' });
  if (receiver !== customer) {
    const sum = `<b>${formatMoney(order.amount)}</b> de cashback`;
    notify(state, customer, 'transfer to wallet', `Você transferiu ${sum} para`, nameOf(receiver));
    notify(state, receiver, 'transfer from wallet', `Você recebeu ${sum} de`, nameOf(customer));
  }
  return placed;
}
