import { Component, input, signal } from '@angular/core';
import type { SmsTransferRequest } from '@core/endpoints/transfers';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { ViewBalanceComponent } from '@kit/elements/view-balance.component';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { SaveContactBox } from '@kit/forms/save-contact';
import { TextField } from '@kit/forms/text-field';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { SmsReceiver } from './01-intro.page';

/** A transfer that is complete except for the password. */
export type SmsOrder = Omit<SmsTransferRequest, 'password'>;

/** Asks for the receiver, their phone number and the amount. */
@Component({
  selector: 'page-dashboard-enviar-dinheiro-02-b-transferencia-b-sms-02-dados',
  templateUrl: './02-dados.page.html',
  imports: [PAGE_FRAME, AmountField, DashboardTabsComponent, FormStep, SaveContactBox, TextField, ViewBalanceComponent],
})
export class Dashboard__EnviarDinheiro__02__B__Transferencia__B__SMS__01__DadosPage {
  readonly pages = { senha: screens.DashboardEnviarDinheiro02BTransferenciaBSms03SenhaPage };
  readonly navParams = input.required<SmsReceiver>();
  readonly saveContact = signal(false);

  constructor(
    private readonly busy: Busy,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
  ) {}

  async action__handleSubmit(receiver: Omit<SmsOrder, 'saveContact'>) {
    await this.busy.run(this, async () => {
      if (!(await this.gates.limit({ kind: 'sms-transfer', amount: receiver.amount }))) return;
      await this.navCtrl.push(this.pages.senha, { transferData: { ...receiver, saveContact: this.saveContact() } });
    });
  }
}
