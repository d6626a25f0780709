import { Component, type OnInit, computed, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { PayrollRecord } from '@core/endpoints/transfers';
import { UtilToasts } from '@core/util-toasts';
import { dayjs } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { RecordList } from '@kit/lists/record-list';
import { Once } from '@kit/once';
import { by, formatCurrency } from '@kit/text';
import { Storage } from '@native/storage';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { Decided } from '../decided';
import { PayrollRows } from './payroll-rows';
import { RowSelection } from './row-selection';

/** All pending payroll payments in one list. No menu leads here: "Folha de Pagamento" opens `pendentes.page.ts`. */
@Component({
  selector: 'page-dashboard-servicos-folha-pagamento',
  templateUrl: './folha-pagamento.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, PayrollRows, RecordList],
})
export class DashboardServicosFolhaPagamentoPage implements OnInit {
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  readonly payrollList = signal<PayrollRecord[]>([]);
  readonly selection = computed(() => new RowSelection(this.payrollList()));
  readonly payrollTotal = computed(() =>
    this.state() === 'ready'
      ? formatCurrency(
          this.selection()
            .ticked()
            .reduce((sum, { amount }) => sum + amount, 0),
        )
      : '',
  );

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly decided: Decided,
    private readonly once: Once,
    private readonly storage: Storage,
    private readonly utilToasts: UtilToasts,
  ) {}

  async ngOnInit() {
    await this.action_getPayrollList();
  }

  async action_getPayrollList() {
    this.state.set('waiting');
    const result = await this.apiCtrl.c('transfers:getInternalTransfers', { type: 'payroll' }, QUIET);
    if (result.status === 'error') return this.state.set('failed');
    const sorted = this.decided
      .leaveOut('payroll request', result.data)
      .sort(by(({ customer_fullname }) => customer_fullname));
    this.payrollList.set(
      sorted.map((request) => ({
        id: request.id,
        customerName: request.customer_socialName ?? request.customer_fullname,
        destinationDocument: request.customer_cpf ?? '',
        amount: request.internal_transfer_requests_amount,
        transactionDate: request.transaction_date,
      })),
    );
    this.state.set('ready');
  }

  async action__approveMultiple(value: 'accepted' | 'refused') {
    const selection = this.selection();
    const ids = selection.ticked().map(({ id }) => id);
    const done = await this.once.send(selection, {
      name: 'payroll requests',
      proof: {
        where: 'se os registros ainda estão em aberto',
        label: 'Atualizar lista',
        open: () => this.action_getPayrollList(),
      },
      send: async () => {
        const user = await this.storage.get('general:data:user_info');
        const approval = {
          value,
          approvalDate: dayjs().format('YYYY-MM-DD [00:00:00]'),
          approveCustomerId: user?.id ?? '',
        };
        const requestData = ids.map((requestId) => ({ requestId, ...approval }));
        return this.apiCtrl.c('transfers:ApproveInternalRequests', { requestData }, QUIET);
      },
    });
    if (!done) return;
    this.decided.add('payroll request', ids);
    const outcome = value === 'accepted' ? 'aprovada' : 'recusada';
    const message =
      ids.length > 1 ? `Folhas de pagamento ${outcome}s com sucesso!` : `Folha de pagamento ${outcome} com sucesso!`;
    void this.utilToasts.say('success', message, 6000);
    await this.action_getPayrollList();
  }
}
