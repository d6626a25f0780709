import { Component, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { AccountTransfer, preferReply } from '@kit/money/account-transfer';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordStep } from '@kit/password/password-step';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { TedOrder } from '../ted-form';

/** Asks for the password and sends a TED. */
@Component({
  selector: 'page-dashboard-enviar-dinheiro-02-b-transferencia-a-bancaria-02-senha',
  imports: [PAGE_FRAME, DashboardTabsComponent, PasswordStep],
  template: `
    <page-header title="Enviar Dinheiro" />
    <password-step
      formKey="enviar-dinheiro-transferencia-bancaria"
      second="Cancelar"
      (submitted)="action__handleSubmit($event)"
      (secondTapped)="action__cancel()"
    >
      <h2>Segurança</h2>
    </password-step>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardEnviarDinheiro02BTransferenciaABancaria02SenhaPage {
  readonly pages = { comprovante: screens.DashboardEnviarDinheiro02BTransferenciaABancaria03ComprovantePage };
  readonly navParams = input.required<{
    transferData: TedOrder;
    /** Whether the customer has agreed to schedule the TED for the next business day. */
    isSchedule: boolean;
  }>();

  constructor(
    private readonly accountTransfer: AccountTransfer,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
  ) {}

  async action__handleSubmit({ password }: { password: string }) {
    const { transferData: order, isSchedule: agreed } = this.navParams();
    if ((await this.gates.hours('external-transfer', { agreed })) === 'no') return;
    await this.accountTransfer.sendTed(
      this,
      { ...order, password },
      {
        page: this.pages.comprovante,
        params: ({ id, date, reply: { amount, description, bank } }) => ({
          transferId: id,
          transferDate: date,
          transferData: { ...preferReply(order, { amount, description }), bank: preferReply(order.bank, bank) },
        }),
        drop: 3,
      },
    );
  }

  async action__cancel() {
    await this.navCtrl.popToRoot();
  }
}
