import { Component, signal } from '@angular/core';
import { html } from '@core/markup';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { ViewBalanceComponent } from '@kit/elements/view-balance.component';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { CashbackParties } from '../cashback-parties';

/** Asks for the receiver's CPF and the amount of cashback to send. */
@Component({
  selector: 'page-dashboard-corvento-cashback-transfer',
  templateUrl: './transfer.page.html',
  imports: [PAGE_FRAME, AmountField, DashboardTabsComponent, FormStep, TextField, ViewBalanceComponent],
})
export class DashboardCorventoCashbackTransferPage {
  readonly pages = { confirm: screens.DashboardCorventoCashbackTransfer01ConfirmPage };
  /** The current contents of the fields. */
  readonly cpf = signal('');
  readonly amount = signal<number | string | undefined>(undefined);

  constructor(
    private readonly busy: Busy,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    private readonly parties: CashbackParties,
    private readonly utilToasts: UtilToasts,
  ) {
    void gates.balance();
  }

  async action__handleSubmit({ cpf, value: amount }: { cpf: string; value: number }) {
    await this.busy.run(this, async () => {
      const found = await this.parties.find({ document: cpf });
      if (found.status === 'error') {
        const unknown = 'Não localizamos este cliente em nossa base! Confira seus dados e tente novamente!';
        return void this.utilToasts.say('error', html`${found.errorMessage || unknown}`);
      }
      const receiverData = await this.parties.admit(found.data, 'transferir');
      const senderData = receiverData && (await this.parties.payer());
      if (!senderData) return;
      if (!(await this.gates.limit({ kind: 'cashback-to-cashback', amount }))) return;
      const transferData = {
        amount,
        customerSourceId: senderData.id,
        customerReceiverId: receiverData.id,
        type: 'cashback-to-cashback' as const,
      };
      await this.navCtrl.push(this.pages.confirm, { transferData, receiverData, senderData });
    });
  }
}
