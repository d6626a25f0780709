import { Component, input, linkedSignal } from '@angular/core';
import { UtilToasts } from '@core/util-toasts';
import { dayjs } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { type Option, SelectField } from '@kit/forms/select-field';
import { PeriodFields, type PickedPeriod, filterFault, periodOf } from '@kit/lists/period-fields';
import { periodOfTab } from '@kit/lists/period-list';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { PeriodFilter } from './extrato.page';
import type { MovementType } from './statement';

/** Which movements the statement shows, and of which days. */
@Component({
  selector: 'page-dashboard-consultas-extrato-filtro',
  templateUrl: './filtro.page.html',
  imports: [PAGE_FRAME, FormStep, PeriodFields, SelectField, DashboardTabsComponent],
})
export class DashboardConsultasExtratoFiltroPage {
  readonly pages = { Extrato: screens.DashboardConsultasExtratoPage };
  /** What the statement shows now. */
  readonly navParams = input.required<PeriodFilter>();
  /** Its days hold where the customer leaves out a date. */
  private readonly shown = linkedSignal(() => this.navParams());
  readonly movimentType = linkedSignal(() => this.navParams().movimentType);
  readonly types: Option<MovementType>[] = [
    { value: 'both', label: 'Ambos' },
    { value: 'income', label: 'Entrada' },
    { value: 'expense', label: 'Saída' },
  ];

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly utilToasts: UtilToasts,
  ) {}

  clearForm(fields: PeriodFields) {
    fields.clear();
    this.movimentType.set(undefined);
    // A period that was cleared must not come back.
    if (this.shown().filterCustom) this.shown.set({ ...periodOfTab('week'), filterCustom: false });
  }

  async action__handleSubmit(picked: PickedPeriod) {
    const { filterCustom, startDate, endDate } = this.shown();
    const period = filterCustom
      ? {
          startDate: picked.startDate.isValid() ? picked.startDate : dayjs(startDate),
          endDate: picked.endDate.isValid() ? picked.endDate : dayjs(endDate),
        }
      : picked;
    const fault = filterFault(period, 92);
    if (fault) return void this.utilToasts.say('error', fault, 6000);
    await this.navCtrl.push(this.pages.Extrato, {
      ...(period.startDate.isValid() ? periodOf(period) : { startDate, endDate }),
      filterCustom: true,
      movimentType: this.movimentType(),
    });
  }
}
