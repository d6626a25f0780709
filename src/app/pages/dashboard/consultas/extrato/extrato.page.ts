import { Component, computed, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import { UtilAlerts } from '@core/util-alerts';
import { Busy } from '@kit/busy';
import { dayjs } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import type { ShownPeriod } from '@kit/lists/period-filter';
import { PeriodDay, PeriodList, type Total, type WantedPeriod } from '@kit/lists/period-list';
import { Rows } from '@kit/lists/rows';
import { NavCtrl } from '@kit/nav-ctrl';
import { reais } from '@kit/text';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { type MovementType, statementOf } from './statement';

/** The days and the type of movement that the statement shows. */
export interface StatementFilter extends ShownPeriod {
  movimentType?: MovementType;
}

/** The account's movements by day, with what came in and what went out. */
@Component({
  selector: 'page-dashboard-consultas-extrato',
  templateUrl: './extrato.page.html',
  imports: [PAGE_FRAME, PeriodList, PeriodDay, Rows, DashboardTabsComponent],
})
export class DashboardConsultasExtratoPage {
  readonly pages = {
    listagem: screens.DashboardConsultasBoletosEmitidos02ListagemPage,
    exportar: screens.DashboardConsultasExtratoExportarPage,
    filtro: screens.DashboardConsultasExtratoFiltroPage,
  };
  readonly navParams = input<StatementFilter>();
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  readonly entries = signal<ReturnType<typeof statementOf>['days']>([]);
  readonly totals = signal(totalsOf({ income: 0, expense: 0 }));
  readonly custom = computed(() => (this.navParams()?.filterCustom ? this.navParams() : undefined));
  readonly reais = reais;
  private period!: WantedPeriod;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
    private readonly utilAlerts: UtilAlerts,
  ) {}

  async action__getData(period: WantedPeriod) {
    this.period = period;
    this.state.set('waiting');
    const result = await this.apiCtrl.c('statement:GetStatement', period, QUIET);
    if (result.status === 'error') return this.state.set('failed');
    const { days, totals, hasRows } = statementOf(result.data.transactions, this.custom()?.movimentType);
    this.entries.set(days);
    this.totals.set(totalsOf(totals));
    this.state.set('ready');
    if (hasRows) return;
    this.utilAlerts.create({
      message:
        'Ops, você não realizou nenhuma movimentação no período filtrado. Continue aproveitando as vantagens do seu cartão!',
      okButton: { label: 'Entendi' },
    });
  }

  /** Opens the boletos credited from the start of the month to this day. */
  async action__showBillets(date: Date) {
    const day = dayjs(date);
    const month = { startDate: day.startOf('month').format('YYYY-MM-DD'), endDate: day.format('YYYY-MM-DD') };
    await this.busy.run(this, async () => {
      const result = await this.apiCtrl.c('boleto:GetBilletsCreditedDate', month, { displayToasts: false });
      if (result.status === 'error' || !result.data.length) return;
      await this.navCtrl.push(this.pages.listagem, {
        startDate: month.endDate,
        endDate: month.endDate,
        invoices: result.data,
      });
    });
  }

  async go(key: 'exportar' | 'filtro') {
    if (key === 'exportar') return this.navCtrl.push(this.pages.exportar);
    const { startDate, endDate, isCustom } = this.period;
    const movimentType = this.custom()?.movimentType;
    await this.navCtrl.push(this.pages.filtro, { startDate, endDate, filterCustom: isCustom, movimentType });
  }
}

const totalsOf = ({ income, expense }: { income: number; expense: number }): Total[] => [
  { label: 'Entrada', amount: income, type: 'income' },
  { label: 'Saída', amount: expense, type: 'expense' },
];
