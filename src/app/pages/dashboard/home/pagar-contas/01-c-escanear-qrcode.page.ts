import { Component } from '@angular/core';
import { UtilAlerts } from '@core/util-alerts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { PaymentCodes } from '@kit/money/payment-code';
import { NavCtrl } from '@kit/nav-ctrl';
import { Scanner } from '@kit/scanner';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Scans another customer's payment code, and opens its payment. */
@Component({
  selector: 'page-dashboard-pagar-contas-01-c-escanear-qrcode',
  imports: [PAGE_FRAME, DashboardTabsComponent],
  template: `
    <page-header title="Pagamento de Contas" />
    <ion-content>
      <div class="notice">
        <div class="frame"><vector src="pages/dashboard/pix/pagar-qr-code" /></div>
        <h2>Pagamento por QRCode</h2>
        <p>Utilize este recurso brilhante para efetuar pagamentos específicos de convênios realizados.</p>
        <p>A maioria dos pagamentos realizados por este serviço permite descontos com dinheiro de volta.</p>
        <p>Fique atento e aproveite as oportunidades!</p>
      </div>
      <div class="actions">
        <div class="action"><button type="button" (click)="action__continue()">Continuar</button></div>
      </div>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardPagarContas01CEscanearQrcodePage {
  readonly pages = { confirmacao: screens.DashboardPagarContasBConfirmacaoQrcode01ConfirmacaoPage };

  constructor(
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
    private readonly paymentCodes: PaymentCodes,
    private readonly scanner: Scanner,
    private readonly utilAlerts: UtilAlerts,
  ) {}

  async action__continue() {
    const text = await this.scanner.read({ format: 'qr' });
    if (text) await this.busy.run(this, () => this.action__open(text));
  }

  private async action__open(text: string) {
    const code = await this.paymentCodes.readPaymentCode(text);
    if (!code) return;
    const { destinationToken, amount, hash, isPaid, sale } = code;
    if (sale) return this.refuse('Ops, QrCode incompatível para essa transação.');
    if (amount && isPaid) return this.refuse('Ops, esse QrCode já foi pago.');
    await this.navCtrl.push(this.pages.confirmacao, { destinationToken, amount, hash });
  }

  private refuse(message: string) {
    this.utilAlerts.create({ message, okButton: { label: 'Entendi' } });
  }
}
