import { Component } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { EnvCtrl } from '@core/env-ctrl';
import { html } from '@core/markup';
import { UtilAlerts } from '@core/util-alerts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { MenuList } from '@kit/views/menu-list';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { PrivacyTerms } from './privacy-terms';

const MENU = [
  { title: 'Acesso aos Meus Dados', key: 'acesso-meus-dados' },
  { title: 'Configurações de Privacidade', key: 'configuracao-privacidade' },
  { title: 'Portabilidade de Dados', key: 'portabilidade-dados' },
] as const;

/** The privacy centre: access to the customer's data, privacy settings and data portability. */
@Component({
  selector: 'page-dashboard-opcoes-central-privacidade',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList, PrivacyTerms],
  template: `
    <page-header title="Central de Privacidade" />
    <ion-content>
      <menu-list [entries]="menuItems" (go)="go($event)" />
      <privacy-terms />
    </ion-content>
    <dashboard-tabs active="opcoes" />
  `,
})
export class DashboardOpcoesCentralPrivacidadePage {
  readonly pages = {
    'configuracao-privacidade': screens.DashboardOpcoesCentralPrivacidadeConfiguracaoPrivacidadePage,
    'acesso-meus-dados': screens.CentralPrivacidadeConfiguracaoPrivacidadeAcessoMeusDadosPage,
  };
  readonly menuItems = MENU;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly envCtrl: EnvCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly utilAlerts: UtilAlerts,
  ) {}

  async go(key: (typeof MENU)[number]['key']) {
    if (key === 'acesso-meus-dados') this.askForData();
    else if (key === 'portabilidade-dados') this.explainPortability();
    else await this.navCtrl.push(this.pages[key]);
  }

  private askForData() {
    this.utilAlerts.create({
      message: html`Ao solicitar uma cópia dos seus dados pessoais, você receberá no seu e-mail em no máximo 15 dias uma descrição de quais dados seus a ${this.envCtrl.appName} armazena.</p><p>Entre eles podem estar dados cadastrais, dados de conta e dados fornecidos a outros produtos contratados através do nosso app.`,
      okButton: { label: 'SOLICITAR', action: () => this.action__requestData() },
      cancelButton: { label: 'Cancelar' },
    });
  }

  private explainPortability() {
    this.utilAlerts.create({
      message:
        'Obrigado pela sua solicitação.</p><p>Infelizmente não podemos cumprir o pedido de portabilidade neste momento, pois não há regulamento acerca de quais dados devemos comunicar às demais empresas prestadoras de serviços e de que modo devemos fazê-lo de forma segura e interoperável.</p><p>No entanto, caso você tenha interesse, podemos lhe enviar seus dados pessoais para que você mesmo encaminhe à empresa de sua preferência e ela os importe para seus sistemas. Para isso, basta solicitar o “Acesso aos meus dados”.',
      okButton: { label: 'Entendi' },
    });
  }

  private async action__requestData() {
    await this.busy.run(this, async () => {
      const result = await this.apiCtrl.c('userdata:CustomerDataUsageRequest');
      if (result.status === 'success') await this.navCtrl.pushAndDrop(this.pages['acesso-meus-dados'], undefined, 1);
    });
  }
}
