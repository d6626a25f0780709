import * as z from 'zod';
import { checkPassword } from '../../access.ts';
import { localDay } from '../../dates.ts';
import { sixDigits } from '../../fields.ts';
import type { On } from '../../operation.ts';
import type { Customer, User } from '../../state.ts';

const invitedRecord = (customer: Customer, user: User) => {
  const { id, name, cpf, email, cellphone, birthdate, deleted, permissions } = user;
  return { id, name, businessName: customer.socialname, cpf, email, cellphone, birthdate, deleted, permissions };
};

/** The users whom a company has invited. */
export function company(on: On) {
  on('GET userdata/invited-customers', {}, ({ customer }) =>
    customer.users.slice(1).map((user) => invitedRecord(customer, user)),
  );

  // Empty until the user has a security question: the soft token asks for its answer.
  on('GET userdata/verify-pj-customer-data/:cpf', {}, ({ customer, params }) =>
    customer.users
      .filter(({ cpf, secretquestion }) => cpf === params.cpf && secretquestion)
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
