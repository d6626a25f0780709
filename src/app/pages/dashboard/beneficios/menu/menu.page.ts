import { Component, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT } from '@core/api-types';
import type { DrogasilBenefit } from '@core/endpoints/customs';
import { EnvCtrl } from '@core/env-ctrl';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { Position } from '@kit/position';
import { type MenuEntry, MenuList } from '@kit/views/menu-list';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

type Key = keyof DashboardBeneficiosMenuPage['pages'];

/** The benefits that the partner offers this customer besides the account. */
@Component({
  selector: 'page-dashboard-beneficios-menu',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList],
  template: `
    <page-header title="Benefícios" />
    <ion-content>
      <menu-list [entries]="menuItems()" (go)="go($event)" />
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardBeneficiosMenuPage {
  readonly pages = {
    seguros: screens.DashboardSegurosMenuPage,
    cupons: screens.DashboardBeneficiosLecuponPage,
    drogasil: screens.DashboardDrogasilMenuPage,
    odontoprev: screens.OdontoprevBeneficiosPage,
  };
  readonly menuItems = signal<readonly MenuEntry<Key>[]>([]);
  private drogasilCustomer?: DrogasilBenefit;
  /** Whether the customer's documents are complete. A tap before the response waits for it. */
  private readonly documents: Promise<boolean | undefined>;

  constructor(
    envCtrl: EnvCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    private readonly position: Position,
    private readonly storage: Storage,
  ) {
    this.menuItems.set([
      { title: 'Seguros', key: 'seguros' },
      { title: 'Cupons de Desconto', key: 'cupons', shown: envCtrl.activeFeatures.includes('lecupon') },
    ]);
    this.documents = gates.documentsState({ displayToasts: true });
    void this.action__getInfoBenefitDrogasilCustomer();
    void this.action__getOdontoprevPermission();
  }

  private async action__getInfoBenefitDrogasilCustomer() {
    const user = await this.storage.get('general:data:user_info');
    if (!user) return;
    const result = await this.apiCtrl.c('customs:GetInfoBenefitDrogasilCustomer', { customerId: user.id }, SILENT);
    if (result.status === 'error' || result.data.status !== 'active') return;
    this.drogasilCustomer = result.data;
    this.append({ title: 'Drogasil', key: 'drogasil' });
  }

  private async action__getOdontoprevPermission() {
    const result = await this.apiCtrl.c('customs:GetBenefitPermission', { benefitProviderName: 'Odontoprev' }, SILENT);
    if (result.status === 'success') this.append({ title: 'Odontoprev', key: 'odontoprev' });
  }

  /** Adds the entry at the end, so that no other entry moves just as the customer taps it. */
  private append(entry: MenuEntry<Key>) {
    this.menuItems.update((entries) => [...entries, entry]);
  }

  async go(key: Key) {
    await this.busy.run(this, async () => {
      if (key === 'seguros') await this.openInsurances();
      else if (key === 'cupons') await this.openCoupons();
      else if (key === 'odontoprev') await this.openDentalPlan();
      else await this.navCtrl.push(this.pages.drogasil, { drogasilCustomer: this.drogasilCustomer! });
    });
  }

  private async openInsurances() {
    const message = 'Você precisa habilitar o seu Token para conseguir acessar seguros.';
    if (!(await this.gates.softToken({ message, enable: 'push' }))) return;
    if (await this.gates.documents({ state: this.documents })) await this.navCtrl.push(this.pages.seguros);
  }

  private async openDentalPlan() {
    const user = await this.storage.get('general:data:user_info');
    if (!user) return;
    const result = await this.apiCtrl.c('customs:GetOdontoprevStatus', { customerId: user.id });
    if (result.status === 'success') await this.navCtrl.push(this.pages.odontoprev, { userPlanData: result.data });
  }

  private async openCoupons() {
    const result = await this.apiCtrl.c('customs:AuthenticateUserLecupon');
    if (result.status === 'error') return;
    const geolocation = await this.getUserLocation();
    if (geolocation) await this.navCtrl.push(this.pages.cupons, { geolocation, authData: result.data });
  }

  private getUserLocation() {
    return this.position.get({
      options: { enableHighAccuracy: false, timeout: 5000, maximumAge: 0 },
      alert:
        'Precisamos acessar sua localização para encontrar os estabelecimentos próximos de você que possuem cupons de desconto! Por favor, altere as configurações de permissão e ative o GPS.',
    });
  }
}
