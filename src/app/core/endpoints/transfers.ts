import { type Example, holds } from '../answer';
import type { ApprovalDecision, ErrorList, Period, RequestApprovalRecord, Voucher } from '../api-types';
import { Endpoint, period, withToken } from '../endpoint';
import { ABOVE_LIMIT, byMessage, WRONG_PASSWORD } from '../error-mapping';
import { path } from '../path';

/** To another account of the platform. Amounts here and below are in reais. */
export interface InternalTransferRequest {
  amount: number;
  description?: string;
  /** The receiving wallet. */
  walletId: string;
  saveContact: boolean;
  password: string;
  /** The payment code, when a customer's code was scanned. */
  hash?: string;
  isQrCode?: true;
}

export interface TedBank {
  beneficiaryDocument: string;
  beneficiaryName: string;
  /** Three digits. */
  number: string;
  /** 0 is a checking account, 1 a savings account. */
  accountType: number;
  branch: string;
  account: string;
  accountDigit: string;
  name: string;
}
/** To an account at another bank. */
export interface TedTransferRequest {
  saveContact: boolean;
  summary: 'transferencia';
  amount: number;
  bank: TedBank;
  description: string;
  password: string;
}
export interface TedTransferReply {
  /** Missing when the transfer waits for the next business day. */
  id?: string;
  amount?: number | null;
  description?: string | null;
  bank?: Partial<TedBank> | null;
}

/** To a phone number: the receiver says by SMS where the money goes. */
export interface SmsTransferRequest {
  /** The receiver's CPF or CNPJ. */
  document: string;
  name: string;
  phone: string;
  amount: number;
  saveContact: boolean;
  password: string;
}
export interface SmsTransferReply {
  id: string;
  name?: string | null;
  document?: string | null;
  phone?: string | null;
  amount?: number | null;
}

export interface TransferMade {
  id: string;
  date: string;
  amount: number;
  /** Who received it: the first in internal transfers, the second in those by SMS, the third in a TED. */
  transferToName?: string;
  recipientName?: string;
  bankData?: { fullname: string; bankName: string };
}

export interface ScheduledTransfer {
  id: string;
  amount: number;
  date: string;
  description: string;
  /** Null when a company receives. */
  cpf: string | null;
  __bankData__: {
    fullname: string;
    cpf: string | null;
    cnpj: string | null;
    branch: string;
    accountNumber: string;
    accountDigit: string;
    bankName: string;
  };
}

/** A sub-user's TED that awaits the administration's decision. */
export interface PendingTedRequest {
  id: string;
  bankBeneficiaryName: string;
  bankBeneficiaryDocument: string;
  bankName: string;
  bankBranch: string;
  bankAccount: string;
  amount: number;
}

/** A sub-user's transfer to another account of the platform, or one of a payroll, that awaits the decision. */
export interface PendingInternalRequest {
  id: string;
  customer_socialName: string | null;
  customer_fullname: string;
  /** Or a CNPJ. */
  customer_cpf?: string | null;
  internal_transfer_requests_amount: number;
  /** Only good for sorting. */
  amount?: number;
  /** "YYYY-MM-DD", of payrolls. */
  transaction_date?: string;
}
interface InternalApprovalItem {
  requestId: string;
  value: 'accepted' | 'refused';
  /** "YYYY-MM-DD 00:00:00" */
  approvalDate: string;
  approveCustomerId: string;
}

export interface PayrollRecord {
  id: string;
  customerName: string;
  destinationDocument: string;
  amount: number;
  /** When it was paid, and when it was decided on. */
  transactionDate?: string;
  approvalDate?: string;
}
export interface PayrollBatch {
  id: string;
  createdAt: string;
  createdByName: string;
  /** Who approved or refused it. */
  approvedByNames?: string;
  records: PayrollRecord[];
}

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
/** Nothing counts as 0. */
export interface ReferralTotals {
  amountReceived?: number | null;
  numberOfIndications?: number | null;
}

