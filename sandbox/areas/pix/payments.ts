import { feeOf, checkDailyMaximum, checkMaximum } from '../../tariffs.ts';
import { formatMoney, moveMoney } from '../../ledger.ts';
import { notify } from '../../notifications.ts';
import { checkCustomer } from '../../orders.ts';
import { Refusal } from '../../refusal.ts';
import type { Customer, State, User } from '../../state.ts';
import type { Charge } from './br-codes.ts';
import { endToEndId, isCustomer, partyOf, type Holder, type PixKey } from './directory.ts';

/** A Pix that went through. */
export interface PixTransfer {
  id: string;
  endToEndId: string;
  at: number;
  /** Cents. */
  amount: number;
  description: string;
  from: Holder;
  to: Holder;
}

export interface PixOrder {
  payer: Customer;
  key: PixKey;
  /** Cents. */
  amount: number;
  description: string;
  charge?: Charge;
}

/** A Pix that an invited user has asked the holder to send. */
export interface PixRequest {
  id: string;
  user: User;
  order: PixOrder;
  decision?: 'accepted' | 'refused';
}

/** Pays a Pix, or refuses it without moving any money. */
export function pay(state: State, { payer, key, amount, description, charge }: PixOrder): PixTransfer {
  const { owner, trouble } = key;
  checkCustomer(payer);
  const canReceive = !isCustomer(owner) || !['locked', 'canceled'].includes(owner.status);
  if (!canReceive || owner === payer || charge?.isPaid || trouble === 'refused') {
    throw new Refusal(400, 'Não foi possível enviar seu PIX');
  }
  checkMaximum(state, payer, 'pix-transfer', amount);
  checkDailyMaximum(state, payer, 'pix-transfer', amount);
  const fee = feeOf(state, payer, 'pix-transfer', amount);
  const transfer = book(state, { from: payer, to: owner, amount, fee, description });
  if (charge) charge.isPaid = true;

  const [sum, text] = [`<b>${formatMoney(amount)}</b>`, description === '-' ? undefined : description];
  notify(state, payer, 'pix transfer to wallet', `Você enviou um Pix de ${sum} para`, partyOf(state, owner).name, text);
  if (isCustomer(owner)) {
    notify(
      state,
      owner,
      'pix transfer from wallet',
      `Você recebeu um Pix de ${sum} de`,
      partyOf(state, payer).name,
      text,
    );
  }
  return transfer;
}

/** Moves the money of a Pix, and records it for both sides. */
export function book(
  state: State,
  order: { from: Holder; to: Holder; amount: number; fee?: number; description: string },
): PixTransfer {
  const { amount, fee, description } = order;
  const [from, to] = [order.from, order.to].map((holder) => (isCustomer(holder) ? { customer: holder } : holder));
  const { id, at } = moveMoney(state, { kind: 'pix-transfer', amount, fee, from, to });
  const transfer = {
    id,
    endToEndId: endToEndId(state, order.from),
    at,
    amount,
    description,
    from: order.from,
    to: order.to,
  };
  state.pixTransfers.push(transfer);
  return transfer;
}
