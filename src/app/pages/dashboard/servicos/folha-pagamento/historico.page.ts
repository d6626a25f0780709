import { Component, type OnInit, input, linkedSignal, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { type Period, QUIET } from '@core/api-types';
import type { PayrollBatch } from '@core/endpoints/transfers';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { RecordList } from '@kit/lists/record-list';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { PayrollCard } from './payroll-card';
import { type PayrollStatus, PayrollTabs } from './payroll-tabs';

export interface PastPayrolls extends Partial<Period> {
  status: 'accepted' | 'refused';
}

/** Payrolls that were approved or refused, in whole or in part. */
@Component({
  selector: 'page-dashboard-servicos-folha-pagamento-historico',
  templateUrl: './historico.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, PayrollCard, PayrollTabs, RecordList],
})
export class DashboardServicosFolhaPagamentoHistoricoPage implements OnInit {
  readonly pages = {
    filtro: screens.DashboardServicosFolhaPagamentoHistoricoFiltroPage,
    pendentes: screens.DashboardServicosFolhaPagamentoPendentesPage,
    detalhamento: screens.DashboardServicosFolhaPagamentoHistoricoDetalhamentoPage,
  };
  readonly navParams = input.required<Pick<PastPayrolls, 'status'>>();
  /** Status and period of the listed payrolls. */
  readonly params = linkedSignal<PastPayrolls>(() => this.navParams());
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  readonly payrollList = signal<PayrollBatch[]>([]);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
  ) {}

  async ngOnInit() {
    await this.action_getPayrollList(this.params());
  }

  async action_getPayrollList(params: PastPayrolls) {
    this.params.set(params);
    this.state.set('waiting');
    const result = await this.apiCtrl.c('transfers:GetPayrollList', params, QUIET);
    // Another tab may have been tapped meanwhile.
    if (params !== this.params()) return;
    if (result.status === 'success') this.payrollList.set(result.data);
    this.state.set(result.status === 'success' ? 'ready' : 'failed');
  }

  async action_openSearch() {
    const period = await this.navCtrl.ask(this.pages.filtro);
    if (period) await this.action_getPayrollList({ status: this.params().status, ...period });
  }

  async action_goTo(status: PayrollStatus) {
    if (status === 'waiting') await this.navCtrl.pushAndDrop(this.pages.pendentes, undefined, 1);
    else await this.action_getPayrollList({ status });
  }

  async action_goToDetails(payrollList: PayrollBatch) {
    await this.navCtrl.push(this.pages.detalhamento, { status: this.params().status, payrollList });
  }
}
