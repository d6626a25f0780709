import { Component, computed, input } from '@angular/core';
import type { DecodedBRCode } from '@core/endpoints/pix';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { ViewBalanceComponent } from '@kit/elements/view-balance.component';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { pixKeyText } from '@kit/forms/pix-key';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordField } from '@kit/password/password-field';
import { formatCurrency } from '@kit/text';
import { DetailRows } from '@kit/views/detail-rows';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { chargeAmount, codeTerms, receiverRows, fixedAmount } from '../pix-code';
import { PixPayment } from '../pix-payment';
import { transferReceipt } from '../pix-receipt';

/** Pays a pasted code, static or dynamic. */
@Component({
  selector: 'page-dashboard-pix-copia-e-cola-02-confirmacao',
  templateUrl: './02-confirmacao.page.html',
  imports: [
    PAGE_FRAME,
    AmountField,
    DashboardTabsComponent,
    DetailRows,
    FormStep,
    PasswordField,
    TextField,
    ViewBalanceComponent,
  ],
})
export class DashboardPixCopiaECola02ConfirmacaoPage {
  readonly pages = { comprovante: screens.DashboardPixCopiaECola03ComprovantePage };
  readonly navParams = input.required<{ pixData: DecodedBRCode }>();
  /** When the payment was prepared. Every attempt sends the same time. */
  private readonly now = new Date().toISOString();

  readonly keyInfo = computed(() => {
    const { keyData } = this.navParams().pixData;
    return receiverRows(keyData.accountHolder.name, keyData, pixKeyText(keyData.keyType, keyData.key));
  });
  readonly amount = computed(() => {
    const { value, payload } = this.navParams().pixData.brCodeData.decodedData;
    // A static code's payload may have a `txid` but no amounts.
    return fixedAmount(value, payload?.valor && chargeAmount(payload));
  });

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly pixPayment: PixPayment,
  ) {}

  action__cancel() {
    return this.navCtrl.pop();
  }

  async handleSubmit({ value, description, password }: { value: number; description: string; password: string }) {
    const { brCodeData, keyData } = this.navParams().pixData;
    const terms = codeTerms(brCodeData.decodedData, keyData, brCodeData.type === 'DYNAMIC');
    const order = { ...terms, amount: value, description, password, now: this.now };
    await this.pixPayment.send(this, order, this.pages.comprovante, (sent) =>
      transferReceipt(sent, keyData, `R$${formatCurrency(value)}`, description),
    );
  }
}
