import { Component, type OnInit, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { PayrollBatch, PayrollRecord } from '@core/endpoints/transfers';
import { UtilAlerts } from '@core/util-alerts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { RecordList } from '@kit/lists/record-list';
import { NavCtrl } from '@kit/nav-ctrl';
import { Once } from '@kit/once';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { Decided } from '../decided';
import { PayrollCard } from './payroll-card';
import { type PayrollFilter, PayrollRows } from './payroll-rows';
import { type PayrollStatus, PayrollTabs } from './payroll-tabs';
import { RowSelection } from './row-selection';

interface WaitingPayroll {
  batch: PayrollBatch;
  selection: RowSelection<PayrollRecord>;
}

const DONE = {
  accepted: '<h5>As transações estão sendo processadas!</h5><h6>Em breve você receberá o comprovante por email.</h6>',
  refused: '<h5>Os registros selecionados foram recusados.</h5><h6>Eles não serão pagos.</h6>',
};

/** Payrolls that await the company's decision. Each payment can be approved or refused separately. */
@Component({
  selector: 'page-dashboard-servicos-folha-pagamento-pendentes',
  templateUrl: './pendentes.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, PayrollCard, PayrollRows, PayrollTabs, RecordList],
})
export class DashboardServicosFolhaPagamentoPendentesPage implements OnInit {
  readonly pages = {
    filtro: screens.DashboardServicosFolhaPagamentoPendentesFiltroPage,
    historico: screens.DashboardServicosFolhaPagamentoHistoricoPage,
  };
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  readonly payrollList = signal<WaitingPayroll[]>([]);
  readonly filter = signal<PayrollFilter | undefined>(undefined);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly decided: Decided,
    private readonly navCtrl: NavCtrl,
    private readonly once: Once,
    private readonly utilAlerts: UtilAlerts,
  ) {}

  async ngOnInit() {
    await this.action_getPayrollList();
  }

  async action_getPayrollList() {
    this.state.set('waiting');
    const result = await this.apiCtrl.c('transfers:GetPayrollList', { status: 'waiting' }, QUIET);
    if (result.status === 'error') return this.state.set('failed');
    this.filter.set(undefined);
    const waiting = result.data
      .map((batch) => ({ ...batch, records: this.decided.leaveOut('payroll record', batch.records) }))
      .filter(({ records }) => records.length);
    this.payrollList.set(waiting.map((batch) => ({ batch, selection: new RowSelection(batch.records) })));
    this.state.set('ready');
  }

  async action_openSearch() {
    const filter = await this.navCtrl.ask(this.pages.filtro);
    if (filter) this.filter.set(filter);
  }

  async action__approveRecord({ batch: { id }, selection }: WaitingPayroll, status: 'accepted' | 'refused') {
    const payrollRecordsIds = selection.ticked().map((record) => record.id);
    const done = await this.once.send(selection, {
      name: `payroll ${id}`,
      proof: {
        where: 'se os registros ainda estão em aberto',
        label: 'Atualizar lista',
        open: () => this.action_getPayrollList(),
      },
      send: () => this.apiCtrl.c('transfers:ApprovePayroll', { payrollId: id, payrollRecordsIds, status }, QUIET),
    });
    if (!done) return;
    this.decided.add('payroll record', payrollRecordsIds);
    this.utilAlerts.create({
      message: DONE[status],
      okButton: { label: 'Entendi', action: () => this.action_getPayrollList() },
    });
  }

  async action_goTo(status: PayrollStatus) {
    if (status !== 'waiting') await this.navCtrl.pushAndDrop(this.pages.historico, { status }, 1);
  }
}
