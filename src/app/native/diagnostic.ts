import { Injectable } from '@angular/core';
import { Capacitor, registerPlugin } from '@capacitor/core';
const NetworkPlugin = registerPlugin<{ getAddress(options: { wifi: boolean }): Promise<{ ip: string }> }>(
  'NetworkInterface',
);

@Injectable({ providedIn: 'root' })
export class Diagnostic {
  /** Opens the app's page of the system settings; fails in a browser. */
  async switchToSettings() {
    const { AndroidSettings, IOSSettings, NativeSettings } = await import('capacitor-native-settings');
    await NativeSettings.open({ optionAndroid: AndroidSettings.ApplicationDetails, optionIOS: IOSSettings.App });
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
