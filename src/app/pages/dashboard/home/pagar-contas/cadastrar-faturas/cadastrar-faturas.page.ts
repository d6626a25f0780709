import { Component } from '@angular/core';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import { BillLookup } from '@kit/money/bill-lookup';
import { FeeNote } from '@kit/money/fee-note';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

/** Takes the digitable line of a bill from an invited user who can only request its payment. */
@Component({
  selector: 'page-dashboard-cadastrar-faturas',
  imports: [PAGE_FRAME, DashboardTabsComponent, FeeNote, FormStep, TextField],
  template: `
    <page-header title="Cadastrar Faturas" />
    <ion-content>
      <h2>Digitar código de barras</h2>
      <form-step
        formKey="pagar-contas-cadastrar-faturas"
        submit="Prosseguir"
        (submitted)="action__handleSubmit($event)"
      >
        <text-field
          label="Código de barras"
          name="digitableLine"
          rule="billet-digitableLine"
          placeholder="Digite ou cole o código de barras"
        />
        <fee-note fee="tax-payment" />
      </form-step>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardCadastrarFaturasPage {
  readonly pages = { confirmacao: screens.DashboardCadastrarFaturas01ConfirmacaopagePage };

  constructor(
    private readonly billLookup: BillLookup,
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
  ) {}

  async action__handleSubmit({ digitableLine }: { digitableLine: string }) {
    const result = await this.busy.run(this, () => this.billLookup.find(digitableLine, { everyReason: true }));
    if (result?.status === 'success') await this.navCtrl.push(this.pages.confirmacao, { paymentData: result.data });
  }
}
