import { Injectable } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { EnvCtrl } from '@core/env-ctrl';
import type { UserInfo } from '@core/user-info';
import { UtilToasts } from '@core/util-toasts';
import { Aes256 } from '@native/aes256';
import { SecureStore } from '@native/secure-store';
import { Storage } from '@native/storage';
import { AndroidTouch, IosTouch, isTouchToken } from '@native/touch';
import type { Documents } from './saved-login';

interface Credential {
  /** The CPF; in business editions the CNPJ followed by the CPF. */
  login: string;
  /** The name under which the phone keeps the password. */
  token: string;
}
/** What decrypts a password that an earlier version of the app encrypted itself, on an iPhone. */
interface KeyMaterial {
  key: string;
  iv: string;
}
/** Typed documents, or a customer's record. */
type Customer = Pick<UserInfo, 'cpf' | 'cnpj'>;

const CREDENTIAL = 'general:data:touch_id';
const KEY_MATERIAL = 'general:data:auth_id';
const ENABLED = 'general:status:touch_id_enabled';

/** Sign-in by fingerprint, for one customer per phone. The phone gives out the password only for a fingerprint. */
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

  /** The customer who signs in by fingerprint on this phone; undefined before it is set up. */
  async owner(): Promise<Documents | undefined> {
    const credential = await this.stored();
    if (!credential) return undefined;
    const [cnpj, cpf] = [credential.login.slice(0, -11), credential.login.slice(-11)];
    return cnpj ? { cnpj, cpf } : { cpf };
  }

  /** Replaces any earlier owner. If the customer or the phone refuses, returns false and changes nothing. */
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

  /** Asks for the fingerprint and returns the owner's password. Fails like `IosTouch`. */
  async unlock(): Promise<string> {
    const credential = await this.stored();
    if (!credential) throw new Error('There is no stored password.');
    return this.decrypt(credential);
  }

  /** On an iPhone, updates the owner's password if it was changed elsewhere. Ignores the sign-in of other customers. */
  async refresh(customer: Customer, password: string) {
    const credential = await this.stored();
    if (!this.ios || credential?.login !== this.documents(customer).join('')) return;
    // A finger added since the enrolment must not unlock the new password. Android does not report added fingers.
    if (await this.androidTouch.isKept(credential.token)) await this.androidTouch.keep(credential.login, password);
  }

  async erase() {
    const credential = await this.stored();
    if (credential) await this.secureStore.remove(credential.token);
    await Promise.all([this.secureStore.remove(CREDENTIAL), this.storage.remove(ENABLED)]);
  }

  /** Whether this customer has already answered the offer to use the fingerprint on this phone. */
  async isOfferAnswered(customer: Customer): Promise<boolean> {
    return (await this.storage.get(this.offerKey(customer))) === false;
  }

  async answerOffer(customer: Customer) {
    await this.storage.set(this.offerKey(customer), false);
  }

  private async stored(): Promise<Credential | undefined> {
    // An iPhone keeps the secrets of a deleted app, but not this flag: after a new installation, they are ignored.
    if (!(await this.storage.get(ENABLED))) return undefined;
    // Earlier versions of the app stored the login as `cpf`.
    const stored = await this.secureStore.get<Partial<Credential> & { cpf?: string }>(CREDENTIAL);
    const login = stored?.login ?? stored?.cpf;
    return login && stored?.token ? { login, token: stored.token } : undefined;
  }

  private async decrypt({ login, token }: Credential): Promise<string> {
    const dialogTitle = 'Confirme sua digital';
    if (isTouchToken(token)) return (await this.androidTouch.decrypt({ token, dialogTitle })).password;
    await this.iosTouch.verifyFingerprint(dialogTitle);
    const { key = '', iv = '' } = (await this.secureStore.get<Partial<KeyMaterial>>(KEY_MATERIAL)) ?? {};
    // The first versions of the app stored the password itself.
    const isPlain = token.length <= 6;
    const password = isPlain ? token : await this.aes256.decrypt(key, iv, token).catch(() => undefined);
    // The key to decrypt it is lost.
    if (password === undefined) throw new Error('FINGERPRINT_INVALIDATED');
    await this.store({ login, token: await this.androidTouch.keep(login, password) });
    await this.secureStore.remove(KEY_MATERIAL);
    return password;
  }

  private async store(credential: Credential) {
    await Promise.all([this.secureStore.set(CREDENTIAL, credential), this.storage.set(ENABLED, true)]);
  }

  /** For failures that may pass, such as a misread finger. */
  sayFailed() {
    void this.utilToasts.say('error', 'Não foi possível confirmar sua Biometria. Tente novamente.');
  }

  private sayUnavailable() {
    void this.utilToasts.say(
      'error',
      'Ocorreu um problema na habilitação da sua Biometria. Verifique se esta função está ativa no seu aparelho.',
    );
  }

  /** The documents that identify a customer: the CPF; in business editions the CNPJ and the CPF. */
  private documents({ cnpj, cpf }: Customer): string[] {
    return this.envCtrl.envAppCnpj && cnpj ? [cnpj, cpf] : [cpf];
  }

  private offerKey(customer: Customer) {
    return `touchid:${this.documents(customer).join(':')}:message` as const;
  }
}
