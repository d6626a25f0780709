import { Component, type OnInit, computed, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { type ApiResult, SILENT } from '@core/api-types';
import type { ReferralEntry, ReferralFilter, ReferralTotals } from '@core/endpoints/transfers';
import { formatDate } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { RecordList } from '@kit/lists/record-list';
import { Rows } from '@kit/lists/rows';
import { NavCtrl } from '@kit/nav-ctrl';
import { reais } from '@kit/text';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

/** What the filter page has set. */
export interface ShownReferrals extends Partial<ReferralFilter> {
  filterCustom?: boolean;
}

/** The cashback that the customer has earned through referrals, and the people referred. */
@Component({
  selector: 'page-dashboard-consultas-cashback-por-indicacao',
  templateUrl: './por-indicacao.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, RecordList, Rows],
})
export class DashboardConsultasCashbackPorIndicacaoPage implements OnInit {
  readonly pages = {
    'indicar-amigos': screens.DashboardServicosIndicarAmigos01DadosPage,
    filtro: screens.DashboardConsultasCashbackPorIndicacaoFiltroPage,
  };
  readonly navParams = input<ShownReferrals>();
  /** The current filter and order: by name, unless the customer chose another. The filter page starts with both. */
  readonly shown = computed(() => ({
    ...this.navParams(),
    order: this.navParams()?.order ?? ('fullname-asc' as const),
  }));
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  readonly indicationsCashback = signal<{ name: string; registrationDate: string }[]>([]);
  readonly totals = signal<ReferralTotals>({});
  readonly reais = reais;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
  ) {}

  async ngOnInit() {
    await this.setup__load();
  }

  async setup__load() {
    this.state.set('waiting');
    const { order, name, startDate, endDate } = this.shown();
    const [people, totals] = await Promise.all([
      this.apiCtrl.c('transfers:GetMyIndicationsCashback', { order, name, startDate, endDate }, SILENT),
      this.apiCtrl.c('transfers:GetAmountsReceivedByRecommendation', undefined, SILENT),
    ]);
    const [found, sums] = [knownOr<ReferralEntry[]>(people, []), knownOr<ReferralTotals>(totals, {})];
    if (!found || !sums) return this.state.set('failed');
    this.indicationsCashback.set(
      found.map(({ fullname, accession_date }) => ({
        name: fullname ?? '',
        registrationDate: formatDate('DMY', accession_date),
      })),
    );
    this.totals.set(sums);
    this.state.set('ready');
  }

  async goToFilter(shown?: ShownReferrals) {
    await this.navCtrl.push(this.pages.filtro, shown);
  }

  async action__invite() {
    await this.navCtrl.push(this.pages['indicar-amigos']);
  }
}

/** A customer without a referral code has referred nobody. Undefined if the request failed. */
function knownOr<T>(result: ApiResult<T>, none: T): T | undefined {
  if (result.status === 'success') return result.data;
  return result.errorType === 'affiliate_not_found' ? none : undefined;
}
