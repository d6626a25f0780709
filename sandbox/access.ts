import { Secret, TOTP } from 'otpauth';
import type { Partner } from './partners.ts';
import { Refusal } from './refusal.ts';
import type { Session, State, User } from './state.ts';

const MAX_WRONG_PASSWORDS = 4;

/** Who signs in with these documents: a person's CPF, or a company's CNPJ and the CPF of one of its users. */
export function findUser(state: State, partnerId: string, documents: { cpf?: string; cnpj?: string }) {
  const { cnpj } = documents;
  const customer = state.customers.find(
    (other) =>
      other.partnerId === partnerId && (cnpj ? other.cnpj === cnpj : !other.cnpj && other.cpf === documents.cpf),
  );
  const cpf = documents.cpf ?? customer?.cpf;
  const user = customer?.users.find((other) => other.cpf === cpf && !other.deleted);
  return customer && user && customer.status !== 'canceled' ? { customer, user } : undefined;
}

/** Every operation that asks for the password checks it here, so that wrong ones add up. */
export function checkPassword({ now }: State, user: User, password: string) {
  if (user.nextPassword && user.nextPassword.from <= now()) {
    Object.assign(user, { password: user.nextPassword.password, nextPassword: null, wrongPasswords: 0 });
  }
  // Once blocked, the right password does not help either: it has to be replaced.
  if (user.wrongPasswords < MAX_WRONG_PASSWORDS && user.password === password) {
    user.wrongPasswords = 0;
    return;
  }
  user.wrongPasswords = Math.min(user.wrongPasswords + 1, MAX_WRONG_PASSWORDS);
  const isBlocked = user.wrongPasswords === MAX_WRONG_PASSWORDS;
  throw new Refusal(401, isBlocked ? 'Max number of tries exceeded.' : `Password Invalid. (${user.wrongPasswords})`);
}

export function openSession(state: State, session: Session): string {
  const token = crypto.randomUUID();
  state.sessions.set(token, session);
  return token;
}

/** Gives a user a new soft-token secret; the one on an earlier phone ends with it. */
export function enrolSoftToken(user: User, deviceId: string): string {
  const secret = new Secret({ size: 20 }).base32;
  user.softToken = { secret, deviceId };
  return secret;
}

/** Whether a code is the soft token's now, or was or will be half a minute away. */
export function isCodeValid({ now }: State, { softToken }: User, token: string): boolean {
  if (!softToken) return false;
  const totp = new TOTP({ secret: Secret.fromBase32(softToken.secret), digits: 6 });
  return totp.validate({ token, timestamp: now(), window: 1 }) !== null;
}

export function checkCode(state: State, user: User, token: string) {
  if (!user.softToken) throw new Refusal(412, '2FA is not activated for this user');
  if (!isCodeValid(state, user, token)) throw new Refusal(401, 'Invalid 2FA token');
}

type Deed = 'ted' | 'payment' | 'pix-transfer';
const may = ({ permissions }: User, name: Deed | `ask-for-${Deed}`) =>
  permissions.some((permission) => permission.name === name && permission.value);

/** Whether a user may let money go: the holder, or an invited user who has the right. */
const mayDecide = (user: User, deed: Deed) => !user.permissions.length || may(user, deed);

/** Refuses to whoever was invited, and so has a list of rights. */
export function checkHolder({ permissions }: User) {
  if (permissions.length) throw new Refusal(403, 'Not allowed');
}

/** Refuses to those who may only ask for it, or not even that. */
export function checkMayDecide(user: User, ...deeds: Deed[]) {
  if (!deeds.some((deed) => mayDecide(user, deed))) throw new Refusal(403, 'Not allowed');
}

/**
 * Checks the code that comes with a payment, and tells whether the payment has to wait for the holder. An invited user
 * who only has the right to ask sends the partner's placeholder, which never pays.
 */
export function hasToAsk(
  state: State,
  { partner, user }: { partner: Partner; user: User },
  token: string,
  deed: Deed,
): boolean {
  if (user.permissions.length && token === partner.subUserToken) {
    if (!may(user, `ask-for-${deed}`)) throw new Refusal(422, 'The user may not ask for this');
    return true;
  }
  checkCode(state, user, token);
  // The app of somebody who has just lost the right would take a stored request for a payment.
  checkMayDecide(user, deed);
  return false;
}
