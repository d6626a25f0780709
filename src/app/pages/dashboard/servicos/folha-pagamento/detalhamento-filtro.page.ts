import { Component, input } from '@angular/core';
import { NavCtrl } from '@kit/nav-ctrl';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { PayrollFilter } from './payroll-rows';
import { PayrollSearch } from './payroll-search';
import { DATE_LABELS } from './payroll-tabs';

/** Searches the payments of an approved or refused payroll. */
@Component({
  selector: 'page-dashboard-servicos-folha-pagamento-detalhamento-filtro',
  imports: [DashboardTabsComponent, PayrollSearch],
  template: `
    <payroll-search
      formKey="detalhamento-filtro"
      [dateLabel]="labels[navParams().status]"
      (submitted)="answer($event)"
    />
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardServicosFolhaPagamentoDetalhamentoFiltroPage {
  readonly navParams = input.required<{ status: 'accepted' | 'refused' }>();
  readonly labels = DATE_LABELS;

  constructor(private readonly navCtrl: NavCtrl) {}

  answer(filter: PayrollFilter) {
    return this.navCtrl.answer(filter);
  }
}
