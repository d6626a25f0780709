import type { Boleto } from './areas/boleto/boleto.ts';
import type { Card } from './areas/cards/cards.ts';
import type { LifeProposal } from './areas/life/life.ts';
import type { Bill } from './areas/payment/bills.ts';
import type { CashbackRule } from './areas/shops/offers.ts';
import type { Sale } from './areas/shops/sales.ts';
import type { Marketplace } from './areas/shops/shops.ts';
import type { DentalPlan, PharmacyBenefit } from './areas/customs/benefits.ts';
import type { ClubMember } from './areas/customs/coupon-club.ts';
import type { PhoneInsurance } from './areas/phone-insurance/phone-insurance.ts';
import type { Contact } from './areas/userdata/contacts.ts';
import type { CashIn, CreditCard } from './areas/creditcard.ts';
import type { Institution } from './areas/userdata/lists.ts';
import type { Banner, Notification } from './areas/userdata/home.ts';
import type { PaymentCode } from './areas/userdata/payment-codes.ts';
import type { Referral } from './areas/userdata/referrals.ts';
import type { Privacy } from './areas/userdata/privacy.ts';
import type { Coupon } from './areas/transfers/coupons.ts';
import type { Payroll } from './areas/transfers/payrolls.ts';
import type { Code } from './codes.ts';
import type { Movement } from './ledger.ts';
import type { Order } from './orders.ts';
import { partners, type Kind, type Partner } from './partners.ts';
import type { Charge } from './areas/pix/br-codes.ts';
import type { KeyType, LookUp, PixKey } from './areas/pix/directory.ts';
import type { PixRequest, PixTransfer } from './areas/pix/payments.ts';
import { seedCustomers } from './seeding.ts';

export type { Partner };

/** Everything the server knows. Tests read and change it as they like. */
export interface State {
  /** Milliseconds since the epoch. */
  now: () => number;
  log: (line: string) => void;
  partners: Partner[];
  customers: Customer[];
  /** Accounts that have no password yet, so that nobody can sign in or send them money. */
  signups: Customer[];
  /** By the token that the app sends as `authorization`. */
  sessions: Map<string, Session>;
  /** Every movement of money; only `moveMoney` adds to it. */
  movements: Movement[];
  /** The e-mails and text messages that customers would get. */
  outbox: Message[];
  /** The whole Pix directory, including keys at other institutions. */
  pixKeys: PixKey[];
  /** By the `endToEndId` of each look-up. */
  pixLookUps: Map<string, LookUp>;
  charges: Charge[];
  pixTransfers: PixTransfer[];
  pixRequests: PixRequest[];
  /** Pix codes to try, as text to paste or to turn into a QR code. */
  sampleCodes: { use: string; text: string }[];
  limitRequests: { customer: Customer; kind: Kind; /** Cents. */ amount: number; description: string; at: number }[];
  boletos: Boleto[];
  /** Bills of companies elsewhere, which customers pay by the digitable line. */
  bills: Bill[];
  paymentCodes: PaymentCode[];
  institutions: Institution[];
  /** Transfers and bill payments that customers have ordered, except Pix. */
  orders: Order[];
  /** Money added from credit cards. */
  cashIns: CashIn[];
  coupons: Coupon[];
  payrolls: Payroll[];
  /** All rules that shops can choose, or could in the past. */
  cashbackRules: CashbackRule[];
  sales: Sale[];
  referrals: Referral[];
  /** Bank holidays in addition to those of every year, as "YYYY-MM-DD". */
  holidays: string[];
  lifeProposals: LifeProposal[];
  supportTickets: { customer: Customer; type: string; description: string }[];
  /** Minors who have asked an adult to be responsible for them. */
  dependencyRequests: { id: string; dependent: Customer; adult: Customer }[];
}

export interface Session {
  customer: Customer;
  user: User;
}

