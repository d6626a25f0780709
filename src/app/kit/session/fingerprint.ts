import { Injectable } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { EnvCtrl } from '@core/env-ctrl';
import type { UserInfo } from '@core/user-info';
import { UtilToasts } from '@core/util-toasts';
import { Aes256 } from '@native/aes256';
import { SecureStore } from '@native/secure-store';
import { Storage } from '@native/storage';
import { AndroidTouch, IosTouch, isName } from '@native/touch';
import type { Documents } from './saved-login';

interface Credential {
  /** The CPF; in business editions the CNPJ and the CPF as one text. */
  login: string;
  /** Names the password that the phone keeps. */
  token: string;
}
/** Earlier versions of the app encrypted the password themselves on iPhones, and kept this beside it. */
interface KeyMaterial {
  key: string;
  iv: string;
}
/** Typed documents, or a customer's record. */
type Customer = Pick<UserInfo, 'cpf' | 'cnpj'>;

const CREDENTIAL = 'general:data:touch_id';
const KEY_MATERIAL = 'general:data:auth_id';
const ENABLED = 'general:status:touch_id_enabled';

/** Signing in with the fingerprint, for one customer a phone, which gives the password out for that finger only. */
@Injectable({ providedIn: 'root' })
export class Fingerprint {
  private readonly ios: boolean;

  constructor(
    platform: Platform,
    private readonly envCtrl: EnvCtrl,
    private readonly aes256: Aes256,
    private readonly androidTouch: AndroidTouch,
    private readonly iosTouch: IosTouch,
    private readonly secureStore: SecureStore,
    private readonly storage: Storage,
    private readonly utilToasts: UtilToasts,
  ) {
    this.ios = platform.is('ios');
  }

  /** Who signs in with the fingerprint on this phone; nobody before it is set up. */
  async owner(): Promise<Documents | undefined> {
    const credential = await this.stored();
    if (!credential) return undefined;
    const [cnpj, cpf] = [credential.login.slice(0, -11), credential.login.slice(-11)];
    return cnpj ? { cnpj, cpf } : { cpf };
  }

  /** Takes the place of an earlier one. False when the customer or the phone refuses: then nothing has changed. */
  async enrol(customer: Customer, password: string): Promise<boolean> {
    const login = this.documents(customer).join('');
    try {
      const earlier = await this.stored();
      const dialogTitle = 'Cadastre sua digital';
      const { token } = await this.androidTouch.encrypt({ username: login, password, dialogTitle });
      await this.store({ login, token });
      if (earlier && earlier.token !== token) await this.secureStore.remove(earlier.token);
      return true;
    } catch (error) {
      if (!(await this.iosTouch.isAvailable())) this.sayUnavailable();
      else if ((error as Error).message !== 'FINGERPRINT_CANCELLED') this.sayFailed();
      return false;
    }
  }

  /** Asks for the fingerprint and gives the owner's password. Fails like `IosTouch`. */
  async unlock(): Promise<string> {
    const credential = await this.stored();
    if (!credential) throw new Error('There is no stored password.');
    return this.decrypt(credential);
  }

  /** Keeps up with a password that was changed elsewhere; another customer's sign-in leaves the stored one alone. */
  async refresh(customer: Customer, password: string) {
    const credential = await this.stored();
    if (!this.ios || credential?.login !== this.documents(customer).join('')) return;
    // A finger that was added since must not open it. Android does not tell of one.
    if (await this.androidTouch.isKept(credential.token)) await this.androidTouch.keep(credential.login, password);
  }

  async erase() {
    const credential = await this.stored();
    if (credential) await this.secureStore.remove(credential.token);
    await Promise.all([this.secureStore.remove(CREDENTIAL), this.storage.remove(ENABLED)]);
  }

  /** Whether this customer was asked already to use the fingerprint on this phone. */
  async isOfferAnswered(customer: Customer): Promise<boolean> {
    return (await this.storage.get(this.offerKey(customer))) === false;
  }

  async answerOffer(customer: Customer) {
    await this.storage.set(this.offerKey(customer), false);
  }

  private async stored(): Promise<Credential | undefined> {
    // An iPhone keeps the secrets of an app that was deleted, but not this: whoever installs it anew starts afresh.
    if (!(await this.storage.get(ENABLED))) return undefined;
    // Earlier versions of the app wrote the login as `cpf`.
    const stored = await this.secureStore.get<Partial<Credential> & { cpf?: string }>(CREDENTIAL);
    const login = stored?.login ?? stored?.cpf;
    return login && stored?.token ? { login, token: stored.token } : undefined;
  }

  private async decrypt({ login, token }: Credential): Promise<string> {
    const dialogTitle = 'Confirme sua digital';
    if (isName(token)) return (await this.androidTouch.decrypt({ token, dialogTitle })).password;
    await this.iosTouch.verifyFingerprint(dialogTitle);
    const { key = '', iv = '' } = (await this.secureStore.get<Partial<KeyMaterial>>(KEY_MATERIAL)) ?? {};
    // The first versions of the app stored the password itself.
    const isPlain = token.length <= 6;
    const password = isPlain ? token : await this.aes256.decrypt(key, iv, token).catch(() => undefined);
    // Its key is lost.
    if (password === undefined) throw new Error('FINGERPRINT_INVALIDATED');
    await this.store({ login, token: await this.androidTouch.keep(login, password) });
    await this.secureStore.remove(KEY_MATERIAL);
    return password;
  }

  private async store(credential: Credential) {
    await Promise.all([this.secureStore.set(CREDENTIAL, credential), this.storage.set(ENABLED, true)]);
  }

  /** The finger may fit the next time. */
  sayFailed() {
    void this.utilToasts.say('error', 'Não foi possível confirmar sua Biometria. Tente novamente.');
  }

  private sayUnavailable() {
    void this.utilToasts.say(
      'error',
      'Ocorreu um problema na habilitação da sua Biometria. Verifique se esta função está ativa no seu aparelho.',
    );
  }

  /** What names a customer: the CPF; in business editions the CNPJ and the CPF. */
  private documents({ cnpj, cpf }: Customer): string[] {
    return this.envCtrl.envAppCnpj && cnpj ? [cnpj, cpf] : [cpf];
  }

  private offerKey(customer: Customer) {
    return `touchid:${this.documents(customer).join(':')}:message` as const;
  }
}
