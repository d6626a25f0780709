import { randomUUID } from 'node:crypto';
import * as z from 'zod';
import { digitableLine } from '../../digitable-line.ts';
import { isIn, localDay } from '../../dates.ts';
import { documentUrl } from '../../document.ts';
import { amount, day, period } from '../../fields.ts';
import { formatMoney, moveMoney, nameOf, toCents, toReais } from '../../ledger.ts';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';
import type { Customer, State } from '../../state.ts';
import { checkDailyMaximum } from '../../tariffs.ts';

export interface Boleto {
  id: string;
  owner: Customer;
  type: 'deposit' | 'billing';
  /** "in compensation": paid at another bank, but the money has not arrived yet. */
  status: 'pending' | 'in compensation' | 'paid';
  issuedAt: number;
  /** When the money arrived. */
  paidAt?: number;
  /** "YYYY-MM-DD" */
  dueDate: string;
  /** Cents. */
  amount: number;
  payer: string;
  payerDocument: string;
  digitableLine: string;
  message?: string;
}

/** Pays a boleto as somebody at another bank would. */
export function payBoleto(state: State, boleto: Boleto) {
  const { owner: customer, payer: name, type, amount } = boleto;
  moveMoney(state, { kind: `billet-${type}`, amount, from: { name }, to: { customer } });
  markPaid(state, boleto);
}

export function markPaid(state: State, boleto: Boleto) {
  Object.assign(boleto, { status: 'paid', paidAt: state.now() });
}

/** Boletos that customers issue, to deposit money or to charge a contact. */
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

      const issued: Boleto = {
        id: randomUUID(),
        owner: customer,
        type: body.type,
        status: 'pending',
        issuedAt: state.now(),
        dueDate: body.due_date,
        amount: cents,
        payer: contact ? (contact.name ?? contact.businessName ?? '') : nameOf(customer),
        payerDocument: contact?.cpf ?? contact?.cnpj ?? customer.cnpj ?? customer.cpf,
        digitableLine: digitableLine({ dueDate: body.due_date, amount: cents }),
        message: body.message,
      };
      state.boletos.push(issued);
      if (body.type === 'deposit') customer.hasGeneratedCashIn = true;
      return { digitableLine: issued.digitableLine, billet: documentOf(issued) };
    },
  );

  on('GET boleto/get-billets', { query: period }, ({ state, customer, query }) =>
    listOf(state, customer, ({ issuedAt }) => isIn(query, issuedAt)),
  );
  on('GET boleto/get-billets-credited-date', { query: period }, ({ state, customer, query }) =>
    listOf(state, customer, ({ paidAt }) => !!paidAt && isIn(query, paidAt)),
  );

  on('GET boleto/get-billet/:id', { auth: 'none' }, ({ state, params }) => {
    const found = state.boletos.find(({ id }) => id === params.id);
    if (!found) throw new Refusal(404, 'Billet not found');
    return { voucherUrl: documentOf(found) };
  });
}

/** Newest first. */
const listOf = ({ boletos }: State, customer: Customer, matches: (boleto: Boleto) => boolean) =>
  boletos
    .filter((boleto) => boleto.owner === customer && matches(boleto))
    .sort((a, b) => b.issuedAt - a.issuedAt)
    .map(({ id, status, issuedAt, dueDate, amount, payer, digitableLine: line }) => ({
      id,
      status,
      __boleto__: {
        createdat: localDay(issuedAt),
        duedate: dueDate,
        amount: toReais(amount),
        payerName: payer,
        documentNumber: line.slice(10, 18),
      },
    }));

const documentOf = ({ owner, payer, amount, dueDate, message = '-', digitableLine: line }: Boleto) =>
  documentUrl(
    'Boleto',
    `Beneficiário: ${nameOf(owner)}`,
    `Pagador: ${payer}`,
    `Vencimento: ${dueDate}`,
    `Valor: ${formatMoney(amount)}`,
    message,
    line,
  );
