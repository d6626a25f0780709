import { getPixKeyInfo } from '@brazilian-utils/brazilian-utils/get-pix-key-info';
import { randomUUID } from 'node:crypto';
import { DAY } from '../../dates.ts';
import { nameOf } from '../../ledger.ts';
import type { Customer, State } from '../../state.ts';
import type { CodeTerms } from './br-codes.ts';

const SECOND = 1000;
/** A claim reaches the other institution after this time. */
const FORWARDED_AFTER = 10 * SECOND;
/** That institution hands over the key after this time: days in real life, here long enough to see each status. */
const HANDED_OVER_AFTER = 60 * SECOND;
/** An unanswered claim lapses after this time. */
const LAPSES_AFTER = 7 * DAY;

/** The payer or receiver of a Pix, with the digits of their CPF or CNPJ as `document`. */
export interface Party {
  name: string;
  document: string;
  institution: { ispb: string; name: string };
  account: { branch: string; accountNumber: string; accountType: string };
}
/** A customer, or somebody with an account elsewhere. */
export type Holder = Customer | Party;

export type KeyType = 'PHONE' | 'EMAIL' | 'CPF' | 'CNPJ' | 'EVP';
export interface PixKey {
  key: string;
  key_type: KeyType;
  created_at: string;
  /** Who receives a Pix sent to this key. */
  owner: Holder;
  /** Somebody else has registered this key. Without `sentAt`, they have not asked its owner for it yet. */
  claim?: { by: Holder; registeredAt: number; sentAt?: number };
  /** What goes wrong when the key is used, to be tried by hand. */
  trouble?: 'look-ups blocked' | 'confirmed later' | 'refused';
}

/** A payer's look-up of a key. The payment has to refer to it. */
export interface LookUp {
  customer: Customer;
  key: PixKey;
  /** Who owned the key at the time of the look-up. */
  owner: Holder;
  /** Set if the key came from a code. */
  code?: CodeTerms;
}

export const isCustomer = (holder: Holder): holder is Customer => 'walletId' in holder;

export function partyOf({ partners }: State, holder: Holder): Party {
  if (!isCustomer(holder)) return holder;
  const { ispb, name } = partners.find(({ id }) => id === holder.partnerId)!;
  const document = holder.cnpj ?? holder.cpf;
  return {
    name: nameOf(holder),
    document,
    institution: { ispb, name },
    account: { branch: '0001', accountNumber: document.slice(-8), accountType: 'TRAN' },
  };
}

/** Settles the claims whose time is up, and returns the directory. */
export function keysOf(state: State): PixKey[] {
  for (const entry of state.pixKeys) {
    const { claim, owner } = entry;
    if (!claim?.sentAt) continue;
    const age = state.now() - claim.sentAt;
    // Customers answer a claim themselves. For other owners, their institution agrees to it.
    if (!isCustomer(owner) && age >= HANDED_OVER_AFTER) handOver(state, entry);
    else if (age >= LAPSES_AFTER) delete entry.claim;
  }
  return state.pixKeys;
}

export function handOver(state: State, entry: PixKey) {
  entry.owner = entry.claim!.by;
  entry.created_at = new Date(state.now()).toISOString();
  delete entry.claim;
}

export function findKey(state: State, text: string): PixKey | undefined {
  const key = getPixKeyInfo(text)?.value;
  return keysOf(state).find((entry) => entry.key === key);
}

/** A key's status, as its owner or its claimant sees it. */
export function statusOf({ now }: State, { owner, claim }: PixKey, customer: Customer): string {
  if (owner === customer) return claim?.sentAt ? 'USER_CONFIRMATION_PENDING_PORTABILITY' : 'ACTIVE';
  if (!claim?.sentAt) return 'PENDING_PORTABILITY_CONFIRMATION';
  return now() - claim.sentAt < FORWARDED_AFTER ? 'PENDING_PORTABILITY_DICT' : 'AWAITING_RETURN_PSP_DONOR';
}

export function maskDocument(document: string): string {
  return document.length === 11
    ? document.replace(/^...(...)(...)..$/, '***.$1.$2-**')
    : document.replace(/^(..)(...)(...)(....)(..)$/, '$1.$2.$3/$4-$5');
}

/** "E", the payer's institution, the time to the minute, and 11 random characters. */
export function endToEndId(state: State, payer: Holder): string {
  const minute = new Date(state.now()).toISOString().replace(/\D/g, '').slice(0, 12);
  return `E${partyOf(state, payer).institution.ispb}${minute}${randomUUID().replaceAll('-', '').slice(0, 11)}`;
}

/** Records a look-up, and returns what the payer may know about the key. */
export function lookUp(state: State, customer: Customer, key: PixKey, code?: CodeTerms) {
  const { name, document, institution, account } = partyOf(state, key.owner);
  const id = endToEndId(state, customer);
  state.pixLookUps.set(id, { customer, key, owner: key.owner, code });
  return {
    key: key.key,
    keyType: key.key_type,
    pspIdentification: institution.ispb,
    pspName: institution.name,
    endToEndId: id,
    accountHolder: { name, taxId: document, taxIdMask: maskDocument(document) },
    accountAdditionalInformation: account,
  };
}
