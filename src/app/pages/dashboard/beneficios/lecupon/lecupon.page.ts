import { Component, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { type MenuEntry, MenuList } from '@kit/views/menu-list';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { ClubVisit } from './club';

/** The coupon club: discounts at stores near the customer. */
@Component({
  selector: 'page-dashboard-beneficios-lecupon',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList],
  template: `
    <page-header title="Lecupon" />
    <ion-content>
      <menu-list [entries]="menuItems" (go)="go($event)" />
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardBeneficiosLecuponPage {
  readonly navParams = input.required<ClubVisit>();
  readonly pages = {
    cupons: screens.DashboardBeneficiosLecuponLojasPage,
    stared_brands: screens.DashboardBeneficiosLecuponMarcasFavoritasPage,
  };
  readonly menuItems: MenuEntry<keyof typeof this.pages>[] = [
    { title: 'Cupons Disponíveis', key: 'cupons' },
    { title: 'Marcas Favoritas', key: 'stared_brands' },
  ];

  constructor(private readonly navCtrl: NavCtrl) {}

  go(key: keyof typeof this.pages) {
    return this.navCtrl.push(this.pages[key], this.navParams());
  }
}
