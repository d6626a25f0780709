import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordCheck } from '@kit/password/password-check';
import { PasswordStep } from '@kit/password/password-step';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { type CellphoneChoice, FLOW, issueRequest } from './quote';

/** Asks for the password, then takes out the insurance and pays its first month. */
@Component({
  selector: 'page-dashboard-seguros-seguro-celular-03-senha',
  imports: [PAGE_FRAME, DashboardTabsComponent, PasswordStep],
  template: `
    <page-header title="Seguro do Celular" />
    <password-step
      formKey="seguros-seguro-celular-senha"
      second="Cancelar"
      (submitted)="action__handleSubmit($event)"
      (secondTapped)="action__restart()"
    >
      <h2>Confirmação de solicitação e pagamento da primeira mensalidade</h2>
      <p>
        O valor da mensalidade do seguro selecionado é {{ 'R$' + navParams().chosenValue }}/ mês. Digite a senha do
        aplicativo para confirmar o contrato e realizar a primeira cobrança.
      </p>
    </password-step>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardSegurosSeguroCelular03SenhaPage {
  readonly pages = {
    sucesso: screens.DashboardSegurosSeguroCelular04SucessoPage,
    'seguros-ativos': screens.DashboardSegurosAtivosPage,
  };
  readonly navParams = input.required<CellphoneChoice>();

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly passwordCheck: PasswordCheck,
    private readonly utilToasts: UtilToasts,
  ) {}

  async action__restart() {
    await this.navCtrl.popToRoot();
  }

  async action__handleSubmit({ password }: { password: string }) {
    const request = issueRequest(this.navParams());
    const isContracted = await this.passwordCheck.send(this, {
      name: `phone insurance ${request.imei}`,
      proof: {
        where: 'os seus seguros ativos',
        label: 'Ver seguros',
        open: () => this.navCtrl.push(this.pages['seguros-ativos']),
      },
      next: this.pages.sucesso,
      password,
      check: 'all',
      send: async () => {
        const result = await this.apiCtrl.c('userdata:IssueCellphoneInsurance', request);
        if (result.status === 'error' && result.errorType === 'not_enough_funds') {
          void this.utilToasts.say('error', 'Saldo insuficiente para completar a operação');
        }
        return result;
      },
    });
    if (isContracted) await this.navCtrl.pushAndDrop(this.pages.sucesso, undefined, FLOW);
  }
}
