import type { ApprovalDecision, ErrorList, Period, RequestApprovalRecord, Voucher } from '../api-types';
import { type Action, Endpoint, period } from '../endpoint';
import { ABOVE_LIMIT, byMessage } from '../error-mapping';
import { path } from '../path';

export interface BoletoBill {
  digitableLine: string;
  /** "YYYY-MM-DD" */
  dueDate: string | null;
  /** The amount to pay, if the bill states it. */
  value: number | null;
  /** The amount as issued. Utility bills may not state it. */
  nominalValue?: number | null;
  /** The amount with fines and interest. */
  updatedValue?: number | null;
  totalRebateValue?: number | null;
  bankName: string;
  beneficiaryName: string;
  /** Only for a bill that may be paid in part. */
  partialPayment?: { minValue: number; maxValue: number } | null;
}
interface PaidBill {
  id: string;
  date: string;
  amount: number;
  beneficiaryName: string;
}
export interface ScheduledPayment {
  id: string;
  amount?: number | null;
  beneficiaryName: string;
  scheduleDate: string;
  duedate: string;
  message: string;
}
/** An invited user's bill that awaits the company's approval. */
export interface PendingPaymentRequest {
  id: string;
  beneficiaryName: string;
  infoBoletoDuedate: string | null;
  amount: number;
  infoBoletoDigitableLine: string;
}

export interface TaxParameter {
  /** Contains "tax" for a fee. The list also holds other settings. */
  name: string;
  value?: number | string | null;
}
export interface TaxRule {
  transactionType: string;
  minimumValue?: number | null;
  maximumValue?: number | null;
  taxValue?: number | null;
  /** "percent", or else `taxValue` is in reais. */
  taxValueType: string;
}

export interface PayTicketRequest {
  password: string;
  amount: number;
  summary: string;
  beneficiaryName: string;
  description?: string;
  infoBoleto: Pick<BoletoBill, 'digitableLine' | 'dueDate'>;
  /** The phone's time, as ISO text. */
  now: string;
}

const PAY_ERRORS: ErrorList = {
  400: (message) =>
    message === 'Payment failed.' && {
      errorType: 'payment_error',
      errorMessage: 'Ocorreu um erro ao processar o pagamento.',
    },
  401: { errorType: 'wrong_password' },
  412: byMessage(ABOVE_LIMIT, { errorType: 'insufficient_funds', errorMessage: 'Você não possui saldo suficiente.' }),
  424: {
    errorType: 'failed_dependency',
    errorMessage: 'O valor da transferência + tarifa é superior ao seu saldo.',
  },
};

export class PaymentEndpoint extends Endpoint {
  /** A paid bill. */
  action__GetPaidBillById(arg: { paymentId: string }) {
    return this.send<{ date: string }>({ path: path`payment/getPaidBillById/${arg.paymentId}`, answer: { date: '' } });
  }

  /** The bill behind a digitable line, typed with or without its separators. */
  action__GetBillByDigitableLine(arg: { digitableLine: string }) {
    return this.send<BoletoBill>({
      path: path`payment/get-bill-by-digitableline/${arg.digitableLine.replace(/[\s.-]/g, '')}`,
      answer: {
        digitableLine: '',
        'value?': 0,
        'nominalValue?': 0,
        'updatedValue?': 0,
        'totalRebateValue?': 0,
        'partialPayment?': { minValue: 0, maxValue: 0 },
      },
      errors: {
        422: (message) => {
          switch (message) {
            case 'The billet appears on the bills paid list.':
              return { errorType: 'paid_bill', errorMessage: 'O boleto aparece na lista como pago.' };
            case 'The billet is already registered.':
              return { errorType: 'registered_bill', errorMessage: 'O boleto já está registrado.' };
            default:
              return false;
          }
        },
        999: { errorType: 'bill_not_found', errorMessage: 'Boleto não encontrado.' },
      },
    });
  }

