import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { AccessControl, NativeBiometric } from '@capgo/capacitor-native-biometric';
import { SecureStore } from './secure-store';

@Injectable({ providedIn: 'root' })
export class IosTouch {
  async isAvailable() {
    return Capacitor.isNativePlatform() && (await NativeBiometric.isAvailable()).isAvailable;
  }
  verifyFingerprint(reason: string) {
    return NativeBiometric.verifyIdentity({ reason });
  }
}

const cancelled = (error: unknown) =>
  (error as { code?: string }).code === '16' ? new Error('FINGERPRINT_CANCELLED') : error;
@Injectable({ providedIn: 'root' })
export class AndroidTouch {
  constructor(private readonly secure: SecureStore) {}
  /** The password goes into the system's key store behind the fingerprint; the token only names it. */
  async encrypt(o: { username: string; password: string; dialogTitle: string }) {
    const token = `touch:${o.username}`;
    if (!Capacitor.isNativePlatform()) {
      if (!confirm(o.dialogTitle)) throw new Error('FINGERPRINT_CANCELLED');
      await this.secure.set(token, o.password);
    } else {
      await NativeBiometric.setData({
        key: token,
        value: o.password,
        accessControl: AccessControl.BIOMETRY_CURRENT_SET,
        title: o.dialogTitle,
        negativeButtonText: 'Cancelar',
      }).catch((error) => {
        throw cancelled(error);
      });
    }
    return { token };
  }
  async decrypt(o: { token: string; dialogTitle: string }) {
    if (!Capacitor.isNativePlatform()) {
      if (!confirm(o.dialogTitle)) throw new Error('FINGERPRINT_CANCELLED');
      return { password: (await this.secure.get<string>(o.token))! };
    }
    const { value } = await NativeBiometric.getSecureData({
      key: o.token,
      reason: o.dialogTitle,
      title: o.dialogTitle,
      negativeButtonText: 'Cancelar',
    }).catch((error) => {
      throw cancelled(error);
    });
    return { password: value };
  }
}
