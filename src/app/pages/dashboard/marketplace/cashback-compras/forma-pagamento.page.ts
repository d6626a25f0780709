import { Component, computed, input, linkedSignal, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT } from '@core/api-types';
import { EnvCtrl } from '@core/env-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { ViewBalanceComponent } from '@kit/elements/view-balance.component';
import { FormStep } from '@kit/forms/form-step';
import { NavCtrl } from '@kit/nav-ctrl';
import { formatCurrency } from '@kit/text';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { type PaymentWay, PurchaseDraft, type PurchaseWith } from './purchase';

/** Asks from which balance to pay the purchase, or whether to pay all of it at the shop. */
@Component({
  selector: 'cashback-compras-forma-pagamento',
  templateUrl: './forma-pagamento.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep, ViewBalanceComponent],
})
export class CashbackComprasFormaPagamentoPage {
  readonly pages = {
    'valor-a-pagar': screens.CashbackComprasValorAPagarPage,
    'resumo-compra': screens.CashbackComprasResumoCompraPage,
  };
  readonly navParams = input.required<PurchaseWith<'total'>>();
  readonly ways: { value: PaymentWay; label: string }[] = [
    { value: 'balance', label: 'Usar saldo em conta' },
    { value: 'cashback', label: 'Usar saldo de cashback' },
    { value: 'external', label: 'Pagar tudo no parceiro usando outros meios como cartões, PIX ou dinheiro.' },
  ];
  readonly total = computed(() => formatCurrency(this.navParams().total));
  /** Balances that are known to be empty. */
  readonly emptyBalances = signal<PaymentWay[]>([]);
  readonly paymentWay = linkedSignal(() => this.navParams().paymentWay);

  constructor(
    readonly envCtrl: EnvCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly draft: PurchaseDraft,
    private readonly navCtrl: NavCtrl,
  ) {}

  /** Loads the balances on every visit: the customer may come back to choose another payment method. */
  ionViewWillEnter() {
    void this.getCustomerBalance();
  }

  async getCustomerBalance() {
    const result = await this.apiCtrl.c('userdata:GetAccountBalance', undefined, SILENT);
    if (result.status === 'error') return;
    const { balance, cashbackBalance } = result.data;
    const balances = { balance, cashback: cashbackBalance ?? 0 };
    const emptyBalances = (['balance', 'cashback'] as const).filter((way) => balances[way] <= 0);
    this.emptyBalances.set(emptyBalances);
    // Clears a choice made before the balance turned out to be empty.
    this.paymentWay.update((way) => (emptyBalances.some((empty) => empty === way) ? undefined : way));
  }

  async handleSubmit({ paymentWay }: { paymentWay: PaymentWay }) {
    const purchase = this.draft.of(this.navParams());
    const part = paymentWay === purchase.paymentWay ? purchase.part : undefined;
    const next = paymentWay === 'external' ? 'resumo-compra' : 'valor-a-pagar';
    await this.navCtrl.push(this.pages[next], this.draft.keep({ ...purchase, paymentWay, part }));
  }
}