/** An account and who holds it: a person, or a company with its `cnpj`. */
export interface Customer {
  id: string;
  partnerId: string;
  /** Customers can transfer money directly to each other only within one arrangement. */
  arrangementId: string;
  walletId: string;
  cpf: string;
  cnpj: string | null;
  fullname: string;
  socialname: string | null;
  status: 'active' | 'WatingApproved' | 'refused' | 'locked' | 'canceled';
  refusedReason: string | null;
  /** When the documents under review will be approved. */
  approvedFrom?: number;
  /** Address of the photo; null until the document was sent. */
  documentback: string | null;
  /** The documents were approved, but no soft token has been enrolled yet. */
  firstToken: boolean;
  /** The responsible adult's id while the account is a dependent's. */
  responsibleId: string | null;
  confirmedcellphone: boolean;
  confirmedemail: boolean;
  /** The first deposit boleto was issued. */
  hasGeneratedCashIn: boolean;
  profilepicture: string | null;
  address: Address;
  /** Stages of the signup that are still open. */
  openStages: SignupStage[];
  /** The last one sent of each kind, as bare base64 text. */
  photos: Partial<Record<(typeof PHOTOS)[number], string>>;
  complementaryData: { incomeBracket?: string; ocupation?: string; affiliate?: string };
  /** Who may sign in: the holder first, then the users that a company has invited. */
  users: User[];
  notifications: Notification[];
  banners: Banner[];
  /** The newest version. */
  terms: { id: string; url: string; canSkip: boolean; isAccepted: boolean };
  privacy: Privacy;
  contacts: Contact[];
  /** The account's own cards. */
  cards: Card[];
  /** Cards of other banks, to add money from. */
  creditCards: CreditCard[];
  club: ClubMember;
  pharmacyBenefit?: PharmacyBenefit;
  dentalPlan?: DentalPlan;
  phoneInsurance: PhoneInsurance;
  /** The shop of a merchant. */
  marketplace: Marketplace | null;
  /** Daily maximums that the customer has set below the plan's, in cents. */
  dailyMaximums: Partial<Record<Kind, number>>;
  /** A key to be registered once the customer types in the code that was sent to it. */
  pendingPixKey?: { key: string; keyType: KeyType; code: string };
  /** When the customer looked up keys that do not exist. */
  missedLookUps: number[];
}

export interface User {
  id: string;
  cpf: string;
  name: string;
  email: string;
  cellphone: string;
  /** "YYYY-MM-DD" */
  birthdate: string;
  mothersname: string | null;
  gender: 'male' | 'female' | null;
  password: string;
  /** The password came with an invitation and only serves to choose another. */
  isProvisional: boolean;
  /** Replaces `password` at the time `from`. */
  nextPassword: { password: string; from: number } | null;
  wrongPasswords: number;
  hasSignedIn: boolean;
  secretquestion: string | null;
  securityAnswer: string | null;
  softToken: { secret: string; deviceId: string } | null;
  touchId: boolean;
  /** What an invited user may do; the holder may do everything and has no list. */
  permissions: { id: string; name: Permission; value: boolean }[];
  deleted: boolean;
  /** Replaces the question and its answer at the time `from`. */
  nextQuestion: { secretquestion: string; securityAnswer: string; from: number } | null;
  /** Codes sent to this user and not used yet. */
  codes: Code[];
}

export const PERMISSIONS = [
  'ted',
  'ask-for-ted',
  'payment',
  'ask-for-payment',
  'pix-transfer',
  'ask-for-pix-transfer',
] as const;
export type Permission = (typeof PERMISSIONS)[number];

export const SIGNUP_STAGES = [
  'AboutYou',
  'ContactInfo',
  'MailingInfo',
  'Password',
  'Documents',
  'FinancialInfo',
] as const;
export type SignupStage = (typeof SIGNUP_STAGES)[number];

/** The photos that an applicant must send to prove their identity. */
export const PHOTOS = ['frontDocumentPhoto', 'rearDocumentPhoto', 'selfie'] as const;

interface Address {
  zipcode: string;
  addressline1: string;
  number: string;
  addressline2: string;
  neighbourhood: string;
  city: string;
  state: string;
}

export interface Message {
  channel: 'email' | 'sms';
  to: string;
  text: string;
}

/** A seeded customer or a company's user, by first name: `who(state, 'Ana')`. */
export function who({ customers }: State, firstName: string): Session {
  const sessions = customers.flatMap((customer) => customer.users.map((user) => ({ customer, user })));
  const found = sessions.find(({ user }) => user.name.startsWith(`${firstName} `));
  if (!found) throw new Error(`There is no ${firstName}.`);
  return found;
}

export function createState(now: () => number, log: (line: string) => void): State {
  const state: State = {
    now,
    log,
    partners: partners(),
    customers: [],
    signups: [],
    sessions: new Map(),
    movements: [],
    outbox: [],
    pixKeys: [],
    pixLookUps: new Map(),
    charges: [],
    pixTransfers: [],
    pixRequests: [],
    sampleCodes: [],
    limitRequests: [],
    boletos: [],
    bills: [],
    paymentCodes: [],
    institutions: [],
    orders: [],
    cashIns: [],
    coupons: [],
    payrolls: [],
    cashbackRules: [],
    sales: [],
    referrals: [],
    holidays: [],
    lifeProposals: [],
    supportTickets: [],
    dependencyRequests: [],
  };
  seedCustomers(state);
  return state;
}
