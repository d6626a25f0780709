import { randomInt, randomUUID } from 'node:crypto';
import * as z from 'zod';
import { checkHolder, checkPassword } from '../access.ts';
import { deliver } from '../codes.ts';
import { amount, document, now, sixDigits } from '../fields.ts';
import { formatMoney, moveMoney, toCents, toReais } from '../ledger.ts';
import type { On } from '../operation.ts';
import { Refusal } from '../refusal.ts';
import type { Customer, State } from '../state.ts';
import { checkLimits, checkMaximum, feeOf } from '../tariffs.ts';

export interface CreditCard {
  id: string;
  status: 'pending' | 'active' | 'blocked' | 'canceled';
  lastDigits: string;
  master: boolean;
  holderName: string;
  cardBrand: string;
  /** The charge that verifies the card. Removed once its holder types in the amount from the card's statement. */
  debit?: { /** Cents. */ amount: number; at: number; wrongTries: number };
}

/** Money charged to a card. It reaches the account when the card's operator releases it. */
export interface CashIn {
  id: string;
  payer: Customer;
  receiver: Customer;
  /** Cents. The account receives this amount less the fee. */
  amount: number;
  fee: number;
  from: string;
  description: string;
  at: number;
  arrived: boolean;
}

const HALF_A_DAY = 12 * 60 * 60_000;
const MAX_WRONG_TRIES = 3;
/** How long the operator takes to release the money: up to three working days in real life. */
const RELEASE = 20_000;

/** 10 to 16 digits that pass the Luhn check. No card operator is asked about them. */
const cardNumber = z
  .string()
  .regex(/^\d{10,16}$/)
  .refine(
    (digits) => {
      const sum = [...digits].reverse().reduce((total, digit, index) => {
        const value = Number(digit) * (index % 2 ? 2 : 1);
        return total + (value > 9 ? value - 9 : value);
      }, 0);
      return sum % 10 === 0;
    },
    { error: 'the check digit is wrong' },
  );
const BRANDS: Record<string, string | undefined> = { 3: 'amex', 4: 'visa', 5: 'mastercard', 6: 'elo' };

