import { Injectable } from '@angular/core';
import { registerPlugin } from '@capacitor/core';

const plugin = registerPlugin<{ getAddress(options: { wifi: boolean }): Promise<{ ip: string }> }>('NetworkInterface');

/** The phone's own IP addresses. The first two methods fail if there is none, and always in a browser. */
@Injectable({ providedIn: 'root' })
export class NetworkInterface {
  getWiFiIPAddress(): Promise<{ ip: string }> {
    return plugin.getAddress({ wifi: true });
  }

  getCarrierIPAddress(): Promise<{ ip: string }> {
    return plugin.getAddress({ wifi: false });
  }

  /** The address in use, if any. */
  async getIPAddress(): Promise<string | undefined> {
    try {
      return (await this.getWiFiIPAddress()).ip;
    } catch (error) {
      if ((error as Error).message !== 'No valid IP address identified') return undefined;
    }
    return this.getCarrierIPAddress().then(
      ({ ip }) => ip,
      () => undefined,
    );
  }
}
