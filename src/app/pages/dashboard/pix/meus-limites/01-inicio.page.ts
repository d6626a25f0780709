import { Component, type OnInit, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { Id } from '@core/api-types';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { loadLimitRequestDays } from '@kit/money/limit-request-days';
import { LimitRequestNote } from '@kit/money/limit-request-note';
import { NavCtrl } from '@kit/nav-ctrl';
import { reais } from '@kit/text';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { figuresOf, pixOf } from './pix-limit';

/** How much the customer may send by Pix in a day, and how much of it is left today. */
@Component({
  selector: 'page-dashboard-pix-meus-limites-01-inicio',
  templateUrl: './01-inicio.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, LimitRequestNote],
})
export class DashboardPixMeusLimites01InicioPage implements OnInit {
  readonly pages = {
    editar: screens.DashboardPixMeusLimites02EditarLimitePage,
    solicitacao: screens.DashboardPixMeusLimites03SolicitacaoPage,
  };
  /** Undefined until loaded: an unknown limit must not show as R$ 0,00. */
  readonly figures = signal<ReturnType<typeof figuresOf> | undefined>(undefined);
  readonly failed = signal(false);
  readonly sla_time = signal('');
  /** The plan's id for Pix transfers. A request for a higher limit needs only this, not the current limit. */
  private pixTransferId?: Id;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly storage: Storage,
  ) {}

  async ngOnInit() {
    await Promise.all([this.action__GetPlanData(), this.getParamets()]);
  }

  async action__GetPlanData() {
    const figures = await this.action__getCurrentDailyMaximumValue();
    this.figures.set(figures);
    this.failed.set(!figures);
    return figures;
  }

  private async action__getCurrentDailyMaximumValue() {
    const user = await this.storage.get('general:data:user_info');
    if (!user) return undefined;
    const plan = await this.apiCtrl.c('plan:GetPlanData', { clientId: user.id });
    if (plan.status === 'error') return undefined;
    const transactionTypeId = pixOf(plan.data)?.__transactionType__.id;
    this.pixTransferId = transactionTypeId ?? 0;
    if (transactionTypeId === undefined) return figuresOf(plan.data, 0);
    const current = await this.apiCtrl.c('plan:GetCurrentDailyMaximumValue', {
      transactionTypeId,
      customerId: user.id,
    });
    return current.status === 'success' ? figuresOf(plan.data, current.data.dailyMaximumValue) : undefined;
  }

  async getParamets() {
    this.sla_time.set((await loadLimitRequestDays(this.apiCtrl)).sla_time);
  }

  async action__handleEditLimit() {
    const figures = this.figures() ?? (await this.action__GetPlanData());
    const transactionId = this.pixTransferId;
    if (!figures || transactionId === undefined) return;
    const { dailyMaximumValue, currentDailyMaximumValue } = figures;
    await this.navCtrl.push(this.pages.editar, {
      dailyMaximumValue,
      currentDailyMaximumValue,
      transactionId,
      sla_time: this.sla_time(),
    });
  }

  async goTolimitSolicitation() {
    if (this.pixTransferId === undefined) await this.action__GetPlanData();
    const transactionId = this.pixTransferId;
    if (transactionId !== undefined) await this.navCtrl.push(this.pages.solicitacao, { transactionId });
  }

  text(amount?: number): string {
    return amount === undefined ? '–' : reais(amount);
  }
}
