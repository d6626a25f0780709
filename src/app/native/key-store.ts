import { registerPlugin } from '@capacitor/core';
import type { NativeBiometricPlugin } from '@capgo/capacitor-native-biometric';

/** The phone's key store and fingerprint reader; the package itself would bring its browser side along. */
export const keyStore = registerPlugin<NativeBiometricPlugin>('NativeBiometric');
