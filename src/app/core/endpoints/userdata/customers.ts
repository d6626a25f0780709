import type { ApiFailure, ApiSuccess } from '../../api-types';
import { Endpoint } from '../../endpoint';
import { byMessage } from '../../error-mapping';
import { path } from '../../path';
import type { UserInfo } from '../../user-info';
import { CPF_UNKNOWN } from './errors';

export interface AccountBalance {
  /** In reais, like `cashbackBalance`. */
  balance: number;
  cashbackBalance?: number | null;
}
/** Another customer, found by document. */
export interface CustomerLookup {
  id: string;
  fullname: string;
  socialname: string | null;
  cpf: string;
  cnpj?: string | null;
  partnerId: string;
  /** "locked" and "canceled" accounts cannot receive money. */
  status: string;
  arrangementId: string;
  /** Missing for customers who cannot receive money from other accounts of the platform. */
  walletId?: string | null;
}
/** A person or company that the partner has registered before the signup. */
export interface PreRegistration {
  id: string;
  /** Digits of the CPF or CNPJ. */
  document: string;
  fullname: string;
  email: string;
  /** Eleven digits. */
  cellphone: string;
  /** Eight digits. */
  zipcode: string;
  affiliateCode: string;
}
/** The kinds of transactions, each with its own limits. */
export type TransactionKind =
  | 'bank-transfer'
  | 'billet-deposit'
  | 'billet-billing'
  | 'card-cash-in'
  | 'sms-transfer'
  | 'internal-transfer'
  | 'pix-transfer'
  | 'cashback-payment'
  | 'cashback-redemption'
  | 'wallet-to-cashback'
  | 'cashback-to-cashback';
export interface TransactionLimitError {
  transactionType: TransactionKind;
  /** Too much money for the period. */
  aboveMaxValue: boolean;
  /** Too many transactions for the period. */
  aboveTransactionLimit: boolean;
  /** Contains "month" when the period is the month. Otherwise the period is the day. */
  message: string;
}
/** `errorData` is set when `errorType` is "no_limits". */
interface TransactionLimitFailure extends ApiFailure {
  errorData?: Partial<TransactionLimitError>;
}

const NOT_FOUND = { errorType: 'user_not_found' };
const INVALID_CPF = { errorType: 'invalid_cpf', errorMessage: 'O número de CPF informado é inválido.' };

/** Customer records, balances and limits. */
export class CustomerActions extends Endpoint {
  action__GetUserByCpf(arg: { userLogin: string }) {
    return this.send<CustomerLookup>({
      path: path`userdata/getCustomerByCpf/${arg.userLogin}`,
      answer: { id: '' },
      errors: { 400: INVALID_CPF, 404: NOT_FOUND },
    });
  }

  action__GetUserByCnpj(arg: { userLogin: string }) {
    return this.send<CustomerLookup>({
      path: path`userdata/getCustomerByCnpj/${arg.userLogin}`,
      answer: { id: '' },
      errors: {
        400: { errorType: 'invalid_cnpj', errorMessage: 'O número de CNPJ informado é inválido.' },
        404: NOT_FOUND,
      },
    });
  }

  /** The accounts of a CPF or CNPJ, whichever partner they belong to. */
  action__CheckUserAccounts({ accountDoc }: { accountDoc: string }) {
    return this.send({
      path:
        accountDoc.length === 11
          ? path`userdata/getCustomerByCpf/${accountDoc}`
          : path`userdata/getCustomerByCnpj/${accountDoc}`,
      query: { inAllPartners: true },
      errors: { 404: NOT_FOUND },
    });
  }

  /** Everything about a customer. */
  action__GetUserById(arg: { userID: string }) {
    return this.send<UserInfo>({ path: path`userdata/get-customer/${arg.userID}`, answer: { id: '' } });
  }

  /** What the partner has registered about a CPF or CNPJ before the signup. */
  action__GetUserByDocumentToCustomerInvitted(document: string) {
    return this.send<PreRegistration>({
      path: path`userdata/getCustomerRegisteredByApi/${document}`,
      answer: { id: '' },
      auth: 'partner',
      errors: { 404: NOT_FOUND },
    });
  }

  /** Looks up the adult who is to be responsible for a minor's account. */
  action__CheckCustomerByCpf(cpf: string) {
    return this.send<{ fullname: string; walletId: string }>({
      path: path`userdata/checkCustomerByCpf/${cpf}`,
      answer: {},
      auth: 'partner',
      untyped: true,
      errors: {
        400: INVALID_CPF,
        404: CPF_UNKNOWN,
        412: { errorType: 'precondition_failed', errorMessage: 'A pessoa responsável deve ter mais de 18 anos.' },
      },
    });
  }

  action__GetAccountBalance() {
    return this.send<AccountBalance>({ path: 'userdata/balance', answer: { balance: 0, 'cashbackBalance?': 0 } });
  }

  /** Succeeds when the customer may send cashback to another customer. */
  action__GetValidateSamePartnerAndArragement(customerId: string) {
    return this.send({
      path: path`userdata/validate-same-partner-and-arrangement/${customerId}`,
      untyped: true,
      errors: {
        406: {
          errorType: 'transaction_between_customers_not_allowed',
          errorMessage: 'Não localizamos este cliente em nossa base! Confira seus dados e tente novamente!',
        },
      },
    });
  }

  /** Succeeds when the customer's limits allow the amount. */
  action__CheckUserIsAboveTransactionLimits(arg: {
    transaction: TransactionKind;
    customerId: string;
    requestData: { amount: number };
  }) {
    return this.attempt({
      method: 'POST',
      path: path`userdata/transaction/${arg.transaction}/customer/${arg.customerId}/limits`,
      body: arg.requestData,
      errors: {
        401: byMessage({
          'Insufficient funds.': {
            errorType: 'insufficient_funds',
            errorMessage: 'Não é possível realizar essa operação devido não haver saldo suficiente em conta.',
          },
        }),
        412: { errorType: 'no_limits' },
      },
    }) as Promise<ApiSuccess<unknown> | TransactionLimitFailure>;
  }
}
