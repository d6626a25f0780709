import { Component, input } from '@angular/core';
import type { CashbackTransferRequest } from '@core/endpoints/transfers';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { PasswordStep } from '@kit/password/password-step';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { CashbackTransfer } from '../cashback-transfer';

/** Asks for the password and buys cashback. */
@Component({
  selector: 'page-dashboard-consultas-cashback-comprar-senha',
  imports: [PAGE_FRAME, DashboardTabsComponent, PasswordStep],
  template: `
    <page-header title="Comprar Cashback" />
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
export class DashboardConsultasCashbackComprarSenhaPage {
  readonly pages = { comprovante: screens.DashboardConsultasCashbackComprarComprovantePage };
  readonly navParams = input.required<{ transferData: CashbackTransferRequest }>();

  constructor(private readonly cashbackTransfer: CashbackTransfer) {}

  async action__handleSubmit({ password }: { password: string }) {
    const { transferData } = this.navParams();
    await this.cashbackTransfer.send(this, {
      name: `cashback purchase ${transferData.amount.toFixed(2)}`,
      password,
      transferData,
      page: this.pages.comprovante,
      params: (paymentId) => ({ paymentId }),
      drop: [screens.DashboardConsultasCashbackComprarPage, screens.DashboardConsultasCashbackComprarSenhaPage],
    });
  }
}
