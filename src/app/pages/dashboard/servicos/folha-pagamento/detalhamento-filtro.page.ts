import { Component, input } from '@angular/core';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { PayrollSearch } from './payroll-search';
import { DATE_LABELS } from './payroll-tabs';

/** Looks for payments in a payroll that has been decided on. */
@Component({
  selector: 'page-dashboard-servicos-folha-pagamento-detalhamento-filtro',
  imports: [DashboardTabsComponent, PayrollSearch],
  template: `
    <payroll-search formKey="detalhamento-filtro" [dateLabel]="labels[navParams().status]" />
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardServicosFolhaPagamentoDetalhamentoFiltroPage {
  readonly navParams = input.required<{ status: 'accepted' | 'refused' }>();
  readonly labels = DATE_LABELS;
}
