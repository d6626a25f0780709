import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { UtilAlerts } from '@core/util-alerts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordCheck } from '@kit/password/password-check';
import { PasswordStep } from '@kit/password/password-step';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { type PixLimit, reopenLimits } from './pix-limit';

/** Asks for the password and changes the daily limit. */
@Component({
  selector: 'page-dashboard-pix-meus-limites-02-editar-limite-confirmacao',
  imports: [PAGE_FRAME, DashboardTabsComponent, PasswordStep],
  template: `
    <page-header title="Meus limites PIX" />
    <password-step
      formKey="solicitacao-limite-password"
      second="Cancelar"
      (submitted)="action__handleSubmit($event)"
      (secondTapped)="action_cancel()"
    />
    <dashboard-tabs active="pix" />
  `,
})
export class DashboardPixMeusLimites02EditarLimiteConfirmacaoPage {
  readonly pages = { editar: screens.DashboardPixMeusLimites02EditarLimitePage };
  readonly navParams = input.required<PixLimit>();

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly passwordCheck: PasswordCheck,
    private readonly storage: Storage,
    private readonly utilAlerts: UtilAlerts,
  ) {}

  async action__handleSubmit({ password }: { password: string }) {
    const { currentDailyMaximumValue: dailyMaximumValue, transactionId: transactionTypeId } = this.navParams();
    const user = await this.storage.get('general:data:user_info');
    if (!user) return;
    const isChanged = await this.passwordCheck.send(this, {
      name: `pix limit ${dailyMaximumValue}`,
      proof: { where: 'o seu limite', label: 'Ver limite', open: () => reopenLimits(this.navCtrl) },
      password,
      send: () =>
        this.apiCtrl.c('plan:CustomizeDailyLimit', {
          dailyMaximumValue,
          customerId: user.id,
          password,
          transactionTypeId,
        }),
    });
    if (!isChanged) return;
    this.utilAlerts.create({
      message: 'Limite Diário máximo alterado com sucesso.',
      okButton: { label: 'OK', action: () => reopenLimits(this.navCtrl) },
    });
  }

  /** Returns to the slider, which keeps the value chosen last. */
  action_cancel() {
    return this.navCtrl.pushAndDrop(this.pages.editar, this.navParams(), 2);
  }
}
