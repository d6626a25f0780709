import { randomInt } from 'node:crypto';
import * as z from 'zod';
import { checkHolder, checkPassword } from '../../access.ts';
import { newPermissions, newUser } from '../../accounts.ts';
import { deliver } from '../../codes.ts';
import { localDay } from '../../dates.ts';
import { cpf, now, sixDigits } from '../../fields.ts';
import { nameOf } from '../../ledger.ts';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';
import type { Customer, User } from '../../state.ts';

const invitedRecord = (customer: Customer, user: User) => {
  const { id, name, cpf, email, cellphone, birthdate, deleted, permissions } = user;
  return { id, name, businessName: customer.socialname, cpf, email, cellphone, birthdate, deleted, permissions };
};

/** The users that a company has invited. */
export function company(on: On) {
  on('GET userdata/invited-customers', {}, ({ customer }) =>
    customer.users.slice(1).map((user) => invitedRecord(customer, user)),
  );

  on(
    'POST userdata/invite-pj-customer',
    {
      code: true,
      body: { now, name: z.string().min(1), cpf, email: z.email(), cellphone: z.string().regex(/^\d{10,11}$/) },
    },
    ({ state, customer, user, body: { now: _, ...person } }) => {
      if (!customer.cnpj) throw new Refusal(406, 'Only companies have users');
      checkHolder(user);
      const isKnown = customer.users.some(
        (other) => !other.deleted && (['name', 'cpf', 'email'] as const).some((key) => other[key] === person[key]),
      );
      if (isKnown) throw new Refusal(409, 'The user exists already');
      const password = String(randomInt(1_000_000)).padStart(6, '0');
      const invited = { ...newUser(person.cpf, person.name), ...person, password, isProvisional: true };
      invited.permissions = newPermissions();
      customer.users.push(invited);
      const text = `${nameOf(customer)} convidou você para a conta da empresa. Sua primeira senha é ${password}.`;
      deliver(state, { channel: 'email', to: person.email, text });
      return invitedRecord(customer, invited);
    },
  );

  // Applies at once, even to a user who is signed in.
  on('PUT userdata/updatePermission/:id', { body: { value: z.boolean() } }, ({ customer, user, params, body }) => {
    checkHolder(user);
    const permission = customer.users.flatMap(({ permissions }) => permissions).find(({ id }) => id === params.id);
    if (!permission) throw new Refusal(404, 'Permission not found');
    permission.value = body.value;
    return {};
  });

  // Empty until the user has a security question, whose answer is needed to enrol the soft token.
  on('GET userdata/verify-pj-customer-data/:cpf', {}, ({ customer, params }) =>
    customer.users
      .filter(({ cpf, secretquestion, deleted }) => cpf === params.cpf && secretquestion && !deleted)
      .map(({ secretquestion, birthdate }) => ({ secretquestion, birthdate })),
  );

  on(
    'PUT userdata/update-pj-customer',
    {
      body: {
        birthDate: z.iso.datetime(),
        securityQuestion: z.string().min(1),
        securityAnswer: z.string().min(1),
        password: sixDigits,
        name: z.string(),
        email: z.string(),
        cellphone: z.string(),
      },
    },
    ({ state, user, body }) => {
      checkPassword(state, user, body.password);
      const { birthDate, securityQuestion: secretquestion, securityAnswer, name, email, cellphone } = body;
      const birthdate = localDay(Date.parse(birthDate));
      Object.assign(user, { birthdate, secretquestion, securityAnswer, name, email, cellphone });
      return {};
    },
  );
}
