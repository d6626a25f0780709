import { Component, computed, input, linkedSignal } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { NavCtrl } from '@kit/nav-ctrl';
import { reais } from '@kit/text';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { type PlannedPurchase, PurchaseDraft, cashbackOf, minimumOf } from './purchase';

/** Asks for the total of the purchase, and shows the cashback that it earns. */
@Component({
  selector: 'cashback-compras-valor-compra',
  templateUrl: './valor-compra.page.html',
  imports: [PAGE_FRAME, AmountField, DashboardTabsComponent, FormStep],
})
export class CashbackComprasValorCompraPage {
  readonly pages = { 'forma-pagamento': screens.CashbackComprasFormaPagamentoPage };
  readonly navParams = input.required<PlannedPurchase>();
  readonly marketplaceInfo = computed(() => this.navParams().marketplaceInfo);
  readonly total = linkedSignal<number | string | undefined>(() => this.marketplaceInfo().amountQrCode || undefined);
  readonly cashback = computed(() => cashbackOf(this.marketplaceInfo(), Number(this.total() ?? 0)));
  readonly minimum = computed(() => minimumOf(this.marketplaceInfo()));
  readonly reais = reais;

  constructor(
    readonly envCtrl: EnvCtrl,
    private readonly draft: PurchaseDraft,
    private readonly navCtrl: NavCtrl,
  ) {}

  async handleSubmit({ amount: total }: { amount: number }) {
    const purchase = this.draft.of(this.navParams());
    // A part that was chosen for another total no longer applies.
    const part = total === purchase.total ? purchase.part : undefined;
    await this.navCtrl.push(this.pages['forma-pagamento'], this.draft.keep({ ...purchase, total, part }));
  }
}
