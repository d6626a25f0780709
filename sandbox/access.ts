import { Secret, TOTP } from 'otpauth';
import type { Partner } from './partners.ts';
import { Refusal } from './refusal.ts';
import type { Session, State, User } from './state.ts';

const MAX_WRONG_PASSWORDS = 4;

/** Finds a person by CPF, or a company's user by CNPJ and CPF. The CPF defaults to the holder's. */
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

/** Checks the password for every operation that asks for it, so that wrong attempts add up. */
export function checkPassword({ now }: State, user: User, password: string) {
  if (user.nextPassword && user.nextPassword.from <= now()) {
    Object.assign(user, { password: user.nextPassword.password, nextPassword: null, wrongPasswords: 0 });
  }
  // Once blocked, even the right password is refused: the user has to replace it.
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

/** Gives a user a new soft-token secret. The one on an earlier phone stops working. */
export function enrolSoftToken(user: User, deviceId: string): string {
  const secret = new Secret({ size: 20 }).base32;
  user.softToken = { secret, deviceId };
  return secret;
}

/** Whether a soft-token code is valid now, with a tolerance of 30 seconds either way. */
export function isCodeValid({ now }: State, { softToken }: User, token: string): boolean {
  if (!softToken) return false;
  const totp = new TOTP({ secret: Secret.fromBase32(softToken.secret), digits: 6 });
  return totp.validate({ token, timestamp: now(), window: 1 }) !== null;
}

export function checkCode(state: State, user: User, token: string) {
  if (!user.softToken) throw new Refusal(412, '2FA is not activated for this user');
  if (!isCodeValid(state, user, token)) throw new Refusal(401, 'Invalid 2FA token');
}

type Operation = 'ted' | 'payment' | 'pix-transfer';
const may = ({ permissions }: User, name: Operation | `ask-for-${Operation}`) =>
  permissions.some((permission) => permission.name === name && permission.value);

/** Whether a user may send money: the holder always, an invited user with the permission. */
const mayDecide = (user: User, operation: Operation) => !user.permissions.length || may(user, operation);

/** Refuses invited users: only they have a list of permissions. */
export function checkHolder({ permissions }: User) {
  if (permissions.length) throw new Refusal(403, 'Not allowed');
}

/** Refuses users who may do none of these operations themselves, even if they may ask the holder for them. */
export function checkMayDecide(user: User, ...operations: Operation[]) {
  if (!operations.some((operation) => mayDecide(user, operation))) throw new Refusal(403, 'Not allowed');
}

/**
 * Checks the code that comes with a payment, and returns whether the payment has to wait for the holder's approval.
 * With the partner's `subUserToken` in place of the code, an invited user only asks for the payment.
 */
export function needsApproval(
  state: State,
  { partner, user }: { partner: Partner; user: User },
  token: string,
  operation: Operation,
): boolean {
  if (user.permissions.length && token === partner.subUserToken) {
    if (!may(user, `ask-for-${operation}`)) throw new Refusal(422, 'The user may not ask for this');
    return true;
  }
  checkCode(state, user, token);
  // Refuses the payment instead of storing a request: the app of a user who has just lost the permission would
  // report the stored request as a payment.
  checkMayDecide(user, operation);
  return false;
}
