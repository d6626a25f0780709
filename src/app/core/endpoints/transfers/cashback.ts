import { matchesExample } from '../../answer';
import type { ErrorList } from '../../api-types';
import { Endpoint, withToken } from '../../endpoint';
import { byMessage, WRONG_PASSWORD } from '../../error-mapping';

export interface ReferralFilter {
  order: 'fullname-asc' | 'fullname-desc' | 'accession_date-asc' | 'accession_date-desc';
  name?: string;
  startDate?: string;
  endDate?: string;
}
export interface ReferralEntry {
  fullname?: string | null;
  accession_date?: string | null;
}
/** Missing values count as 0. */
export interface ReferralTotals {
  amountReceived?: number | null;
  numberOfIndications?: number | null;
}
interface CashbackWithdrawRequest {
  amount: number;
  /** "YYYY-MM-DD" in the phone's time zone. */
  now: string;
  password: string;
}
/** Pays another customer's code from the cashback balance. */
export interface CashbackPaymentRequest {
  amount: number;
  /** The customer who is paid. */
  customerId: string;
  saveContact: false;
  isQrCode: true;
  description: string;
  /** These three come from the code of a sale and are sent back unchanged. */
  salesSecurity?: unknown;
  externalId?: unknown;
  customerDocument?: string;
  /** Missing when the code was only a customer id. */
  hash?: string;
  password: string;
}
export interface CashbackTransferRequest {
  amount: number;
  customerSourceId: string;
  customerReceiverId: string;
  /** Buys cashback, redeems it, or gives it to another customer. */
  type: 'wallet-to-cashback' | 'cashback-redemption' | 'cashback-to-cashback';
}

const REFERRAL_ERRORS: ErrorList = {
  404: byMessage({
    'Affiliate not found.': {
      errorType: 'affiliate_not_found',
      errorMessage: 'Ops, você ainda não tem código de afiliação.',
    },
  }),
};
const failed = (reason: string) => `Ops, não conseguimos processar esta operação, ${reason}.`;
const isMovement = (answer: unknown): boolean =>
  matchesExample(answer, { id: '' }) || matchesExample(answer, { movimentDebit: { id: '' } });
/** Either an id or an amount proves the withdrawal. Only a withdrawal with an id has a receipt. */
const isWithdrawal = (answer: unknown): boolean =>
  matchesExample(answer, { transferId: '', 'amount?': 0 }) || matchesExample(answer, { amount: 0 });

/** Earning, moving and spending cashback. */
export class CashbackActions extends Endpoint {
  /** What the customer has earned by recommending the app. */
  action__GetAmountsReceivedByRecommendation() {
    return this.send<ReferralTotals>({
      path: 'transfers/cashback/amounts-received-by-recommendation',
      answer: { 'amountReceived?': 0, 'numberOfIndications?': 0 },
      untyped: true,
      errors: REFERRAL_ERRORS,
    });
  }

  /** The people who have joined on the customer's recommendation. */
  action__GetMyIndicationsCashback({ order, name, startDate, endDate }: ReferralFilter) {
    return this.send<ReferralEntry[]>({
      path: 'transfers/cashback/my-indications',
      answer: [{}],
      query: { order, name, startDate, endDate },
      untyped: true,
      errors: REFERRAL_ERRORS,
    });
  }

  /** The smallest amount of cashback that can be withdrawn. */
  action__GetCashbackMinWithdrawAmount() {
    return this.send<{ minWithdrawAmount: number }>({
      path: 'transfers/cashback-min-withdraw-amount',
      answer: { minWithdrawAmount: 0 },
    });
  }

  /** Turns cashback into account balance. */
  action__WithdrawCashback(arg: CashbackWithdrawRequest) {
    return this.send<{ transferId?: string | null; amount?: number | null }>({
      method: 'POST',
      path: 'transfers/withdraw-cashback',
      answer: isWithdrawal,
      gate: true,
      body: (token) => ({ ...arg, token }),
      errors: { 401: WRONG_PASSWORD },
    });
  }

  /** Pays another customer's code with cashback. */
  action__PaymentWithCashback(arg: CashbackPaymentRequest) {
    return this.send<{ id: string }>({
      method: 'POST',
      path: 'transfers/cashback-payment-to-wallet',
      answer: { id: '' },
      gate: true,
      body: withToken(arg),
      errors: {
        401: byMessage(
          {
            'Payment already made.': {
              errorType: 'payment_already_made',
              errorMessage: failed('pagamento já realizado'),
            },
            'Invalid 2FA token': {
              errorType: 'invalid_2fa_token',
              errorMessage:
                'Ops, seu token 2FA está inválido. Tente novamente, caso persista, entre em contato com o administrador.',
            },
          },
          WRONG_PASSWORD,
        ),
        404: byMessage({
          'Destination customer not found.': {
            errorType: 'destination_customer_not_found',
            errorMessage: failed('usuário não cadastrado'),
          },
          'Destination account not found.': {
            errorType: 'destination_account_not_found',
            errorMessage: failed('usuário não possui conta'),
          },
          'Transaction type not found in customer plan.': {
            errorType: 'transaction_not_found',
            errorMessage: failed('tipo de transação não configurada'),
          },
        }),
        412: byMessage({
          'It is not possible to perform a transfer with zero value.': {
            errorType: 'transfer_with_invalid_value',
            errorMessage: failed('valor inválido'),
          },
        }),
      },
    });
  }

  /** Buys cashback, redeems it, or gives it to another customer, depending on `type`. */
  action__CashbackTransfers(arg: CashbackTransferRequest) {
    return this.send<{ id?: string; movimentDebit?: { id: string } }>({
      method: 'POST',
      path: 'transfers/cashback-transfers',
      // A redemption needs no id: it has no receipt.
      answer: arg.type === 'cashback-redemption' ? undefined : isMovement,
      body: arg,
      errors: {
        400: {
          errorType: 'min_withdraw_amount',
          errorMessage: 'O valor a ser resgatado deve ser maior que o valor mínimo.',
        },
      },
    });
  }

  /** Same as `action__CashbackTransfers`, with the default texts for refusals. */
  action__TransferCashbackToCashBack(arg: object) {
    return this.send({ method: 'POST', path: 'transfers/cashback-transfers', body: arg });
  }

  /** The value of a cashback transaction. */
  action__GetCashbackValue(arg: object) {
    return this.send({ method: 'POST', path: 'transfers/cashback-transaction-value', body: arg });
  }

  /** Same as `action__GetCashbackValue`. */
  action__GetCashbackTransactionValue(arg: object) {
    return this.action__GetCashbackValue(arg);
  }
}
