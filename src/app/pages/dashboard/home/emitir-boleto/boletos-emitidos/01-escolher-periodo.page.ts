import { Component } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT } from '@core/api-types';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { PeriodFields, type PickedPeriod, periodFault, periodOf } from '@kit/lists/period-fields';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

/** Asks for the period whose issued boletos the next page lists. */
@Component({
  selector: 'page-dashboard-consultas-boletos-emitidos-01-escolher-periodo',
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep, PeriodFields],
  template: `
    <page-header title="Boletos Bancários Emitidos" />
    <ion-content>
      <h2>Escolha o período</h2>
      <form-step
        formKey="consultas-boletos-emitidos-escolher-periodo"
        submit="Prosseguir"
        (submitted)="action__handleSubmit($event)"
      >
        <period-fields [labels]="['Data de início', 'Data de término']" />
      </form-step>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardConsultasBoletosEmitidos01EscolherPeriodoPage {
  readonly pages = { listagem: screens.DashboardConsultasBoletosEmitidos02ListagemPage };

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
    private readonly utilToasts: UtilToasts,
  ) {}

  async action__handleSubmit(picked: PickedPeriod) {
    const message = periodFault(picked, Infinity);
    if (message) return void this.utilToasts.say('error', message, 6000);
    const period = periodOf(picked);
    await this.busy.run(this, async () => {
      const result = await this.apiCtrl.c('boleto:GetBillets', period, SILENT);
      if (result.status === 'error') return; // the form stays as it is, for another attempt
      if (result.data.length) await this.navCtrl.push(this.pages.listagem, { ...period, invoices: result.data });
      else void this.utilToasts.say('error', 'Nenhum boleto emitido nesse período.', 4000);
    });
  }
}
