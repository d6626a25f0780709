import { randomInt } from 'node:crypto';
import { Refusal } from './refusal.ts';
import type { Message, State, User } from './state.ts';

const VALID_FOR = 10 * 60_000;

/** A code that confirms an e-mail address or a phone number. */
export interface Code {
  /** The flow that asked for the code. Other flows do not accept it. */
  purpose: 'card' | 'password' | 'question';
  channel: Message['channel'];
  code: string;
  validUntil: number;
  /** Whether the user has typed the code in, which the flow's last step requires. */
  confirmed: boolean;
}

/** "Sends" a message by adding it to the outbox and printing it on the console. */
export function deliver({ outbox, log }: State, message: Message) {
  outbox.push(message);
  log(`✉ ${message.to}: ${message.text}`);
}

/** Sends a new code, which takes the place of an earlier one. */
export function sendCode(state: State, user: User, purpose: Code['purpose'], channel: Code['channel']) {
  const code = String(randomInt(1_000_000)).padStart(6, '0');
  const validUntil = state.now() + VALID_FOR;
  user.codes = user.codes.filter((other) => other.purpose !== purpose || other.channel !== channel);
  user.codes.push({ purpose, channel, code, validUntil, confirmed: false });
  deliver(state, { channel, to: channel === 'email' ? user.email : user.cellphone, text: `Seu código é ${code}.` });
}

export function confirmCode(state: State, user: User, purpose: Code['purpose'], code: string) {
  const sent = user.codes.find(
    (other) => other.purpose === purpose && other.code === code && other.validUntil > state.now(),
  );
  if (!sent) throw new Refusal(400, 'Invalid code');
  sent.confirmed = true;
}

/** Uses up the codes of a purpose. Refuses unless the code of every channel has been confirmed. */
export function spendCodes(user: User, purpose: Code['purpose'], channels: Code['channel'][]) {
  const isConfirmed = (channel: Code['channel']) =>
    user.codes.some((code) => code.purpose === purpose && code.channel === channel && code.confirmed);
  if (!channels.every(isConfirmed)) throw new Refusal(400, 'The codes were not confirmed');
  user.codes = user.codes.filter((code) => code.purpose !== purpose);
}
