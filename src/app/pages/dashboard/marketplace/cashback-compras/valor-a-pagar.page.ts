import { Component, ElementRef, afterRenderEffect, computed, input, signal, viewChild } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT } from '@core/api-types';
import { EnvCtrl } from '@core/env-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { ViewBalanceComponent } from '@kit/elements/view-balance.component';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { NavCtrl } from '@kit/nav-ctrl';
import { reais } from '@kit/text';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { PurchaseDraft, type PurchaseWith } from './purchase';

/** Asks how much of the purchase to pay from the chosen balance. */
@Component({
  selector: 'cashback-compras-valor-a-pagar',
  templateUrl: './valor-a-pagar.page.html',
  imports: [PAGE_FRAME, AmountField, DashboardTabsComponent, FormStep, ViewBalanceComponent],
})
export class CashbackComprasValorAPagarPage {
  readonly pages = { 'resumo-compra': screens.CashbackComprasResumoCompraPage };
  readonly navParams = input.required<PurchaseWith<'total' | 'paymentWay'>>();
  readonly balanceName = computed(() => (this.navParams().paymentWay === 'balance' ? 'em conta' : 'de cashback'));
  /** The total or the balance, whichever is lower. Undefined until the balance is loaded. */
  readonly cap = signal<number | undefined>(undefined);
  readonly part = signal<number | string | undefined>(undefined);
  readonly isTooMuch = computed(() => Number(this.part() ?? 0) > (this.cap() ?? Infinity));
  readonly hasRest = computed(() => this.cap() !== undefined && Number(this.part() ?? 0) < this.navParams().total);
  readonly reais = reais;
  private readonly fault = viewChild<ElementRef<HTMLElement>>('fault');

  constructor(
    readonly envCtrl: EnvCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly draft: PurchaseDraft,
    private readonly navCtrl: NavCtrl,
  ) {
    // On a small phone the message would be hidden behind the button.
    afterRenderEffect(() => this.fault()?.nativeElement.scrollIntoView({ block: 'center', behavior: 'smooth' }));
  }

  /** Loads the balance on every visit: after a refused purchase, it may be lower than before. */
  ionViewWillEnter() {
    void this.getCustomerBalance();
  }

  async getCustomerBalance() {
    const { total, paymentWay, part } = this.draft.of(this.navParams());
    const result = await this.apiCtrl.c('userdata:GetAccountBalance', undefined, SILENT);
    // Without the balance, the total is the limit: the server checks the balance in any case.
    if (result.status === 'error') return this.cap.set(total);
    const { balance, cashbackBalance } = result.data;
    const cap = Math.min(total, Math.max((paymentWay === 'balance' ? balance : cashbackBalance) ?? 0, 0));
    this.cap.set(cap);
    this.part.update((typed) => typed ?? Math.min(part ?? cap, cap));
  }

  async handleSubmit({ amount: part }: { amount: number }) {
    await this.navCtrl.push(this.pages['resumo-compra'], this.draft.keep({ ...this.navParams(), part }));
  }
}
