import { randomUUID } from 'node:crypto';
import type { Customer, State } from './state.ts';

const escape = (text: string) => text.replace(/[&<>"]/g, (character) => `&#${character.charCodeAt(0)};`);

/** Tells a customer something: our own markup, then what it is about, as plain text. */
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
