import { Component, input, signal } from '@angular/core';
import type { PayrollBatch } from '@core/endpoints/transfers';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { PayrollCard } from './payroll-card';
import { type PayrollFilter, PayrollRows } from './payroll-rows';
import { DATE_LABELS, type PayrollStatus, PayrollTabs } from './payroll-tabs';

/** Either the approved or the refused payments of one payroll. */
@Component({
  selector: 'page-dashboard-servicos-folha-pagamento-historico-detalhamento',
  imports: [PAGE_FRAME, DashboardTabsComponent, PayrollCard, PayrollRows, PayrollTabs],
  template: `
    <page-header title="Folha de Pagamento" />
    <ion-content>
      <payroll-tabs [active]="navParams().status" (go)="action_goTo($event)" />
      <payroll-card decidedBy="Autorizada por" [payroll]="navParams().payrollList" />
      <payroll-rows
        [rows]="navParams().payrollList.records"
        [filter]="filter()"
        [dateLabel]="labels[navParams().status]"
        [day]="navParams().status === 'accepted' ? 'transactionDate' : 'approvalDate'"
      >
        <button type="button" class="link" (click)="action_openSearch()">
          <vector src="pages/dashboard/servicos/folha-pagamento/search" /> Buscar
        </button>
      </payroll-rows>
    </ion-content>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardServicosFolhaPagamentoHistoricoDetalhamentoPage {
  readonly pages = {
    filtro: screens.DashboardServicosFolhaPagamentoDetalhamentoFiltroPage,
    pendentes: screens.DashboardServicosFolhaPagamentoPendentesPage,
    historico: screens.DashboardServicosFolhaPagamentoHistoricoPage,
  };
  readonly navParams = input.required<{ status: 'accepted' | 'refused'; payrollList: PayrollBatch }>();
  readonly filter = signal<PayrollFilter | undefined>(undefined);
  readonly labels = DATE_LABELS;

  constructor(private readonly navCtrl: NavCtrl) {}

  async action_openSearch() {
    const { status } = this.navParams();
    const filter = await this.navCtrl.ask(this.pages.filtro, { status });
    if (filter) this.filter.set(filter);
  }

  async action_goTo(status: PayrollStatus) {
    if (status === 'waiting') await this.navCtrl.push(this.pages.pendentes);
    else await this.navCtrl.push(this.pages.historico, { status });
  }
}