/** Credit cards of other banks, from which customers add money to their accounts. */
export function creditcard(on: On) {
  on('GET creditcard/list', {}, ({ customer }) => customer.creditCards.map(({ debit: _, ...card }) => card));

  on(
    'POST creditcard/register',
    {
      code: true,
      body: {
        number: cardNumber,
        holderName: z.string().min(1),
        expirationMonth: z.string().regex(/^(0[1-9]|1[0-2])$/),
        expirationYear: z.string().regex(/^20\d\d$/),
        securityCode: z.string().regex(/^\d{3,4}$/),
        master: z.boolean(),
      },
    },
    ({ state, customer, user, body }) => {
      const { number, holderName, expirationYear, expirationMonth, master } = body;
      const lastDigits = number.slice(-4);
      const cardBrand = BRANDS[number[0]] ?? 'outra';
      // The last digits and the brand identify a card, because its number is never stored.
      if (customer.creditCards.some((card) => card.lastDigits === lastDigits && card.cardBrand === cardBrand))
        throw new Refusal(400, `Card Already registered: ${lastDigits}`);
      if (`${expirationYear}-${expirationMonth}` < new Date(state.now()).toISOString().slice(0, 7))
        throw new Refusal(400, 'Card expired');
      const debit = { amount: randomInt(1_00, 2_01), at: state.now(), wrongTries: 0 };
      const id = randomUUID();
      customer.creditCards.push({ id, status: 'pending', lastDigits, master: false, holderName, cardBrand, debit });
      if (master) makeMaster(customer, id);
      const text = `Compra de ${formatMoney(debit.amount)} no cartão final ${lastDigits}.`;
      deliver(state, { channel: 'sms', to: user.cellphone, text });
      return { cardId: id };
    },
  );

  on(
    'PUT creditcard/confirm',
    { code: true, body: { cardId: z.string(), value: amount, now } },
    ({ state, customer, body: { cardId, value } }) => {
      const card = find(customer, cardId);
      const { debit } = card;
      if (card.status !== 'pending' || !debit) throw new Refusal(412, 'Card already approved.');
      if (debit.at + HALF_A_DAY < state.now()) throw new Refusal(412, 'Card validation expired.');
      if (debit.wrongTries >= MAX_WRONG_TRIES) throw new Refusal(403, 'Too many tries');
      if (toCents(value) !== debit.amount) {
        debit.wrongTries++;
        throw new Refusal(400, 'Wrong value.');
      }
      Object.assign(card, { status: 'active', debit: undefined });
      return {};
    },
  );

  on('PUT creditcard/master', { code: true, body: { cardId: z.string(), now } }, ({ customer, body: { cardId } }) => {
    const card = find(customer, cardId);
    if (card.master || card.status !== 'active') throw new Refusal(412, 'Invalid card status');
    makeMaster(customer, cardId);
    return {};
  });

  on('PATCH creditcard/remove', { code: true, body: { cardId: z.string(), now } }, ({ customer, body: { cardId } }) => {
    const card = find(customer, cardId);
    // An unconfirmed card can be removed even if it is the main one, to be registered again.
    if (card.master && card.status === 'active') throw new Refusal(412, 'The main card stays');
    customer.creditCards.splice(customer.creditCards.indexOf(card), 1);
    return {};
  });

  on(
    'POST creditcard/cash-in',
    {
      code: true,
      body: {
        password: sixDigits,
        cardId: z.string(),
        amount,
        description: z.string().min(1),
        split: z.strictObject({ documentNumber: document }).optional(),
        now,
      },
    },
    ({ state, partner, customer, user, body }) => {
      checkPassword(state, user, body.password);
      checkHolder(user);
      const card = find(customer, body.cardId);
      if (card.status !== 'active') throw new Refusal(400, 'The card is not active');
      const cents = toCents(body.amount);
      if (cents < partner.tariffs.find(({ kind }) => kind === 'card-cash-in')!.minimum)
        throw new Refusal(400, 'Below the minimum');
      checkMaximum(state, customer, 'card-cash-in', cents);
      checkLimits(state, customer, 'card-cash-in', cents);
      const { documentNumber } = body.split ?? {};
      const receiver = documentNumber
        ? state.customers.find(({ cpf, cnpj }) => documentNumber === (cnpj ?? cpf))
        : customer;
      if (!receiver) throw new Refusal(404, 'Customer not found');
      const fee = feeOf(state, customer, 'card-cash-in', cents);
      state.cashIns.push({
        id: randomUUID(),
        payer: customer,
        receiver,
        amount: cents,
        fee,
        from: `Cartão final ${card.lastDigits}`,
        description: body.description,
        at: state.now(),
        arrived: false,
      });
      state.log(`The money from the card arrives in ${RELEASE / 1000} seconds.`);
      return { amount: toReais(cents), tariffValue: toReais(fee), amountToBeCredited: toReais(cents - fee) };
    },
  );
}

/** Credits the money that the card operators have released by now. */
export function settleCashIns(state: State) {
  for (const cashIn of state.cashIns) {
    if (cashIn.arrived || cashIn.at + RELEASE > state.now()) continue;
    cashIn.arrived = true;
    const { amount: charged, fee, from, receiver } = cashIn;
    moveMoney(state, {
      kind: 'card-cash-in',
      amount: charged - fee,
      from: { name: from },
      to: { customer: receiver },
    });
  }
}

function find({ creditCards }: Customer, cardId: string): CreditCard {
  const card = creditCards.find(({ id }) => id === cardId);
  if (!card) throw new Refusal(404, 'Card not found');
  return card;
}

function makeMaster({ creditCards }: Customer, cardId: string) {
  for (const card of creditCards) card.master = card.id === cardId;
}
