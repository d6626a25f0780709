import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { type MenuEntry, MenuList } from '@kit/views/menu-list';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

/** The life insurance menu. */
@Component({
  selector: 'page-dashboard-seguros-seguro-saude-menu',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList],
  template: `
    <page-header title="Seguros" />
    <ion-content>
      <menu-list [entries]="menuItems" (go)="go($event)" />
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardSegurosSeguroSaudeMenuPage {
  readonly pages = {
    'contratar-seguro': screens.DashboardSegurosLandingPagePage,
    'meus-seguros': screens.DashboardSegurosSeguroSaudeMeusSegurosPage,
  };
  readonly menuItems: MenuEntry<keyof typeof this.pages>[] = [
    { title: 'Contratar seguro', key: 'contratar-seguro' },
    { title: 'Meus seguros', key: 'meus-seguros' },
  ];

  constructor(private readonly navCtrl: NavCtrl) {}

  async go(key: keyof typeof this.pages) {
    await this.navCtrl.push(this.pages[key]);
  }
}
