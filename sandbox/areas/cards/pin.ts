import * as z from 'zod';
import { confirmCode, sendCode, spendCodes } from '../../codes.ts';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';
import type { Customer } from '../../state.ts';
import { cardPin, lastDigits } from './cards.ts';

/** Changes the PIN of a physical card. This takes the old PIN and a code sent by e-mail. */
export function pin(on: On) {
  on('GET creditcard/password/sendemail', {}, ({ state, user }) => {
    sendCode(state, user, 'card', 'email');
    return {};
  });

  on('POST creditcard/password/validatecode', { body: { userCode: z.string() } }, ({ state, user, body }) => {
    confirmCode(state, user, 'card', body.userCode);
    return {};
  });

  on(
    'POST creditcard/password/validatepassword',
    { body: { last4Digits: lastDigits, oldPin: cardPin } },
    ({ customer, body }) => {
      find(customer, body.last4Digits, body.oldPin);
      return {};
    },
  );

  on(
    'POST creditcard/password/changepassword',
    { body: { last4Digits: lastDigits, password: cardPin, passwordConfirm: cardPin, passwordOld: cardPin } },
    ({ customer, user, body }) => {
      const card = find(customer, body.last4Digits, body.passwordOld);
      if (body.password !== body.passwordConfirm) throw new Refusal(400, 'The passwords differ');
      spendCodes(user, 'card', ['email']);
      card.pin = body.password;
      return {};
    },
  );
}

function find({ cards }: Customer, last4Digits: string, oldPin: string) {
  const card = cards.find(({ status, lastFourDigits }) => status === 'active' && lastFourDigits === last4Digits);
  if (card?.pin !== oldPin) throw new Refusal(400, 'Wrong card data');
  return card;
}
