import { randomUUID } from 'node:crypto';
import { documentUrl } from './document.ts';
import {
  PERMISSIONS,
  SIGNUP_STAGES,
  type Customer,
  type Partner,
  type Permission,
  type State,
  type User,
} from './state.ts';

/** How long a review takes: days in real life, here just long enough to sign in before the approval. */
const REVIEW = 60_000;

/** A user who has not chosen a password yet. */
export const newUser = (cpf: string, name: string): User => ({
  id: randomUUID(),
  cpf,
  name,
  email: '',
  cellphone: '',
  birthdate: '',
  mothersname: null,
  gender: null,
  password: '',
  isProvisional: false,
  nextPassword: null,
  nextQuestion: null,
  wrongPasswords: 0,
  hasSignedIn: false,
  secretquestion: null,
  securityAnswer: null,
  softToken: null,
  touchId: false,
  permissions: [],
  deleted: false,
  codes: [],
});

/** An invited user's permissions. All are off except those in `may`. */
export const newPermissions = (may: readonly Permission[] = []): User['permissions'] =>
  PERMISSIONS.map((name) => ({ id: randomUUID(), name, value: may.includes(name) }));

/** A new account with nothing but its holder, and its company if it has one. */
export const newCustomer = (
  partner: Partner,
  cpf: string,
  name: string,
  company?: { cnpj: string; name: string },
): Customer => ({
  id: randomUUID(),
  partnerId: partner.id,
  arrangementId: partner.arrangementId,
  walletId: randomUUID(),
  cpf,
  cnpj: company?.cnpj ?? null,
  fullname: name,
  socialname: company?.name ?? null,
  status: 'WatingApproved',
  refusedReason: null,
  documentback: null,
  firstToken: false,
  responsibleId: null,
  confirmedcellphone: false,
  confirmedemail: false,
  hasGeneratedCashIn: false,
  profilepicture: null,
  address: { zipcode: '', addressline1: '', number: '', addressline2: '', neighbourhood: '', city: '', state: '' },
  openStages: [...SIGNUP_STAGES],
  photos: {},
  complementaryData: {},
  users: [newUser(cpf, name)],
  notifications: [],
  banners: [],
  terms: { id: 'terms-2', url: documentUrl('Termos de uso', 'Segunda versão'), canSkip: true, isAccepted: true },
  privacy: {
    promoPush: true,
    promoSms: true,
    promoEmail: true,
    promoCall: false,
    promoWhatsapp: false,
    totalPrivacyMode: false,
    profileBasedDecisions: true,
  },
  contacts: [],
  cards: [],
  phoneInsurance: { policies: [], proposals: new Map(), earlier: [] },
  creditCards: [],
  marketplace: null,
  club: { stars: [], codes: [], redeemed: [] },
  dailyMaximums: {},
  missedLookUps: [],
});

/** Starts the review of the documents. It ends in approval, unless a test calls `refuse`. */
export function reviewDocuments({ now, log }: State, customer: Customer) {
  Object.assign(customer, { status: 'WatingApproved', refusedReason: null, approvedFrom: now() + REVIEW });
  log(`The account of ${customer.fullname} is approved in ${REVIEW / 1000} seconds.`);
}

/** Approves the account at once, without waiting for the review: `approve(sandbox.who('Fábio').customer)`. */
export function approve(customer: Customer) {
  Object.assign(customer, { status: 'active', refusedReason: null, firstToken: true, approvedFrom: undefined });
}

export function refuse(customer: Customer, refusedReason: string) {
  Object.assign(customer, { status: 'refused', refusedReason, approvedFrom: undefined });
  if (!customer.openStages.includes('Documents')) customer.openStages.push('Documents');
}

export function settleReviews({ customers, now }: State) {
  for (const customer of customers) if (customer.approvedFrom && customer.approvedFrom <= now()) approve(customer);
}
