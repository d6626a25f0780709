import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { type ApiResult, isUnanswered } from '@core/api-types';
import type { BoletoBill } from '@core/endpoints/payment';
import { html } from '@core/markup';
import { UtilToasts } from '@core/util-toasts';
import { NO_ANSWER } from '../forms/look-ups';
import { lineOf } from './bill-line';

const UNKNOWN = 'Não conseguimos processar este tipo de pagamento';
/** Refusals whose reason is always shown, so that nobody pays an already scheduled or paid bill again elsewhere. */
const REASONS = ['validation_error', 'paid_bill', 'registered_bill', 'bill_not_found'];

/** Finds a bill by its digitable line or its barcode number. */
@Injectable({ providedIn: 'root' })
export class BillLookup {
  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly utilToasts: UtilToasts,
  ) {}

  /** Shows a failure in a toast, with the reason only if the bill itself was refused, or with `everyReason`. */
  async find(digits: string, { everyReason = false } = {}): Promise<ApiResult<BoletoBill>> {
    const line = { digitableLine: lineOf(digits) };
    const result = await this.apiCtrl.c('payment:GetBillByDigitableLine', line, { displayToasts: false });
    if (result.status === 'error') {
      const isTold = everyReason || REASONS.includes(result.errorType ?? '');
      // Without a response, the bill may still be payable here.
      const otherwise = isUnanswered(result) ? NO_ANSWER : UNKNOWN;
      this.refuse((isTold && result.errorMessage) || otherwise);
    }
    return result;
  }

  /** Shows an error toast; by default, the one for a text that is no bill. */
  refuse(message = UNKNOWN) {
    void this.utilToasts.say('error', html`${message}`);
  }
}
