import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { keyStore } from './key-store';
import { SecureStore } from './secure-store';

export interface FingerprintLogin {
  username: string;
  password: string;
  dialogTitle: string;
}

/** Asks for the fingerprint (or the face) of the phone's owner. */
@Injectable({ providedIn: 'root' })
export class IosTouch {
  constructor(private readonly secureStore: SecureStore) {}

  async isAvailable(): Promise<boolean> {
    try {
      return Capacitor.isNativePlatform()
        ? (await keyStore.isAvailable()).isAvailable
        : await PublicKeyCredential.isUserVerifyingPlatformAuthenticatorAvailable();
    } catch {
      return false;
    }
  }

  /** Fails with "FINGERPRINT_CANCELLED" when the customer closes the question, and whenever it is not the owner. */
  async verifyFingerprint(question: string): Promise<void> {
    try {
      if (Capacitor.isNativePlatform()) {
        await keyStore.verifyIdentity({ reason: question, title: question, negativeButtonText: 'Cancelar' });
      } else await this.verifyInBrowser();
    } catch (error) {
      throw cancelled(error);
    }
  }

  /** The device's own check, by way of a passkey that serves for nothing else. */
  private async verifyInBrowser() {
    const KEY = 'touch:passkey';
    const challenge = crypto.getRandomValues(new Uint8Array(32));
    const known = await this.secureStore.get<number[]>(KEY);
    if (known) {
      const allowCredentials = [{ type: 'public-key' as const, id: new Uint8Array(known) }];
      try {
        await navigator.credentials.get({ publicKey: { challenge, allowCredentials, userVerification: 'required' } });
      } catch (error) {
        // It may have been deleted in the device's settings: the next question makes a new one.
        await this.secureStore.remove(KEY);
        throw error;
      }
      return;
    }
    const made = (await navigator.credentials.create({
      publicKey: {
        challenge,
        rp: { name: document.title },
        user: { id: new Uint8Array([1]), name: document.title, displayName: document.title },
        pubKeyCredParams: [-7, -257].map((alg) => ({ type: 'public-key', alg })),
        authenticatorSelection: { authenticatorAttachment: 'platform', userVerification: 'required' },
      },
    })) as PublicKeyCredential;
    await this.secureStore.set(KEY, [...new Uint8Array(made.rawId)]);
  }
}

/** Keeps a password behind the fingerprint; the token only names it. */
@Injectable({ providedIn: 'root' })
export class AndroidTouch {
  constructor(
    private readonly iosTouch: IosTouch,
    private readonly secureStore: SecureStore,
  ) {}

  /** Fails like `verifyFingerprint`. */
  async encrypt({ username, password, dialogTitle }: FingerprintLogin): Promise<{ token: string }> {
    const token = `touch:${username}`;
    await this.iosTouch.verifyFingerprint(dialogTitle);
    if (Capacitor.isNativePlatform()) {
      const { AccessControl } = await import('@capgo/capacitor-native-biometric');
      await keyStore.setData({ key: token, value: password, accessControl: AccessControl.BIOMETRY_CURRENT_SET });
    } else await this.secureStore.set(token, password);
    return { token };
  }

  async decrypt({ token, dialogTitle }: { token: string; dialogTitle: string }): Promise<{ password: string }> {
    if (Capacitor.isNativePlatform()) {
      try {
        const { value } = await keyStore.getSecureData({
          key: token,
          reason: dialogTitle,
          title: dialogTitle,
          negativeButtonText: 'Cancelar',
        });
        return { password: value };
      } catch (error) {
        throw cancelled(error);
      }
    }
    await this.iosTouch.verifyFingerprint(dialogTitle);
    const password = await this.secureStore.get<string>(token);
    if (password === null) throw new Error('A senha guardada não foi encontrada.');
    return { password };
  }
}

/** The phone's code 16, or a browser's closed question. */
const cancelled = (error: unknown) => {
  const { code, name } = error as { code?: string; name?: string };
  return code === '16' || name === 'NotAllowedError' ? new Error('FINGERPRINT_CANCELLED') : error;
};
