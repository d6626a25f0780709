import { Component } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { type MenuEntry, MenuList } from '@kit/views/menu-list';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

/** The kinds of insurance that the partner offers. */
@Component({
  selector: 'page-dashboard-seguros-menu',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList],
  template: `
    <page-header title="Seguros" />
    <ion-content>
      <menu-list [entries]="menuItems" (go)="go($event)" />
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardSegurosMenuPage {
  readonly pages = {
    'seguro-celular': screens.DashboardSegurosSeguroCelularMenuPage,
    'seguros-saude': screens.DashboardSegurosSeguroSaudeMenuPage,
  };
  readonly menuItems: MenuEntry<keyof typeof this.pages>[];

  constructor(
    { activeFeatures }: EnvCtrl,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
  ) {
    this.menuItems = [
      { title: 'Seguro Celular', key: 'seguro-celular', shown: activeFeatures.includes('insurance') },
      { title: 'Seguro de Vida', key: 'seguros-saude', shown: activeFeatures.includes('mag') },
    ];
  }

  async go(key: keyof typeof this.pages) {
    // A life insurance covers the account holder, so it is closed to invited users.
    if (key === 'seguros-saude' && !this.gates.holder()) return;
    await this.navCtrl.push(this.pages[key]);
  }
}
