import { randomUUID } from 'node:crypto';
import * as z from 'zod';
import { checkMayDecide, checkPassword } from '../../access.ts';
import { deliver } from '../../codes.ts';
import { isIn } from '../../dates.ts';
import { documentUrl } from '../../document.ts';
import { amount, now, period, sixDigits } from '../../fields.ts';
import { balanceOf, formatMoney, moveMoney, nameOf, toCents, toReais, type Purse, type Side } from '../../ledger.ts';
import { notify } from '../../notifications.ts';
import type { On } from '../../operation.ts';
import { checkCustomer } from '../../orders.ts';
import { Refusal } from '../../refusal.ts';
import type { Customer, Session, State } from '../../state.ts';
import { codeToPay, markPaid, type PaymentCode } from '../userdata/payment-codes.ts';
import { activeRuleOf, cashbackOf } from './offers.ts';

/** A purchase at a merchant's shop. */
export interface Sale extends Parts {
  id: string;
  buyer: Customer;
  merchant: Customer;
  /** The buyer's cashback and the sale's fee, in cents. The merchant pays both. */
  cashback: number;
  fee: number;
  at: number;
  /** "paid-by-account": needs no approval. Only seeded sales have this status. */
  status: 'waiting-approve' | 'paid-by-account' | 'approved' | 'refused';
  /** The merchant's code, if the buyer used one. */
  code?: PaymentCode;
  decision?: { by: string; at: number };
}

/** What a purchase is paid with, in cents. */
interface Parts {
  account: number;
  cashbackUsed: number;
  /** Paid to the merchant outside the app. */
  otherwise: number;
}

export const totalOf = ({ account, cashbackUsed, otherwise }: Parts) => account + cashbackUsed + otherwise;
const inApp = ({ account, cashbackUsed }: Parts) => account + cashbackUsed;

/** One percent. */
export const feeOfSale = (total: number) => Math.round(total / 100);

const WAYS = {
  account: ['App', 'Pago pelo app'],
  'other-ways': ['Outros meios', 'Pago por outros meios'],
  'account-and-other-ways': ['App e outros meios', 'Pago pelo app e por outros meios'],
} as const;
const query = { ...period, paymentWay: z.enum(Object.keys(WAYS) as (keyof typeof WAYS)[]).optional() };
type Query = z.output<z.ZodObject<typeof query>>;

/** Purchases, and their lists for buyers and merchants. */
export function sales(on: On) {
  on(
    'POST transfers/buy-sell',
    {
      code: true,
      body: {
        amount,
        cashbackAmount: amount,
        amountPaidCurrentAccount: amount,
        amountPaidCashback: amount,
        amountPaidOtherWays: amount,
        marketplaceId: z.string(),
        cashbackRuleId: z.string().nullish(),
        customerReceiverId: z.string(),
        hash: z.string(),
        password: sixDigits,
        now,
      },
    },
    ({ state, customer: buyer, user, body }) => {
      checkMayDecide(user, 'ted', 'payment');
      checkPassword(state, user, body.password);
      checkCustomer(buyer);
      const merchant = state.customers.find(({ id }) => id === body.customerReceiverId);
      if (merchant?.marketplace?.id !== body.marketplaceId || merchant === buyer) {
        throw new Refusal(404, 'Marketplace not found');
      }
      const parts = {
        account: toCents(body.amountPaidCurrentAccount),
        cashbackUsed: toCents(body.amountPaidCashback),
        otherwise: toCents(body.amountPaidOtherWays),
      };
      const total = totalOf(parts);
      if (!total || total !== toCents(body.amount)) throw new Refusal(400, 'The parts are not the total');
      const rule = activeRuleOf(state, merchant);
      // The merchant may have changed the rule since the buyer saw it.
      if (rule?.id !== (body.cashbackRuleId ?? undefined) || cashbackOf(rule, total) !== toCents(body.cashbackAmount)) {
        throw new Refusal(422, 'The shop has another cashback rule');
      }
      const code = body.hash ? codeToPay(state, body.hash, { receiver: merchant, amount: total }) : undefined;
      const { id } = buy(state, { buyer, merchant, ...parts, code });
      return { id };
    },
  );

  on('GET transfers/buy-sell/statement-buy', { query }, ({ state, customer, query }) =>
    state.sales.filter((sale) => sale.buyer === customer && fits(sale, query)).map(purchaseRecord),
  );
  on('GET transfers/buy-sell/statement-sell', { query }, ({ state, customer, query }) => {
    const sold = state.sales.filter((sale) => sale.merchant === customer && fits(sale, query));
    const confirmed = sold.filter(({ status }) => ['approved', 'paid-by-account'].includes(status));
    return {
      totalAmountSaleConfirmed: toReais(confirmed.reduce((sum, sale) => sum + totalOf(sale), 0)),
      salesList: sold.map(saleRecord),
    };
  });

  on('GET transfers/buy-sell-transfer/generate-voucher/:id', {}, ({ state, customer, params }) => {
    const sale = state.sales.find(({ id, buyer }) => id === params.id && buyer === customer);
    if (!sale) throw new Refusal(404, 'Transfer not found');
    const lines = [`Valor: ${formatMoney(totalOf(sale))}`, `Para: ${nameOf(sale.merchant)}`];
    return { url: documentUrl('Comprovante de compra', ...lines, `ID da transação: ${sale.id}`) };
  });
}

