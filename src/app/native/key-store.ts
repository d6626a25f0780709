import { registerPlugin } from '@capacitor/core';
import type { NativeBiometricPlugin } from '@capgo/capacitor-native-biometric';

/** The phone's key store and fingerprint reader. Importing the package would add its browser code to the app. */
export const keyStore = registerPlugin<NativeBiometricPlugin>('NativeBiometric');
