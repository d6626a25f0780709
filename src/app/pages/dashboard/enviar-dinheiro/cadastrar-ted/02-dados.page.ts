import { Component, input } from '@angular/core';
import type { Contact } from '@core/endpoints/userdata/contacts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { TedForm, type TedOrder } from '../ted-form';

/** Asks for the bank account that the TED goes to. */
@Component({
  selector: 'page-dashboard-cadastrar-ted-02-dados',
  imports: [PAGE_FRAME, DashboardTabsComponent, TedForm],
  template: `
    <page-header title="Cadastrar TED" />
    <ted-form
      formKey="cadastrar-ted-dados"
      nameRule="full-name"
      [document]="navParams().beneficiaryDocument"
      [contact]="navParams().selectedContact"
      (submitted)="action__handleSubmit($event)"
    >
      <h2>Confirmação de cadastro de envio de dinheiro</h2>
      <h3>Transferência Bancária</h3>
    </ted-form>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardCadastrarTed02DadosPage {
  readonly pages = { senha: screens.DashboardCadastrarTed03SenhaPage };
  readonly navParams = input.required<{ beneficiaryDocument: string; selectedContact?: Contact }>();

  constructor(private readonly navCtrl: NavCtrl) {}

  async action__handleSubmit(transferData: TedOrder) {
    await this.navCtrl.push(this.pages.senha, { transferData });
  }
}
