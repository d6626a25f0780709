import * as z from 'zod';
import { findUser } from '../../access.ts';
import { confirmCode, sendCode, spendCodes } from '../../codes.ts';
import { cpf, day, document, picture, sixDigits } from '../../fields.ts';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';
import type { Partner, State } from '../../state.ts';

/** How long the old password still works: hours in real life, here just long enough to try it. */
const DELAY = 10_000;

/** The app sends a person's CPF as `cnpj`. */
const documents = { cpf: cpf.optional(), cnpj: document };

function find(state: State, partner: Partner, { cpf, cnpj }: { cpf?: string; cnpj: string }) {
  const session = findUser(state, partner.id, cnpj.length === 11 ? { cpf: cnpj } : { cpf, cnpj });
  // The same response as for wrong data, so that nobody learns who is a customer.
  if (!session) throw new Refusal(400, 'The data do not match');
  return session.user;
}

/** Strips accents, spaces and case, to compare answers. */
export const plain = (name: string | null = '') =>
  (name ?? '')
    .normalize('NFD')
    .replace(/[^a-z]/gi, '')
    .toLowerCase();

/** Replaces a forgotten password. Asks for personal data, two codes and a selfie. */
export function recovery(on: On) {
  on('GET userdata/check-sub-user/:cnpj', { auth: 'partner' }, () => ({ data: false }));
  on('GET userdata/check-sub-user/:cnpj/:cpf', { auth: 'partner' }, ({ state, partner, params }) => ({
    data: !!findUser(state, partner.id, params)?.user.permissions.length,
  }));

  on(
    'POST userdata/sendcode-requestpassword/:type',
    { auth: 'partner', body: { ...documents, birthDate: day, motherName: z.string().nullable().optional() } },
    ({ state, partner, params, body }) => {
      const { type } = params;
      if (type !== 'email' && type !== 'sms') throw new Refusal(400, 'Unknown channel');
      const user = find(state, partner, body);
      const isInvited = user.permissions.length > 0; // not asked for the mother's name
      if (user.birthdate !== body.birthDate || !(isInvited || plain(user.mothersname) === plain(body.motherName))) {
        throw new Refusal(400, 'The data do not match');
      }
      sendCode(state, user, 'password', type);
      return {};
    },
  );

  on(
    'POST userdata/validatecode/password-request',
    { auth: 'partner', body: { ...documents, userCode: z.string() } },
    ({ state, partner, body }) => {
      confirmCode(state, find(state, partner, body), 'password', body.userCode);
      return {};
    },
  );

  on(
    'POST userdata/request-password-change',
    { auth: 'partner', body: { ...documents, localization: z.string(), selfie: picture, password: sixDigits } },
    ({ state, partner, body }) => {
      const user = find(state, partner, body);
      // A user who repeats the request after a lost response has no codes left.
      if (user.nextPassword?.password === body.password) return {};
      spendCodes(user, 'password', ['email', 'sms']);
      user.nextPassword = { password: body.password, from: state.now() + DELAY };
      state.log(`The new password of ${user.name} applies in ${DELAY / 1000} seconds.`);
      return {};
    },
  );

  on('GET userdata/automated-recovery-release-time/automated-password-changing-delay', { auth: 'partner' }, () => ({
    value: 24,
  }));
}
