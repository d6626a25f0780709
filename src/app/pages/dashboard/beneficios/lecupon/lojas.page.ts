import { Component, type OnInit, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { LecuponOrganization } from '@core/endpoints/customs';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { RecordList } from '@kit/lists/record-list';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { ClubVisit } from './club';

export interface StoreFilter {
  /** Empty for all categories. */
  category_id: string;
  organization_type: 'physical' | 'online' | 'physical_online';
}

/** The club's stores near the customer. Scrolling to the end loads more. */
@Component({
  selector: 'page-dashboard-beneficios-lecupon-lojas',
  imports: [PAGE_FRAME, DashboardTabsComponent, RecordList],
  template: `
    <page-header title="Lecupon">
      <button type="button" (click)="handleFilter()"><vector src="general/filter" /> Filtrar</button>
    </page-header>
    <ion-content>
      <h2>Todas as Lojas</h2>
      <record-list
        empty="Nenhuma loja encontrada."
        [state]="state()"
        [rows]="organizations()"
        (retry)="getOrganizations()"
        (endReached)="getOrganizations()"
      >
        <div class="list">
          @for (store of organizations(); track $index) {
            <button type="button" (click)="goToCupons(store)">
              <span class="text">{{ store.name }}</span>
              <vector src="general/arrow-sm-right" />
            </button>
          }
        </div>
      </record-list>
      <record-list [state]="more()" [rows]="[]" (retry)="getOrganizations()" />
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardBeneficiosLecuponLojasPage implements OnInit {
  readonly navParams = input.required<ClubVisit & { filterData?: StoreFilter }>();
  readonly pages = {
    cupons: screens.DashboardBeneficiosLecuponCuponsPage,
    filtro: screens.DashboardBeneficiosLecuponLojasFiltroPage,
  };
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  readonly organizations = signal<LecuponOrganization[]>([]);
  /** The loading state of the next page of stores. */
  readonly more = signal<'waiting' | 'failed' | 'ready'>('ready');
  /** The number of the last page loaded. */
  private page = 0;
  private isComplete = false;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
  ) {}

  async ngOnInit() {
    await this.getOrganizations();
  }

  /** Loads the next page of stores. */
  async getOrganizations() {
    if (this.isComplete || this.more() === 'waiting') return;
    const state = this.page ? this.more : this.state;
    state.set('waiting');
    const { authData, geolocation, filterData } = this.navParams();
    const { organization_type: kind = 'physical_online', category_id: category } = filterData ?? {};
    const result = await this.apiCtrl.c(
      'customs:getOrganizations',
      {
        authData,
        ...geolocation,
        page: this.page + 1,
        ...(kind !== 'physical_online' && { organization_type: kind }),
        ...(category && { category_id: Number(category) }),
      },
      QUIET,
    );
    if (result.status === 'success') {
      this.page++;
      this.isComplete = !result.data.length;
      this.organizations.update((stores) => [...stores, ...result.data]);
    }
    state.set(result.status === 'success' ? 'ready' : 'failed');
  }

  async goToCupons({ id, name }: LecuponOrganization) {
    const { authData, geolocation } = this.navParams();
    await this.navCtrl.push(this.pages.cupons, { authData, geolocation, organization: { id, name } });
  }

  async handleFilter() {
    const { authData, geolocation } = this.navParams();
    await this.navCtrl.push(this.pages.filtro, { authData, geolocation });
  }
}