interface CashbackWithdrawRequest {
  amount: number;
  /** "YYYY-MM-DD", the customer's own day. */
  now: string;
  password: string;
}

/** Pays a customer's code out of the cashback balance. */
export interface CashbackPaymentRequest {
  amount: number;
  /** Who is paid. */
  customerId: string;
  saveContact: false;
  isQrCode: true;
  description: string;
  /** These three come from a code with a fixed amount, and go back unchanged. */
  salesSecurity?: unknown;
  externalId?: unknown;
  customerDocument?: string;
  /** Missing when the code was a bare customer id. */
  hash?: string;
  password: string;
}

export interface CashbackTransferRequest {
  amount: number;
  customerSourceId: string;
  customerReceiverId: string;
  /** Buys cashback, takes it out, or gives it to another customer. */
  type: 'wallet-to-cashback' | 'cashback-redemption' | 'cashback-to-cashback';
}

/** A purchase at a partner merchant. */
interface BuySellTransferRequest {
  /** The total, paid in the three parts below. */
  amount: number;
  amountPaidCurrentAccount: number;
  amountPaidCashback: number;
  amountPaidOtherWays: number;
  /** What the purchase earns. */
  cashbackAmount: number;
  /** The three name the merchant, as the look-up gave them. */
  marketplaceId: unknown;
  cashbackRuleId: unknown;
  customerReceiverId: unknown;
  /** The merchant's code; empty when found by document. */
  hash: string;
  password: string;
}
interface BuySellDecisionRequest {
  password: string;
  buySellId: string;
}
export interface BuySellFilter extends Period {
  paymentWay?: 'both' | 'other-ways' | 'account' | 'account-and-other-ways';
}
interface BuySellRecord {
  id: string;
  /** The other party. */
  customerName?: string | null;
  amount: number;
  /** The part that went through the app. */
  amountPaidAccount: number;
  /** Missing when nothing is earned. */
  cashbackAmount?: number | null;
  /** "waiting-approve", "paid-by-account", "approved", "refused" */
  status: string;
}
/** A purchase at a partner merchant as the buyer sees it. */
export interface Purchase extends BuySellRecord {
  customerDocument?: string | null;
  paymentDate: string;
  description?: string | null;
}
/** The same as the merchant does. */
export interface Sale extends BuySellRecord {
  date: string;
  /** The part that the merchant gets by other means. */
  amountPaidOtherWays: number;
  tax?: number | null;
  compressedDescription?: string | null;
  fullDescription?: string | null;
  approvedByCustomer?: { name: string } | null;
  approvedAt?: string | null;
}

/** What a receipt can be asked for. */
export interface TransferVoucherRequest {
  transferType:
    | 'internal'
    | 'external'
    | 'sms'
    | 'wallet-to-cashback'
    | 'cashback-payment'
    | 'cashback-to-cashback'
    | 'buy-sell-transfer';
  transferId: string;
}

const NOT_ENOUGH_FUNDS = { errorType: 'not_enough_funds', errorMessage: 'Você não possui saldo suficiente.' };
const ZERO_VALUE = {
  'It is not possible to perform a transfer with zero value.': {
    errorType: 'zero_value',
    errorMessage: 'Não é possível realizar uma transferência com valor zero.',
  },
};
const ABOVE_BALANCE = 'O valor da transferência + tarifa é superior ao seu saldo.';
const TED_ERRORS: ErrorList = {
  400: byMessage(
    {
      // The pages advise on this one themselves.
      'It is not possible to do transactions with the same amount for the same person in the same day': {
        errorType: 'bad_ted_request',
      },
    },
    { errorType: 'bad_request', errorMessage: 'Por favor, verifique os dados informados e tente novamente.' },
  ),
  401: WRONG_PASSWORD,
  412: byMessage(ABOVE_LIMIT, { errorType: 'not_enough_funds', errorMessage: ABOVE_BALANCE }),
  424: { errorType: 'failed_dependency', errorMessage: ABOVE_BALANCE },
};
const REFERRAL_ERRORS: ErrorList = {
  404: byMessage({
    'Affiliate not found.': {
      errorType: 'affiliate_not_found',
      errorMessage: 'Ops, você ainda não tem código de afiliação.',
    },
  }),
};
const failed = (reason: string) => `Ops, não conseguimos processar esta operação, ${reason}.`;

