import { Component, computed, input } from '@angular/core';
import type { BRCodeDecodedData, PixChargePayload, PixKeyInfo } from '@core/endpoints/pix';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { pixKeyText } from '@kit/forms/pix-key';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordField } from '@kit/password/password-field';
import { formatCurrency } from '@kit/text';
import { DetailRows } from '@kit/views/detail-rows';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { chargeAmount, chargeRows, codeTerms, debtorRows, receiverRows } from '../pix-code';
import { PixPayment } from '../pix-payment';
import { pixTransaction } from '../pix-receipt';

/** Pays a scanned charge, whose amount is fixed. */
@Component({
  selector: 'qr-code-dinamico-confirmar-transacao',
  templateUrl: './confirmar-transacao-dinamico.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, DetailRows, FormStep, PasswordField],
})
export class QrCodeDinamicoConfirmarTransacaoPage {
  readonly pages = { comprovante: screens.PixQrCodeComprovanteTransacaoPage };
  readonly navParams = input.required<{
    brCode: BRCodeDecodedData & { payload: PixChargePayload };
    receiver: PixKeyInfo;
  }>();

  readonly receiver = computed(() => {
    const { brCode, receiver } = this.navParams();
    return receiverRows(brCode.merchantName, receiver, pixKeyText(receiver.keyType, receiver.key));
  });
  readonly debtor = computed(() => debtorRows(this.navParams().brCode.payload));
  readonly charge = computed(() => chargeRows(this.navParams().brCode.payload, true));
  readonly description = computed(() => this.navParams().brCode.payload.infoAdicionais?.[0]?.valor);

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly pixPayment: PixPayment,
  ) {}

  action__cancel() {
    return this.navCtrl.pop();
  }

  async handleSubmit({ password }: { password: string }) {
    const { brCode, receiver } = this.navParams();
    const amount = chargeAmount(brCode.payload);
    const description = this.description();
    const order = { ...codeTerms(brCode, receiver, true), amount, description, password };
    await this.pixPayment.send(this, order, this.pages.comprovante, (sent) => ({
      transactionInfo: pixTransaction(sent, `R$${formatCurrency(amount)}`, description),
      charge: brCode.payload,
    }));
  }
}
