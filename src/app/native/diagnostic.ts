import { Injectable } from '@angular/core';
import { App } from '@capacitor/app';
import { Capacitor, registerPlugin } from '@capacitor/core';
const NetworkPlugin = registerPlugin<{ getAddress(options: { wifi: boolean }): Promise<{ ip: string }> }>(
  'NetworkInterface',
);

@Injectable({ providedIn: 'root' })
export class Diagnostic {
  /** Opens the app's page of the system settings and waits for the customer's return; fails in a browser. */
  async switchToSettings() {
    const { AndroidSettings, IOSSettings, NativeSettings } = await import('capacitor-native-settings');
    const returned = new Promise<void>((resolve) => {
      const listener = App.addListener('resume', () => {
        void listener.then((handle) => handle.remove());
        resolve();
      });
    });
    await NativeSettings.open({ optionAndroid: AndroidSettings.ApplicationDetails, optionIOS: IOSSettings.App });
    await returned;
  }
}
@Injectable({ providedIn: 'root' })
export class NetworkInterface {
  getWiFiIPAddress() {
    return NetworkPlugin.getAddress({ wifi: true });
  }
  getCarrierIPAddress() {
    return NetworkPlugin.getAddress({ wifi: false });
  }
}
export const isPhone = () => Capacitor.isNativePlatform();
