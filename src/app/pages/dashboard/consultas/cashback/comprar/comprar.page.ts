import { Component } from '@angular/core';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { ViewBalanceComponent } from '@kit/elements/view-balance.component';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { CashbackTransfer } from '../cashback-transfer';

/** Asks how much of the account's money to turn into cashback. */
@Component({
  selector: 'page-dashboard-consultas-cashback-comprar',
  imports: [PAGE_FRAME, AmountField, DashboardTabsComponent, FormStep, ViewBalanceComponent],
  template: `
    <page-header title="Comprar Cashback" />
    <ion-content>
      <view-balance cashback="true" />
      <form-step formKey="transfer-wallet-to-cashback" submit="Continuar" (submitted)="action__handleSubmit($event)">
        <amount-field label="Digite o valor a ser convertido em cashback" [min]="0.01" />
      </form-step>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardConsultasCashbackComprarPage {
  readonly pages = { senha: screens.DashboardConsultasCashbackComprarSenhaPage };

  constructor(
    private readonly busy: Busy,
    private readonly cashbackTransfer: CashbackTransfer,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    private readonly utilToasts: UtilToasts,
  ) {
    // Warns early if the balance cannot be loaded.
    void gates.balance();
  }

  async action__handleSubmit({ amount }: { amount: number }) {
    await this.busy.run(this, async () => {
      if (!(await this.gates.limit({ kind: 'wallet-to-cashback', amount }))) return;
      const balances = await this.gates.balance();
      if (!balances) return;
      if (amount > balances.balance) {
        return void this.utilToasts.say('error', 'Saldo insuficiente para completar a operação.');
      }
      const transferData = await this.cashbackTransfer.between('wallet-to-cashback', amount);
      if (transferData) await this.navCtrl.push(this.pages.senha, { transferData });
    });
  }
}
