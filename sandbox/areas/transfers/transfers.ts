import * as z from 'zod';
import { checkCode, checkMayDecide, checkPassword, needsApproval } from '../../access.ts';
import { deliver } from '../../codes.ts';
import { isIn, isScheduledIn, localDay } from '../../dates.ts';
import { documentUrl } from '../../document.ts';
import { amount, decision, document, now, period, sixDigits } from '../../fields.ts';
import { balanceOf, formatMoney, nameOf, toCents, toReais } from '../../ledger.ts';
import { notify } from '../../notifications.ts';
import type { On } from '../../operation.ts';
import { cancel, decide, place, type Order } from '../../orders.ts';
import { Refusal } from '../../refusal.ts';
import type { Customer, State } from '../../state.ts';
import { saveContact } from '../userdata/contacts.ts';
import { codeToPay, markPaid } from '../userdata/payment-codes.ts';
import { decidePayments, waitingPayments } from './payrolls.ts';

const bank = z.strictObject({
  beneficiaryDocument: document,
  beneficiaryName: z.string().min(1),
  number: z.string().regex(/^\d{3}$/),
  accountType: z.union([z.literal(0), z.literal(1)]),
  branch: z.string().regex(/^\d{1,4}$/),
  account: z.string().regex(/^\d{1,11}$/),
  accountDigit: z.string().regex(/^\d$/),
  name: z.string().min(1),
});
/** The account at another bank that gets the money. */
export type TedDetails = z.output<typeof bank>;

/** The receiver, who gets the money by opening an account within two days. Otherwise the payer gets it back. */
export interface SmsDetails {
  document: string;
  name: string;
  phone: string;
  /** The money has reached the receiver, or returned. */
  isSettled?: boolean;
}

const signed = { password: sixDigits, now };

