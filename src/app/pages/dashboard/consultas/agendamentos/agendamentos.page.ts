import { Component, type OnInit, computed, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { type Period, QUIET } from '@core/api-types';
import { EnvCtrl } from '@core/env-ctrl';
import { UtilAlerts } from '@core/util-alerts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { RecordList } from '@kit/lists/record-list';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import {
  type Cancellation,
  type ScheduleFilter,
  type ScheduleItem,
  lastDays,
  paymentItem,
  transferItem,
} from './schedules';

const TABS = { ativos: 'Ativos', efetivados: 'Efetivados', cancelados: 'Cancelados' };
type Tab = keyof typeof TABS;
/** Undefined if the request failed. */
type Answer = Record<Tab, ScheduleItem[]> | undefined;

/** Scheduled bills and transfers: waiting, paid and cancelled. */
@Component({
  selector: 'dashboard-consultas-agendamentos',
  templateUrl: './agendamentos.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, RecordList],
})
export class DashboardConsultasAgendamentosPage implements OnInit {
  readonly pages = {
    confirmacao: screens.DashboardConsultasAgendamentosConfirmacaoCancelamentoPage,
    filtro: screens.DashboardConsultasAgendamentosFiltroPage,
  };
  readonly tabs = Object.entries(TABS) as [Tab, string][];
  readonly _active = signal<Tab>('ativos');
  /** How many requests were sent last, and their responses so far. Responses to earlier requests are dropped. */
  private readonly asked = signal({ kinds: 0, answers: signal<readonly Answer[]>([]) });
  readonly activeData = computed(() =>
    this.asked()
      .answers()
      .flatMap((answer) => answer?.[this._active()] ?? []),
  );
  /** Shown below the list: bills may be listed while transfers still load or have failed, or the reverse. */
  readonly state = computed(() => {
    const { kinds, answers } = this.asked();
    if (answers().length < kinds) return 'waiting';
    return answers().includes(undefined) ? 'failed' : 'ready';
  });
  private params: ScheduleFilter = { ...lastDays(31), scheduleType: 'todos' };

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly envCtrl: EnvCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly utilAlerts: UtilAlerts,
  ) {}

  async ngOnInit() {
    await this.action__setData();
  }

  async action__setData() {
    const { scheduleType } = this.params;
    const answers = signal<readonly Answer[]>([]);
    const kinds = [
      ...(scheduleType === 'externalTransfer' ? [] : [this.action__getPayments(this.params)]),
      ...(scheduleType === 'payments' ? [] : [this.action__getExternalTransfers(this.params)]),
    ];
    this.asked.set({ kinds: kinds.length, answers });
    await Promise.all(
      kinds.map(async (kind) => {
        const answer = await kind;
        answers.update((earlier) => [...earlier, answer]);
      }),
    );
  }

  async action__filterData() {
    const filter = await this.navCtrl.ask(this.pages.filtro);
    this.params = { ...this.params, ...filter };
    await this.action__setData();
  }

  mayCancel({ action }: Cancellation): boolean {
    return this.envCtrl.mayPay(action === 'payment:cancelPaymentSchedule' ? 'payment' : 'ted');
  }

  action_cancelSchedule({ id, action }: Cancellation) {
    this.utilAlerts.create({
      message: 'Tem certeza de que deseja cancelar este agendamento ?',
      // Closes this list: a new one opens afterwards and shows what became of the schedule.
      okButton: {
        label: 'Sim',
        action: () => this.navCtrl.pushAndDrop(this.pages.confirmacao, { id, action }, 1),
      },
      cancelButton: { label: 'Não' },
    });
  }

  private async action__getPayments(period: Period): Promise<Answer> {
    const result = await this.apiCtrl.c('payment:GetSchedulePayments', period, QUIET);
    if (result.status === 'error') return undefined;
    const { scheduledPayments, paidPayments, canceledPayments } = result.data;
    return {
      ativos: scheduledPayments.map(paymentItem),
      efetivados: paidPayments.map(paymentItem),
      cancelados: canceledPayments.map(paymentItem),
    };
  }

  private async action__getExternalTransfers(period: Period): Promise<Answer> {
    const result = await this.apiCtrl.c('transfers:GetScheduleTransfers', period, QUIET);
    if (result.status === 'error') return undefined;
    const { scheduledTransfers, paidTransfers, canceledTransfers } = result.data;
    return {
      ativos: scheduledTransfers.map(transferItem),
      efetivados: paidTransfers.map(transferItem),
      cancelados: canceledTransfers.map(transferItem),
    };
  }
}
