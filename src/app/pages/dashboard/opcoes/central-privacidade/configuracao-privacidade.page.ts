import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { MenuList } from '@kit/views/menu-list';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { PrivacyTerms } from './privacy-terms';

/** The groups of privacy settings. */
@Component({
  selector: 'page-dashboard-opcoes-central-privacidade-configuracao-privacidade',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList, PrivacyTerms],
  template: `
    <page-header title="Central de Privacidade" />
    <ion-content>
      <h2>Configurações de Privacidade</h2>
      <p>Aqui você pode alterar suas preferências de privacidade</p>
      <menu-list [entries]="menuItems" (go)="go($event)" />
      <privacy-terms />
    </ion-content>
    <dashboard-tabs active="opcoes" />
  `,
})
export class DashboardOpcoesCentralPrivacidadeConfiguracaoPrivacidadePage {
  readonly pages = { general: screens.DashboardOpcoesCentralPrivacidadeConfiguracaoPrivacidadeGeralPage };
  readonly menuItems = [{ title: 'Geral', key: 'general' }] as const;

  constructor(private readonly navCtrl: NavCtrl) {}

  go(key: keyof typeof this.pages) {
    return this.navCtrl.push(this.pages[key]);
  }
}
