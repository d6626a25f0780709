import { Component, signal } from '@angular/core';
import type { Dayjs } from 'dayjs';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { PeriodFields, periodFault } from '@kit/lists/period-fields';
import { NavCtrl } from '@kit/nav-ctrl';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { type ScheduleFilter, daysBetween, lastDays } from './schedules';

/** Asks which schedules to list, and returns the choice to the list. */
@Component({
  selector: 'dashboard-consultas-agendamentos-filtro',
  templateUrl: './filtro.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep, PeriodFields],
})
export class DashboardConsultasAgendamentosFiltroPage {
  readonly ranges = ['7', '30', '15'];
  readonly kinds = [
    { value: 'externalTransfer', label: 'Transferencia báncaria' },
    { value: 'payments', label: 'Pagamentos' },
    { value: 'todos', label: 'Todos' },
  ];
  readonly dateError = signal<string | undefined>(undefined);

  constructor(private readonly navCtrl: NavCtrl) {}

  async action__handleSubmit({
    day_range,
    startDate,
    endDate,
    scheduleType,
  }: {
    day_range?: string;
    startDate: Dayjs;
    endDate: Dayjs;
    scheduleType?: ScheduleFilter['scheduleType'];
  }) {
    const hasDates = startDate.isValid() && endDate.isValid();
    const isHalf = startDate.isValid() !== endDate.isValid();
    this.dateError.set(
      isHalf
        ? '* Preencha a data início e a data final.'
        : hasDates
          ? periodFault({ startDate, endDate }, Infinity)
          : undefined,
    );
    if (this.dateError()) return;
    await this.answer({
      ...(hasDates ? daysBetween(startDate, endDate) : day_range && lastDays(Number(day_range))),
      ...(scheduleType && { scheduleType }),
    });
  }

  answer(filter: Partial<ScheduleFilter>) {
    return this.navCtrl.answer(filter);
  }

  dismiss() {
    return this.navCtrl.pop();
  }
}
