import { localDay } from './dates.ts';
import { balanceOf, type Purse } from './ledger.ts';
import type { Kind, Tariff } from './partners.ts';
import { Refusal } from './refusal.ts';
import type { Customer, State } from './state.ts';

const tariffOf = ({ partners }: State, { partnerId }: Customer, kind: Kind): Tariff =>
  partners.find(({ id }) => id === partnerId)!.tariffs.find((tariff) => tariff.kind === kind)!;

/** A customer's transactions of one kind: their sum today, and their number this month. */
export function usageOf(state: State, customer: Customer, kind: Kind) {
  const today = localDay(state.now());
  const paid =
    kind === 'card-cash-in'
      ? // The card pays these, and the account only shows the money coming in.
        state.cashIns.filter(({ payer }) => payer === customer).map(({ amount, at }) => ({ amount: -amount, at }))
      : state.movements.filter(
          (movement) =>
            movement.customer === customer && movement.kind === kind && movement.amount < 0 && !movement.isFee,
        );
  return {
    /** Cents. */
    today: paid.filter(({ at }) => localDay(at) === today).reduce((sum, { amount }) => sum - amount, 0),
    numberThisMonth: paid.filter(({ at }) => localDay(at).slice(0, 7) === today.slice(0, 7)).length,
  };
}

/** The fee of the customer's next transaction of a kind, in cents: the plan's, or beyond `perMonth` the partner's. */
export function feeOf(state: State, customer: Customer, kind: Kind, amount: number): number {
  const { fee, perMonth, planFee } = tariffOf(state, customer, kind);
  if (usageOf(state, customer, kind).numberThisMonth <= perMonth) return planFee;
  return typeof fee === 'number' ? fee : Math.round((amount * Number.parseFloat(fee)) / 100);
}

/** The smallest amount of one transaction, in cents. */
export const minimumOf = (state: State, customer: Customer, kind: Kind): number =>
  tariffOf(state, customer, kind).minimum;

/** Refuses a single transaction that is too large. */
export function checkMaximum(state: State, customer: Customer, kind: Kind, amount: number) {
  if (amount > tariffOf(state, customer, kind).maximum) throw new Refusal(412, 'Value of transfer is over threshold.');
}

/** The customer's own daily maximum, else the plan's; in cents. */
export const dailyMaximumOf = (state: State, customer: Customer, kind: Kind): number =>
  customer.dailyMaximums[kind] ?? tariffOf(state, customer, kind).dailyMaximum;

/** Refuses an amount that would exceed the daily maximum. */
export function checkDailyMaximum(state: State, customer: Customer, kind: Kind, amount: number) {
  if (usageOf(state, customer, kind).today + amount <= dailyMaximumOf(state, customer, kind)) return;
  const message = 'The transaction value is above the transactions daily limit.';
  throw new Refusal(412, message, {
    transactionType: kind,
    aboveMaxValue: true,
    aboveTransactionLimit: false,
    message,
  });
}

const PAID_BY_OTHERS: Kind[] = ['billet-deposit', 'card-cash-in', 'pix-credit'];
const PAID_WITH_CASHBACK: Kind[] = ['cashback-payment', 'cashback-redemption', 'cashback-to-cashback'];

/** The purse that pays for transactions of a kind. */
export const purseOf = (kind: Kind): Purse => (PAID_WITH_CASHBACK.includes(kind) ? 'cashback' : 'account');

/** Refuses an amount that exceeds the customer's balance or daily maximum. */
export function checkLimits(state: State, customer: Customer, kind: Kind, amount: number) {
  if (!PAID_BY_OTHERS.includes(kind) && balanceOf(state, customer, purseOf(kind)) < amount) {
    throw new Refusal(401, 'Insufficient funds.');
  }
  checkDailyMaximum(state, customer, kind, amount);
}
