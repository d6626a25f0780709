import * as z from 'zod';
import { deliver } from '../../codes.ts';
import { nameOf } from '../../ledger.ts';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';
import type { Customer } from '../../state.ts';

/** Partners whose code an applicant may name. */
export const AFFILIATES: Record<string, string> = { COMETA: 'Mercearia Cometa Ltda' };

/** ANA0187 */
const codeOf = ({ users: [holder], cpf }: Customer) => holder.name.split(' ')[0].toUpperCase() + cpf.slice(-4);

/** Customers who bring others along, by a code of their own. */
export function referrals(on: On) {
  on('GET userdata/my-affiliate-code', {}, ({ customer }) => ({ code: codeOf(customer) }));

  on('GET userdata/affiliate/:code', { auth: 'partner' }, ({ state, partner, params }) => {
    const customer = state.customers.find((other) => other.partnerId === partner.id && codeOf(other) === params.code);
    const name = customer ? nameOf(customer) : AFFILIATES[params.code];
    if (!name) throw new Refusal(404, 'Affiliate not found');
    return { affiliate: { name } };
  });

  on(
    'POST userdata/user-referral',
    {
      body: {
        message: z.string().min(1),
        name: z.string().optional(),
        email: z.email().optional(),
        phone: z.string().optional(),
      },
    },
    ({ state, body: { message, email, phone } }) => {
      if (email) deliver(state, { channel: 'email', to: email, text: message });
      if (phone) deliver(state, { channel: 'sms', to: phone, text: message });
    },
  );
}
