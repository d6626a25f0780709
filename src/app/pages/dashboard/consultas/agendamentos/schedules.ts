import type { Dayjs } from 'dayjs';
import type { Period } from '@core/api-types';
import type { ScheduledPayment } from '@core/endpoints/payment';
import type { ScheduledTransfer } from '@core/endpoints/transfers';
import { dayjs, formatDate } from '@kit/dates';
import { formatMask, reais } from '@kit/text';

export interface ScheduleFilter extends Period {
  scheduleType: 'todos' | 'payments' | 'externalTransfer';
}

/** A schedule's id, and the call that cancels it. */
export interface Cancellation {
  id: string;
  action: 'payment:cancelPaymentSchedule' | 'transfers:cancelExternalTransferSchedule';
}
export interface ScheduleItem extends Cancellation {
  type: string;
  amount: string;
  details: { label: string; value: string; extra?: string }[];
}

/** The server excludes the end date, so one day is added. */
export const daysBetween = (startDate: Dayjs, endDate: Dayjs): Period => ({
  startDate: startDate.format('YYYY-MM-DD'),
  endDate: endDate.add(1, 'day').format('YYYY-MM-DD'),
});
export const lastDays = (count: number) => daysBetween(dayjs().subtract(count, 'day'), dayjs());

export const paymentItem = (payment: ScheduledPayment): ScheduleItem => ({
  id: payment.id,
  action: 'payment:cancelPaymentSchedule',
  type: 'Pagamentos de Contas',
  amount: amountOf(payment),
  details: [
    { label: 'Data agendamento:', value: dayOf(payment.scheduleDate) },
    { label: 'Data de vecimento:', value: dayOf(payment.duedate) },
    { label: 'Beneficiário:', value: payment.beneficiaryName || '-' },
    { label: 'Descrição:', value: payment.message || '-' },
  ],
});

export function transferItem(transfer: ScheduledTransfer): ScheduleItem {
  const { fullname, cpf, cnpj, branch, accountNumber, accountDigit, bankName } = transfer.__bankData__;
  const document =
    transfer.cpf === null ? formatMask(cnpj ?? '', '00.000.000/0000-00') : formatMask(cpf ?? '', '000.000.000-00');
  return {
    id: transfer.id,
    action: 'transfers:cancelExternalTransferSchedule',
    type: 'Transferência - Bancária',
    amount: amountOf(transfer),
    details: [
      { label: 'Data agendamento:', value: dayOf(transfer.date) },
      { label: 'Destinatário:', value: `${fullname} - ${document || '-'}`, extra: bankName },
      { label: 'Ag:', value: branch },
      { label: 'Conta:', value: `${accountNumber} - ${accountDigit}` },
      { label: 'Descrição:', value: transfer.description || '-' },
    ],
  };
}

const amountOf = ({ amount }: { amount?: number | null }) => (amount ? reais(amount) : 'R$ -');
const dayOf = (date?: string | null) => (date && formatDate('DMY', date)) || '-';
