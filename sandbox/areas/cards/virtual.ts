import { randomInt } from 'node:crypto';
import * as z from 'zod';
import { checkPassword } from '../../access.ts';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';
import { cardChange, findCard, lastDigits, newCard, setStatus } from './cards.ts';

/** Virtual cards: numbers for online purchases. */
export function virtualCards(on: On) {
  on(
    'POST userdata/card/request-virtual-card',
    { code: true, body: { cardId: z.string().optional(), last4Digits: lastDigits.optional() } },
    ({ state, customer, body: { cardId = '', last4Digits = '' } }) => {
      if (findCard(customer, { cardId, last4Digits }).status !== 'active') throw new Refusal(400, 'Card not active.');
      const pan = `000506722${String(randomInt(10 ** 10)).padStart(10, '0')}`;
      const card = newCard({ cardOrigin: 'virtual', status: 'active', lastFourDigits: pan.slice(-4) });
      customer.cards.push(card);
      const year = new Date(state.now()).getFullYear() + 5;
      // Only this response contains the card number and the security code: neither is stored.
      return {
        id: card.id,
        orbitalCard: {
          embossingName: customer.fullname.toUpperCase(),
          pan,
          expirationDate: `09${year % 100}`,
          status: card.status,
          securityCode: String(randomInt(1000)).padStart(3, '0'),
        },
      };
    },
  );

  on('POST userdata/card/block-virtual-card', { code: true, body: cardChange }, ({ state, customer, user, body }) => {
    checkPassword(state, user, body.password);
    setStatus(findCard(customer, body, 'virtual'), 'blocked');
    return {};
  });

  on('POST userdata/card/delete-virtual-card', { code: true, body: cardChange }, ({ state, customer, user, body }) => {
    checkPassword(state, user, body.password);
    customer.cards.splice(customer.cards.indexOf(findCard(customer, body, 'virtual')), 1);
    return {};
  });
}
