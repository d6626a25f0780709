import type { Example } from '../answer';
import type { ApiResult, Period, Voucher } from '../api-types';
import { Endpoint, period } from '../endpoint';

/** One movement, or a day's closing balance, whose `correspondentName` is "Saldo final do dia". */
export interface StatementTransaction {
  id: string;
  date: string;
  /** Without a sign: `walletMovementType` says which way the money went. */
  amount: number;
  correspondentName: string;
  /** "transfer to wallet" for money going out. */
  walletMovementType: string;
  /** The account's balance, in the row of a day's closing balance. */
  balance?: number | null;
  /** 1 for boleto credits, 2 for fees. */
  groupedId: number | null;
}

export interface PixStatementTransaction {
  id: string;
  date: string;
  amount: number;
  /** Debits are money sent. */
  pix_transaction_type: 'debit' | 'credit';
  receiver_name: string;
  payer_name: string;
  receiver_bank_name: string;
  payer_bank_name: string;
  receiver_document: string;
  payer_document: string;
}

const MOVEMENTS = { transactions: [{ date: '', amount: 0, 'balance?': 0 }] } satisfies Example<{
  transactions: StatementTransaction[];
}>;

export class StatementEndpoint extends Endpoint {
  /** The account's movements in a period. */
  action__GetStatement(arg: Period) {
    return this.send<{ transactions: StatementTransaction[] }>({
      path: 'statement/account',
      answer: MOVEMENTS,
      query: period(arg),
    });
  }

  /** The account's movements in a period, as a document. */
  async action__ExportBankStatement(arg: Period): Promise<ApiResult<Voucher>> {
    const result = await this.send<{ urlPdf: string }>({
      path: 'statement/export-bank-statement',
      answer: { urlPdf: '' },
      query: period(arg),
    });
    return result.status === 'success' ? { ...result, data: { url: result.data.urlPdf } } : result;
  }

  /** The movements of the cashback wallet in a period. */
  action__GetCashbackTransfers(arg: Period) {
    return this.send<{ transactions: StatementTransaction[] }>({
      path: 'statement/account/cashback',
      answer: MOVEMENTS,
      query: period(arg),
    });
  }

  /** The Pix movements in a period. */
  action__GetPIXTransactions(arg: Period) {
    return this.send<{ transactions: PixStatementTransaction[] }>({
      path: 'statement/account/pix',
      answer: { transactions: [{ id: '', date: '', amount: 0, pix_transaction_type: '' }] },
      query: period(arg),
      untyped: true,
    });
  }
}
