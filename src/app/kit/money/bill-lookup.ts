import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { type ApiResult, isUnanswered } from '@core/api-types';
import type { BoletoBill } from '@core/endpoints/payment';
import { html } from '@core/markup';
import { UtilToasts } from '@core/util-toasts';
import { NO_ANSWER } from '../forms/look-ups';
import { lineOf } from './bill-line';

const UNKNOWN = 'Não conseguimos processar este tipo de pagamento';
/** What the server says of a bill: nobody may pay it elsewhere that is scheduled or paid. */
const REASONS = ['validation_error', 'paid_bill', 'registered_bill', 'bill_not_found'];

/** Finds the bill behind a digitable line, or behind the digits of its bars. */
@Injectable({ providedIn: 'root' })
export class BillLookup {
  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly utilToasts: UtilToasts,
  ) {}

  /** The customer has been told of a failure: only of a refused bill why, unless `everyReason` is asked for. */
  async find(digits: string, { everyReason = false } = {}): Promise<ApiResult<BoletoBill>> {
    const line = { digitableLine: lineOf(digits) };
    const result = await this.apiCtrl.c('payment:GetBillByDigitableLine', line, { displayToasts: false });
    if (result.status === 'error') {
      const isTold = everyReason || REASONS.includes(result.errorType ?? '');
      // Without an answer nobody knows whether the bill can be paid here.
      const otherwise = isUnanswered(result) ? NO_ANSWER : UNKNOWN;
      this.refuse((isTold && result.errorMessage) || otherwise);
    }
    return result;
  }

  /** For what is no bill at all, which nobody has to be asked about. */
  refuse(message = UNKNOWN) {
    void this.utilToasts.say('error', html`${message}`);
  }
}
