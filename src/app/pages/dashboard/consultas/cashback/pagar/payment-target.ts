import type { CashbackPaymentRequest } from '@core/endpoints/transfers';
import { type PaymentCode, isUuid } from '@kit/money/payment-code';
import { digits } from '@kit/text';

/** Whom a code pays, and how much. */
export interface CashbackPaymentTarget {
  destinationToken: string;
  /** In reais; undefined when the payer chooses the amount. */
  amount?: number;
  /** The text of the code; undefined when it only identifies the customer. */
  hash?: string;
  /** The data of a sale, sent back unchanged with the payment. */
  cashbackQrCodeDynamic?: Pick<CashbackPaymentRequest, 'customerDocument' | 'salesSecurity' | 'externalId'>;
}

/** Why a code cannot be paid; undefined if it can. */
export function faultOf({ isPaid, sale, amount }: PaymentCode, name: 'QRCode' | 'QrCode'): string | undefined {
  if (isPaid) return `Ops, não é possível prosseguir com o pagamento. O ${name} já foi pago.`;
  return sale && !amount ? 'Ops, não conseguimos processar esta operação, valor inválido.' : undefined;
}

export function targetOf({ destinationToken, amount, hash, sale }: PaymentCode): CashbackPaymentTarget {
  if (!sale) return { destinationToken, amount, hash };
  const { salesSecurity, externalId } = sale;
  const customerDocument = sale.customerDocument!;
  return { destinationToken, amount, hash, cashbackQrCodeDynamic: { customerDocument, salesSecurity, externalId } };
}

/** Who is paid: the seller, else a company by its CNPJ or a customer by id. Undefined for an invalid code. */
export function receiverOf({ destinationToken, cashbackQrCodeDynamic: sale }: CashbackPaymentTarget) {
  if (sale) return { document: digits(sale.customerDocument ?? '') };
  if (destinationToken.length === 41) return { document: digits(destinationToken) };
  return isUuid(destinationToken) ? { id: destinationToken } : undefined;
}