/** Transfers to other customers and banks, and those that invited users ask the holder for. */
export function transfers(on: On) {
  on(
    'POST transfers/internal',
    {
      code: true,
      body: {
        ...signed,
        amount,
        description: z.string().optional(),
        walletId: z.string(),
        saveContact: z.boolean(),
        hash: z.string().optional(),
        isQrCode: z.literal(true).optional(),
      },
    },
    ({ state, customer, user, body }) => {
      // Refuses users without the permission instead of storing a request for the holder: the app would take the
      // response for a transfer already sent.
      checkMayDecide(user, 'ted', 'payment');
      checkPassword(state, user, body.password);
      const receiver = state.customers.find(({ walletId }) => walletId === body.walletId);
      if (receiver?.arrangementId !== customer.arrangementId || receiver === customer) {
        throw new Refusal(404, 'Destination account not found.');
      }
      if (['locked', 'canceled'].includes(receiver.status)) throw new Refusal(400, 'Destination account is blocked.');
      const cents = toCents(body.amount);
      const code = body.hash && codeToPay(state, body.hash, { receiver, amount: cents });
      const order = place(state, {
        payer: customer,
        user,
        kind: 'internal-transfer',
        amount: cents,
        to: { customer: receiver },
        description: body.description ?? '',
      });
      if (code) markPaid(code);
      const sum = `<b>${formatMoney(order.amount)}</b>`;
      notify(state, customer, 'transfer to wallet', `Você transferiu ${sum} para`, nameOf(receiver));
      notify(state, receiver, 'transfer from wallet', `Você recebeu ${sum} de`, nameOf(customer));
      if (body.saveContact) saveContact(customer, { name: nameOf(receiver), document: receiver.cnpj ?? receiver.cpf });
      return { id: order.id };
    },
  );

  on(
    'POST transfers/external',
    {
      body: {
        ...signed,
        token: sixDigits,
        saveContact: z.boolean(),
        summary: z.literal('transferencia'),
        amount,
        description: z.string().min(1),
        bank,
      },
    },
    ({ state, partner, customer, user, body }) => {
      const forApproval = needsApproval(state, { partner, user }, body.token, 'ted');
      checkPassword(state, user, body.password);
      const { bank: ted, description } = body;
      const cents = toCents(body.amount);
      const isSame = (order: Order) =>
        order.ted?.beneficiaryDocument === ted.beneficiaryDocument &&
        order.payer === customer &&
        order.amount === cents &&
        !['refused', 'canceled'].includes(order.status) &&
        localDay(order.at) === localDay(state.now());
      if (state.orders.some(isSame)) {
        throw new Refusal(
          400,
          'It is not possible to do transactions with the same amount for the same person in the same day',
        );
      }
      const to = { name: ted.beneficiaryName };
      const order = place(
        state,
        {
          payer: customer,
          user,
          kind: 'bank-transfer',
          amount: cents,
          to,
          description,
          desk: 'external-transfer',
          ted,
        },
        { forApproval },
      );
      if (body.saveContact) {
        saveContact(customer, {
          name: ted.beneficiaryName,
          document: ted.beneficiaryDocument,
          bankCode: ted.number,
          accountType: ted.accountType ? '1' : '0',
          branch: ted.branch,
          account: ted.account,
          accountDigit: ted.accountDigit,
        });
      }
      const record = { amount: body.amount, description, bank: ted };
      return order.status === 'scheduled' ? record : { ...record, id: order.id };
    },
  );

  on(
    'POST transfers/sms',
    {
      code: true,
      body: {
        password: sixDigits,
        document,
        name: z.string().min(1),
        phone: z.string().regex(/^\d{11}$/),
        amount,
        saveContact: z.boolean(),
      },
    },
    ({ state, customer, user, body }) => {
      checkMayDecide(user, 'ted', 'payment');
      checkPassword(state, user, body.password);
      const { document, name, phone } = body;
      const order = place(state, {
        payer: customer,
        user,
        kind: 'sms-transfer',
        amount: toCents(body.amount),
        to: { name },
        description: '',
        sms: { document, name, phone },
      });
      const text = `${nameOf(customer)} enviou ${formatMoney(order.amount)} para você. Abra sua conta em até 48 horas para receber.`;
      deliver(state, { channel: 'sms', to: phone, text });
      if (body.saveContact) saveContact(customer, { name, document, cellphone: phone });
      return { id: order.id, name, document, phone, amount: body.amount };
    },
  );

  on('GET transfers/:type/get-transfer/:id', {}, ({ state, customer, params }) =>
    recordOf(orderOf(state, customer, params)),
  );
  on('GET transfers/:type/get-transfers', { query: period }, ({ state, customer, params, query }) =>
    state.orders
      .filter((order) => order.payer === customer && order.transfer && typeOf(order) === params.type)
      .filter(({ transfer }) => isIn(query, transfer!.at))
      .map(recordOf),
  );
  on('GET transfers/:type/generate-voucher/:id', {}, ({ state, customer, params }) => {
    const { transfer, payer, to, amount, id } = orderOf(state, customer, params);
    return {
      url: documentUrl(
        'Comprovante de transferência',
        new Date(transfer!.at).toLocaleString('pt-BR', { timeZone: 'America/Sao_Paulo' }),
        `Valor: ${formatMoney(amount)}`,
        `De: ${nameOf(payer)}`,
        `Para: ${'customer' in to ? nameOf(to.customer) : to.name}`,
        `ID da transação: ${id}`,
      ),
    };
  });

  on('GET transfers/customer-external-transfers', { query: period }, ({ state, customer, query }) => {
    const scheduled = state.orders.filter(
      ({ payer, ted, at, day }) =>
        payer === customer &&
        ted &&
        // By the day of the order, not that of the payment.
        isScheduledIn(query, at) &&
        // A TED that went out at once was never scheduled.
        day,
    );
    const list = (status: Order['status']) => scheduled.filter((order) => order.status === status).map(scheduleOf);
    return { scheduledTransfers: list('scheduled'), paidTransfers: list('paid'), canceledTransfers: list('canceled') };
  });
  on('PATCH transfers/cancel-external-transfer-schedule/:id', {}, ({ state, customer, user, params }) => {
    checkMayDecide(user, 'ted');
    cancel(state.orders.find(({ id, payer, ted }) => id === params.id && payer === customer && ted));
  });

  on('GET transfers/requests/external', {}, ({ state, customer }) =>
    state.orders
      .filter(({ payer, ted, status }) => payer === customer && ted && status === 'requested')
      .map(({ id, amount, ted }) => ({
        id,
        bankBeneficiaryName: ted!.beneficiaryName,
        bankBeneficiaryDocument: ted!.beneficiaryDocument,
        bankName: ted!.name,
        bankBranch: ted!.branch,
        bankAccount: `${ted!.account}-${ted!.accountDigit}`,
        amount: toReais(amount),
      })),
  );
  on(
    'PUT transfers/approval/requests/external/:id',
    { code: true, body: { ...decision, now } },
    ({ state, customer, user, params, body }) => {
      const order = state.orders.find(({ id, payer, ted }) => id === params.id && payer === customer && ted);
      checkMayDecide(user, 'ted');
      decide(state, order, body.value === 'accepted', body.approveCustomerId ?? customer.id);
      return {};
    },
  );

  on('GET transfers/requests/internal', {}, ({ state, customer }) =>
    internalRequests(state, customer).map(({ id, to, amount }) => {
      const { socialname, fullname, cpf, cnpj } = (to as { customer: Customer }).customer;
      return {
        id,
        customer_socialName: socialname,
        customer_fullname: fullname,
        customer_cpf: cnpj ?? cpf,
        internal_transfer_requests_amount: toReais(amount),
        amount: toReais(amount),
      };
    }),
  );
  on(
    'PUT transfers/approval-internal-transfer-request',
    {
      body: {
        credentials: z.strictObject({ token: sixDigits, now }),
        data: z
          .array(
            z.strictObject({
              requestId: z.string(),
              value: decision.value,
              approvalDate: z.string().regex(/^\d{4}-\d\d-\d\d 00:00:00$/),
              approveCustomerId: z.string(),
            }),
          )
          .min(1),
      },
    },
    ({ state, customer, user, body }) => {
      checkCode(state, user, body.credentials.token);
      checkMayDecide(user, 'ted', 'payment');
      const payments = waitingPayments(state, customer);
      const ids = body.data.map(({ requestId }) => requestId);
      if (payments.some(({ id }) => ids.includes(id))) {
        decidePayments(state, { customer, user, payments }, ids, body.data[0].value);
        return {};
      }
      const waiting = internalRequests(state, customer);
      const decisions = body.data.map((item) => {
        const order = waiting.find(({ id }) => id === item.requestId);
        if (!order) throw new Refusal(404, 'Request not found');
        return { ...item, order };
      });
      const accepted = decisions.filter(({ value }) => value === 'accepted');
      const sum = accepted.reduce((cents, { order }) => cents + order.amount, 0);
      if (sum > balanceOf(state, customer)) throw new Refusal(404, 'not enought balance.');
      for (const { order, value, approveCustomerId } of decisions) {
        decide(state, order, value === 'accepted', approveCustomerId);
      }
      return {};
    },
  );
  on('GET transfers/get/requests/:type', {}, ({ state, customer, params }) =>
    state.orders
      .filter((order) => order.payer === customer && order.status === 'paid' && typeOf(order) === params.type)
      .flatMap(({ id, decision }) =>
        decision
          ? [
              {
                bankTransferId: id,
                approveCustomerId: decision.approverId,
                approvalDate: new Date(decision.at).toISOString(),
              },
            ]
          : [],
      ),
  );
}

