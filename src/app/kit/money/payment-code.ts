import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { ApiResult, CallOptions } from '@core/api-types';
import type { QrCodePayment } from '@core/endpoints/userdata';
import { accountDocument } from '../documents';

/** A customer's own code, by which other customers of the platform pay them. */
export interface PaymentCode {
  /** Who is paid, for `findPayee`. */
  destinationToken: string;
  /** In reais; none when the payer chooses. */
  amount?: number;
  /** The code itself; none when it only names the customer. */
  hash?: string;
  isPaid?: boolean;
  /** Set when the code belongs to a sale. */
  sale?: QrCodePayment;
}

export interface Payee {
  name: string;
  /** CPF or CNPJ; the wallet, where the record has neither. */
  document: string;
  walletId: string;
}

/** Reads customers' codes. Which of them it refuses is up to the page. */
@Injectable({ providedIn: 'root' })
export class PaymentCodes {
  constructor(private readonly apiCtrl: ApiCtrl) {}

  /** What the camera has read. Gives nothing for what is no code; the customer has been told. */
  async readPaymentCode(text: string): Promise<PaymentCode | undefined> {
    if (isUuid(text)) return { destinationToken: text };
    const result = await this.findCode(text);
    return result.status === 'success' ? result.data : undefined;
  }

  /** The code that the platform has given out with this text. */
  async findCode(text: string, options?: CallOptions): Promise<ApiResult<PaymentCode>> {
    const result = await this.apiCtrl.c('userdata:GetQrCodePaymentByHash', text, options);
    if (result.status === 'error') return result;
    const { customerId, amount, status } = result.data;
    const code = {
      destinationToken: customerId,
      amount: amount && amount >= 0.01 ? amount : undefined,
      hash: text,
      isPaid: status === 'paid',
      sale: isQRCodeDynamic(result.data) ? result.data : undefined,
    };
    return { status: 'success', data: code };
  }

  /** The customer whom a code names, by id or, as companies do, by CNPJ; nothing for one who cannot be paid. */
  async findPayee(destinationToken: string): Promise<ApiResult<Payee | undefined>> {
    const options = { displayToasts: false };
    const result =
      destinationToken.length === 41 // a company's: its digits are the CNPJ
        ? await this.apiCtrl.c('userdata:GetUserByCnpj', { userLogin: destinationToken.replace(/\D/g, '') }, options)
        : await this.apiCtrl.c('userdata:GetUserById', { userID: destinationToken }, options);
    if (result.status === 'error') return result;
    const { fullname, socialname, walletId } = result.data;
    const name = socialname ?? fullname;
    const payee = walletId ? { name, document: accountDocument(result.data) || walletId, walletId } : undefined;
    return { status: 'success', data: payee };
  }
}

export const isUuid = (text: string) => /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i.test(text);

/** Whether a payment code carries its own amount and sale. */
export const isQRCodeDynamic = (
  code: Partial<Record<'customerDocument' | 'amount' | 'salesSecurity' | 'externalId', unknown>>,
): boolean => !!code.customerDocument && !!code.amount && code.salesSecurity !== undefined && !!code.externalId;
