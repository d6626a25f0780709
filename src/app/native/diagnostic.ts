import { Injectable } from '@angular/core';
import { App } from '@capacitor/app';

@Injectable({ providedIn: 'root' })
export class Diagnostic {
  /** Opens the app's page in the system settings, and waits until the customer returns. Fails in a browser. */
  async switchToSettings(): Promise<void> {
    const { AndroidSettings, IOSSettings, NativeSettings } = await import('capacitor-native-settings');
    let comeBack: () => void;
    const returned = new Promise<void>((resolve) => (comeBack = resolve));
    const listener = await App.addListener('resume', () => comeBack());
    try {
      const page = { optionAndroid: AndroidSettings.ApplicationDetails, optionIOS: IOSSettings.App };
      if (!(await NativeSettings.open(page)).status) throw new Error('The settings did not open.');
      await returned;
    } finally {
      await listener.remove();
    }
  }
}
