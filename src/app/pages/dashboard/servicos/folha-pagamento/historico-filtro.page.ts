import { Component, signal } from '@angular/core';
import type { Period } from '@core/api-types';
import { dayjs } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { PeriodFields, type PickedPeriod, periodFault, periodOf } from '@kit/lists/period-fields';
import { NavCtrl } from '@kit/nav-ctrl';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Filters past payrolls by period. Answers with an empty object when no period was chosen. */
@Component({
  selector: 'page-dashboard-servicos-folha-pagamento-historico-filtro',
  templateUrl: './historico-filtro.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep, PeriodFields],
})
export class DashboardServicosFolhaPagamentoHistoricoFiltroPage {
  readonly ranges = ['3', '6', '12'];
  readonly error = signal<string | undefined>(undefined);

  constructor(private readonly navCtrl: NavCtrl) {}

  async action__handleSubmit({ month_range, startDate, endDate }: PickedPeriod & { month_range?: string }) {
    const hasDates = startDate.isValid() && endDate.isValid();
    const isHalf = startDate.isValid() !== endDate.isValid();
    const fault = hasDates ? periodFault({ startDate, endDate }, Infinity) : undefined;
    this.error.set(isHalf ? '* Preencha a data início e a data final.' : fault);
    if (this.error()) return;
    const picked = hasDates
      ? { startDate, endDate }
      : month_range && { startDate: dayjs().subtract(Number(month_range), 'month'), endDate: dayjs() };
    // The server excludes the last day of the period.
    await this.answer(picked ? periodOf({ ...picked, endDate: picked.endDate.add(1, 'day') }) : {});
  }

  answer(period: Partial<Period>) {
    return this.navCtrl.answer(period);
  }

  async action__dismiss() {
    await this.navCtrl.pop();
  }
}