const credentials = withToken({});
const SALE = { id: '', date: '', amount: 0, amountPaidAccount: 0, amountPaidOtherWays: 0 } satisfies Example<Sale>;

const isMovement = (answer: unknown): boolean =>
  holds(answer, { id: '' }) || holds(answer, { movimentDebit: { id: '' } });
/** Either tells that it was made; only with an id there is a document of it. */
const isWithdrawal = (answer: unknown): boolean =>
  holds(answer, { transferId: '', 'amount?': 0 }) || holds(answer, { amount: 0 });
/** "both" is no filter. */
const buySellQuery = ({ paymentWay, ...dates }: BuySellFilter) => ({
  ...period(dates),
  paymentWay: paymentWay === 'both' ? undefined : paymentWay,
});

export class TransfersEndpoint extends Endpoint {
  /** One transfer. */
  action__GetTransfer(arg: { transferType: 'internal' | 'external'; transferId: string }) {
    return this.send<{ date: string }>({
      path: path`transfers/${arg.transferType}/get-transfer/${arg.transferId}`,
      answer: { date: '' },
    });
  }

  /** The transfers of one kind in a period. */
  action__GetTransfers(arg: Period & { transferType: 'internal' | 'external' | 'smsTransfer' }) {
    return this.send<TransferMade[]>({
      path: path`transfers/${arg.transferType}/get-transfers`,
      answer: [{ id: '', date: '', amount: 0 }],
      query: period(arg),
      untyped: true,
    });
  }

  /** The receipt of a transfer. */
  action__GenerateVoucher(arg: TransferVoucherRequest) {
    return this.send<Voucher>({
      path: path`transfers/${arg.transferType}/generate-voucher/${arg.transferId}`,
      answer: { url: '' },
      untyped: true,
    });
  }

  /** The same, by the name that the cashback pages use. */
  action__GenerateVoucherV2(arg: TransferVoucherRequest) {
    return this.action__GenerateVoucher(arg);
  }

  /** Scheduled TEDs: waiting, paid and cancelled. */
  action__GetScheduleTransfers(arg: Period) {
    return this.send<Record<'scheduledTransfers' | 'paidTransfers' | 'canceledTransfers', ScheduledTransfer[]>>({
      path: 'transfers/customer-external-transfers',
      answer: {
        scheduledTransfers: [{ id: '', amount: 0, __bankData__: {} }],
        paidTransfers: [{ amount: 0, __bankData__: {} }],
        canceledTransfers: [{ amount: 0, __bankData__: {} }],
      },
      query: period(arg),
    });
  }

  /** Cancels a scheduled TED; needs the soft token without sending its code. */
  action__cancelExternalTransferSchedule(arg: { id: string }) {
    return this.done({
      method: 'PATCH',
      path: path`transfers/cancel-external-transfer-schedule/${arg.id}`,
      body: () => ({}),
    });
  }

  /** Sends money to another account of the platform. */
  action__Internal(arg: InternalTransferRequest) {
    return this.send<{ id: string }>({
      method: 'POST',
      path: 'transfers/internal',
      answer: { id: '' },
      gate: true,
      body: withToken(arg),
      errors: { 401: WRONG_PASSWORD, 412: byMessage({ 'Not enough funds.': NOT_ENOUGH_FUNDS, ...ZERO_VALUE }) },
    });
  }

  /** Sends a TED; a refusal for a limit tells which in its details. */
  action__External(arg: TedTransferRequest) {
    return this.attempt<TedTransferReply>({
      method: 'POST',
      path: 'transfers/external',
      // One that waits for the next business day may say nothing more.
      answer: { 'amount?': 0 },
      gate: true,
      body: withToken(arg),
      errors: TED_ERRORS,
    });
  }

