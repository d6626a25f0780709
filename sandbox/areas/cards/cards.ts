import { randomInt, randomUUID } from 'node:crypto';
import * as z from 'zod';
import { checkPassword } from '../../access.ts';
import { now, sixDigits } from '../../fields.ts';
import { moveMoney, toCents } from '../../ledger.ts';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';
import type { Customer } from '../../state.ts';

/** A card of the account: a physical one, which comes by post, or a virtual one for online purchases. */
export interface Card {
  id: string;
  cardOrigin: 'internal' | 'virtual';
  status: 'pending' | 'active' | 'blocked';
  lastFourDigits: string;
  /** Empty until the card is activated, and for virtual ones. */
  pin: string;
}

export const newCard = (card: Partial<Card> = {}): Card => ({
  id: randomUUID(),
  cardOrigin: 'internal',
  status: 'pending',
  lastFourDigits: String(randomInt(10_000)).padStart(4, '0'),
  pin: '',
  ...card,
});

/** A card as the customer's record shows it. */
export const publicCard = ({ pin: _, ...card }: Card) => card;

/** Some pages send the digits as typed. Fewer than four are wrong digits, not a malformed request. */
export const lastDigits = z.string().regex(/^\d{1,4}$/);
export const cardPin = z.string().regex(/^\d{4}$/);
/** The fields common to every change to a card. */
export const cardChange = { cardId: z.string(), last4Digits: lastDigits, password: sixDigits, now };

export function findCard(
  { cards }: Customer,
  { cardId, last4Digits }: { cardId: string; last4Digits: string },
  origin?: Card['cardOrigin'],
): Card {
  const card = cards.find(({ id, lastFourDigits }) => id === cardId && lastFourDigits === last4Digits);
  if (!card || (origin && card.cardOrigin !== origin)) throw new Refusal(404, 'Card not found');
  return card;
}

export function setStatus(card: Card, status: 'active' | 'blocked') {
  if (card.status === status) throw new Refusal(400, `Card already ${status}.`);
  if (card.status === 'pending') throw new Refusal(400, 'Card not activated.');
  card.status = status;
}

/** Physical cards. Virtual ones are unblocked here too. */
export function cards(on: On) {
  on('GET userdata/card-product', {}, ({ partner }) => ({ id: partner.cardProductId }));

  on(
    'POST userdata/request-card',
    {
      code: true,
      body: {
        zipcode: z.string().regex(/^\d{8}$/),
        street: z.string().min(1),
        number: z.string().regex(/^\d+$/),
        complement: z.string(),
        district: z.string().min(1),
        city: z.string().min(1),
        state: z.string().min(1),
        productId: z.string().optional(),
        holderName: z.string().min(3).max(20),
        // The app sends zeros: the server applies its own fees.
        fees: z.strictObject({ requestCard: z.literal(0), withdraw: z.literal(0), purchase: z.literal(0) }),
        password: sixDigits,
        now,
      },
    },
    ({ state, partner, customer, user, body }) => {
      checkPassword(state, user, body.password);
      if (!partner.cardProductId || body.productId !== partner.cardProductId) throw new Refusal(404, 'No such product');
      const amount = toCents(partner.taxes['tax-card-request']);
      const to = { name: 'Emissão de cartão' };
      if (amount) moveMoney(state, { kind: 'card-request', amount, from: { customer }, to });
      const card = newCard();
      customer.cards.push(card);
      state.log(`✉ A card for ${body.holderName}, ending in ${card.lastFourDigits}, is in the post.`);
      return { id: card.id };
    },
  );

  on(
    'POST userdata/card/active',
    { code: true, body: { ...cardChange, cardPassword: cardPin } },
    ({ state, customer, user, body }) => {
      checkPassword(state, user, body.password);
      const card = findCard(customer, body);
      if (card.status !== 'pending') throw new Refusal(424, 'Card already activated.');
      Object.assign(card, { status: 'active', pin: body.cardPassword });
      return {};
    },
  );

  on('POST userdata/card/block', { code: true, body: cardChange }, ({ state, customer, user, body }) => {
    checkPassword(state, user, body.password);
    setStatus(findCard(customer, body, 'internal'), 'blocked');
    return {};
  });
  on('POST userdata/card/unblock', { code: true, body: cardChange }, ({ state, customer, user, body }) => {
    checkPassword(state, user, body.password);
    setStatus(findCard(customer, body), 'active');
    return {};
  });
}
