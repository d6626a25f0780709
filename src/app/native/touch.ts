import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { confidential } from './confidential';
import { keyStore } from './key-store';
import { SecureStore } from './secure-store';

interface FingerprintLogin {
  username: string;
  password: string;
  dialogTitle: string;
}

/** How many tries at the fingerprint Android allows. */
const ATTEMPTS = 5;
const PASSKEY = 'touch:passkey';
const BIOMETRY = 'touch:biometry';
const INVALIDATED = 'FINGERPRINT_INVALIDATED';

/**
 * Asks for the fingerprint (or the face) of the phone's owner. A prompt fails with "FINGERPRINT_CANCELLED" if the
 * customer closes it, and with "FINGERPRINT_INVALIDATED" if it can never succeed again; other failures may pass.
 */
@Injectable({ providedIn: 'root' })
export class IosTouch {
  constructor(private readonly secureStore: SecureStore) {}

  async isAvailable(): Promise<boolean> {
    try {
      return Capacitor.isNativePlatform()
        ? (await keyStore.isAvailable()).strongBiometryIsAvailable
        : await PublicKeyCredential.isUserVerifyingPlatformAuthenticatorAvailable();
    } catch {
      return false;
    }
  }

  /** The first prompt, before a password is stored behind the fingerprint. */
  async enrolFingerprint(question: string): Promise<void> {
    await this.ask(question, () => this.createPasskey());
  }

  async verifyFingerprint(question: string): Promise<void> {
    await this.ask(question, () => this.usePasskey());
  }

  private async ask(question: string, askBrowser: () => Promise<unknown>) {
    try {
      if (!Capacitor.isNativePlatform()) await askBrowser();
      else {
        await keyStore.verifyIdentity({
          reason: question,
          title: question,
          negativeButtonText: 'Cancelar',
          maxAttempts: ATTEMPTS,
          // "Fingerprint", which on Android stands for every biometric method that is strong enough to protect a key.
          allowedBiometryTypes: [3],
        });
      }
    } catch (error) {
      throw named(error);
    }
  }

  /**
   * A browser asks for the fingerprint through a passkey that has no other use. The page cannot delete a passkey, but a
   * new one replaces an older one of the same user if the device stores it ("resident"): there is never a second.
   */
  private async createPasskey() {
    const made = (await navigator.credentials.create({
      publicKey: {
        challenge: crypto.getRandomValues(new Uint8Array(32)),
        rp: { name: document.title },
        user: { id: new Uint8Array([1]), name: document.title, displayName: document.title },
        pubKeyCredParams: [-7, -257].map((alg) => ({ type: 'public-key', alg })),
        authenticatorSelection: {
          authenticatorAttachment: 'platform',
          residentKey: 'required',
          userVerification: 'required',
        },
      },
    })) as PublicKeyCredential;
    await this.secureStore.set(PASSKEY, [...new Uint8Array(made.rawId)]);
  }

  /** Never creates a passkey: browsers report a refused finger and a deleted passkey in the same way. */
  private async usePasskey() {
    const id = await this.secureStore.get<number[]>(PASSKEY);
    if (!id) throw new Error(INVALIDATED);
    await navigator.credentials.get({
      publicKey: {
        challenge: crypto.getRandomValues(new Uint8Array(32)),
        allowCredentials: [{ type: 'public-key', id: new Uint8Array(id), transports: ['internal'] }],
        userVerification: 'required',
      },
    });
  }
}

/** Whether `AndroidTouch` made this token. */
export const isTouchToken = (token: string) => token.startsWith('touch:');

/** Stores a password behind the fingerprint, on iPhones too; the token only names it. Fails like `IosTouch`. */
@Injectable({ providedIn: 'root' })
export class AndroidTouch {
  constructor(
    private readonly iosTouch: IosTouch,
    private readonly secureStore: SecureStore,
  ) {}

  async encrypt({ username, password, dialogTitle }: FingerprintLogin): Promise<{ token: string }> {
    await this.iosTouch.enrolFingerprint(dialogTitle);
    return { token: await this.keep(username, password) };
  }

  /** Stores the password without asking for the fingerprint, and returns the token. */
  async keep(username: string, password: string): Promise<string> {
    const token = `touch:${username}`;
    if (Capacitor.isNativePlatform()) {
      const { AccessControl } = await import('@capgo/capacitor-native-biometric');
      await keyStore.setData({ key: token, value: password, accessControl: AccessControl.BIOMETRY_CURRENT_SET });
      if (Capacitor.getPlatform() === 'ios') await this.secureStore.set(BIOMETRY, await confidential.biometry());
    } else await this.secureStore.set(token, password);
    return token;
  }

  /** On iPhones and in browsers: whether the password is still stored, for the same fingers and faces as before. */
  async isKept(token: string): Promise<boolean> {
    if (!Capacitor.isNativePlatform()) return (await this.secureStore.get(token)) !== null;
    // After a change of fingers or faces, an iPhone deletes the password only when it is next read.
    const before = await this.secureStore.get<{ state: string }>(BIOMETRY);
    return !!before?.state && before.state === (await confidential.biometry()).state;
  }

  async decrypt({ token, dialogTitle }: { token: string; dialogTitle: string }): Promise<{ password: string }> {
    if (Capacitor.isNativePlatform()) return { password: await this.readPhone(token, dialogTitle) };
    await this.iosTouch.verifyFingerprint(dialogTitle);
    const password = await this.secureStore.get<string>(token);
    if (password === null) throw new Error(INVALIDATED);
    return { password };
  }

  private async readPhone(key: string, question: string, attempt = 1): Promise<string> {
    try {
      const options = { key, reason: question, title: question, negativeButtonText: 'Cancelar' };
      return (await keyStore.getSecureData(options)).value;
    } catch (error) {
      // This prompt closes after the first misread finger.
      const isMisread = (error as Error).message === 'Too many failed attempts';
      if (isMisread && attempt < ATTEMPTS) return this.readPhone(key, question, attempt + 1);
      throw named(error);
    }
  }
}

/** Android's errors once fingers changed or the screen lock was removed. Later attempts fail with code 21. */
const FINAL = ['Biometric enrollment changed', 'Biometric crypto object unavailable'];

/** Phones give codes; browsers have a single error for every prompt that fails. */
function named(error: unknown) {
  const { code, message, name } = error as Error & { code?: string };
  if (code === '16' || name === 'NotAllowedError') return new Error('FINGERPRINT_CANCELLED');
  return code === '21' || FINAL.includes(message) ? new Error(INVALIDATED) : error;
}
