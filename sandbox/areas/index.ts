import type { On } from '../operation.ts';
import { boleto } from './boleto/boleto.ts';
import { cards } from './cards/cards.ts';
import { pin } from './cards/pin.ts';
import { virtualCards } from './cards/virtual.ts';
import { creditcard } from './creditcard.ts';
import { benefits } from './customs/benefits.ts';
import { couponClub } from './customs/coupon-club.ts';
import { life } from './life/life.ts';
import { bills } from './payment/bills.ts';
import { terms } from './payment/terms.ts';
import { earlierPhoneInsurance } from './phone-insurance/earlier.ts';
import { phoneInsurance } from './phone-insurance/phone-insurance.ts';
import { pixCodes } from './pix/codes.ts';
import { pixKeys } from './pix/keys.ts';
import { pixTransfers } from './pix/transfers.ts';
import { plan } from './plan.ts';
import { approvals } from './shops/approvals.ts';
import { offers } from './shops/offers.ts';
import { sales } from './shops/sales.ts';
import { shops } from './shops/shops.ts';
import { signup } from './signup.ts';
import { statement } from './statement.ts';
import { cashback } from './transfers/cashback.ts';
import { cashbackPayments } from './transfers/cashback-payments.ts';
import { coupons } from './transfers/coupons.ts';
import { payrolls } from './transfers/payrolls.ts';
import { transfers } from './transfers/transfers.ts';
import { twoFa } from './two-fa.ts';
import { company } from './userdata/company.ts';
import { contacts } from './userdata/contacts.ts';
import { customers } from './userdata/customers.ts';
import { dependents } from './userdata/dependents.ts';
import { home } from './userdata/home.ts';
import { lists } from './userdata/lists.ts';
import { paymentCodes } from './userdata/payment-codes.ts';
import { privacy } from './userdata/privacy.ts';
import { recovery } from './userdata/recovery.ts';
import { referrals } from './userdata/referrals.ts';
import { securityQuestion } from './userdata/security-question.ts';
import { signIn } from './userdata/sign-in.ts';

/** Each function registers the operations of one area of the server, or of a part of that area. */
export const areas: ((on: On) => void)[] = [
  approvals,
  benefits,
  bills,
  boleto,
  cards,
  cashback,
  cashbackPayments,
  company,
  contacts,
  couponClub,
  coupons,
  creditcard,
  customers,
  dependents,
  earlierPhoneInsurance,
  home,
  life,
  lists,
  offers,
  paymentCodes,
  payrolls,
  phoneInsurance,
  pin,
  pixCodes,
  pixKeys,
  pixTransfers,
  plan,
  privacy,
  recovery,
  referrals,
  sales,
  securityQuestion,
  shops,
  signIn,
  signup,
  statement,
  terms,
  transfers,
  twoFa,
  virtualCards,
];