const typeOf = ({ kind, ted, sms }: Order) => {
  if (ted) return 'external';
  if (sms) return 'smsTransfer';
  // Redeeming cashback is a transfer to oneself.
  if (['internal-transfer', 'cashback-redemption'].includes(kind)) return 'internal';
  return kind.includes('cashback') ? kind : undefined;
};

const internalRequests = ({ orders }: State, customer: Customer) =>
  orders.filter((order) => order.payer === customer && order.status === 'requested' && typeOf(order) === 'internal');

/** The customer's own transfer, if it has gone through. */
function orderOf({ orders }: State, customer: Customer, { type, id }: { type: string; id: string }): Order {
  const found = orders.find((order) => order.id === id && order.payer === customer && order.transfer);
  if (!found || typeOf(found)?.replace('Transfer', '') !== type) throw new Refusal(404, 'Transfer not found');
  return found;
}

const recordOf = ({ id, transfer, amount, to, ted, sms }: Order) => ({
  id,
  date: new Date(transfer!.at).toISOString(),
  amount: toReais(amount),
  ...('customer' in to && { transferToName: nameOf(to.customer) }),
  ...(sms && { recipientName: sms.name }),
  ...(ted && { bankData: { fullname: ted.beneficiaryName, bankName: ted.name } }),
});

function scheduleOf({ id, amount, day, description, ted }: Order) {
  const { beneficiaryDocument, beneficiaryName: fullname, branch, account: accountNumber, accountDigit, name } = ted!;
  const isPerson = beneficiaryDocument.length === 11;
  const [cpf, cnpj] = isPerson ? [beneficiaryDocument, null] : [null, beneficiaryDocument];
  return {
    id,
    amount: toReais(amount),
    date: day,
    description,
    cpf,
    __bankData__: { fullname, cpf, cnpj, branch, accountNumber, accountDigit, bankName: name },
  };
}
