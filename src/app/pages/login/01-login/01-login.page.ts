import {
  type AfterViewInit,
  ChangeDetectorRef,
  Component,
  DestroyRef,
  ElementRef,
  Injector,
  computed,
  signal,
} from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { PageLife } from '@core/page-life';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { UtilForms } from '@kit/forms/util-forms';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordField } from '@kit/password/password-field';
import { Position } from '@kit/position';
import { SavedLogin } from '@kit/session/saved-login';
import { Session } from '@kit/session/session';
import { SavedSignup } from '@kit/session/signup-draft';
import { formatMask } from '@kit/text';
import { InAppBrowser } from '@native/browser';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { FingerprintSignIn } from './fingerprint-sign-in';
import type { SignIn } from './sign-in';

const FORM = 'login-01-login';
const CPF = '000.000.000-00';
const CNPJ = '00.000.000/0000-00';
/** How long a typed password stays, in milliseconds: as long as a session in which nothing happens. */
const PATIENCE = 6 * 60_000;

/** Documents without punctuation. */
interface LoginForm {
  /** The company's CNPJ in business editions, else the customer's CPF. */
  login: string;
  usercpf?: string;
  password: string;
}

/** The way into the account: with documents and password, or with the fingerprint. */
@Component({
  selector: 'page-login-01-login',
  templateUrl: './01-login.page.html',
  imports: [PAGE_FRAME, FingerprintSignIn, PasswordField],
})
export class Login01LoginPage implements AfterViewInit {
  readonly pages = {
    cadastro: screens.Cadastro__01__SobrePage,
    'cadastro-pj': screens.Cadastro__PessoaJuridicaPage,
    'redefinir-senha': screens.Login__08__RedefinirSenha_ConfirmacaoDadosPage,
  };
  readonly business: boolean;
  readonly user_label: 'CNPJ' | 'CPF';
  readonly version: string;
  readonly appName: string;

  /** As they stand in their fields, with punctuation. */
  readonly login = signal('');
  readonly usercpf = signal('');
  readonly tab = signal<'typing-cnpj' | 'typed-cnpj'>('typing-cnpj');
  readonly passwordArea = computed(() =>
    this.business
      ? this.tab() === 'typed-cnpj' && this.usercpf().length === CPF.length
      : this.login().length === CPF.length,
  );
  readonly fingerprintArea = signal(true);
  /** A fingerprint has been set up on this phone. */
  readonly touchID_status = signal(false);
  /** Latitude and longitude, or "unknown"; the sign-in does not wait for it. */
  readonly latLong = signal<string | undefined>(undefined);
  private forgetting?: ReturnType<typeof setInterval>;

  constructor(
    private readonly changes: ChangeDetectorRef,
    private readonly element: ElementRef<HTMLElement>,
    private readonly injector: Injector,
    private readonly navCtrl: NavCtrl,
    private readonly envCtrl: EnvCtrl,
    private readonly busy: Busy,
    private readonly iab: InAppBrowser,
    private readonly life: PageLife,
    private readonly position: Position,
    private readonly savedLogin: SavedLogin,
    private readonly savedSignup: SavedSignup,
    private readonly session: Session,
    private readonly storage: Storage,
    private readonly utilForms: UtilForms,
    destroyRef: DestroyRef,
  ) {
    // It would keep the page in memory, with the password of who has signed in.
    destroyRef.onDestroy(() => clearInterval(this.forgetting));
    this.business = envCtrl.envAppCnpj;
    this.user_label = this.business ? 'CNPJ' : 'CPF';
    this.version = envCtrl.appVersion;
    this.appName = envCtrl.appName;
  }

  async ngAfterViewInit() {
    // Whichever way led here, nobody is signed in on this page: from it anyone gets on, into a signup say.
    void this.session.clear();
    this.utilForms.setup(this.element.nativeElement, [
      { key: FORM, gatherData: true, onSubmit: (_form, data: LoginForm) => this.action__handleSubmit(data) },
    ]);
    void this.setup__questions();
    if (await this.storage.get('general:status:touch_id_enabled')) this.touchID_status.set(true);
    else await this.setup__savedLogin();
  }

