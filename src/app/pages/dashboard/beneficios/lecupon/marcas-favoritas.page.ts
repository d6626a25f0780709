import { Component, type OnInit, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { LecuponStaredOrganization } from '@core/endpoints/customs';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { RecordList } from '@kit/lists/record-list';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { ClubVisit } from './club';

/** The stores that the customer has marked with a star. */
@Component({
  selector: 'page-dashboard-beneficios-lecupon-marcas-favoritas',
  imports: [PAGE_FRAME, DashboardTabsComponent, RecordList],
  template: `
    <page-header title="Lojas Favoritas" />
    <ion-content>
      <record-list
        empty="Você ainda não favoritou nenhuma loja."
        [state]="state()"
        [rows]="organizations()"
        (retry)="getUserStaredOrganizations()"
      >
        <div class="list">
          @for (store of organizations(); track store.organization_id) {
            <button type="button" (click)="go(store)">
              <span class="text">{{ store.organization_name }}</span>
              <vector src="general/arrow-sm-right" />
            </button>
          }
        </div>
      </record-list>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardBeneficiosLecuponMarcasFavoritasPage implements OnInit {
  readonly navParams = input.required<ClubVisit>();
  readonly pages = { cupons: screens.DashboardBeneficiosLecuponCuponsPage };
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  readonly organizations = signal<LecuponStaredOrganization[]>([]);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
  ) {}

  async ngOnInit() {
    await this.getUserStaredOrganizations();
  }

  async getUserStaredOrganizations() {
    const { authData, geolocation } = this.navParams();
    // The current list stays on screen until the new one arrives.
    if (this.state() === 'failed') this.state.set('waiting');
    const result = await this.apiCtrl.c('customs:getUserStaredOrganizations', { ...geolocation, authData }, QUIET);
    if (result.status === 'success') this.organizations.set(result.data);
    this.state.set(result.status === 'success' ? 'ready' : 'failed');
  }

  async go({ organization_id: id, organization_name: name }: LecuponStaredOrganization) {
    const { authData, geolocation } = this.navParams();
    await this.navCtrl.ask(this.pages.cupons, { authData, geolocation, organization: { id, name } });
    // The customer may have removed the star.
    await this.getUserStaredOrganizations();
  }
}
