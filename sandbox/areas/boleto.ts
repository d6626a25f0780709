import { randomUUID } from 'node:crypto';
import * as z from 'zod';
import { digitableLine } from '../digitable-line.ts';
import { documentUrl } from '../document.ts';
import { amount, day } from '../fields.ts';
import { nameOf, toCents } from '../ledger.ts';
import type { On } from '../operation.ts';
import { Refusal } from '../refusal.ts';
import type { Customer } from '../state.ts';
import { checkDailyMaximum } from '../tariffs.ts';

export interface Boleto {
  id: string;
  owner: Customer;
  type: 'deposit' | 'billing';
  status: 'pending' | 'paid';
  issuedAt: number;
  /** "YYYY-MM-DD" */
  dueDate: string;
  /** Cents. */
  amount: number;
  payer: string;
  payerDocument: string;
  digitableLine: string;
}

/** Boletos that customers issue, to put money in or to charge a contact. */
export function boleto(on: On) {
  on(
    'POST boleto/create',
    {
      body: {
        type: z.enum(['deposit', 'billing']),
        message: z.string().min(1),
        due_date: day,
        amount: amount.positive(),
        contact_id: z.string().optional(),
      },
    },
    ({ state, customer, body }) => {
      const cents = toCents(body.amount);
      const contact = customer.contacts.find(({ id }) => id === body.contact_id);
      if (body.type === 'billing') {
        if (!contact) throw new Refusal(404, 'Contact not found');
        if (!contact.cpf && !contact.cnpj) throw new Refusal(412, 'Contact document is null');
        if (!contact.addressLine1) throw new Refusal(412, 'Contact address is null');
      }
      checkDailyMaximum(state, customer, body.type === 'deposit' ? 'billet-deposit' : 'billet-billing', cents);

      const line = digitableLine({ dueDate: body.due_date, amount: cents });
      const payer = contact ? (contact.name ?? contact.businessName ?? '') : nameOf(customer);
      state.boletos.push({
        id: randomUUID(),
        owner: customer,
        type: body.type,
        status: 'pending',
        issuedAt: state.now(),
        dueDate: body.due_date,
        amount: cents,
        payer,
        payerDocument: contact?.cpf ?? contact?.cnpj ?? customer.cnpj ?? customer.cpf,
        digitableLine: line,
      });
      if (body.type === 'deposit') customer.hasGeneratedCashIn = true;
      return {
        digitableLine: line,
        billet: documentUrl('Boleto', `Beneficiário: ${nameOf(customer)}`, `Pagador: ${payer}`, body.message, line),
      };
    },
  );
}
