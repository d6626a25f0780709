import type { ApprovalDecision, Period, RequestApprovalRecord } from '../../api-types';
import { Endpoint, withToken } from '../../endpoint';
import { byMessage, WRONG_PASSWORD } from '../../error-mapping';
import { path } from '../../path';
import { NOT_ENOUGH_FUNDS, ZERO_VALUE } from './errors';

/** An invited user's TED that awaits the company's approval. */
export interface PendingTedRequest {
  id: string;
  bankBeneficiaryName: string;
  bankBeneficiaryDocument: string;
  bankName: string;
  bankBranch: string;
  bankAccount: string;
  amount: number;
}
/** An invited user's internal transfer, or a payroll payment, that awaits the company's approval. */
export interface PendingInternalRequest {
  id: string;
  customer_socialName: string | null;
  customer_fullname: string;
  /** A CPF or a CNPJ. */
  customer_cpf?: string | null;
  internal_transfer_requests_amount: number;
  /** Only used for sorting. */
  amount?: number;
  /** "YYYY-MM-DD", for payroll payments only. */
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
  /** When the payment was made or, if it has not been made, its due date. */
  transactionDate?: string;
  /** When the payment was approved or refused. */
  approvalDate?: string;
}
export interface PayrollBatch {
  id: string;
  createdAt: string;
  createdByName: string;
  /** Who approved or refused the payroll. */
  approvedByNames?: string;
  records: PayrollRecord[];
}

const credentials = withToken({});

/** What a company approves or refuses: the transfers that its invited users have requested, and its payrolls. */
export class TransferApprovalActions extends Endpoint {
  /** The invited users' TEDs that await approval. */
  action__GetExternalTransfersRequests() {
    return this.send<PendingTedRequest[]>({
      path: 'transfers/requests/external',
      answer: [{ id: '', amount: 0, bankBeneficiaryDocument: '' }],
    });
  }

  /** Accepts or refuses an invited user's TED. */
  action__RequestApproval(arg: { requestId: string; requestData: ApprovalDecision }) {
    return this.send({
      method: 'PUT',
      path: path`transfers/approval/requests/external/${arg.requestId}`,
      body: withToken(arg.requestData),
    });
  }

  /** The approvals of invited users' transfers. */
  action__GetTransferRequestApprovals(arg: { transferType: 'internal' | 'external' }) {
    return this.send<RequestApprovalRecord[]>({ path: path`transfers/get/requests/${arg.transferType}`, answer: [{}] });
  }

  /** The internal transfers or the payroll payments that await approval. */
  action__getInternalTransfers(arg: { type: 'internal' | 'payroll' }) {
    return this.send<PendingInternalRequest[]>({
      path: path`transfers/requests/${arg.type}`,
      answer: [{ id: '', internal_transfer_requests_amount: 0 }],
      untyped: true,
    });
  }

  /** Accepts or refuses several internal transfers or payroll payments at once. */
  action__ApproveInternalRequests(arg: { requestData: InternalApprovalItem[] }) {
    return this.send({
      method: 'PUT',
      path: 'transfers/approval-internal-transfer-request',
      gate: true,
      body: (token) => ({ credentials: credentials(token), data: arg.requestData }),
      errors: { 401: WRONG_PASSWORD, 404: byMessage({ 'not enought balance.': NOT_ENOUGH_FUNDS, ...ZERO_VALUE }) },
    });
  }

  /** The company's payrolls with a given status. */
  action__GetPayrollList(arg: { status: 'waiting' | 'accepted' | 'refused' } & Partial<Period>) {
    return this.send<PayrollBatch[]>({
      method: 'POST',
      path: 'transfers/payroll',
      answer: [{ id: '', records: [{ id: '', customerName: '', destinationDocument: '', amount: 0 }] }],
      body: arg,
    });
  }

  /** Accepts or refuses payments of a payroll. */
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
}
