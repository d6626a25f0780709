import { getPixKeyInfo } from '@brazilian-utils/brazilian-utils/get-pix-key-info';
import { randomUUID } from 'node:crypto';
import * as z from 'zod';
import { checkHolder, checkPassword } from '../../access.ts';
import { deliver } from '../../codes.ts';
import { localDay } from '../../dates.ts';
import { now, sixDigits } from '../../fields.ts';
import { notify } from '../../notifications.ts';
import type { On } from '../../operation.ts';
import { findKey, handOver, keysOf, lookUp, statusOf, type KeyType, type PixKey } from './directory.ts';
import { Refusal } from '../../refusal.ts';
import type { Customer, State } from '../../state.ts';

const keyType = z.enum(['PHONE', 'EMAIL', 'CPF', 'CNPJ', 'EVP']);
const password = sixDigits;

/** After this many look-ups of unknown keys, a customer's look-ups are refused until the next day. */
const MISSES_A_DAY = 20;

/** The key directory: look-ups, the account's own keys, and keys that move between institutions. */
export function pixKeys(on: On) {
  on('POST pix/dict/keys', { code: true, body: { now, key: z.string() } }, ({ state, customer, body }) => {
    const today = localDay(state.now());
    customer.missedLookUps = customer.missedLookUps.filter((at) => localDay(at) === today);
    // The key must be spelled as in the directory, except for capitals: a phone number without its plus is not found.
    const key = keysOf(state).find((entry) => entry.key === body.key.toLowerCase());
    if (customer.missedLookUps.length >= MISSES_A_DAY || key?.trouble === 'look-ups blocked') {
      throw new Refusal(400, 'Error when get Key Info');
    }
    if (key) return lookUp(state, customer, key);
    customer.missedLookUps.push(state.now());
    throw new Refusal(400, 'Http Exception');
  });

  on('POST pix/dict/all-keys', { code: true, body: { now } }, ({ state, customer }) =>
    ownKeys(state, customer).map((key) => recordOf(state, key, customer)),
  );

  // The code goes to the new e-mail address or phone number, to prove that it belongs to the customer.
  on('POST pix/dict/token', { code: true, body: { key: z.string(), keyType } }, ({ state, customer, body }) => {
    const key = readKey(body.key, body.keyType);
    if (body.keyType !== 'PHONE' && body.keyType !== 'EMAIL') throw new Refusal(400, 'No code for this type');
    const code = randomUUID().slice(0, 6).toUpperCase();
    customer.pendingPixKey = { key, keyType: body.keyType, code };
    const channel = body.keyType === 'EMAIL' ? 'email' : 'sms';
    deliver(state, { channel, to: key, text: `Seu código para a chave Pix é ${code}.` });
    return {};
  });

  on('POST pix/dict/pending', { code: true }, ({ customer: { pendingPixKey: pending } }) =>
    pending
      ? { hasPendingProcess: true, keyData: { key: pending.key, keyType: pending.keyType } }
      : { hasPendingProcess: false },
  );

  on(
    'POST pix/v2/dict/keys/create',
    {
      code: true,
      body: {
        now,
        key: z.string().optional(),
        keyType,
        pixToken: z.string().optional(),
        password,
        reason: z.literal('USER_REQUESTED'),
      },
    },
    ({ state, customer, user, body }) => {
      checkHolder(user);
      checkPassword(state, user, body.password);
      const type = body.keyType;
      const key = type === 'EVP' ? randomUUID() : readKey(body.key ?? '', type);
      if (ownKeys(state, customer).some(({ key_type }) => key_type === type)) {
        throw new Refusal(409, 'Key type already registered');
      }
      if (type === 'PHONE' || type === 'EMAIL') {
        const { pendingPixKey: pending } = customer;
        if (pending?.key !== key || pending.code !== body.pixToken) throw new Refusal(400, 'Invalid code');
      } else if (type !== 'EVP' && key !== (customer.cnpj ?? customer.cpf)) {
        throw new Refusal(400, "Somebody else's document");
      }
      delete customer.pendingPixKey;

      let entry = findKey(state, key);
      if (entry) {
        if (entry.claim) throw new Refusal(400, 'The key is being claimed already');
        entry.claim = { by: customer, registeredAt: state.now() };
      } else {
        entry = { key, key_type: type, created_at: new Date(state.now()).toISOString(), owner: customer };
        state.pixKeys.push(entry);
        notify(state, customer, 'pix key register', 'Você cadastrou a chave Pix', key);
      }
      return [recordOf(state, entry, customer)];
    },
  );

  on(
    'PATCH pix/dict/keys',
    { code: true, body: { now, key: z.string(), password } },
    ({ state, customer, user, body }) => {
      checkHolder(user);
      checkPassword(state, user, body.password);
      const entry = find(state, body.key, ({ owner }) => owner === customer);
      state.pixKeys = state.pixKeys.filter((other) => other !== entry);
      notify(state, customer, 'pix key delete', 'Você excluiu a chave Pix', entry.key);
      return {};
    },
  );

  on(
    'POST pix/dict/keys/create-portability-request',
    { code: true, body: { now, key: z.string(), password, claim: z.literal(true) } },
    ({ state, customer, user, body }) => {
      checkPassword(state, user, body.password);
      const { claim } = find(state, body.key, ({ claim }) => claim?.by === customer && !claim.sentAt);
      claim!.sentAt = state.now();
      return {};
    },
  );

  on(
    'POST pix/dict/keys/cancel-portability-request',
    { code: true, body: { now, key: z.string(), password } },
    ({ state, customer, user, body }) => {
      checkPassword(state, user, body.password);
      const entry = find(state, body.key, ({ claim }) => claim?.by === customer);
      if (statusOf(state, entry, customer) === 'PENDING_PORTABILITY_DICT') {
        throw new Refusal(424, 'The request is being processed');
      }
      delete entry.claim;
      return {};
    },
  );

  on(
    'POST pix/dict/keys/portability-response',
    { code: true, body: { now, key: z.string(), password, portabilityConfirmed: z.boolean() } },
    ({ state, customer, user, body }) => {
      checkPassword(state, user, body.password);
      const entry = find(state, body.key, ({ owner, claim }) => owner === customer && !!claim?.sentAt);
      if (body.portabilityConfirmed) {
        handOver(state, entry);
        notify(state, customer, 'pix key delete', 'Outra instituição recebeu a sua chave Pix', entry.key);
      } else delete entry.claim;
      return {};
    },
  );
}

/** The keys that the customer owns or claims. */
const ownKeys = (state: State, customer: Customer) =>
  keysOf(state).filter(({ owner, claim }) => owner === customer || claim?.by === customer);

function recordOf(state: State, entry: PixKey, customer: Customer) {
  const { key, key_type, created_at, claim, owner } = entry;
  const requestedAt = owner === customer && claim?.sentAt;
  return {
    key,
    key_type,
    status: statusOf(state, entry, customer),
    created_at: owner === customer ? created_at : new Date(claim!.registeredAt).toISOString(),
    starting_portability_request: requestedAt ? new Date(requestedAt).toISOString() : '',
  };
}

function find(state: State, key: string, matches: (entry: PixKey) => boolean): PixKey {
  const entry = keysOf(state).find((other) => other.key === key && matches(other));
  if (!entry) throw new Refusal(404, 'Key not found');
  return entry;
}

/** Converts a key to the directory's format, and refuses one that is not of this type. */
function readKey(text: string, type: KeyType): string {
  const info = getPixKeyInfo(text);
  if (info?.type !== type.toLowerCase()) throw new Refusal(400, 'Invalid key');
  return info.value;
}
