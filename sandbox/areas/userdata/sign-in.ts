import * as z from 'zod';
import { checkPassword, findUser, openSession } from '../../access.ts';
import { cnpj, cpf, sixDigits } from '../../fields.ts';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';

/** Signing in, and what the app asks about a document before. */
export function signIn(on: On) {
  // Also how the app has a password checked while somebody is signed in: earlier sessions go on.
  on(
    'POST userdata/login',
    {
      auth: 'partner',
      body: {
        cpf: cpf.optional(),
        cnpj: cnpj.optional(),
        password: sixDigits,
        appVersion: z.string().optional(),
        lastIp: z.string().nullable().optional(),
        location: z.string().optional(),
      },
    },
    ({ state, partner, body }) => {
      const session = findUser(state, partner.id, body);
      if (!session) throw new Refusal(404, 'Customer not found');
      const { user } = session;
      checkPassword(state, user, body.password);
      if (user.isProvisional) throw new Refusal(428, 'The first password must be defined');
      const firstLogin = !user.hasSignedIn;
      user.hasSignedIn = true;
      return { token: openSession(state, session), firstLogin };
    },
  );
}
