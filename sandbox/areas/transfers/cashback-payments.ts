import * as z from 'zod';
import { checkMayDecide, checkPassword } from '../../access.ts';
import { amount, document, now, sixDigits } from '../../fields.ts';
import { formatMoney, nameOf, toCents } from '../../ledger.ts';
import { notify } from '../../notifications.ts';
import type { On } from '../../operation.ts';
import { place } from '../../orders.ts';
import { Refusal } from '../../refusal.ts';
import { mayReceiveCashback } from '../userdata/customers.ts';
import { codeToPay, markPaid, type PaymentCode } from '../userdata/payment-codes.ts';

const PAID = new Refusal(401, 'Payment already made.');

/** Pays another customer with cashback. The receiver gets money. */
export function cashbackPayments(on: On) {
  on(
    'POST transfers/cashback-payment-to-wallet',
    {
      code: true,
      body: {
        amount,
        customerId: z.string(),
        saveContact: z.literal(false),
        isQrCode: z.literal(true),
        description: z.literal(''),
        salesSecurity: z.string().optional(),
        externalId: z.string().optional(),
        customerDocument: document.optional(),
        hash: z.string().optional(),
        password: sixDigits,
        now,
      },
    },
    ({ state, customer, user, body }) => {
      checkMayDecide(user, 'payment');
      checkPassword(state, user, body.password);
      const receiver = state.customers.find(({ id }) => id === body.customerId);
      if (!receiver || !mayReceiveCashback(receiver, customer)) {
        throw new Refusal(404, 'Destination customer not found.');
      }
      if (['locked', 'canceled'].includes(receiver.status)) throw new Refusal(404, 'Destination account not found.');
      const cents = toCents(body.amount);
      const code = body.hash && codeToPay(state, body.hash, { receiver, amount: cents }, PAID);
      if (code && !matchesSale(code.sale, body)) throw new Refusal(422, 'QrCode belongs to another sale');
      const order = place(state, {
        payer: customer,
        user,
        kind: 'cashback-payment',
        amount: cents,
        to: { customer: receiver },
        description: body.description,
      });
      if (code) markPaid(code);
      const sum = `<b>${formatMoney(order.amount)}</b>`;
      notify(state, customer, 'transfer to wallet', `Você pagou ${sum} com cashback para`, nameOf(receiver));
      notify(state, receiver, 'transfer from wallet', `Você recebeu ${sum} de`, nameOf(customer));
      return { id: order.id };
    },
  );
}

/** Whether a payment repeats the sale's data from the code, or has none if the code is not for a sale. */
const matchesSale = (sale: PaymentCode['sale'], told: { salesSecurity?: string; externalId?: string }) =>
  told.externalId === sale?.externalId && told.salesSecurity === sale?.salesSecurity;
