import { Component, computed, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordCheck } from '@kit/password/password-check';
import { PasswordStep } from '@kit/password/password-step';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { type CellphoneParams, FLOW, proposalOf } from './cellphone';

/** Asks for the payment day and the password, then takes out the insurance. */
@Component({
  selector: 'page-dashboard-seguros-seguro-celular-08-autorizacao',
  imports: [PAGE_FRAME, DashboardTabsComponent, PasswordStep, TextField],
  template: `
    <page-header title="Faça sua cotação" />
    <password-step
      formKey="contratar-seguro-celular-autorizacao"
      label="Senha com 6 dígitos numéricos"
      (submitted)="action__handleSubmit($event)"
    >
      <p>
        Aqui você escolhe uma data de vencimento para o pagamento do seguro do seu celular e pode também, optar pelo
        pagamento via débito automático mensalmente em sua conta. É mais praticidade para você!
      </p>
      <text-field
        label="Escolha o melhor dia para o vencimento das suas parcelas"
        name="due_date"
        rule="number-simple"
        maxlength="2"
        placeholder="Exemplo: 10"
        [value]="dueDay()"
        (input)="action__keepDay($event)"
      />
    </password-step>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardSegurosSeguroCelular08AutorizacaoPage {
  readonly pages = {
    comprovante: screens.DashboardSegurosSeguroCelular09ComprovantePage,
    'seguros-ativos': screens.DashboardSegurosSegurosAtivos01SegurosAtivosPage,
  };
  readonly navParams = input.required<CellphoneParams>();
  /** The initial value of the field. */
  readonly dueDay = computed(() => this.navParams().cellphoneData.dueDay);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly passwordCheck: PasswordCheck,
    private readonly utilToasts: UtilToasts,
  ) {}

  action__keepDay({ target }: Event) {
    this.navParams().cellphoneData.dueDay = (target as HTMLInputElement).value;
  }

  async action__handleSubmit({ due_date, password }: { due_date: string; password: string }) {
    const dueDay = Number(due_date);
    if (!(dueDay >= 1 && dueDay <= 31)) return void this.utilToasts.say('tip', 'Dia de vencimento inválido.', 6000);
    const request = proposalOf({ ...this.navParams().cellphoneData, dueDay: due_date });
    const isContracted = await this.passwordCheck.send(this, {
      name: `phone insurance ${request.cellphoneImei}`,
      proof: {
        where: 'os seus seguros ativos',
        label: 'Ver seguros',
        open: () => this.navCtrl.push(this.pages['seguros-ativos']),
      },
      next: this.pages.comprovante,
      password,
      check: 'all',
      send: async () => {
        const issued = await this.apiCtrl.c('userdata:IssueCellphoneInsuranceProposal', request);
        // A proposal alone costs nothing, so it doesn't matter whether it arrived.
        if (issued.status === 'error') return { ...issued, uncertain: false };
        return this.apiCtrl.c('userdata:PerformCellphoneInsurance', { ...request, proposal: issued.data.ticket });
      },
    });
    if (isContracted) await this.navCtrl.pushAndDrop(this.pages.comprovante, undefined, FLOW);
  }
}
