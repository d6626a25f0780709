import { randomInt } from 'node:crypto';
import { Refusal } from './refusal.ts';
import type { Message, State, User } from './state.ts';

const VALID_FOR = 10 * 60_000;

/** A code that confirms an e-mail address or a phone number. */
export interface Code {
  /** What it was asked for: one flow does not take another's code. */
  purpose: 'card' | 'password' | 'question';
  channel: Message['channel'];
  code: string;
  validUntil: number;
  /** It was typed in; the flow's last step asks for this. */
  confirmed: boolean;
}

/** "Sends" a message: it stands in the outbox and on the console. */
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

/** Uses up the codes of a purpose; refused unless each of the channels has confirmed its own. */
export function spendCodes(user: User, purpose: Code['purpose'], channels: Code['channel'][]) {
  const isConfirmed = (channel: Code['channel']) =>
    user.codes.some((code) => code.purpose === purpose && code.channel === channel && code.confirmed);
  if (!channels.every(isConfirmed)) throw new Refusal(400, 'The codes were not confirmed');
  user.codes = user.codes.filter((code) => code.purpose !== purpose);
}
