import { type AfterViewInit, Component, ElementRef, viewChild } from '@angular/core';
import { App } from '@capacitor/app';
import { Capacitor, SystemBars, SystemBarsStyle } from '@capacitor/core';
import { SplashScreen } from '@capacitor/splash-screen';
import { IonApp } from '@ionic/angular/ion-app';
import { IonNav } from '@ionic/angular/ion-nav';
import { Platform } from '@ionic/angular/platform';
import { Events } from './core/events';
import { Loading } from './core/loading';
import { UtilAlerts } from './core/util-alerts';
import { keepContentsInOrder } from './kit/elements/contents-order';
import { NavCtrl } from './kit/nav-ctrl';
import { Session } from './kit/session/session';
import { followBrowserBack, leaveInBrowser } from './native/back-web';
import { Storage } from './native/storage';
import { deleteLeftovers } from './native/temporary-files';
import { screens } from './screens';

/** The steps of an account opening. Each is the only page on the stack; going back would lose the data. */
const SIGNUP_STEPS = [
  screens.Cadastro02DadosDeContatoPage,
  screens.Cadastro03DadosParaCorrespondenciaPage,
  screens.Cadastro04CadastrarSenhaPage,
  screens.Cadastro05ConclusaoInicialPage,
  screens.Cadastro06EnviarDocumentosIntroPage,
  screens.Cadastro06ConfirmarFotoPage,
  screens.Cadastro07EnviarSelfieIntroPage,
  screens.Cadastro07ConfirmarFotoPage,
  screens.Cadastro08ConclusaoEnvioPage,
  screens.Cadastro09CompletarDadosPage,
  screens.Cadastro09CompletarDadosSkipPage,
  screens.Cadastro10ConclusaoFinalPage,
];

/**
 * Alone on the stack, these pages lead back to the login page: the first and the last page of password recovery, a
 * refused account, and what an applicant sees before the steps above.
 */
const OUTSIDE = [
  screens.Login__08__RedefinirSenha_ConfirmacaoDadosPage,
  screens.Login08RedefinirSenhaSucessoPage,
  screens.Login09DocumentacaoReprovadaPage,
  screens.Cadastro__01__SobrePage,
  screens.Cadastro00SobreDependente02ConclusaoPage,
];

