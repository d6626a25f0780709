import { randomUUID } from 'node:crypto';
import type { Customer, State } from './state.ts';

const escape = (text: string) => text.replace(/[&<>"]/g, (character) => `&#${character.charCodeAt(0)};`);

/** Notifies a customer. `markup` is sent as HTML. Text from customers belongs in `about`, which is escaped. */
export function notify(
  { now }: State,
  customer: Customer,
  walletMovementType: string,
  markup: string,
  about: string,
  description?: string,
) {
  const text = `${markup} ${escape(about)}.`;
  const date = new Date(now()).toISOString();
  customer.notifications.unshift({ id: randomUUID(), read: false, date, walletMovementType, text, description });
}