  /** The receipt of a payment. */
  action__GenerateVoucher(arg: { paymentId: string }) {
    return this.send<Voucher>({
      path: path`payment/generate-voucher/${arg.paymentId}`,
      answer: { url: '' },
      untyped: true,
    });
  }

  /** The bills paid in a period. */
  action__GetPaidBills(arg: Period) {
    return this.send<PaidBill[]>({
      path: 'payment/getPaidBills',
      answer: [{ id: '', date: '', amount: 0 }],
      query: period(arg),
    });
  }

  /** The partner's fees. */
  action__GetTaxes() {
    return this.send<TaxParameter[]>({ path: 'payment/taxes', answer: [{ name: '' }] });
  }

  /** Fees and limits by kind of transaction. */
  action__GetTaxes_v2() {
    return this.send<TaxRule[]>({ path: 'payment/v2/taxes', answer: [{ transactionType: '' }] });
  }

  /** The working hours for payments and bank transfers. */
  action__GetWorkingTime() {
    return this.send<{ name: string; value?: string | null }[]>({
      path: 'payment/working-time',
      answer: [{ name: '' }],
    });
  }

  /** The invited users' bills that await the company's approval. */
  action__GetPaymentRequests() {
    return this.send<PendingPaymentRequest[]>({
      path: 'payment/requests',
      answer: [{ id: '', amount: 0, infoBoletoDigitableLine: '' }],
      untyped: true,
    });
  }

  /** The approvals of invited users' payments. */
  action__GetPaymentRequestApprovals() {
    return this.send<RequestApprovalRecord[]>({ path: 'payment/get/payment/requests', answer: [{}] });
  }

  /** A period's scheduled bills: still scheduled, paid and cancelled. */
  action__GetSchedulePayments(arg: Period) {
    return this.send<Record<'scheduledPayments' | 'paidPayments' | 'canceledPayments', ScheduledPayment[]>>({
      path: 'payment/customer-payments',
      answer: {
        scheduledPayments: [{ id: '', 'amount?': 0 }],
        paidPayments: [{ 'amount?': 0 }],
        canceledPayments: [{ 'amount?': 0 }],
      },
      query: period(arg),
    });
  }

  /** Pays a bill, or schedules it. */
  action__PayTicket(arg: PayTicketRequest) {
    return this.pay((token) => ({ ...arg, token }));
  }

  /** Submits an invited user's bill for the company's approval. */
  action__PayTicketSub(arg: PayTicketRequest) {
    return this.pay({ ...arg, token: this.ctrl.subUserToken });
  }

  /** The day on which a scheduled bill would be paid. */
  action__GetScheduleDate(arg: { dueDate: string | null }) {
    return this.send<{ nextBusinessDay: string }>({
      method: 'POST',
      path: 'payment/pay/ticket/getScheduleDate',
      answer: { nextBusinessDay: '' },
      body: arg,
      gate: true,
      errors: {
        412: {
          errorType: 'not_able_to_schedule',
          errorMessage:
            'Não é possivel dar seguimento a esta ação. A data de vencimento deste boleto é inferior a data de pagamento.',
        },
      },
    });
  }

  /** Accepts or refuses an invited user's bill. */
  action__RequestApproval(arg: { requestId: string; requestData: ApprovalDecision }) {
    return this.send({
      method: 'PUT',
      path: path`payment/approval/requests/${arg.requestId}`,
      body: (token) => ({ ...arg.requestData, token }),
    });
  }

  /** Cancels a scheduled bill. Requires a working soft token, although its code is not sent. */
  action__cancelPaymentSchedule(arg: { id: string }) {
    return this.done({ method: 'PATCH', path: path`payment/cancel-payment-schedule/${arg.id}`, body: () => ({}) });
  }

  private pay(body: Action['body']) {
    return this.send<{ id: string }>({
      method: 'POST',
      path: 'payment/pay/ticket',
      answer: { id: '' },
      body,
      gate: true,
      errors: PAY_ERRORS,
    });
  }
}
