import { Component, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AccountTransfer } from '@kit/money/account-transfer';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordStep } from '@kit/password/password-step';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { TedOrder } from '../ted-form';

/** Asks for the password and requests a TED from the company's administration. */
@Component({
  selector: 'page-dashboard-cadastrar-ted-03-senha',
  imports: [PAGE_FRAME, DashboardTabsComponent, PasswordStep],
  template: `
    <page-header title="Cadastrar TED" />
    <password-step
      formKey="cadastrar-ted-seguranca"
      submit="Confirmar Solicitação"
      second="Cancelar"
      (submitted)="action__handleSubmit($event)"
      (secondTapped)="action__cancel()"
    >
      <h2>Segurança</h2>
    </password-step>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardCadastrarTed03SenhaPage {
  readonly pages = { solicitacao: screens.DashboardCadastrarTed04SolicitacaoPage };
  readonly navParams = input.required<{ transferData: TedOrder }>();

  constructor(
    private readonly accountTransfer: AccountTransfer,
    private readonly navCtrl: NavCtrl,
  ) {}

  async action__handleSubmit({ password }: { password: string }) {
    const request = { ...this.navParams().transferData, password };
    const then = { page: this.pages.solicitacao, params: () => undefined, drop: 3 };
    await this.accountTransfer.sendTed(this, request, then, { asRequest: true });
  }

  async action__cancel() {
    await this.navCtrl.popToRoot();
  }
}
