import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordCheck } from '@kit/password/password-check';
import { PasswordStep } from '@kit/password/password-step';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

interface PortabilityDecision {
  key: string;
  /** Cancels the customer's own request, or answers another institution's. */
  action: 'cancel' | 'acceptPortability';
  /** Whether the other institution gets the key. */
  isConfirm?: boolean;
}

/** Asks for the password, then answers or cancels a portability request. */
@Component({
  selector: 'page-dashboard-pix-portabilidade-senha',
  imports: [PAGE_FRAME, DashboardTabsComponent, PasswordStep],
  template: `
    <page-header title="Minhas solicitações" />
    <password-step formKey="pix-gerenciamento-chaves-senha" (submitted)="action__handleSubmit($event)">
      <h2>Segurança</h2>
    </password-step>
    <dashboard-tabs active="pix" />
  `,
})
export class DashboardPixPortabilidadeSenhaPage {
  readonly navParams = input.required<{ payload: PortabilityDecision }>();

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly passwordCheck: PasswordCheck,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  async action__handleSubmit({ password }: { password: string }) {
    const { key, action, isConfirm = false } = this.navParams().payload;
    const isDone = await this.passwordCheck.send(this, {
      name: `pix key ${action} ${key}`,
      proof: { where: 'as suas solicitações', label: 'Ver solicitações', open: () => this.reopenList() },
      password,
      send: () =>
        action === 'cancel'
          ? this.action__cancelPortability(key, password)
          : this.apiCtrl.c('pix:AcceptPortabilityRequest', { key, password, portabilityConfirmed: isConfirm }),
    });
    if (!isDone) return;
    const outcome = action === 'cancel' ? 'cancelado' : isConfirm ? 'aceito' : 'recusado';
    this.utilAlerts.create({
      message: `Pedido de portabilidade ${outcome} com sucesso.`,
      okButton: { label: 'ok', action: () => this.reopenList() },
    });
  }

  private async action__cancelPortability(key: string, password: string) {
    const result = await this.apiCtrl.c('pix:CancelPortabilityRequest', { key, password });
    // A wrong password has its own message, and after a lost response the outcome is unknown.
    if (result.status === 'error' && result.errorType !== 'unauthorized' && !result.uncertain) {
      void this.utilToasts.say(
        'error',
        'Seu pedido de portabilidade está sendo processado, aguarde para efetuar o cancelamento.',
      );
    }
    return result;
  }

  /** Replaces the old list, which still shows the answered request. */
  private reopenList() {
    const list = screens.DashboardPortabilidadePage;
    return this.navCtrl.pushAndDrop(list, undefined, [list, screens.DashboardPixPortabilidadeSenhaPage]);
  }
}
