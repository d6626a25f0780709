import { Component, type OnInit, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET, SILENT } from '@core/api-types';
import type { LecuponBranch, LecuponTicket } from '@core/endpoints/customs';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { RecordList } from '@kit/lists/record-list';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { StoreVisit } from './club';

/** A store's coupons, branch by branch. */
@Component({
  selector: 'page-dashboard-beneficios-lecupon-cupons',
  templateUrl: './cupons.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, RecordList],
})
export class DashboardBeneficiosLecuponCuponsPage implements OnInit {
  readonly navParams = input.required<StoreVisit>();
  readonly pages = { resgatar: screens.DashboardBeneficiosLecuponCuponsResgatarPage };
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  readonly cupons = signal<{ branch: LecuponBranch; ticket: LecuponTicket }[]>([]);
  /** Undefined until it is known. */
  readonly organizationIsFav = signal<boolean | undefined>(undefined);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
  ) {}

  async ngOnInit() {
    await Promise.all([this.getCupons(), this.checkOrganizationIsFav()]);
  }

  async getCupons() {
    const { authData, geolocation, organization } = this.navParams();
    this.state.set('waiting');
    const request = { authData, ...geolocation, page: 1, organization_id: organization.id };
    const result = await this.apiCtrl.c('customs:GetCupons', request, QUIET);
    if (result.status === 'success') {
      this.cupons.set(result.data.flatMap((branch) => (branch.tickets ?? []).map((ticket) => ({ branch, ticket }))));
    }
    this.state.set(result.status === 'success' ? 'ready' : 'failed');
  }

  private async checkOrganizationIsFav() {
    const { authData, organization } = this.navParams();
    const result = await this.apiCtrl.c('customs:getUserStaredOrganizations', { authData }, SILENT);
    if (result.status === 'error') return;
    const isFav = result.data.some(({ organization_id }) => Number(organization_id) === Number(organization.id));
    // The customer may have tapped the star meanwhile.
    this.organizationIsFav.update((known) => known ?? isFav);
  }

  async handleStarOrganization() {
    const { authData, organization } = this.navParams();
    const isFav = this.organizationIsFav();
    await this.busy.run(this, async () => {
      const action = isFav ? 'customs:UnstarOrganization' : 'customs:StarOrganization';
      const result = await this.apiCtrl.c(action, { authData, organization_id: organization.id });
      if (result.status === 'success') this.organizationIsFav.set(!isFav);
    });
  }

  async handleReedemTicket({ branch, ticket }: { branch: LecuponBranch; ticket: LecuponTicket }) {
    const { authData, organization } = this.navParams();
    const template = ticket.template ?? '';
    await this.navCtrl.push(this.pages.resgatar, { authData, organization, branch, ticket, template });
  }
}
