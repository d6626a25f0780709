import { randomBytes } from 'node:crypto';
import { amount } from '../../fields.ts';
import { toCents, toReais } from '../../ledger.ts';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';
import { who, type Customer, type State } from '../../state.ts';

/** A customer's QR code, which other customers of the platform can pay. */
export interface PaymentCode {
  /** The text in the QR code. */
  hash: string;
  receiver: Customer;
  /** Cents, or null if the payer chooses the amount. */
  amount: number | null;
  isPaid: boolean;
  /** A merchant's sale, paid with cashback. */
  sale?: { salesSecurity: string; externalId: string };
  /** What can be tried with this code. */
  use?: string;
}

export function paymentCodes(on: On) {
  on('POST userdata/qr-code-payment/common', { body: { amount: amount.optional() } }, ({ state, customer, body }) => {
    const { hash, amount } = createCode(state, { receiver: customer, amount: toCents(body.amount ?? 0) || null });
    return { hash, amount: toReais(amount ?? 0) };
  });

  on('GET userdata/qr-code-payment/:hash', {}, ({ state, params }) => {
    const { receiver, amount, isPaid, sale } = findCode(state, params.hash);
    return {
      customerId: receiver.cnpj ? companyCode(receiver.cnpj) : receiver.id,
      amount: amount && toReais(amount),
      status: isPaid ? 'paid' : 'pending',
      ...(sale && { ...sale, customerDocument: receiver.cnpj ?? receiver.cpf }),
    };
  });
}

/** Finds a payment's code. Refuses one that is paid already, or that asks for another receiver or amount. */
export function codeToPay(
  state: State,
  hash: string,
  order: { receiver: Customer; amount: number },
  paid = new Refusal(422, 'QrCode has been paid'),
): PaymentCode {
  const code = findCode(state, hash);
  if (code.isPaid) throw paid;
  if (code.receiver !== order.receiver || (code.amount ?? order.amount) !== order.amount) {
    throw new Refusal(422, 'QrCode asks for another transfer');
  }
  return code;
}

/** Marks a code as paid, unless the payer chooses the amount: such a code is never used up. */
export function markPaid(code: PaymentCode) {
  code.isPaid = code.amount !== null;
}

/** Codes to try, from people in both arrangements and from companies. */
export function seedPaymentCodes(state: State) {
  const sale = { salesSecurity: 'sale-security', externalId: 'sale-1' };
  for (const name of ['Carla', 'Wagner', 'Quésia']) {
    const { customer: receiver } = who(state, name);
    createCode(state, { receiver, amount: null, use: 'the payer chooses the amount' });
    createCode(state, { receiver, amount: 18_90, use: 'R$ 18,90' });
    createCode(state, { receiver, amount: 33_00, use: 'already paid', isPaid: true });
    createCode(state, { receiver, amount: 60_00, use: 'a sale, to be paid with cashback', sale });
  }
  createCode(state, { receiver: who(state, 'Ulisses').customer, amount: null, use: 'by a company' });
  createCode(state, { receiver: who(state, 'Yuri').customer, amount: null, use: 'by a company of the same partner' });
}

function createCode(state: State, code: Omit<PaymentCode, 'hash' | 'isPaid'> & { isPaid?: boolean }): PaymentCode {
  const created = { isPaid: false, ...code, hash: randomBytes(20).toString('hex') };
  state.paymentCodes.push(created);
  return created;
}

export function findCode({ paymentCodes }: State, hash: string): PaymentCode {
  const found = paymentCodes.find((code) => code.hash === hash);
  if (!found) throw new Refusal(404, 'QrCode not found');
  return found;
}

/** The app recognises a company's code by its length, 41 characters. Its digits are the CNPJ. */
const companyCode = (cnpj: string) => `company-${cnpj}`.padEnd(41, '-');
