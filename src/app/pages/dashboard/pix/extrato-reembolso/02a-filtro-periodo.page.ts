import { Component } from '@angular/core';
import { UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { PeriodFields, type PickedPeriod, periodFault, periodOf } from '@kit/lists/period-fields';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Asks for the period of the Pix statement. */
@Component({
  selector: 'page-dashboard-pix-extrato-reembolso-02a-filtro-periodo',
  imports: [PAGE_FRAME, FormStep, PeriodFields, DashboardTabsComponent],
  template: `
    <page-header title="Extrato" />
    <ion-content>
      <h2>Escolha o período</h2>
      <form-step formKey="pix-filtro-por-periodo" submit="Prosseguir" (submitted)="action__handleSubmit($event)">
        <period-fields [labels]="['Data de início', 'Data de término']" />
      </form-step>
    </ion-content>
    <dashboard-tabs active="pix" />
  `,
})
export class DashboardPixExtratoReembolso02aFiltroPeriodoPage {
  readonly pages = { extrato: screens.DashboardPixExtratoReembolso02ExtratoPixPage };

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly utilToasts: UtilToasts,
  ) {}

  async action__handleSubmit(period: PickedPeriod) {
    const message = periodFault(period, 92);
    if (message) await this.utilToasts.say('error', message, 6000);
    else await this.navCtrl.push(this.pages.extrato, periodOf(period));
  }
}
