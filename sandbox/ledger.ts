import { randomUUID } from 'node:crypto';
import type { Kind } from './partners.ts';
import { Refusal } from './refusal.ts';
import type { Customer, State } from './state.ts';

export type Purse = 'account' | 'cashback';

/** One line of a purse's history. */
export interface Movement {
  id: string;
  /** The transfer that it belongs to, shared by the payer's movement, the fee and the receiver's movement. */
  transferId: string;
  customer: Customer;
  purse: Purse;
  kind: Kind;
  isFee: boolean;
  /** Cents; below zero when money leaves the purse. */
  amount: number;
  /** Cents, after this movement. */
  balance: number;
  at: number;
  correspondentName: string;
}

/** Where money comes from or goes to: a customer's purse, or somebody outside the platform. */
export type Side = { customer: Customer; purse?: Purse } | { name: string };

export interface Transfer {
  id: string;
  at: number;
  kind: Kind;
  amount: number;
  fee: number;
}

export const toCents = (reais: number) => Math.round(reais * 100);
export const toReais = (cents: number) => cents / 100;
export const formatMoney = (cents: number) =>
  toReais(cents).toLocaleString('pt-BR', { style: 'currency', currency: 'BRL' });

export const nameOf = ({ socialname, fullname }: Customer) => socialname ?? fullname;

/** Cents. */
export const balanceOf = ({ movements }: State, customer: Customer, purse: Purse = 'account') =>
  movements.findLast((movement) => movement.customer === customer && movement.purse === purse)?.balance ?? 0;

/**
 * The only way to move money: amount and fee leave the payer and the amount reaches the receiver, or nothing happens.
 * Calling it twice pays twice, as with the real server.
 */
export function moveMoney(
  state: State,
  { kind, amount, fee = 0, from, to }: { kind: Kind; amount: number; fee?: number; from: Side; to: Side },
): Transfer {
  if (!Number.isSafeInteger(amount) || !Number.isSafeInteger(fee) || amount < 0 || fee < 0) {
    throw new Error(`No amount of cents: ${amount}, fee ${fee}`);
  }
  if (amount === 0) throw new Refusal(412, 'It is not possible to perform a transfer with zero value.');
  if ('customer' in from && balanceOf(state, from.customer, from.purse) < amount + fee) {
    throw new Refusal(412, 'Not enough funds.');
  }
  const transfer: Transfer = { id: randomUUID(), at: state.now(), kind, amount, fee };
  const book = (side: Side, cents: number, correspondentName: string, isFee = false) => {
    if (!('customer' in side)) return;
    const { customer, purse = 'account' } = side;
    const balance = balanceOf(state, customer, purse) + cents;
    const { at, id: transferId } = transfer;
    state.movements.push({
      id: randomUUID(),
      transferId,
      customer,
      purse,
      kind,
      isFee,
      amount: cents,
      balance,
      at,
      correspondentName,
    });
  };
  const name = (side: Side) => ('customer' in side ? nameOf(side.customer) : side.name);
  book(from, -amount, name(to));
  if (fee) book(from, -fee, 'Tarifa', true);
  book(to, amount, name(from));
  return transfer;
}

/** Sorts the seeded movements by time, and recalculates the balances. */
export function sortMovements({ movements }: State) {
  movements.sort((a, b) => a.at - b.at);
  movements.forEach((movement, index) => {
    const { customer, purse, amount } = movement;
    const before = movements.slice(0, index).findLast((other) => other.customer === customer && other.purse === purse);
    movement.balance = (before?.balance ?? 0) + amount;
  });
}
