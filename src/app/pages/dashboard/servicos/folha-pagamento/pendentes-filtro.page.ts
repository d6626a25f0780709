import { Component } from '@angular/core';
import { NavCtrl } from '@kit/nav-ctrl';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { PayrollFilter } from './payroll-rows';
import { PayrollSearch } from './payroll-search';

/** Searches the pending payrolls for a person. */
@Component({
  selector: 'page-dashboard-servicos-folha-pagamento-pendentes-filtro',
  imports: [DashboardTabsComponent, PayrollSearch],
  template: `
    <payroll-search formKey="pendentes-filtro" (submitted)="answer($event)" />
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardServicosFolhaPagamentoPendentesFiltroPage {
  constructor(private readonly navCtrl: NavCtrl) {}

  answer(filter: PayrollFilter) {
    return this.navCtrl.answer(filter);
  }
}
