import { Component, type OnInit, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { MagProposal } from '@core/endpoints/customs';
import { formatDate } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { RecordList } from '@kit/lists/record-list';
import { NavCtrl } from '@kit/nav-ctrl';
import { reais } from '@kit/text';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

/** The colour class of each status; other statuses have none. */
const COLOURS: Record<string, string | undefined> = {
  'Em análise': 'pending',
  'Em Processamento': 'pending',
  Recusada: 'expense',
  Suspensa: 'expense',
  Implantada: 'income',
};

const shown = (proposal: MagProposal) => ({
  ...proposal,
  displayServiceValue: reais(proposal.serviceValue),
  displayCreatedAt: formatDate('DMY', proposal.createdAt),
  statusClass: COLOURS[proposal.status] ?? '',
});

/** The customer's life insurance proposals. */
@Component({
  selector: 'page-dashboard-seguros-seguro-saude-meus-seguros',
  templateUrl: './meus-seguros.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, RecordList],
})
export class DashboardSegurosSeguroSaudeMeusSegurosPage implements OnInit {
  readonly pages = { 'landing-page': screens.DashboardSegurosLandingPagePage };
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  readonly insurances = signal<readonly ReturnType<typeof shown>[]>([]);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
  ) {}

  async ngOnInit() {
    await this.action__getInsurancesList();
  }

  async action__getInsurancesList() {
    this.state.set('waiting');
    const result = await this.apiCtrl.c('customs:GetCustomerMagInsurances', undefined, QUIET);
    if (result.status === 'success') this.insurances.set(result.data.proposals.map(shown));
    this.state.set(result.status === 'success' ? 'ready' : 'failed');
  }

  async action__goTo() {
    await this.navCtrl.push(this.pages['landing-page']);
  }
}
