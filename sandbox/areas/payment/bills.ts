import * as z from 'zod';
import { checkMayDecide, checkPassword, needsApproval } from '../../access.ts';
import { clearing } from '../../business-days.ts';
import { DAY, isIn, isScheduledIn, localDay } from '../../dates.ts';
import { barcodeOf } from '../../digitable-line.ts';
import { documentUrl } from '../../document.ts';
import { amount, day, decision, now, period, sixDigits } from '../../fields.ts';
import { formatMoney, nameOf, toCents, toReais, type Side } from '../../ledger.ts';
import type { On } from '../../operation.ts';
import { cancel, decide, place, type Order } from '../../orders.ts';
import { Refusal } from '../../refusal.ts';
import type { Customer, State } from '../../state.ts';
import type { Boleto } from '../boleto/boleto.ts';

/** A bill, usually from a company outside the platform; amounts in cents. */
export interface Bill {
  /** What can be tried with this bill. */
  use: string;
  digitableLine: string;
  beneficiary: string;
  /** Empty for utility bills. */
  bank: string;
  /** "YYYY-MM-DD" */
  dueDate: string | null;
  /** Null if the payer chooses the amount. */
  amount: number | null;
  /** Deducted up to the due date. */
  discount?: number;
  /** Added when the bill is overdue: a fine, and interest for each day. */
  fine?: number;
  interest?: number;
  /** The smallest part that may be paid. Without it, the bill is paid in full. */
  minimum?: number;
  /** No bank has registered the bill, so it cannot be paid. */
  isUnknown?: boolean;
}

/** What an order stores about the bill to pay. */
export interface BillDetails {
  digitableLine: string;
  dueDate: string | null;
}

/** Bills of companies and boletos of other customers: look-up, payment, schedules and payment requests. */
export function bills(on: On) {
  on('GET payment/get-bill-by-digitableline/:line', {}, ({ state, params }) => {
    const { bill, due } = quote(state, params.line);
    return {
      digitableLine: bill.digitableLine,
      dueDate: bill.dueDate,
      nominalValue: toReais(bill.amount ?? 0),
      // A discount is already deducted from `value`. Fines and interest are only in `updatedValue`.
      value: bill.amount && toReais(Math.min(due!, bill.amount)),
      updatedValue: due && due > bill.amount! ? toReais(due) : null,
      totalRebateValue: toReais(Math.max(0, (bill.amount ?? 0) - (due ?? 0))),
      bankName: bill.bank,
      beneficiaryName: bill.beneficiary,
      partialPayment: bill.minimum ? { minValue: toReais(bill.minimum), maxValue: toReais(bill.amount!) } : null,
    };
  });

  on('POST payment/pay/ticket/getScheduleDate', { body: { dueDate: day.nullable() } }, ({ state, customer, body }) => {
    const { nextDay } = clearing(state, customer, 'payment');
    if (body.dueDate && body.dueDate < nextDay) throw new Refusal(412, 'Due date is before the payment date');
    return { nextBusinessDay: nextDay };
  });

  on(
    'POST payment/pay/ticket',
    {
      body: {
        password: sixDigits,
        token: sixDigits,
        now,
        amount: amount.positive(),
        summary: z.literal('-'),
        beneficiaryName: z.string(),
        description: z.string().optional(),
        infoBoleto: z.strictObject({ digitableLine: z.string().regex(/^\d{47,48}$/), dueDate: day.nullable() }),
      },
    },
    ({ state, partner, customer, user, body }) => {
      const forApproval = needsApproval(state, { partner, user }, body.token, 'payment');
      checkPassword(state, user, body.password);
      const cents = toCents(body.amount);
      const { bill, due, to } = quote(state, body.infoBoleto.digitableLine);
      const [least, most] = bill.minimum ? [bill.minimum, bill.amount!] : [due ?? 1, due ?? Infinity];
      if (cents < least || cents > most) throw new Refusal(400, 'Payment failed.');
      const { isOpen, nextDay } = clearing(state, customer, 'payment');
      if (!forApproval && !isOpen && bill.dueDate && bill.dueDate < nextDay) throw new Refusal(400, 'Payment failed.');
      const { id } = place(
        state,
        {
          payer: customer,
          user,
          kind: 'billet-billing',
          amount: cents,
          to,
          description: body.description ?? '',
          desk: 'payment',
          bill: body.infoBoleto,
        },
        { forApproval },
      );
      return { id };
    },
  );

  on('GET payment/getPaidBills', { query: period }, ({ state, customer, query }) =>
    billsOf(state, customer, 'paid')
      .filter(({ transfer }) => isIn(query, transfer!.at))
      .map(recordOf),
  );
  on('GET payment/getPaidBillById/:id', {}, ({ state, customer, params }) =>
    recordOf(paymentOf(state, customer, params.id)),
  );
  on('GET payment/generate-voucher/:id', {}, ({ state, customer, params }) => {
    const { id, transfer, payer, to, amount, bill } = paymentOf(state, customer, params.id);
    return {
      url: documentUrl(
        'Comprovante de pagamento',
        new Date(transfer!.at).toLocaleString('pt-BR', { timeZone: 'America/Sao_Paulo' }),
        `Valor: ${formatMoney(amount)}`,
        `De: ${nameOf(payer)}`,
        `Para: ${nameOfSide(to)}`,
        ...(bill ? [`Linha digitável: ${bill.digitableLine}`] : []),
        `ID da transação: ${id}`,
      ),
    };
  });

  on('GET payment/customer-payments', { query: period }, ({ state, customer, query }) => {
    const list = (status: Order['status']) =>
      billsOf(state, customer, status)
        // By the day on which the order was placed, not the one it is scheduled for.
        .filter(({ at, day }) => isScheduledIn(query, at) && day)
        .map(({ id, amount, to, day, bill, description }) => ({
          id,
          amount: toReais(amount),
          beneficiaryName: nameOfSide(to),
          scheduleDate: day,
          duedate: bill!.dueDate,
          message: description,
        }));
    return { scheduledPayments: list('scheduled'), paidPayments: list('paid'), canceledPayments: list('canceled') };
  });
  on('PATCH payment/cancel-payment-schedule/:id', {}, ({ state, customer, user, params }) => {
    checkMayDecide(user, 'payment');
    cancel(billsOf(state, customer, 'scheduled').find(({ id }) => id === params.id));
  });

  on('GET payment/requests', {}, ({ state, customer }) =>
    billsOf(state, customer, 'requested').map(({ id, to, amount, bill }) => ({
      id,
      beneficiaryName: nameOfSide(to),
      infoBoletoDuedate: bill!.dueDate,
      amount: toReais(amount),
      infoBoletoDigitableLine: bill!.digitableLine,
    })),
  );
  on('PUT payment/approval/requests/:id', { code: true, body: decision }, ({ state, customer, user, params, body }) => {
    const order = billsOf(state, customer, 'requested').find(({ id }) => id === params.id);
    checkMayDecide(user, 'payment');
    if (order && body.value === 'accepted') quote(state, order.bill!.digitableLine);
    decide(state, order, body.value === 'accepted', body.approveCustomerId ?? customer.id);
    return {};
  });
  on('GET payment/get/payment/requests', {}, ({ state, customer }) =>
    billsOf(state, customer, 'paid').flatMap(({ id, decision }) =>
      decision
        ? [
            {
              paymentId: id,
              approveCustomerId: decision.approverId,
              approvalDate: new Date(decision.at).toISOString(),
            },
          ]
        : [],
    ),
  );
}

