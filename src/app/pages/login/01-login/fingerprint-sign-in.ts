import { Component, input, output, signal } from '@angular/core';
import { EnvCtrl } from '../../../core/env-ctrl';
import { UtilAlerts } from '../../../core/util-alerts';
import { Busy } from '../../../kit/busy';
import { Fingerprint, type FingerprintLogin } from '../../../kit/fingerprint';
import { SignIn } from './sign-in';

/** Signs in whoever has set up the fingerprint on this phone. */
@Component({
  selector: 'fingerprint-sign-in',
  template: `
    <div class="reveal" [class.show]="open() && touchID_data()">
      <div class="action action-cancel">
        <button type="button" (click)="setup__touchID_Login()">Acessar com Biometria</button>
      </div>
    </div>
  `,
})
export class FingerprintSignIn {
  readonly open = input.required<boolean>();
  readonly location = input<string>();
  /** The documents and the password are the only way in. */
  readonly unavailable = output();
  readonly touchID_data = signal<FingerprintLogin | undefined>(undefined);

  constructor(
    private readonly busy: Busy,
    private readonly envCtrl: EnvCtrl,
    private readonly fingerprint: Fingerprint,
    private readonly signIn: SignIn,
    private readonly utilAlerts: UtilAlerts,
  ) {
    void this.setup__touchID();
  }

  private async setup__touchID() {
    this.touchID_data.set(await this.fingerprint.stored());
    if (!this.touchID_data()) this.unavailable.emit();
  }

  async setup__touchID_Login() {
    const stored = this.touchID_data();
    if (!stored) return;
    this.signIn.prepare();
    await this.busy.run(this, async () => {
      const password = await this.unlock(stored);
      if (!password) return;
      const [cnpj, cpf] = [stored.login.slice(0, -11), stored.login.slice(-11)];
      const documents = this.envCtrl.envAppCnpj ? { cnpj, cpf } : { cpf };
      const errorType = await this.signIn.run(documents, password, this.location());
      // Only these say that the password was changed elsewhere: a failing network is no reason to forget it.
      if (errorType === 'wrong_password' || errorType === 'invalid_credentials') await this.dropOutdated();
    });
  }

  private async unlock(stored: FingerprintLogin): Promise<string | undefined> {
    try {
      return await this.fingerprint.unlock(stored);
    } catch (error) {
      if ((error as Error).message === 'FINGERPRINT_CANCELLED') this.offerErasing();
      else this.unavailable.emit();
      return undefined;
    }
  }

  private offerErasing() {
    this.utilAlerts.create({
      message: 'Deseja apagar os dados de Biometria?',
      okButton: { label: 'Apagar', action: () => this.action__eraseTouchData() },
      cancelButton: { label: 'Cancelar' },
    });
  }

  private async dropOutdated() {
    await this.action__eraseTouchData();
    // The warning before a password is blocked matters more.
    if (this.utilAlerts.isOpen()) return;
    const document = this.envCtrl.envAppCnpj ? 'CNPJ' : 'CPF';
    this.utilAlerts.create({
      message: `Você atualizou seus dados de acesso. Utilize seu ${document} e ao entrar habilite a Biometria.`,
      okButton: { label: 'Continuar', action: () => undefined },
    });
  }

  async action__eraseTouchData() {
    await this.fingerprint.erase();
    this.touchID_data.set(undefined);
    this.unavailable.emit();
  }
}
