import { type AfterViewInit, Component, type ElementRef, viewChild } from '@angular/core';
import type { ApiResult } from '@core/api-types';
import { html } from '@core/markup';
import { PageLife } from '@core/page-life';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { type Entry, PASTED, RETURN_KEY, enter, liveLookup } from '@kit/forms/live-lookup';
import { type PaymentCode, PaymentCodes } from '@kit/money/payment-code';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { faultOf, targetOf } from './payment-target';

/** Takes another customer's code as text, and opens the payment as soon as the code is found. */
@Component({
  selector: 'page-dashboard-consultas-cashback-pagar-codigo',
  templateUrl: './codigo.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent],
})
export class DashboardConsultasCashbackPagarCodigoPage implements AfterViewInit {
  readonly pages = { confirmacao: screens.DashboardConsultasCashbackPagarConfirmacaoPage };

  private readonly code = viewChild.required<ElementRef<HTMLInputElement>>('code');
  private readonly isOnTop: () => boolean;

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly paymentCodes: PaymentCodes,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
    life: PageLife,
  ) {
    this.isOnTop = life.staying();
  }

  ngAfterViewInit() {
    liveLookup(
      this.code().nativeElement,
      (text, entry) => this.action__find(text, entry),
      (result) => result && this.action__open(result),
    );
  }

  /** Handles the keyboard's submit key. */
  action__submit(event: Event) {
    event.preventDefault();
    enter(this.code().nativeElement, RETURN_KEY);
  }

  private async action__find(text: string, { inputType, pause }: Entry) {
    // Errors about an earlier text do not apply to this one.
    this.utilToasts.clear('errors');
    const isSent = [PASTED, RETURN_KEY].includes(inputType);
    // Closes the keyboard: on iPhones it would cover the error toast.
    if (isSent) this.code().nativeElement.blur();
    const isWhole = isSent || (await pause());
    // Text typed while the payment opens must not open another payment when the customer comes back.
    return text && isWhole && this.isOnTop() ? this.paymentCodes.findCode(text, { displayToasts: false }) : undefined;
  }

  private async action__open(result: ApiResult<PaymentCode>) {
    if (result.status === 'error') return this.utilToasts.say('error', html`${result.errorMessage || ''}`);
    const message = faultOf(result.data, 'QrCode');
    if (!message) return this.navCtrl.push(this.pages.confirmacao, targetOf(result.data));
    this.utilAlerts.create({ message, okButton: { label: 'Entendi' } });
  }
}
