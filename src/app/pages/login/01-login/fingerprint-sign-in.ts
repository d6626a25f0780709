import { Component, input, output, signal } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { EnvCtrl } from '@core/env-ctrl';
import { UtilAlerts } from '@core/util-alerts';
import { Busy } from '@kit/busy';
import { Fingerprint } from '@kit/session/fingerprint';
import { type Documents, SavedLogin } from '@kit/session/saved-login';
import { SignIn } from './sign-in';

/** Signs in whoever has set up the fingerprint on this phone. */
@Component({
  selector: 'fingerprint-sign-in',
  host: { class: 'reveal', '[class.show]': 'open() && touchID_login()' },
  template: `
    <div class="action action-cancel">
      <button type="button" (click)="setup__touchID_Login()">Acessar com Biometria</button>
    </div>
  `,
})
export class FingerprintSignIn {
  readonly open = input.required<boolean>();
  readonly location = input<string>();
  /** Emitted when only documents and password can sign the customer in. */
  readonly unavailable = output();
  readonly touchID_login = signal(false);

  constructor(
    private readonly busy: Busy,
    private readonly envCtrl: EnvCtrl,
    private readonly fingerprint: Fingerprint,
    private readonly platform: Platform,
    private readonly savedLogin: SavedLogin,
    private readonly signIn: SignIn,
    private readonly utilAlerts: UtilAlerts,
  ) {
    void this.setup__touchID();
  }

  private async setup__touchID() {
    this.touchID_login.set(!!(await this.fingerprint.owner()));
    if (!this.touchID_login()) this.unavailable.emit();
  }

  async setup__touchID_Login() {
    this.signIn.prepare();
    await this.busy.run(this, async () => {
      const owner = await this.fingerprint.owner();
      const password = await this.unlock(owner);
      if (!owner || !password) return;
      const errorType = await this.signIn.run(owner, password, this.location());
      // Both mean that the password was changed elsewhere. After other errors, the stored password may still be right.
      if (errorType === 'wrong_password' || errorType === 'invalid_credentials') await this.dropOutdated();
    });
  }

  /** Returns the stored password. Only a final failure deletes it: a misread finger may match the next time. */
  private async unlock(owner?: Documents) {
    try {
      return await this.fingerprint.unlock();
    } catch (error) {
      const { message } = error as Error;
      if (message === 'FINGERPRINT_INVALIDATED') await this.dropInvalidated(owner);
      else if (message !== 'FINGERPRINT_CANCELLED') this.fingerprint.sayFailed();
      else if (!this.platform.is('ios')) this.offerErasing();
      return undefined;
    }
  }

  private async dropInvalidated(owner?: Documents) {
    // Fills in the owner's documents for the sign-in by password, whoever signed in last.
    if (owner) await this.savedLogin.set(owner);
    await this.action__eraseTouchData();
    this.utilAlerts.create({
      message:
        'A Biometria deste aparelho foi alterada. Por segurança, entre com sua senha e habilite o acesso novamente em:' +
        '<br/> <b>Serviços > Habilitação de Biometria</b>.',
      okButton: { label: 'Entendi' },
    });
  }

  private offerErasing() {
    this.utilAlerts.create({
      message: 'Deseja apagar os dados de Biometria?',
      // On this page the phone's back button presses `okButton`.
      okButton: { label: 'Cancelar' },
      cancelButton: { label: 'Apagar', action: () => this.action__eraseTouchData() },
      escape: 'ok',
    });
  }

  private async dropOutdated() {
    await this.action__eraseTouchData();
    // An open alert may warn that the password will be blocked, which matters more.
    if (this.utilAlerts.isOpen()) return;
    const document = this.envCtrl.envAppCnpj ? 'CNPJ' : 'CPF';
    this.utilAlerts.create({
      message: `Você atualizou seus dados de acesso. Utilize seu ${document} e ao entrar habilite a Biometria.`,
      okButton: { label: 'Continuar' },
    });
  }

  async action__eraseTouchData() {
    await this.fingerprint.erase();
    this.touchID_login.set(false);
    this.unavailable.emit();
  }
}