  async setup__savedLogin() {
    const saved = await this.savedLogin.get();
    // Somebody else may have begun to type meanwhile.
    if (!saved || this.login()) return;
    if (this.business) this.fill('usercpf', formatMask(saved.cpf, CPF));
    this.fill('login', saved.cnpj ? formatMask(saved.cnpj, CNPJ) : formatMask(saved.cpf, CPF));
  }

  private fill(name: keyof LoginForm, text: string) {
    this.utilForms.selectChange(this.element.nativeElement, text, FORM, name);
  }

  /** One question at a time: about a signup that was left, then about the position. */
  private async setup__questions() {
    const [isLocated] = await Promise.all([this.getUserLocation(), this.action__checkSignupStatus()]);
    if (isLocated || this.isInUse() || !this.navCtrl.isOn(screens.Login01LoginPage)) return;
    await this.position.offerSettings(
      'Para garantir sua segurança e da plataforma, armazenamos sua localização durante transações somente para fins ' +
        'de confirmação de sua identidade. A localização é necessária para utilização do aplicativo.</p><p>Por favor, ' +
        'permita o acesso nas configurações do app em seu aparelho e ative seu GPS.',
    );
  }

  private async getUserLocation(): Promise<boolean> {
    const position = await this.position.get({});
    this.latLong.set(position ? `${position.lat}, ${position.lng}` : 'unknown');
    return !!position;
  }

  private async action__checkSignupStatus() {
    const draft = await this.savedSignup.get();
    if (!draft) return;
    const { SignupResume } = await this.life.here(import('./signup-resume'));
    await this.injector.get(SignupResume).offer(draft);
  }

  /** Follows the typing: what comes next appears as soon as a document is complete. */
  setup__login(text: string, enter?: Event) {
    this.login.set(text);
    if (text.length < (this.business ? CNPJ : CPF).length) return;
    this.fingerprintArea.set(false);
    if (!this.business) return;
    this.openTab('typed-cnpj');
    // It leads on to the user's CPF; the form would be sent.
    enter?.preventDefault();
  }

  action__editCNPJ() {
    this.fingerprintArea.set(true);
    this.openTab('typing-cnpj');
  }

  private openTab(tab: 'typing-cnpj' | 'typed-cnpj') {
    const isInUse = this.isInUse();
    this.tab.set(tab);
    if (!isInUse) return;
    // The field in use disappears, and the phone's keyboard would go with it. At once: the next digit is on its way.
    this.changes.detectChanges();
    this.element.nativeElement.querySelector<HTMLElement>('.field-group:not([hidden]) input')?.focus();
  }

  private isInUse() {
    // On an iPhone a tapped button has no focus.
    return !!this.life.top.used || !!this.element.nativeElement.querySelector(':is(input, button):focus');
  }

  /** What the sign-in needs is fetched while the customer types the password. */
  async prepare() {
    (await this.signIn()).prepare();
  }

  /** Who could not sign in puts the phone away, and whoever takes it out again must not get in with their password. */
  forgetLater({ target }: Event) {
    clearInterval(this.forgetting);
    if (!(target as HTMLInputElement).value) return;
    const deadline = Date.now() + PATIENCE;
    // A timeout would stand still while the phone sleeps. What is filled in comes by here again, and ends this.
    this.forgetting = setInterval(() => Date.now() >= deadline && this.fill('password', ''), 1000);
  }

  private async signIn(): Promise<SignIn> {
    return this.injector.get((await import('./sign-in')).SignIn);
  }

  async action__handleSubmit({ login, usercpf = '', password }: LoginForm) {
    const documents = this.business ? { cnpj: login, cpf: usercpf } : { cpf: login };
    const sent = this.busy.run(this, async () => (await this.signIn()).run(documents, password, this.latLong()));
    // Who has been asked to choose a password comes back with another one.
    if ((await sent) === 'precondition_required') this.fill('password', '');
  }

  async recoverPassword() {
    const [login, usercpf] = [this.login(), this.usercpf()].map((text) => text.replace(/\D/g, ''));
    await this.savedLogin.set(this.business ? { cnpj: login, cpf: usercpf } : { cpf: login });
    await this.navCtrl.push(this.pages['redefinir-senha']);
  }

  async action__signup() {
    if (this.business) await this.navCtrl.push(this.pages['cadastro-pj']);
    else await this.navCtrl.push(this.pages.cadastro);
  }

  async action__openChatbot() {
    await this.iab.create(this.envCtrl.chatbot_link);
  }
}
