import { Component, type OnInit, computed, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET, type Period } from '@core/api-types';
import type { IssuedBillet } from '@core/endpoints/boleto';
import { PageLife } from '@core/page-life';
import { UtilToasts } from '@core/util-toasts';
import { dayjs, formatDate } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { LineChart } from '@kit/lists/line-chart';
import { Rows } from '@kit/lists/rows';
import { Share } from '@kit/share';
import { reais } from '@kit/text';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { billetChart } from './billet-chart';

/** Boletos that the account has issued, and the period that they were requested for. */
export interface IssuedBilletListParams extends Period {
  invoices: IssuedBillet[];
}

/** Text and colour class of each status. Any other status shows no text. */
const STATES = new Map([
  ['paid', ['Pago', 'income']],
  ['not_paid', ['Não pago', 'expense']],
  ['in_compensation', ['Compensando', 'pending']],
  ['processing_compensation', ['Compensando', 'pending']],
]);

/** Issued boletos as a chart and a list, each with its document. */
@Component({
  selector: 'page-dashboard-consultas-boletos-emitidos-02-listagem',
  imports: [PAGE_FRAME, DashboardTabsComponent, LineChart, Rows],
  templateUrl: './02-listagem.page.html',
})
export class DashboardConsultasBoletosEmitidos02ListagemPage implements OnInit {
  readonly navParams = input.required<IssuedBilletListParams>();
  readonly points = computed(() => billetChart(this.navParams(), this.navParams().invoices));
  readonly entries = computed(() => this.navParams().invoices.map(rowOf));

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly life: PageLife,
    private readonly share: Share,
    private readonly utilToasts: UtilToasts,
  ) {}

  async ngOnInit() {
    await this.life.here(new Promise((resolve) => setTimeout(resolve, 3000)));
    this.utilToasts.oto('download_billet_pdf');
  }

  async action__downloadPDF(id: string) {
    await this.share.document({
      ask: 'Deseja baixar o PDF do boleto?',
      url: () => this.apiCtrl.c('boleto:GetBillet', { id }, QUIET),
      failed: 'Ocorreu um erro com a criação do PDF. Por favor, tente novamente mais tarde.',
    });
  }
}

function rowOf({ id, status, __boleto__: { createdat, duedate, amount, payerName, documentNumber } }: IssuedBillet) {
  const isOverdue = status === 'pending' && dayjs().isAfter(duedate, 'day');
  const [label = '', colour = ''] = STATES.get(isOverdue ? 'not_paid' : status.replace(/[ /]/g, '_')) ?? [];
  return {
    id,
    date: formatDate('DMY', createdat),
    value: reais(amount),
    payerName,
    documentNumber,
    status: label,
    colour,
  };
}
