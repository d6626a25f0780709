import { Component, input } from '@angular/core';
import type { Contact } from '@core/endpoints/userdata/contacts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { ViewBalanceComponent } from '@kit/elements/view-balance.component';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { TedForm, type TedOrder } from '../ted-form';

/** Asks for the bank account that the money goes to. */
@Component({
  selector: 'page-dashboard-enviar-dinheiro-02-b-transferencia-a-bancaria-01-dados',
  imports: [PAGE_FRAME, DashboardTabsComponent, TedForm, ViewBalanceComponent],
  template: `
    <page-header title="Enviar Dinheiro" />
    <ted-form
      formKey="enviar-dinheiro-transferencia-bancaria-dados"
      [document]="navParams().beneficiaryDocument"
      [contact]="navParams().selectedContact"
      [amount]="navParams().amount"
      (submitted)="action__handleSubmit($event)"
    >
      <view-balance />
      <h2>Confirmação de envio de dinheiro</h2>
      <h3>Transferência Bancária</h3>
    </ted-form>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardEnviarDinheiro02BTransferenciaABancaria01DadosPage {
  readonly pages = { senha: screens.DashboardEnviarDinheiro02BTransferenciaABancaria02SenhaPage };
  readonly navParams = input.required<{
    beneficiaryDocument: string;
    selectedContact?: Contact;
    amount?: number;
    isSchedule: boolean;
  }>();

  constructor(
    private readonly busy: Busy,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
  ) {}

  async action__handleSubmit(transferData: TedOrder) {
    await this.busy.run(this, async () => {
      if (!(await this.gates.limit({ kind: 'bank-transfer', amount: transferData.amount }))) return;
      await this.navCtrl.push(this.pages.senha, { transferData, isSchedule: this.navParams().isSchedule });
    });
  }
}