/** The app's frame: start-up, the end of a session, and the phone's back button. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonNav],
  template: `
    <ion-app [class.waiting]="loading.active()">
      <ion-nav #appRoot />
      @if (loading.active()) {
        <div class="loading" [class.holds]="loading.holds()" role="status" aria-label="Carregando"></div>
      }
    </ion-app>
  `,
})
export class AppRootComponent implements AfterViewInit {
  private readonly appRoot = viewChild.required<unknown, ElementRef<HTMLIonNavElement>>('appRoot', {
    read: ElementRef,
  });

  private pressed = Promise.resolve();

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly platform: Platform,
    private readonly storage: Storage,
    private readonly events: Events,
    private readonly session: Session,
    private readonly utilAlerts: UtilAlerts,
    readonly loading: Loading,
  ) {
    keepContentsInOrder();
  }

  async ngAfterViewInit() {
    this.appRoot().nativeElement.addEventListener('click', (event) => this.blockTaps(event), true);
    this.navCtrl.attach(this.appRoot().nativeElement);
    await this.platform.ready();
    this.setup__systemBars();
    this.setup__zoom();
    // Every run begins signed out.
    void this.session.clear();
    if (Capacitor.isNativePlatform()) void deleteLeftovers();
    void this.setRootPage().finally(() => this.uncover());
    this.events.subscribe('user:idle', () => this.endSession());
    this.events.subscribe('user:maxTriesWrongPassword', () =>
      this.session.end(screens.Login__08__RedefinirSenha_ConfirmacaoDadosPage),
    );
    document.addEventListener('backbutton', () => this.pressBack());
    if (Capacitor.isNativePlatform()) return;
    followBrowserBack();
    addEventListener('pageshow', (event) => void this.endRestored(event));
    // Closing or reloading the app would hide the outcome of a payment.
    addEventListener('beforeunload', (event) => this.loading.holds() && event.preventDefault());
  }

  /**
   * Blocks taps while the page waits for a response, even before the loading indicator is drawn. Otherwise a tap could
   * open another page: the response would wait for the customer to return, and the indicator can block the way back.
   */
  private blockTaps(event: Event) {
    const kept = this.loading.holds() ? '.ion-page' : 'ion-content';
    if (!this.loading.active() || !(event.target as Element).closest(kept)) return;
    event.preventDefault();
    event.stopPropagation();
  }

  private setup__systemBars() {
    if (!Capacitor.isNativePlatform()) return;
    void SystemBars.setStyle({ style: SystemBarsStyle.Light });
  }

  /** iPhones zoom in on a field whose text is smaller than 16 px, and the app offers no way to zoom out again. */
  private setup__zoom() {
    if (!Capacitor.isNativePlatform()) return;
    document.querySelector<HTMLMetaElement>('meta[name=viewport]')!.content += ', maximum-scale=1';
  }

  /** Removes what covered the first page while it was loading. */
  private async uncover() {
    if (Capacitor.isNativePlatform()) void SplashScreen.hide();
    const start = document.querySelector('.start');
    await start?.animate({ opacity: 0 }, { duration: 200, fill: 'forwards' }).finished;
    start?.remove();
  }

  async setRootPage() {
    const introLeft = await this.storage.get('intro:status:hide');
    const page = introLeft === true ? screens.Login01LoginPage : screens.IntroPage;
    await this.navCtrl.setRoot(page);
  }

  /** After a visit to another site, the browser may restore the app as it was left, and show it to the next user. */
  private async endRestored({ persisted }: PageTransitionEvent) {
    if (persisted && (await this.storage.get('general:data:session_token'))) await this.session.end();
  }

  private endSession() {
    const alert = this.utilAlerts.create({
      message: 'Seu tempo de acesso expirou.</p><p>Por favor, identifique-se novamente.',
      okButton: { label: 'Entendi', action: () => this.session.end() },
      first: true,
    });
    // The alert may stay open for hours. Whoever finds the phone must not see the account behind it.
    alert.classList.add('opaque');
  }

  /** Handles each press after the previous one, so that none is lost. */
  private pressBack() {
    // A dialog for the camera or a photo closes even during an operation, which may be waiting for it.
    const dialog = [...document.querySelectorAll('dialog.tool')].at(-1);
    if (dialog) return void dialog.dispatchEvent(new Event('cancel'));
    const press = () => this.action__back();
    this.pressed = this.pressed.then(press, press);
  }

  /** Answers an open alert; else asks before leaving the app on an entry page; else goes back one page. */
  private async action__back() {
    // The customer must not leave a payment, for example.
    if (this.loading.holds()) return;
    await this.navCtrl.settled();
    // A payment may have begun in the meantime.
    if (this.loading.holds()) return;
    // The first page is not open yet.
    if (!this.navCtrl.length()) return;
    const sheet = [...document.querySelectorAll<HTMLIonModalElement>('ion-modal, ion-action-sheet')].at(-1);
    if (sheet) return void sheet.dismiss(undefined, 'backdrop');
    const entry = this.navCtrl.isOn(screens.DashboardHomePage, screens.Login01LoginPage);
    // An answered alert stays in the document while it fades out.
    const alert = document.querySelector('.alert:not([data-answered])');
    const isOk = entry && !alert?.matches('[data-tap-only]');
    const button = alert?.querySelector<HTMLElement>(isOk ? '#dashboardOk' : '#popUp');
    if (button) button.click();
    else if (entry || this.navCtrl.isOn(screens.IntroPage)) this.askToLeave();
    else if (this.navCtrl.canGoBack()) await this.navCtrl.pop();
    else if (this.navCtrl.isOn(...SIGNUP_STEPS)) console.info("User is signingUp, can't go back");
    else if (this.navCtrl.isOn(...OUTSIDE)) await this.session.end();
    else await this.navCtrl.setRoot(screens.DashboardHomePage);
  }

  private askToLeave() {
    this.utilAlerts.create({
      message: 'Olá, com esta ação você sairá do aplicativo. Deseja mesmo sair?',
      okButton: { label: 'Não' },
      cancelButton: { label: 'Sim', action: () => this.leave() },
      escape: 'ok',
      // Even before an alert that offers no way out, such as new terms of use.
      first: true,
    });
  }

  private async leave() {
    if (Capacitor.isNativePlatform()) return App.exitApp().catch(() => undefined);
    // The browser may keep the app as it was left, and show it to the next user.
    await this.session.end();
    leaveInBrowser();
  }
}
