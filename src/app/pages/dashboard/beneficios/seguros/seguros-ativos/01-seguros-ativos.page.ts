import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { RecordList } from '@kit/lists/record-list';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { Policies, type PolicyEntry } from '../policies';

/** The customer's insured phones; each insurance can be given up here. */
@Component({
  selector: 'page-dashboard-seguros-seguros-ativos-01-seguros-ativos',
  templateUrl: './01-seguros-ativos.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, RecordList],
  providers: [Policies],
})
export class DashboardSegurosSegurosAtivos01SegurosAtivosPage {
  readonly pages = { cancelamento: screens.DashboardSegurosSegurosAtivos02CancelamentoPage };

  constructor(
    readonly policies: Policies,
    private readonly navCtrl: NavCtrl,
  ) {}

  /** Also when the customer comes back: they may have given one up. */
  async ionViewWillEnter() {
    await this.policies.action__getActiveInsurances();
  }

  async action__cancelInsurance({ id, display: { createdAt } }: PolicyEntry) {
    await this.navCtrl.push(this.pages.cancelamento, { insurance: { id, createdAt } });
  }
}