/** The open bill with this line or barcode, its receiver, and the amount due today: null if the payer chooses. */
function quote(state: State, text: string): { bill: Bill; due: number | null; to: Side } {
  const matches = ({ digitableLine }: { digitableLine: string }) =>
    [digitableLine, barcodeOf(digitableLine)].includes(text);
  const boleto = state.boletos.find(matches);
  const bill = boleto ? billOf(state, boleto) : state.bills.find(matches);
  if (!bill || bill.isUnknown) throw new Refusal(422, 'Billet not registered or already paid');
  const orders = state.orders.filter((order) => order.bill && matches(order.bill));
  const isPaid = (boleto && boleto.status !== 'pending') || orders.some(({ status }) => status === 'paid');
  if (isPaid) throw new Refusal(422, 'Billet has been paid');
  if (orders.some(({ status }) => status === 'scheduled')) throw new Refusal(422, 'The billet is already registered.');

  const { amount, dueDate, discount = 0, fine = 0, interest = 0 } = bill;
  const late = dueDate ? (Date.parse(localDay(state.now())) - Date.parse(dueDate)) / DAY : 0;
  return {
    bill,
    due: amount && amount + (late > 0 ? fine + interest * late : -discount),
    to: boleto ? { customer: boleto.owner } : { name: bill.beneficiary },
  };
}

function billOf({ partners }: State, { owner, digitableLine, dueDate, amount }: Boleto): Bill {
  const bank = partners.find(({ id }) => id === owner.partnerId)!.account.bankName;
  return { use: '', digitableLine, dueDate, amount, beneficiary: nameOf(owner), bank };
}

const billsOf = ({ orders }: State, customer: Customer, status: Order['status']) =>
  orders.filter((order) => order.payer === customer && order.bill && order.status === status);

/** A paid bill, or a payment made with another customer's payment code. */
function paymentOf({ orders }: State, customer: Customer, id: string): Order {
  const found = orders.find((order) => order.id === id && order.payer === customer && order.transfer);
  if (!found) throw new Refusal(404, 'Payment not found');
  return found;
}

const nameOfSide = (side: Side) => ('customer' in side ? nameOf(side.customer) : side.name);

const recordOf = ({ id, transfer, amount, to }: Order) => ({
  id,
  date: new Date(transfer!.at).toISOString(),
  amount: toReais(amount),
  beneficiaryName: nameOfSide(to),
});