  /** Asks the account holder for a TED; the sub-user's phone needs no soft token. */
  action__ExternalSub(arg: TedTransferRequest) {
    return this.send<TedTransferReply>({
      method: 'POST',
      path: 'transfers/external',
      answer: { id: '', 'amount?': 0 },
      gate: true,
      body: withToken(arg)(this.ctrl.subUserToken),
      errors: TED_ERRORS,
    });
  }

  /** Sends money to a phone number. */
  action__Sms(arg: SmsTransferRequest) {
    return this.send<SmsTransferReply>({
      method: 'POST',
      path: 'transfers/sms',
      answer: { id: '', 'amount?': 0 },
      gate: true,
      body: (token) => ({ ...arg, token }),
      errors: { 401: WRONG_PASSWORD },
    });
  }

  /** The TEDs that sub-users have asked for. */
  action__GetExternalTransfersRequests() {
    return this.send<PendingTedRequest[]>({
      path: 'transfers/requests/external',
      answer: [{ id: '', amount: 0, bankBeneficiaryDocument: '' }],
    });
  }

  /** The administration's answer to a sub-user's TED. */
  action__RequestApproval(arg: { requestId: string; requestData: ApprovalDecision }) {
    return this.send({
      method: 'PUT',
      path: path`transfers/approval/requests/external/${arg.requestId}`,
      body: withToken(arg.requestData),
    });
  }

  /** Who let the sub-users' transfers pass. */
  action__GetTransferRequestApprovals(arg: { transferType: 'internal' | 'external' }) {
    return this.send<RequestApprovalRecord[]>({ path: path`transfers/get/requests/${arg.transferType}`, answer: [{}] });
  }

  /** The internal transfers, or those of payrolls, that await a decision. */
  action__getInternalTransfers(arg: { type: 'internal' | 'payroll' }) {
    return this.send<PendingInternalRequest[]>({
      path: path`transfers/requests/${arg.type}`,
      answer: [{ id: '', internal_transfer_requests_amount: 0 }],
      untyped: true,
    });
  }

  /** Decides on several of them at once. */
  action__ApproveInternalRequests(arg: { requestData: InternalApprovalItem[] }) {
    return this.send({
      method: 'PUT',
      path: 'transfers/approval-internal-transfer-request',
      gate: true,
      body: (token) => ({ credentials: credentials(token), data: arg.requestData }),
      errors: { 401: WRONG_PASSWORD, 404: byMessage({ 'not enought balance.': NOT_ENOUGH_FUNDS, ...ZERO_VALUE }) },
    });
  }

  /** The company's payrolls by their state. */
  action__GetPayrollList(arg: { status: 'waiting' | 'accepted' | 'refused' } & Partial<Period>) {
    return this.send<PayrollBatch[]>({
      method: 'POST',
      path: 'transfers/payroll',
      answer: [{ id: '', records: [{ id: '', customerName: '', destinationDocument: '', amount: 0 }] }],
      body: arg,
    });
  }

  /** Decides on payments of a payroll. */
  action__ApprovePayroll(arg: { payrollId: string; payrollRecordsIds: string[]; status: 'accepted' | 'refused' }) {
    return this.send({
      method: 'PUT',
      path: 'transfers/approval-payroll',
      body: (token) => ({ ...arg, credentials: credentials(token) }),
      errors: {
        404: byMessage({
          'not enought balance.': {
            errorType: 'not_enough_funds',
            errorMessage: 'Você não possui saldo suficente para aprovar os registros selecionados.',
          },
        }),
      },
    });
  }

  /** What the customer has earned by recommending the app. */
  action__GetAmountsReceivedByRecommendation() {
    return this.send<ReferralTotals>({
      path: 'transfers/cashback/amounts-received-by-recommendation',
      answer: { 'amountReceived?': 0, 'numberOfIndications?': 0 },
      untyped: true,
      errors: REFERRAL_ERRORS,
    });
  }

