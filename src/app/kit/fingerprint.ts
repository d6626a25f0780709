import { Injectable } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { Aes256 } from '../native/aes256';
import { SecureStore } from '../native/secure-store';
import { Storage } from '../native/storage';
import { AndroidTouch, IosTouch } from '../native/touch';
import type { Documents } from './saved-login';

/** Signs a customer in with the fingerprint; a phone holds one. */
export interface FingerprintLogin {
  /** The CPF; in business editions the CNPJ and the CPF as one text. */
  login: string;
  /** The password, encrypted; on Android the name under which the phone keeps it. */
  token: string;
}
interface KeyMaterial {
  key: string;
  iv: string;
}

const LOGIN = 'general:data:touch_id';
const KEY_MATERIAL = 'general:data:auth_id';
const ENABLED = 'general:status:touch_id_enabled';

/** The password behind the fingerprint. On iOS the app encrypts it, on Android the phone does. */
@Injectable({ providedIn: 'root' })
export class Fingerprint {
  private readonly ios: boolean;

  constructor(
    platform: Platform,
    private readonly aes256: Aes256,
    private readonly androidTouch: AndroidTouch,
    private readonly iosTouch: IosTouch,
    private readonly secureStore: SecureStore,
    private readonly storage: Storage,
  ) {
    this.ios = platform.is('ios');
  }

  isAvailable(): Promise<boolean> {
    return this.iosTouch.isAvailable();
  }

  async stored(): Promise<FingerprintLogin | undefined> {
    const stored = await this.secureStore.get<{ login?: string; cpf?: string; token: string }>(LOGIN);
    // Earlier versions of the app wrote the login as `cpf`.
    return stored ? { login: stored.login ?? stored.cpf ?? '', token: stored.token } : undefined;
  }

  /** Takes the place of an earlier one. False when the customer or the phone refuses: then nothing has changed. */
  async enrol(login: string, password: string): Promise<boolean> {
    const dialogTitle = 'Cadastre sua digital';
    try {
      if (this.ios) {
        await this.iosTouch.verifyFingerprint(dialogTitle);
        await this.encrypt(login, password);
      } else {
        const { token } = await this.androidTouch.encrypt({ username: login, password, dialogTitle });
        const earlier = await this.stored();
        await this.store({ login, token });
        if (earlier && earlier.token !== token) await this.secureStore.remove(earlier.token);
      }
      return true;
    } catch {
      return false;
    }
  }

  /** Asks for the fingerprint and gives the password. Fails with "FINGERPRINT_CANCELLED" when the customer closes the question. */
  async unlock({ login, token }: FingerprintLogin): Promise<string> {
    const dialogTitle = 'Confirme sua digital';
    if (!this.ios) return (await this.androidTouch.decrypt({ token, dialogTitle })).password;
    await this.iosTouch.verifyFingerprint(dialogTitle);
    if (token.length <= 6) {
      // Earlier versions of the app stored the password itself.
      await this.encrypt(login, token);
      return token;
    }
    const material = await this.secureStore.get<KeyMaterial>(KEY_MATERIAL);
    if (!material) throw new Error('The key of the stored password is lost.');
    return this.aes256.decrypt(material.key, material.iv, token);
  }

  /** Keeps up with a password that was changed elsewhere; another customer's sign-in leaves the stored one alone. */
  async refresh(login: string, password: string) {
    // Android would ask for the fingerprint.
    if (this.ios && (await this.stored())?.login === login) await this.encrypt(login, password);
  }

  async erase() {
    const stored = await this.stored();
    if (stored && !this.ios) await this.secureStore.remove(stored.token);
    await Promise.all([this.secureStore.remove(LOGIN), this.storage.remove(ENABLED)]);
  }

  /** Whether this customer has answered already if the fingerprint shall be used on this phone. */
  async isOfferAnswered(documents: Documents): Promise<boolean> {
    return (await this.storage.get(offerKey(documents))) === false;
  }

  async answerOffer(documents: Documents) {
    await this.storage.set(offerKey(documents), false);
  }

  private async encrypt(login: string, password: string) {
    const [key, iv] = [randomHex(32), randomHex(16)];
    const token = await this.aes256.encrypt(key, iv, password);
    await Promise.all([this.secureStore.set(KEY_MATERIAL, { key, iv }), this.store({ login, token })]);
  }

  private async store(login: FingerprintLogin) {
    await Promise.all([this.secureStore.set(LOGIN, login), this.storage.set(ENABLED, true)]);
  }
}

/** The login that names a customer in business editions too. */
export const fingerprintLogin = ({ cnpj = '', cpf }: Documents) => cnpj + cpf;

const offerKey = ({ cnpj, cpf }: Documents) => ['touchid', ...(cnpj ? [cnpj] : []), cpf, 'message'].join(':');

function randomHex(length: number): string {
  const bytes = crypto.getRandomValues(new Uint8Array(length / 2));
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
}
