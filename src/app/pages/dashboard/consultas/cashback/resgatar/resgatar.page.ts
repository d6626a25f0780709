import { Component, signal } from '@angular/core';
import { QUIET } from '@core/api-types';
import { UtilAlerts } from '@core/util-alerts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { ViewBalanceComponent } from '@kit/elements/view-balance.component';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { Gates } from '@kit/gates';
import { FeeNote } from '@kit/money/fee-note';
import { NavCtrl } from '@kit/nav-ctrl';
import { reais } from '@kit/text';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { CashbackTransfer } from '../cashback-transfer';
import { Withdrawal } from '../withdrawal';

/** Asks how much cashback to turn into money, and shows the partner's minimum and fee. */
@Component({
  selector: 'page-dashboard-consultas-cashback-resgatar',
  imports: [PAGE_FRAME, AmountField, DashboardTabsComponent, FeeNote, FormStep, ViewBalanceComponent],
  template: `
    <page-header title="Resgatar Cashback" />
    <ion-content>
      <view-balance cashback="true" />
      <form-step formKey="transfer-cashback-redemption" submit="Continuar" (submitted)="action__handleSubmit($event)">
        <amount-field label="Valor de cashback a ser resgatado" placeholder="0.000,00" [min]="0.01" />
        <div>
          @if (transactionMinValue(); as minimum) {
            <p class="note">Valor mínimo: {{ reais(minimum) }}</p>
          }
          <fee-note fee="tax-cashback-redemption" label="Tarifa de Resgate:" />
        </div>
      </form-step>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardConsultasCashbackResgatarPage {
  readonly pages = { senha: screens.DashboardConsultasCashbackResgatarSenhaPage };
  readonly transactionMinValue = signal<number | undefined>(undefined);
  readonly reais = reais;
  private readonly minimum: Promise<number | undefined>;

  constructor(
    private readonly busy: Busy,
    private readonly cashbackTransfer: CashbackTransfer,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    private readonly utilAlerts: UtilAlerts,
    withdrawal: Withdrawal,
  ) {
    // Warns early if the balance cannot be loaded.
    void gates.balance();
    this.minimum = withdrawal.minimum(QUIET);
    void this.minimum.then((minimum) => this.transactionMinValue.set(minimum));
  }

  async action__handleSubmit({ amount }: { amount: number }) {
    await this.busy.run(this, async () => {
      const minimum = await this.minimum;
      if (minimum !== undefined && amount < minimum) {
        return void this.utilAlerts.create({
          message: `O valor a ser resgatado deve ser maior que ${reais(minimum)}`,
          okButton: { label: 'Entendi' },
        });
      }
      if (!(await this.gates.limit({ kind: 'cashback-redemption', amount }))) return;
      const transferData = await this.cashbackTransfer.between('cashback-redemption', amount);
      if (transferData) await this.navCtrl.push(this.pages.senha, { transferData });
    });
  }
}
