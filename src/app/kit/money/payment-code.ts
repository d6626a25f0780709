import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { ApiResult, CallOptions } from '@core/api-types';
import type { QrCodePayment } from '@core/endpoints/userdata';
import { accountDocument } from '../documents';

/** A customer's own code, by which other customers of the platform pay them. */
export interface PaymentCode {
  /** Identifies the payee, for `findPayee`. */
  destinationToken: string;
  /** In reais; missing if the payer chooses it. */
  amount?: number;
  /** The code itself; missing if it is only the customer's id. */
  hash?: string;
  isPaid?: boolean;
  /** Set when the code belongs to a sale. */
  sale?: QrCodePayment;
}

export interface Payee {
  name: string;
  /** The CPF or CNPJ; the wallet's id if the record has neither. */
  document: string;
  walletId: string;
}

/** Reads customers' payment codes. Each page decides which ones it accepts. */
@Injectable({ providedIn: 'root' })
export class PaymentCodes {
  constructor(private readonly apiCtrl: ApiCtrl) {}

  /** Reads the text of a scanned code. Returns undefined, after an error toast, if it is no payment code. */
  async readPaymentCode(text: string): Promise<PaymentCode | undefined> {
    if (isUuid(text)) return { destinationToken: text };
    const result = await this.findCode(text);
    return result.status === 'success' ? result.data : undefined;
  }

  /** Finds the payment code that the platform has issued with this text. */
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

  /** Finds the payee of a code by id, or by CNPJ if it is a company's. Without `data`, they cannot be paid. */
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
