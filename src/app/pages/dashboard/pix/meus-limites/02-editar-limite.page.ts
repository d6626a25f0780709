import { Component, computed, input, linkedSignal, signal } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { LimitRequestNote } from '@kit/money/limit-request-note';
import { NavCtrl } from '@kit/nav-ctrl';
import { reais } from '@kit/text';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { type PixLimit, reopenLimits } from './pix-limit';

/** Asks for the customer's own daily limit, from zero to the plan's maximum. */
@Component({
  selector: 'page-dashboard-pix-meus-limites-02-editar-limite',
  templateUrl: './02-editar-limite.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, LimitRequestNote],
})
export class DashboardPixMeusLimites02EditarLimitePage {
  readonly pages = {
    confirmacao: screens.DashboardPixMeusLimites02EditarLimiteConfirmacaoPage,
    solicitacao: screens.DashboardPixMeusLimites03SolicitacaoPage,
  };
  readonly navParams = input.required<PixLimit>();

  readonly currentDailyMaximumValue = linkedSignal(() => this.navParams().currentDailyMaximumValue);
  /** The slider moves in whole reais. Its last step ends at the plan's maximum, cents included. */
  readonly steps = computed(() => Math.ceil(this.navParams().dailyMaximumValue));
  readonly error = signal(false);
  readonly reais = reais;

  constructor(private readonly navCtrl: NavCtrl) {}

  action__slide(value: string) {
    this.error.set(false);
    this.currentDailyMaximumValue.set(Math.min(Number(value), this.navParams().dailyMaximumValue));
  }

  async goToConfirm() {
    const currentDailyMaximumValue = this.currentDailyMaximumValue();
    this.error.set(currentDailyMaximumValue === this.navParams().currentDailyMaximumValue);
    if (!this.error()) {
      await this.navCtrl.push(this.pages.confirmacao, { ...this.navParams(), currentDailyMaximumValue });
    }
  }

  async goTolimitSolicitation() {
    const { transactionId } = this.navParams();
    await this.navCtrl.pushAndDrop(this.pages.solicitacao, { transactionId }, 1);
  }

  dismiss() {
    return reopenLimits(this.navCtrl);
  }
}
