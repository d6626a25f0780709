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
/** How long a typed password stays in its field, in milliseconds: as long as an idle session lasts by default. */
const PASSWORD_KEPT = 6 * 60_000;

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

  /** The documents as typed, with punctuation. */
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
    // A running timer would keep the page in memory, with the password of the signed-in customer.
    destroyRef.onDestroy(() => clearInterval(this.forgetting));
    this.business = envCtrl.envAppCnpj;
    this.user_label = this.business ? 'CNPJ' : 'CPF';
    this.version = envCtrl.appVersion;
    this.appName = envCtrl.appName;
  }

  async ngAfterViewInit() {
    // Ends any session, because whoever continues from this page, for example with a signup, may be somebody else.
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
    // Keeps what somebody has begun to type meanwhile.
    if (!saved || this.login()) return;
    if (this.business) this.fill('usercpf', formatMask(saved.cpf, CPF));
    this.fill('login', saved.cnpj ? formatMask(saved.cnpj, CNPJ) : formatMask(saved.cpf, CPF));
  }

  private fill(name: keyof LoginForm, text: string) {
    this.utilForms.selectChange(this.element.nativeElement, text, FORM, name);
  }

  /** Asks one thing at a time: first whether to resume a signup, then for access to the position. */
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

  /** Called on every input: the next fields appear as soon as a document is complete. */
  setup__login(text: string, enter?: Event) {
    this.login.set(text);
    if (text.length < (this.business ? CNPJ : CPF).length) return;
    this.fingerprintArea.set(false);
    if (!this.business) return;
    this.openTab('typed-cnpj');
    // Enter moves on to the user's CPF instead of submitting the form.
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
    // The field in use disappears, which would close the keyboard. The customer is still typing, so the next field is
    // rendered and focused at once.
    this.changes.detectChanges();
    this.element.nativeElement.querySelector<HTMLElement>('.field-group:not([hidden]) input')?.focus();
  }

  private isInUse() {
    // iPhones don't focus a tapped button.
    return !!this.life.top.used || !!this.element.nativeElement.querySelector(':is(input, button):focus');
  }

  /** Fetches what the sign-in needs while the customer types the password. */
  async prepare() {
    (await this.signIn()).prepare();
  }

  /** Clears a typed password after a while: whoever picks up the phone later must not be able to sign in with it. */
  forgetLater({ target }: Event) {
    clearInterval(this.forgetting);
    if (!(target as HTMLInputElement).value) return;
    const deadline = Date.now() + PASSWORD_KEPT;
    // A timeout would pause while the phone sleeps. Clearing the field calls this method, which stops the interval.
    this.forgetting = setInterval(() => Date.now() >= deadline && this.fill('password', ''), 1000);
  }

  private async signIn(): Promise<SignIn> {
    return this.injector.get((await import('./sign-in')).SignIn);
  }

  async action__handleSubmit({ login, usercpf = '', password }: LoginForm) {
    const documents = this.business ? { cnpj: login, cpf: usercpf } : { cpf: login };
    const sent = this.busy.run(this, async () => (await this.signIn()).run(documents, password, this.latLong()));
    // The customer was sent to choose a new password, and comes back with it.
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