/** Takes what the buyer pays in the app, and holds it until the merchant decides. */
export function buy(
  state: State,
  wish: Parts & { buyer: Customer; merchant: Customer; code?: PaymentCode; status?: 'paid-by-account' },
): Sale {
  const { buyer, merchant, status } = wish;
  const total = totalOf(wish);
  const sale: Sale = {
    ...wish,
    id: randomUUID(),
    cashback: cashbackOf(activeRuleOf(state, merchant), total),
    fee: feeOfSale(total),
    at: state.now(),
    status: 'waiting-approve',
  };
  for (const [purse, part] of [
    ['account', sale.account],
    ['cashback', sale.cashbackUsed],
  ] as const) {
    if (balanceOf(state, buyer, purse) < part) throw new Refusal(412, 'Not enough funds.');
  }
  moveParts(state, sale, (purse) => ({ from: { customer: buyer, purse }, to: { name: nameOf(merchant) } }));
  if (sale.code) markPaid(sale.code);
  state.sales.push(sale);
  if (status) settle(state, sale, status);
  else notify(state, merchant, 'transfer from wallet', 'Uma venda aguarda sua aprovação:', nameOf(buyer));
  return sale;
}

/** The merchant confirms any part paid outside the app, and gets the rest. The buyer gets the cashback. */
export function approveSale(state: State, merchant: Session, saleId: string) {
  const sale = waitingSale(state, merchant, saleId);
  settle(state, sale, 'approved');
  sale.decision = { by: merchant.user.name, at: state.now() };
  tellBuyer(state, sale, 'Sua compra foi aprovada por');
}

/** The merchant refuses the sale, and the buyer gets back what was held. */
export function refuseSale(state: State, merchant: Session, saleId: string) {
  const sale = waitingSale(state, merchant, saleId);
  const from = { name: `Estorno - ${nameOf(sale.merchant)}` };
  moveParts(state, sale, (purse) => ({ from, to: { customer: sale.buyer, purse } }));
  if (sale.code) sale.code.isPaid = false;
  sale.status = 'refused';
  sale.decision = { by: merchant.user.name, at: state.now() };
  tellBuyer(state, sale, 'Sua compra foi recusada por');
}

/** The sales that wait for a merchant's decision, oldest first. */
export const waitingSales = (state: State, merchant: Customer) =>
  state.sales.filter((sale) => sale.merchant === merchant && sale.status === 'waiting-approve');

function waitingSale(state: State, { customer }: Session, saleId: string): Sale {
  const sale = waitingSales(state, customer).find(({ id }) => id === saleId);
  if (!sale) throw new Refusal(404, 'Sale not found');
  return sale;
}

function settle(state: State, sale: Sale, status: 'approved' | 'paid-by-account') {
  const { buyer, merchant, cashback, fee } = sale;
  if (balanceOf(state, merchant) + inApp(sale) < cashback + fee) throw new Refusal(412, 'Not enough funds.');
  moveParts(state, sale, () => ({ from: { name: nameOf(buyer) }, to: { customer: merchant } }));
  const from = { customer: merchant };
  if (fee) moveMoney(state, { kind: 'internal-transfer', amount: fee, from, to: { name: 'Tarifa de venda' } });
  if (cashback) {
    moveMoney(state, { kind: 'cashback-payment', amount: cashback, from, to: { customer: buyer, purse: 'cashback' } });
  }
  sale.status = status;
}

function moveParts(state: State, sale: Sale, sides: (purse: Purse) => { from: Side; to: Side }) {
  const { account, cashbackUsed } = sale;
  if (account) moveMoney(state, { kind: 'internal-transfer', amount: account, ...sides('account') });
  if (cashbackUsed) moveMoney(state, { kind: 'cashback-payment', amount: cashbackUsed, ...sides('cashback') });
}

function tellBuyer(state: State, { buyer, merchant }: Sale, text: string) {
  notify(state, buyer, 'transfer to wallet', text, nameOf(merchant));
  deliver(state, { channel: 'email', to: buyer.users[0].email, text: `${text} ${nameOf(merchant)}.` });
}

const wayOf = (sale: Sale) =>
  !sale.otherwise ? 'account' : inApp(sale) ? 'account-and-other-ways' : ('other-ways' as const);

const fits = (sale: Sale, { paymentWay, ...dates }: Query) =>
  isIn(dates, sale.at) && (!paymentWay || wayOf(sale) === paymentWay);

const recordOf = (sale: Sale) => ({
  id: sale.id,
  amount: toReais(totalOf(sale)),
  amountPaidAccount: toReais(inApp(sale)),
  cashbackAmount: toReais(sale.cashback),
  status: sale.status,
});

/** As the buyer sees it. */
const purchaseRecord = (sale: Sale) => ({
  ...recordOf(sale),
  customerName: nameOf(sale.merchant),
  customerDocument: sale.merchant.cnpj ?? sale.merchant.cpf,
  paymentDate: new Date(sale.at).toISOString(),
  description: WAYS[wayOf(sale)][0],
});

/** As the merchant sees it. */
export const saleRecord = (sale: Sale) => ({
  ...recordOf(sale),
  customerName: nameOf(sale.buyer),
  date: new Date(sale.at).toISOString(),
  amountPaidOtherWays: toReais(sale.otherwise),
  tax: toReais(sale.fee),
  compressedDescription: WAYS[wayOf(sale)][0],
  fullDescription: WAYS[wayOf(sale)][1],
  approvedByCustomer: sale.decision && { name: sale.decision.by },
  approvedAt: sale.decision && new Date(sale.decision.at).toISOString(),
});