  /** Whom the customer has brought along. */
  action__GetMyIndicationsCashback({ order, name, startDate, endDate }: ReferralFilter) {
    return this.send<ReferralEntry[]>({
      path: 'transfers/cashback/my-indications',
      answer: [{}],
      query: { order, name, startDate, endDate },
      untyped: true,
      errors: REFERRAL_ERRORS,
    });
  }

  /** The least cashback that can be taken out. */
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

  /** Pays a customer's code with cashback. */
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

  /** Moves value between the account and cashback wallets. */
  action__CashbackTransfers(arg: CashbackTransferRequest) {
    return this.send<{ id?: string; movimentDebit?: { id: string } }>({
      method: 'POST',
      path: 'transfers/cashback-transfers',
      answer: isMovement,
      body: arg,
      errors: {
        400: {
          errorType: 'min_withdraw_amount',
          errorMessage: 'O valor a ser resgatado deve ser maior que o valor mínimo.',
        },
      },
    });
  }

  /** The same, with the usual text for a refusal. */
  action__TransferCashbackToCashBack(arg: object) {
    return this.send({ method: 'POST', path: 'transfers/cashback-transfers', body: arg });
  }

  /** What a cashback transaction comes to. */
  action__GetCashbackValue(arg: object) {
    return this.send({ method: 'POST', path: 'transfers/cashback-transaction-value', body: arg });
  }

  /** The same by another name. */
  action__GetCashbackTransactionValue(arg: object) {
    return this.action__GetCashbackValue(arg);
  }

  /** Pays for a purchase at a partner merchant, who then approves it. */
  action__CreateBuySellTransfer(arg: BuySellTransferRequest) {
    return this.send<{ id: string }>({
      method: 'POST',
      path: 'transfers/buy-sell',
      answer: { id: '' },
      gate: true,
      body: withToken(arg),
    });
  }

  /** The merchant accepts a purchase. */
  action__ApproveBuySellTransfer(arg: BuySellDecisionRequest) {
    return this.decide('approved', arg);
  }

  /** The merchant turns a purchase down. */
  action__RefuseBuySellTransfer(arg: BuySellDecisionRequest) {
    return this.decide('refused', arg);
  }

  private decide(decision: 'approved' | 'refused', arg: BuySellDecisionRequest) {
    return this.send({
      method: 'POST',
      path: `transfers/buy-sell/${decision}`,
      gate: true,
      body: withToken(arg),
      errors: { 401: WRONG_PASSWORD },
    });
  }

  /** The sales that await the merchant's answer. */
  action__GetSalesListForApproval() {
    return this.send<Sale[]>({
      path: 'transfers/buy-sell/sales-list-for-approval',
      answer: [SALE],
      untyped: true,
    });
  }

  /** The merchant's sales in a period. */
  action__GetSalesListExtract(arg: BuySellFilter) {
    return this.send<{ totalAmountSaleConfirmed?: number | null; salesList: Sale[] }>({
      path: 'transfers/buy-sell/statement-sell',
      // Where nothing was sold there may be no total.
      answer: { 'totalAmountSaleConfirmed?': 0, salesList: [{ ...SALE, 'cashbackAmount?': 0, 'tax?': 0 }] },
      query: buySellQuery(arg),
      untyped: true,
    });
  }

  /** The buyer's purchases in a period. */
  action__GetBuyListExtract(arg: BuySellFilter) {
    return this.send<Purchase[]>({
      path: 'transfers/buy-sell/statement-buy',
      answer: [{ id: '', paymentDate: '', amount: 0, amountPaidAccount: 0, 'cashbackAmount?': 0 }],
      query: buySellQuery(arg),
      untyped: true,
    });
  }

  /** The same by another name. */
  action__GetPurchasesListExtract(arg: BuySellFilter) {
    return this.action__GetBuyListExtract(arg);
  }
}
