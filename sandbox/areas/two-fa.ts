import * as z from 'zod';
import { enrolSoftToken, isCodeValid } from '../access.ts';
import { day } from '../fields.ts';
import type { On } from '../operation.ts';
import { Refusal } from '../refusal.ts';

const same = (one: string | null, other: string) => one?.trim().toLowerCase() === other.trim().toLowerCase();

/** The soft token. */
export function twoFa(on: On) {
  on('GET 2fa/verifyValidity/:code', {}, ({ state, user, params }) => ({
    isValid: isCodeValid(state, user, params.code),
    now: state.now(),
  }));

  on(
    'POST 2fa/register',
    { body: { email: z.string(), birthDate: day, securityAnswer: z.string(), deviceId: z.string().min(1) } },
    ({ customer, user, body }) => {
      if (customer.status === 'WatingApproved') throw new Refusal(412, '2FA is not activated for this user');
      const isRight =
        same(user.email, body.email) &&
        user.birthdate === body.birthDate &&
        same(user.securityAnswer, body.securityAnswer);
      if (!isRight) throw new Refusal(401, 'Wrong answers');
      customer.firstToken = false;
      return { sharedsecret: enrolSoftToken(user, body.deviceId) };
    },
  );
}
