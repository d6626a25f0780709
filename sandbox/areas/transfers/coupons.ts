import { randomUUID } from 'node:crypto';
import * as z from 'zod';
import { checkPassword } from '../../access.ts';
import { DAY, localDay } from '../../dates.ts';
import { amount, document, now, sixDigits } from '../../fields.ts';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';
import type { Customer, State } from '../../state.ts';

const account = {
  customerDocument: document,
  customerName: z.string().min(1),
  bankBranch: z.string().regex(/^\d{1,4}$/),
  bankAccount: z.string().regex(/^\d{1,11}$/),
  bankCode: z.string().regex(/^\d{3}$/),
  bankAccountDigit: z.string().regex(/^\d$/),
  bankName: z.string().min(1),
  /** Reais. */
  amount,
};

/** An announced transfer from the customer's own account at another bank. */
export type Coupon = z.output<z.ZodObject<typeof account>> & {
  id: string;
  customer: Customer;
  createdAt: number;
  /** "waiting": the money is on its way. "done": it has come in. */
  status: 'active' | 'waiting' | 'done';
};

const WEEK = 7 * DAY;

export function coupons(on: On) {
  on(
    'POST customs/ticket-transfer/:customerId',
    { code: true, body: { ...account, password: sixDigits, now } },
    ({ state, customer, user, params, body: { password, now: _, ...coupon } }) => {
      checkPassword(state, user, password);
      if (params.customerId !== customer.id) throw new Refusal(404, 'Customer not found');
      if (coupon.customerDocument !== (customer.cnpj ?? customer.cpf)) throw new Refusal(412, 'Not the same holder');
      state.coupons.push({ ...coupon, id: randomUUID(), customer, createdAt: state.now(), status: 'active' });
      return recordOf(state, state.coupons.at(-1)!);
    },
  );

  on('GET customs/get-ticket-transfer/:customerId', {}, ({ state, customer, params }) => {
    if (params.customerId !== customer.id) throw new Refusal(404, 'Customer not found');
    return state.coupons.filter((coupon) => coupon.customer === customer).map((coupon) => recordOf(state, coupon));
  });

  on('DELETE customs/delete-ticket-transfer/:id', {}, ({ state, customer, params }) => {
    const index = state.coupons.findIndex((coupon) => coupon.id === params.id && coupon.customer === customer);
    if (index < 0) throw new Refusal(404, 'Coupon not found');
    state.coupons.splice(index, 1);
    return {};
  });
}

const recordOf = ({ now }: State, { customer, createdAt, status, ...coupon }: Coupon) => ({
  ...coupon,
  customerId: customer.id,
  // The server sends a day as midnight UTC.
  createdAt: `${localDay(createdAt)}T00:00:00.000Z`,
  status: status === 'active' && now() - createdAt > WEEK ? 'expired' : status,
});
