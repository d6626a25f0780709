import { Component } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { PeriodFields, type PickedPeriod, periodFault, periodOf } from '@kit/lists/period-fields';
import { Share } from '@kit/share';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** The statement of a period as a document. */
@Component({
  selector: 'page-dashboard-consultas-extrato-exportar',
  imports: [PAGE_FRAME, FormStep, PeriodFields, DashboardTabsComponent],
  template: `
    <page-header title="Extrato" />
    <ion-content>
      <h2><vector src="general/export" /> Exportar</h2>
      <p>Escolha um período:</p>
      <form-step
        formKey="exportar"
        submit="Exportar"
        second="Limpar Filtros"
        (submitted)="action__handleSubmit($event)"
        (secondTapped)="period.clear()"
      >
        <period-fields #period />
      </form-step>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardConsultasExtratoExportarPage {
  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly share: Share,
    private readonly utilToasts: UtilToasts,
  ) {}

  async action__handleSubmit(period: PickedPeriod) {
    const fault = periodFault(period, Infinity);
    if (fault) return void this.utilToasts.say('error', fault, 6000);
    const [start, end] = [period.startDate, period.endDate].map((date) => date.format('DD-MM-YYYY'));
    await this.share.document({
      url: () => this.apiCtrl.c('statement:ExportBankStatement', periodOf(period)),
      message: `Extrato referente à ${start} - ${end}.pdf`,
      done: 'Extrato baixado com sucesso!',
      failed: 'Ocorreu um erro ao baixar o extrato.',
    });
  }
}
