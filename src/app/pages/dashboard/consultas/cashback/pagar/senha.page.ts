import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { CashbackPaymentRequest } from '@core/endpoints/transfers';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Once, payment } from '@kit/once';
import { PasswordStep } from '@kit/password/password-step';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import type { CashbackParty } from '../cashback-parties';
import { CashbackTransfer } from '../cashback-transfer';

/** Asks for the password and pays with cashback. */
@Component({
  selector: 'page-dashboard-consultas-cashback-pagar-senha',
  imports: [PAGE_FRAME, DashboardTabsComponent, PasswordStep],
  template: `
    <page-header title="Pagar com Cashback" />
    <password-step
      formKey="cashback-qrcode-confirmacao"
      label="Senha de 6 dígitos numéricos"
      submit="Continuar"
      (submitted)="action__handleSubmit($event)"
    >
      <h2>Segurança</h2>
    </password-step>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardConsultasCashbackPagarSenhaPage {
  readonly pages = { comprovante: screens.DashboardConsultasCashbackPagarComprovantePage };
  readonly navParams = input.required<{
    transferData: Omit<CashbackPaymentRequest, 'password'>;
    receiverData: CashbackParty;
  }>();

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly cashbackTransfer: CashbackTransfer,
    private readonly navCtrl: NavCtrl,
    private readonly once: Once,
  ) {}

  async action__handleSubmit({ password }: { password: string }) {
    const { transferData, receiverData } = this.navParams();
    const sent = await this.once.send(this, {
      name: payment(receiverData.document || receiverData.id, transferData.amount),
      proof: this.cashbackTransfer.proof,
      next: this.pages.comprovante,
      send: () => this.apiCtrl.c('transfers:PaymentWithCashback', { ...transferData, password }, QUIET),
    });
    if (!sent) return;
    await this.navCtrl.pushAndDrop(this.pages.comprovante, { paymentId: sent.data.id }, [
      screens.DashboardConsultasCashbackPagarPage,
      screens.DashboardConsultasCashbackPagarCodigoPage,
      screens.DashboardConsultasCashbackPagarConfirmacaoPage,
      screens.DashboardConsultasCashbackPagarSenhaPage,
    ]);
  }
}
