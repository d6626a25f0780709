import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { Policies, type PolicyEntry } from '../policies';
import { type PolicyDetails, PolicyList } from '../policy-list';

/** Lists the customer's insured phones, each with a button to cancel the insurance. */
@Component({
  selector: 'page-dashboard-seguros-seguros-ativos-01-seguros-ativos',
  imports: [PAGE_FRAME, DashboardTabsComponent, PolicyList],
  providers: [Policies],
  template: `
    <page-header title="Seguros Ativos" />
    <ion-content>
      <policy-list cancelable [details]="details" (canceled)="action__cancelInsurance($event)" />
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardSegurosSegurosAtivos01SegurosAtivosPage {
  readonly pages = { cancelamento: screens.DashboardSegurosSegurosAtivos02CancelamentoPage };
  readonly details: PolicyDetails = ({ id, brand, model, display }) => [
    {
      title: 'Informações do aparelho',
      rows: [
        { label: 'Marca:', value: brand },
        { label: 'Modelo:', value: model },
        { label: 'IMEI:', value: display.imei, wide: true },
        { label: 'Valor assegurado:', value: display.amount },
      ],
    },
    {
      title: 'Informações da apólice',
      rows: [
        { label: 'N.º apólice:', value: id },
        { label: 'Data adesão:', value: display.createdAt },
      ],
    },
  ];

  constructor(
    private readonly policies: Policies,
    private readonly navCtrl: NavCtrl,
  ) {}

  /** Loads the list on every visit: the customer may come back from cancelling an insurance. */
  async ionViewWillEnter() {
    await this.policies.action__getActiveInsurances();
  }

  async action__cancelInsurance({ id, display: { createdAt } }: PolicyEntry) {
    await this.navCtrl.push(this.pages.cancelamento, { insurance: { id, createdAt } });
  }
}
