import * as z from 'zod';
import { checkPassword, findUser, openSession } from '../../access.ts';
import { deliver } from '../../codes.ts';
import { ageOf, localDay } from '../../dates.ts';
import { cnpj, cpf, sixDigits } from '../../fields.ts';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';
import type { Session } from '../../state.ts';

/** Signing in, and what follows it until the account is set up. */
export function signIn(on: On) {
  // The app also uses this to check the password of a signed-in user, so earlier sessions stay valid.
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
      // To check the password of a company's signed-in user, the app may send the CPF alone.
      const isSignedIn = ({ customer, user }: Session) =>
        !body.cnpj && customer.partnerId === partner.id && user.cpf === body.cpf;
      const session = findUser(state, partner.id, body) ?? [...state.sessions.values()].find(isSignedIn);
      if (!session) throw new Refusal(404, 'Customer not found');
      const { user } = session;
      checkPassword(state, user, body.password);
      if (user.isProvisional) throw new Refusal(428, 'The first password must be defined');
      const firstLogin = !user.hasSignedIn;
      user.hasSignedIn = true;
      return { token: openSession(state, session), firstLogin };
    },
  );

  on(
    'POST userdata/define-first-pj-password',
    {
      auth: 'partner',
      body: {
        cpf,
        password: sixDigits,
        newPassword: sixDigits,
        birthDate: z.iso.datetime(),
        securityAnswer: z.string().min(1),
        securityQuestion: z.string().min(1),
      },
    },
    ({ state, partner, body }) => {
      const user = state.customers
        .filter(({ partnerId }) => partnerId === partner.id)
        .flatMap(({ users }) => users)
        .find((other) => other.cpf === body.cpf && other.isProvisional && !other.deleted);
      if (!user) throw new Refusal(404, 'User not found');
      checkPassword(state, user, body.password);
      Object.assign(user, {
        password: body.newPassword,
        isProvisional: false,
        birthdate: localDay(Date.parse(body.birthDate)),
        secretquestion: body.securityQuestion,
        securityAnswer: body.securityAnswer,
      });
      return {};
    },
  );

  on('PATCH userdata/touch-id', { body: { touchId: z.boolean() } }, ({ user, body }) => {
    user.touchId = body.touchId;
    return {};
  });

  on('POST userdata/dependent/adulthood', {}, ({ state, customer, user }) => {
    if (!customer.responsibleId || ageOf(user.birthdate, state.now()) < 18)
      throw new Refusal(412, 'Not a dependent adult');
    customer.responsibleId = null;
    return {};
  });

  // Nobody can follow the message's link here, so the address counts as confirmed once the message is sent.
  on('GET userdata/resend-email-confirmation-notification', {}, ({ state, customer, user }) => {
    deliver(state, { channel: 'email', to: user.email, text: 'Confirme seu e-mail.' });
    customer.confirmedemail = true;
    return {};
  });
  on('GET userdata/resend-sms-confirmation-notification', {}, ({ state, customer, user }) => {
    deliver(state, { channel: 'sms', to: user.cellphone, text: 'Confirme seu celular.' });
    customer.confirmedcellphone = true;
    return {};
  });
}
