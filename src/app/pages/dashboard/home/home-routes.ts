import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import { EnvCtrl } from '@core/env-ctrl';
import { Events } from '@core/events';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { Gates } from '@kit/gates';
import { NavCtrl, menuOf } from '@kit/nav-ctrl';
import { IntroFlag } from '@kit/session/intro-flag';
import { MenuItemsCtrl } from '@kit/session/menu-items-ctrl';
import { UtilNative } from '@kit/util-native';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { HomeCustomer } from './home-customer';

/** Menu entries that stay closed while the customer's documents are missing. */
const NEEDS_DOCUMENTS = ['pagar-contas', 'enviar-dinheiro', 'realizar-doacoes', 'emitir-boleto'];
/** Menu entries for which an invited user needs one of these permissions. */
const NEEDS_PERMISSION = new Map([
  ['cadastrar-faturas', { anyOf: ['ask-for-payment'], purpose: 'cadastrar faturas' }],
  ['cadastrar-ted', { anyOf: ['ask-for-ted'], purpose: 'realizar transferências' }],
  ['pagar-contas', { anyOf: ['payment', 'approve-payment'], purpose: 'pagar contas' }],
  ['enviar-dinheiro', { anyOf: ['ted', 'approve-ted'], purpose: 'enviar dinheiro' }],
]);

/** The pages behind the home menu. Their keys also come from the server, in menus and banners. */
@Injectable({ providedIn: 'root' })
export class HomeRoutes {
  readonly pages = menuOf({
    servicos: screens.DashboardServicosPage,
    token: screens.DashboardServicosToken00InicioPage,
    'colocar-dinheiro': screens.DashboardColocarDinheiro01IntroPage,
    'enviar-dinheiro': screens.DashboardEnviarDinheiro01InicioPage,
    consultas: screens.DashboardConsultasPage,
    'pagar-contas': screens.DashboardPagarContasPage,
    'emitir-boleto': screens.Dashboard__Home_EmitirBoleto__01__IntroPage,
    'meu-qrcode': screens.DashboardOpcoesMeuQrcode01DefinirValorPage,
    extrato: screens.DashboardConsultasExtratoPage,
    'boletos-emitidos': screens.DashboardConsultasBoletosEmitidos01EscolherPeriodoPage,
    'pagamentos-realizados': screens.DashboardConsultasPagamentosRealizadosPage,
    'transferencias-realizadas': screens.DashboardConsultasTransferenciasRealizadasPage,
    'indicar-amigos': screens.DashboardServicosIndicarAmigos01DadosPage,
    tracking: screens.Login07TrackingPage,
    'realizar-doacoes': screens.DashboardServicosRealizarDoacoesPage,
    'meu-cartao': screens.DashboardOpcoesCartoesMenuPage,
    'solicitar-cartao': screens.DashboardOpcoesSolicitarCartao00IntroPage,
    notifications: screens.DashboardHomeNotificacoesPage,
    'cadastrar-faturas': screens.DashboardCadastrarFaturasPage,
    'cadastrar-ted': screens.DashboardCadastrarTed01InicioPage,
    beneficios: screens.DashboardBeneficiosMenuPage,
    'cartao-virtual': screens.DashboardOpcoesCartaoVirtualCadastrarCartaoVirtualPage,
    'enviar-documentos-alerta': screens.Login06EnviarDocumentosAlertaPage,
    cashback: screens.DashboardConsultasCashbackMenuPage,
    'buy-transfer': screens.CashbackComprasPage,
    'sell-transfer': screens.DashboardCashbackVendasPage,
  });

  constructor(
    private readonly customer: HomeCustomer,
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly envCtrl: EnvCtrl,
    private readonly menuItemsCtrl: MenuItemsCtrl,
    private readonly gates: Gates,
    private readonly busy: Busy,
    private readonly introFlag: IntroFlag,
    private readonly storage: Storage,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilNative: UtilNative,
    private readonly utilToasts: UtilToasts,
    events: Events,
  ) {
    // Receipts offer another payment or transfer. The page for it opens from here, because the home page may be closed.
    events.subscribe('dashboard:go', (key) => this.navCtrl.push(this.pages[key]));
  }

  async go(key: string, externalLink?: string, isCategory?: boolean): Promise<unknown> {
    if (externalLink) return this.askToLeave(externalLink);
    if (isCategory && (await this.openCategory(key))) return;
    if (!Object.hasOwn(this.pages, key)) return this.tip('Funcionalidade indisponível no momento.');
    const state = Promise.resolve(this.customer.documents);
    const check = () => this.gates.documents({ state });
    if (NEEDS_DOCUMENTS.includes(key) && !(await this.busy.run(this, check))) return;

    switch (key) {
      case 'emitir-boleto':
        return this.openBilling();
      case 'colocar-dinheiro':
        return this.openDeposit();
      case 'notifications':
        return this.navCtrl.push(screens.DashboardHomeNotificacoesPage, {
          notifications: this.customer.notifications(),
        });
      case 'meu-cartao':
        return (await this.busy.run(this, () => this.gates.cardProduct())) && this.navCtrl.push(this.pages[key]);
      case 'buy-transfer':
      case 'sell-transfer':
        return (await this.busy.run(this, () => this.softToken())) && this.navCtrl.push(this.pages[key]);
    }

    const needed = NEEDS_PERMISSION.get(key);
    if (needed && !(await this.gates.permission(needed))) return undefined;
    if (!this.envCtrl.isSubUser && this.menuItemsCtrl.menuItems()[0]?.[5]?.title) {
      await this.storage.set('general:hasClicked', true);
    }
    return this.navCtrl.push(this.pages[key]);
  }

  private askToLeave(address: string) {
    if (!/^https?:\/\//i.test(address)) return this.tip('Funcionalidade indisponível no momento.');
    this.utilAlerts.create({
      message: 'Você será redirecionado para um página externa. Deseja prosseguir?',
      okButton: { label: 'Prosseguir', action: () => this.utilNative.openAddress(address) },
      cancelButton: { label: 'Agora não' },
      tapOnly: true,
    });
  }

  /** False when the server knows no such category: the key may still be one of the app's own. */
  private async openCategory(key: string): Promise<boolean> {
    const result = await this.busy.run(this, () =>
      this.apiCtrl.c('userdata:GetMarketplaceCategoryByFeatureKey', key, { displayToasts: false }),
    );
    if (result?.status === 'error') return false;
    if (result) await this.navCtrl.push(screens.DashboardMarketplacePorCategoriaPage, result.data);
    return true;
  }

  private async openBilling() {
    const isIntroHidden = await this.introFlag.hidden({ device: 'emitir_boleto_intro:status:hide' });
    await this.navCtrl.push(isIntroHidden ? screens.DashboardEmitirBoleto02EmissaoPage : this.pages['emitir-boleto']);
  }

  private async openDeposit() {
    const result = await this.busy.run(this, () => this.apiCtrl.c('creditcard:GetCreditCardList', undefined, QUIET));
    if (result?.status !== 'success') return;
    const mainCard = result.data.findLast(({ master, status }) => master && status === 'active');
    await this.navCtrl.push(screens.DashboardColocarDinheiro01IntroPage, { mainCard });
  }

  private softToken() {
    return this.gates.softToken({
      message: 'Você precisa habilitar o seu Token para acessar essa funcionalidade.',
      testerPasses: false,
    });
  }

  private tip(message: string) {
    void this.utilToasts.say('tip', message, 6000);
  }
}
