import { Component, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { payment } from '@kit/once';
import { PasswordStep } from '@kit/password/password-step';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { CashbackTransfer } from '../cashback-transfer';
import type { CashbackGift } from './01-confirm.page';

/** Asks for the password and sends cashback to another customer. */
@Component({
  selector: 'page-dashboard-corvento-cashback-transfer-02-senha',
  imports: [PAGE_FRAME, DashboardTabsComponent, PasswordStep],
  template: `
    <page-header title="Transferir Cashback" />
    <password-step
      formKey="transfer-cashback-senha"
      label="Senha com 6 dígitos numéricos"
      submit="Transferir"
      second="Cancelar"
      (submitted)="action__handleSubmit($event)"
      (secondTapped)="action__cancel()"
    >
      <h2>Segurança</h2>
    </password-step>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardCorventoCashbackTransfer02SenhaPage {
  readonly pages = { conclusao: screens.DashboardCorventoCashbackTransfer03ConclusaoPage };
  readonly navParams = input.required<CashbackGift>();

  constructor(
    private readonly cashbackTransfer: CashbackTransfer,
    private readonly navCtrl: NavCtrl,
  ) {}

  action__cancel() {
    return this.navCtrl.pop();
  }

  async action__handleSubmit({ password }: { password: string }) {
    const { transferData, receiverData } = this.navParams();
    await this.cashbackTransfer.send(this, {
      name: payment(receiverData.document || receiverData.id, transferData.amount),
      password,
      transferData,
      page: this.pages.conclusao,
      params: (paymentId) => ({ paymentId }),
      drop: [
        screens.DashboardCorventoCashbackTransferPage,
        screens.DashboardCorventoCashbackTransfer01ConfirmPage,
        screens.DashboardCorventoCashbackTransfer02SenhaPage,
      ],
    });
  }
}
