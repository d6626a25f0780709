import { Component, computed, input } from '@angular/core';
import type { BRCodeDecodedData, PixKeyInfo } from '@core/endpoints/pix';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordField } from '@kit/password/password-field';
import { formatCurrency } from '@kit/text';
import { DetailRows } from '@kit/views/detail-rows';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { codeTerms, receiverRows, fixedAmount } from '../pix-code';
import { PixPayment } from '../pix-payment';
import { transferReceipt } from '../pix-receipt';

/** Pays a scanned static code, which anybody can pay any number of times. The payer often chooses the amount. */
@Component({
  selector: 'qr-code-estatico-confirmar-transacao',
  templateUrl: './confirmar-transacao-estatico.page.html',
  imports: [PAGE_FRAME, AmountField, DashboardTabsComponent, DetailRows, FormStep, PasswordField, TextField],
})
export class QrCodeEstaticoConfirmarTransacaoPage {
  readonly pages = { comprovante: screens.ComprovanteTransacaoPage };
  readonly navParams = input.required<{ brCode: BRCodeDecodedData; receiver: PixKeyInfo }>();

  readonly receiver = computed(() => {
    const { brCode, receiver } = this.navParams();
    return receiverRows(brCode.merchantName, receiver, receiver.key);
  });
  readonly amount = computed(() => fixedAmount(this.navParams().brCode.value));

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly pixPayment: PixPayment,
  ) {}

  action__cancel() {
    return this.navCtrl.pop();
  }

  async action__handleSubmit(form: { amount: number; description: string; password: string }) {
    const { brCode, receiver } = this.navParams();
    const order = { ...codeTerms(brCode, receiver, false), ...form };
    await this.pixPayment.send(this, order, this.pages.comprovante, (sent) =>
      transferReceipt(sent, receiver, `R$${formatCurrency(form.amount)}`, form.description),
    );
  }
}
