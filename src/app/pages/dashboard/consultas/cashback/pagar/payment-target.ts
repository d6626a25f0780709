import type { CashbackPaymentRequest } from '@core/endpoints/transfers';
import { type PaymentCode, isUuid } from '@kit/money/payment-code';
import { digits } from '@kit/text';

/** Whom a code pays, and how much. */
export interface CashbackPaymentTarget {
  destinationToken: string;
  /** In reais; none when the payer chooses. */
  amount?: number;
  /** The code itself; none when it only names the customer. */
  hash?: string;
  /** Of a sale: goes back unchanged with the payment. */
  cashbackQrCodeDynamic?: Pick<CashbackPaymentRequest, 'customerDocument' | 'salesSecurity' | 'externalId'>;
}

/** Why a code can't be paid; nothing when it can. */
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

/** Who is paid: whoever has made the sale, else the customer whose id the code names, or the CNPJ of a company. */
export function receiverOf({ destinationToken, cashbackQrCodeDynamic: sale }: CashbackPaymentTarget) {
  if (sale) return { document: digits(sale.customerDocument ?? '') };
  if (destinationToken.length === 41) return { document: digits(destinationToken) };
  return isUuid(destinationToken) ? { id: destinationToken } : undefined;
}
