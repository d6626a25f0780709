import { Component } from '@angular/core';
import { UtilAlerts } from '@core/util-alerts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { ViewBalanceComponent } from '@kit/elements/view-balance.component';
import { Gates } from '@kit/gates';
import { PaymentCodes } from '@kit/money/payment-code';
import { NavCtrl } from '@kit/nav-ctrl';
import { Scanner } from '@kit/scanner';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { faultOf, targetOf } from './payment-target';

/** Scans another customer's code, to pay it with cashback. */
@Component({
  selector: 'page-dashboard-consultas-cashback-pagar',
  templateUrl: './pagar.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, ViewBalanceComponent],
})
export class DashboardConsultasCashbackPagarPage {
  readonly pages = {
    codigo: screens.DashboardConsultasCashbackPagarCodigoPage,
    confirmacao: screens.DashboardConsultasCashbackPagarConfirmacaoPage,
  };

  constructor(
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
    private readonly paymentCodes: PaymentCodes,
    private readonly scanner: Scanner,
    private readonly utilAlerts: UtilAlerts,
    gates: Gates,
  ) {
    void gates.balance();
  }

  action__type() {
    return this.navCtrl.push(this.pages.codigo);
  }

  async action__continue() {
    const text = await this.scanner.read({ format: 'qr' });
    if (text) await this.busy.run(this, () => this.action__open(text));
  }

  private async action__open(text: string) {
    const code = await this.paymentCodes.readPaymentCode(text);
    if (!code) return;
    const message = faultOf(code, 'QRCode');
    if (!message) return this.navCtrl.push(this.pages.confirmacao, targetOf(code));
    this.utilAlerts.create({ message, okButton: { label: 'Entendi', action: this.navCtrl.leaving() } });
  }
}
