import type { BoletoBill, PayTicketRequest } from '@core/endpoints/payment';
import { bankTime, formatDate } from '@kit/dates';
import { reais } from '@kit/text';
import type { DetailRow } from '@kit/views/detail-rows';

/** A bill that the customer has confirmed. Where the customer chose the amount, `paymentData.value` is that amount. */
export interface BillPayment {
  paymentData: BoletoBill;
  /** The amount to pay: as typed, else with fines and interest. */
  amount: number;
}

/** Splits a digitable line into groups, for comparison with the printed one. */
export const groupLine = (line: string) => line.match(/.{1,12}/g)?.join(' ') ?? '';

/** Today in Brasília, as "YYYY-MM-DD". In the evening, UTC is already a day ahead. */
export const today = () => formatDate('YMD', bankTime());

/** The request that pays a bill. */
export const ticketOf = (
  { paymentData: { digitableLine, dueDate, beneficiaryName }, amount }: BillPayment,
  password: string,
): PayTicketRequest => ({
  password,
  amount,
  summary: '-',
  beneficiaryName,
  infoBoleto: { digitableLine, dueDate },
  now: new Date().toISOString(),
});

interface PaidBillDetails {
  value: number;
  paidOn: string;
  /** Gets a row even if empty, but not if undefined. */
  description?: string;
  /** What was paid, if not the whole `value`. */
  amount?: number;
}

/** The rows of a bill's receipt. */
export const paidBillRows = (
  { digitableLine, dueDate, bankName, beneficiaryName }: BoletoBill,
  { value, paidOn, description, amount = value }: PaidBillDetails,
): DetailRow[] => [
  { label: 'Valor do boleto:', value: reais(value), strong: amount === value },
  { label: 'Valor pago:', value: amount === value ? undefined : reais(amount), strong: true },
  { label: 'Data de vencimento:', value: formatDate('DMY', dueDate ?? today()) },
  { label: 'Data do pagamento:', value: paidOn },
  { label: 'Banco:', value: bankName || undefined },
  { label: 'Pagamento para:', value: beneficiaryName || undefined },
  { label: 'Descrição:', value: description },
  { label: 'Linha digitável:', value: groupLine(digitableLine) },
];
