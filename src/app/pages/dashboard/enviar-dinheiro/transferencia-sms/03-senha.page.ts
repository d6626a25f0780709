import { Component, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AccountTransfer, preferReply } from '@kit/money/account-transfer';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordStep } from '@kit/password/password-step';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { SmsOrder } from './02-dados.page';

/** Asks for the password and sends money by SMS. */
@Component({
  selector: 'page-dashboard-enviar-dinheiro-02-b-transferencia-b-sms-03-senha',
  imports: [PAGE_FRAME, DashboardTabsComponent, PasswordStep],
  template: `
    <page-header title="Enviar Dinheiro" />
    <password-step
      formKey="enviar-dinheiro-transferencia-sms-senha"
      second="Cancelar"
      (submitted)="action__handleSubmit($event)"
      (secondTapped)="action__cancel()"
    >
      <h2>Segurança</h2>
    </password-step>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardEnviarDinheiro02BTransferenciaBSms03SenhaPage {
  readonly pages = { comprovante: screens.DashboardEnviarDinheiro02BTransferenciaBSms04ComprovantePage };
  readonly navParams = input.required<{ transferData: SmsOrder }>();

  constructor(
    private readonly accountTransfer: AccountTransfer,
    private readonly navCtrl: NavCtrl,
  ) {}

  async action__handleSubmit({ password }: { password: string }) {
    const { transferData: order } = this.navParams();
    await this.accountTransfer.sendSms(
      this,
      { ...order, password },
      {
        page: this.pages.comprovante,
        params: ({ id, ...reply }) => ({ transferData: { ...preferReply(order, reply), id } }),
        drop: 4,
      },
    );
  }

  async action__cancel() {
    await this.navCtrl.popToRoot();
  }
}
