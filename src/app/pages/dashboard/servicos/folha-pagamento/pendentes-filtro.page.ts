import { Component } from '@angular/core';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { PayrollSearch } from './payroll-search';

/** Looks for somebody in the payrolls that wait. */
@Component({
  selector: 'page-dashboard-servicos-folha-pagamento-pendentes-filtro',
  imports: [DashboardTabsComponent, PayrollSearch],
  template: `
    <payroll-search formKey="pendentes-filtro" />
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardServicosFolhaPagamentoPendentesFiltroPage {}
