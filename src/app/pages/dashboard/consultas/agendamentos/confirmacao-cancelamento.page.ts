import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import { EnvCtrl } from '@core/env-ctrl';
import { UtilAlerts } from '@core/util-alerts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { Once } from '@kit/once';
import { PasswordStep } from '@kit/password/password-step';
import { SavedLogin } from '@kit/session/saved-login';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { Cancellation } from './schedules';

/** Asks for the password and cancels a schedule. */
@Component({
  selector: 'dashboard-consultas-agendamentos-confirmacao-cancelamento',
  imports: [PAGE_FRAME, DashboardTabsComponent, PasswordStep],
  template: `
    <page-header title="Confirmar cancelamento" />
    <password-step
      formKey="cancelar-agendamento"
      second="Cancelar"
      (submitted)="action__handleSubmit($event)"
      (secondTapped)="action__goBack()"
    >
      <h2>Segurança</h2>
    </password-step>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardConsultasAgendamentosConfirmacaoCancelamentoPage {
  readonly pages = { agendamentos: screens.DashboardConsultasAgendamentosPage };
  readonly navParams = input.required<Cancellation>();

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly envCtrl: EnvCtrl,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    private readonly once: Once,
    private readonly savedLogin: SavedLogin,
    private readonly utilAlerts: UtilAlerts,
  ) {}

  async action__handleSubmit({ password }: { password: string }) {
    const goBack = () => this.action__goBack();
    const isCanceled = await this.once.send(this, {
      name: `schedule cancellation ${this.navParams().id}`,
      proof: { where: 'os seus agendamentos', label: 'Ver agendamentos', open: goBack },
      next: this.pages.agendamentos,
      send: () => this.cancel(password),
    });
    if (!isCanceled) return;
    this.utilAlerts.create({
      message: 'Agendamento cancelado com sucesso.',
      okButton: { label: 'ok', action: goBack },
    });
  }

  /** Opens a new list, which loads the schedules again. */
  action__goBack() {
    return this.navCtrl.pushAndDrop(this.pages.agendamentos, undefined, 1);
  }

  private async cancel(password: string) {
    const { cpf = '', cnpj } = (await this.savedLogin.get()) ?? {};
    const credentials = { ...(cnpj && { cnpj }), cpf, password, appVersion: this.envCtrl.appVersion };
    // Signs in only to check the password: the current session stays in use.
    const login = await this.apiCtrl.c('userdata:Login', credentials, QUIET);
    if (login.status === 'error') return { ...login, uncertain: false };
    const hasToken = await this.gates.softToken({
      message: 'Você precisa habilitar o seu Token para acessar seus agendamentos.',
      testerPasses: false,
    });
    const { id, action } = this.navParams();
    return hasToken ? this.apiCtrl.c(action, { id }) : undefined;
  }
}
