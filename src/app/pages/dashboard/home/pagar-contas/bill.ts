import type { BoletoBill, PayTicketRequest } from '@core/endpoints/payment';
import { bankTime, formatDate } from '@kit/dates';
import { reais } from '@kit/text';
import type { DetailRow } from '@kit/views/detail-rows';

/** A bill that the customer has agreed to pay; in `paymentData`, `value` is what they have typed where they choose. */
export interface BillPayment {
  paymentData: BoletoBill;
  /** What is paid. */
  amount: number;
}

/** A line as people compare it with the printed one. */
export const groupLine = (line: string) => line.match(/.{1,12}/g)?.join(' ') ?? '';

/** "YYYY-MM-DD" by the banks' calendar: in the evening it is tomorrow already in UTC. */
export const today = () => formatDate('YMD', bankTime());

/** The order to pay a bill. */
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
  /** A text gives it a row. */
  description?: string;
  /** Where only a part was paid. */
  amount?: number;
}

/** What a receipt says of a bill. */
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
