import { Component, type OnInit, computed } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT, type CallOptions } from '@core/api-types';
import type { Marketplace } from '@core/endpoints/userdata';
import { EnvCtrl } from '@core/env-ctrl';
import { UtilAlerts } from '@core/util-alerts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { Session } from '@kit/session/session';
import { MenuList, type MenuEntry } from '@kit/views/menu-list';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../tabs/tabs.component';

/** Keys for menu entries, without the two pages of the shop that "configurar-marketplace" opens. */
type Entry = Exclude<keyof DashboardOpcoesPage['pages'], 'dados' | 'detalhes-marketplace'> | 'logout';

const SHOP_WELCOME = 'general:banner:marketplace';

/** The customer's settings menu, including sign-out. */
@Component({
  selector: 'page-dashboard-opcoes',
  templateUrl: './opcoes.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList],
})
export class DashboardOpcoesPage implements OnInit {
  readonly pages = {
    'dados-cadastrais': screens.DashboardOpcoesDadosCadastraisPage,
    'configurar-marketplace': screens.MarketplacePage,
    'detalhes-marketplace': screens.DashboardOpcoesConfigurarMarketplaceDetalhesMarketplacePage,
    dados: screens.DashboardOpcoesConfigurarMarketplace01DadosPage,
    'meu-cartao': screens.DashboardOpcoesCartoesMenuPage,
    'meu-qrcode': screens.DashboardOpcoesMeuQrcode01DefinirValorPage,
    'autorizacao-dependentes': screens.DashboardOpcoesAutorizacaoDependentesPage,
    dashboard: screens.DashboardHomePage,
    tracking: screens.Login07TrackingPage,
    'meus-limites': screens.DashboardOpcoesMeusLimitesInicio01Page,
    'responder-pergunta-antiga': screens.DashboardPerguntaAntigaPagePage,
    'security-question': screens.DashboardCriarPerguntaPage,
    'central-privacidade': screens.DashboardOpcoesCentralPrivacidadePage,
    'confirmacao-dados': screens.DashboardOpcoesAlterarPerguntaConfirmacaoDadosPage,
  };
  readonly menuItems = computed(() => {
    const { activeFeatures, isSubUser } = this.envCtrl;
    const entries: MenuEntry<Entry>[] = [
      { title: 'Meus Dados', key: 'dados-cadastrais' },
      { title: 'Configurar Marketplace', key: 'configurar-marketplace', shown: !isSubUser },
      { title: 'Meu Cartão', key: 'meu-cartao', shown: !isSubUser },
      { title: 'QRCode', key: 'meu-qrcode' },
      { title: 'Pergunta de Segurança', key: 'security-question' },
      { title: 'Meus Limites', key: 'meus-limites' },
      { title: 'Central de Privacidade', key: 'central-privacidade' },
      { title: 'Status da Conta', key: 'tracking' },
      { title: 'Sair da Conta', key: 'logout' },
    ];
    if (activeFeatures.includes('dependents')) {
      entries.splice(isSubUser ? 6 : 4, 0, { title: 'Autorização de Dependentes', key: 'autorizacao-dependentes' });
    }
    return entries;
  });
  private marketplaceFound?: Marketplace;

  constructor(
    private readonly envCtrl: EnvCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly gates: Gates,
    private readonly busy: Busy,
    private readonly session: Session,
    private readonly storage: Storage,
    private readonly utilAlerts: UtilAlerts,
  ) {}

  /** Looks up the shop silently: the menu works without it, and most customers come for something else. */
  ngOnInit() {
    void this.getMarketplace(SILENT);
  }

  async go(key: Entry) {
    switch (key) {
      case 'logout':
        return this.askToLogout();
      case 'configurar-marketplace':
        return this.busy.run(this, () => this.goToMarketplace());
      case 'meu-cartao':
        return this.busy.run(this, () => this.goToCards());
      case 'autorizacao-dependentes':
        return this.busy.run(this, () => this.goToDependents());
      case 'security-question':
        return this.goToSecurityQuestion();
      default:
        return this.navCtrl.push(this.pages[key]);
    }
  }

  private askToLogout() {
    this.utilAlerts.create({
      message: 'Deseja mesmo sair de sua conta?',
      okButton: { label: 'Sair', action: () => this.action__logout() },
      cancelButton: { label: 'Cancelar' },
    });
  }

  action__logout() {
    return this.session.end();
  }

  /** Looks up the customer's shop, if there is one. Resolves to false only if the request fails. */
  async getMarketplace(options?: CallOptions): Promise<boolean> {
    const result = await this.apiCtrl.c('userdata:GetMarketplace', undefined, options);
    if (result.status === 'success' && result.data.id) this.marketplaceFound = result.data;
    return result.status === 'success';
  }

  private async goToMarketplace() {
    // A customer who may already have a shop must not be asked to open one.
    if (!(await this.getMarketplace()) && !this.marketplaceFound) return;
    const welcome = await this.storage.get(SHOP_WELCOME);
    if (!welcome) await this.storage.set(SHOP_WELCOME, { doNotShowAgain: false });
    const settings = this.marketplaceFound ? 'detalhes-marketplace' : 'dados';
    const page = this.pages[welcome?.doNotShowAgain ? settings : 'configurar-marketplace'];
    await this.navCtrl.push(page, { marketplace: this.marketplaceFound });
  }

  private async goToCards() {
    if (await this.gates.cardProduct()) await this.navCtrl.push(this.pages['meu-cartao']);
  }

  private async goToDependents() {
    const message = 'Você precisa habilitar o seu Token para conseguir autorizar ou reprovar dependentes.';
    if (!(await this.gates.softToken({ message }))) return;
    if ((await this.gates.status()) === 'active') return this.navCtrl.push(this.pages['autorizacao-dependentes']);
    this.utilAlerts.create({
      message: 'Você precisa completar seus dados para conseguir autorizar ou reprovar dependentes.',
      okButton: {
        label: 'Verificar Meus Dados',
        action: () => this.navCtrl.rootThenPush(this.pages.dashboard, this.pages.tracking),
      },
      cancelButton: { label: 'Voltar' },
    });
  }

  private async goToSecurityQuestion() {
    if (this.envCtrl.isSubUser) return this.navCtrl.push(this.pages['security-question'], { activate2fa: true });
    this.utilAlerts.create({
      message:
        'Para realizar alterações na pergunta e na resposta de segurança, precisamos saber se você se recorda delas. Você se lembra?',
      okButton: { label: 'Sim', action: () => this.navCtrl.push(this.pages['responder-pergunta-antiga']) },
      cancelButton: { label: 'Não', action: () => this.navCtrl.push(this.pages['confirmacao-dados']) },
    });
  }
}
