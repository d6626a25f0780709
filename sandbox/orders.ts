import { randomUUID } from 'node:crypto';
import type { BillDetails } from './areas/payment/bills.ts';
import { markPaid } from './areas/boleto/boleto.ts';
import type { SmsDetails, TedDetails } from './areas/transfers/transfers.ts';
import { clearing, type Desk } from './business-days.ts';
import { localDay } from './dates.ts';
import { moveMoney, nameOf, toCents, type Side, type Transfer } from './ledger.ts';
import type { Kind } from './partners.ts';
import { Refusal } from './refusal.ts';
import type { Customer, State, User } from './state.ts';
import { checkDailyMaximum, checkMaximum, feeOf, purseOf } from './tariffs.ts';

/** A payment that a user has ordered, and what has become of it. */
export interface Order {
  id: string;
  payer: Customer;
  user: User;
  kind: Kind;
  /** Cents. */
  amount: number;
  /** Cents. Replaces the tariff's fee. */
  fee?: number;
  to: Side;
  description: string;
  /** The service whose working hours apply. Absent where money moves at any hour. */
  desk?: Desk;
  /** One of these three says what the order is for. Transfers within the platform have none. */
  ted?: TedDetails;
  sms?: SmsDetails;
  bill?: BillDetails;
  at: number;
  /** The day on which the money leaves, as "YYYY-MM-DD". Only set if the order was scheduled; kept once it is paid. */
  day?: string;
  /** A scheduled order that cannot be paid on its day becomes "canceled". */
  status: 'requested' | 'refused' | 'scheduled' | 'canceled' | 'paid';
  transfer?: Transfer;
  /** Who decided on an invited user's request, and when. */
  decision?: { approverId: string; at: number };
}

type NewOrder = Omit<Order, 'id' | 'at' | 'day' | 'status' | 'transfer' | 'decision'>;

/** Pays an order at once, or schedules it outside the bank's hours. With `forApproval`, the holder decides first. */
export function place(state: State, wish: NewOrder, { forApproval = false } = {}): Order {
  checkCustomer(wish.payer);
  const order: Order = { ...wish, id: randomUUID(), at: state.now(), status: 'requested' };
  if (!forApproval) send(state, order);
  state.orders.push(order);
  return order;
}

/** Accepts or refuses an invited user's request, which can be decided only once. */
export function decide(state: State, order: Order | undefined, isAccepted: boolean, approverId: string) {
  if (order?.status !== 'requested') throw new Refusal(404, 'Request not found');
  if (isAccepted) send(state, order);
  else order.status = 'refused';
  order.decision = { approverId, at: state.now() };
}

export function cancel(order: Order | undefined) {
  if (order?.status !== 'scheduled') throw new Refusal(404, 'Schedule not found');
  order.status = 'canceled';
}

/** Refuses payments by customers whose documents are not approved. */
export function checkCustomer({ status, openStages }: Customer) {
  if (status === 'active' && !openStages.includes('Documents')) return;
  throw new Refusal(404, 'Failed to get tranfer ted over threshold parameter.');
}

function send(state: State, order: Order) {
  checkMaximum(state, order.payer, order.kind, order.amount);
  const desk = order.desk && clearing(state, order.payer, order.desk);
  if (!desk || desk.isOpen) return pay(state, order);
  order.day = desk.nextDay;
  order.status = 'scheduled';
}

function pay(state: State, order: Order) {
  const { payer, kind, amount, to, bill, fee = feeOf(state, payer, kind, amount) } = order;
  checkDailyMaximum(state, payer, kind, amount);
  const { taxes } = state.partners.find(({ id }) => id === payer.partnerId)!;
  order.transfer = moveMoney(state, {
    kind,
    amount,
    // Bills have the same kind as issued boletos, but another fee.
    fee: bill ? toCents(taxes['tax-payment']) : fee,
    from: { customer: payer, purse: purseOf(kind) },
    to,
  });
  order.status = 'paid';
  const boleto = bill && state.boletos.find(({ digitableLine }) => digitableLine === bill.digitableLine);
  if (boleto) markPaid(state, boleto);
}

const TWO_DAYS = 48 * 60 * 60_000;

/** Catches up with the clock: pays scheduled orders, and completes or returns SMS transfers. */
export function settleOrders(state: State) {
  for (const order of state.orders) {
    const { status, day, desk, payer, sms, transfer, amount, kind } = order;
    if (status === 'scheduled' && day! <= localDay(state.now()) && clearing(state, payer, desk!).isOpen) {
      try {
        pay(state, order);
      } catch (error) {
        if (!(error instanceof Refusal)) throw error;
        order.status = 'canceled';
      }
    }
    if (!sms || sms.isSettled) continue;
    const receiver = state.customers.find(
      ({ cpf, cnpj, arrangementId }) => (cnpj ?? cpf) === sms.document && arrangementId === payer.arrangementId,
    );
    if (!receiver && transfer!.at + TWO_DAYS > state.now()) continue;
    sms.isSettled = true;
    const name = receiver ? nameOf(payer) : `Estorno - ${sms.name}`;
    moveMoney(state, { kind, amount, from: { name }, to: { customer: receiver ?? payer } });
  }
}
