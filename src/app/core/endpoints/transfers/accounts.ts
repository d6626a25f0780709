import type { ErrorList, Period, Voucher } from '../../api-types';
import { Endpoint, period, withToken } from '../../endpoint';
import { ABOVE_LIMIT, byMessage, WRONG_PASSWORD } from '../../error-mapping';
import { path } from '../../path';
import { NOT_ENOUGH_FUNDS, ZERO_VALUE } from './errors';

/** A transfer to another account of the platform. All amounts in this file are in reais. */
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
/** A TED: a transfer to an account at another bank. */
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
/** A transfer to somebody without an account, who is notified by SMS. */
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
  /** The receiver: `transferToName` in internal transfers, `recipientName` in SMS transfers, `bankData` in TEDs. */
  transferToName?: string;
  recipientName?: string;
  bankData?: { fullname: string; bankName: string };
}
export interface ScheduledTransfer {
  id: string;
  amount: number;
  date: string;
  description: string;
  /** Null when the receiver is a company. */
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
/** A transfer whose receipt can be requested. */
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

const ABOVE_BALANCE = 'O valor da transferência + tarifa é superior ao seu saldo.';
const TED_ERRORS: ErrorList = {
  400: byMessage(
    {
      // Without a text: the pages explain this refusal themselves.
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

/** Transfers to other accounts, and their receipts. */
export class AccountTransferActions extends Endpoint {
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

  /** Same as `action__GenerateVoucher`, under the name that the cashback pages use. */
  action__GenerateVoucherV2(arg: TransferVoucherRequest) {
    return this.action__GenerateVoucher(arg);
  }

  /** A period's scheduled TEDs: still scheduled, paid and cancelled. */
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

  /** Cancels a scheduled TED. Requires a working soft token, although its code is not sent. */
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

  /** Sends a TED. When a limit forbids it, `errorData` tells which one. */
  action__External(arg: TedTransferRequest) {
    return this.attempt<TedTransferReply>({
      method: 'POST',
      path: 'transfers/external',
      // The response may be empty when the TED waits for the next business day.
      answer: { 'amount?': 0 },
      gate: true,
      body: withToken(arg),
      errors: TED_ERRORS,
    });
  }

  /** Submits an invited user's TED for the company's approval. Requires no soft token. */
  action__ExternalSub(arg: TedTransferRequest) {
    return this.send<TedTransferReply>({
      method: 'POST',
      path: 'transfers/external',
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
}
