import { Component } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

/** Introduces life insurance, and leads to a quote. */
@Component({
  selector: 'page-dashboard-seguros-landing-page',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
  template: `
    <page-header title="Faça sua cotação" />
    <notice
      picture="pages/dashboard/beneficios/seguros/landing-page"
      main="VER OPÇÕES"
      [headings]="['Seguros de vida ' + appName]"
      (mainTapped)="action__goTo('inicio')"
    >
      <p>Soluções completas de seguros de vida para garantir a sua segurança e da sua família.</p>
      <p>Temos planos que se encaixam no seu perfil, faça sua simulação e veja o que mais combina com você!</p>
    </notice>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardSegurosLandingPagePage {
  readonly pages = { inicio: screens.DashboardSegurosMagSeguro01CotacaoInicioPage };
  readonly appName: string;

  constructor(
    private readonly navCtrl: NavCtrl,
    { appName }: EnvCtrl,
  ) {
    this.appName = appName;
  }

  async action__goTo(key: keyof typeof this.pages) {
    await this.navCtrl.push(this.pages[key]);
  }
}
