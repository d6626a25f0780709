import { Injectable } from '@angular/core';
import { registerPlugin } from '@capacitor/core';

const plugin = registerPlugin<{ getAddress(options: { wifi: boolean }): Promise<{ ip: string }> }>('NetworkInterface');

/** The phone's own addresses; both calls fail where there is none, and always in a browser. */
@Injectable({ providedIn: 'root' })
export class NetworkInterface {
  getWiFiIPAddress(): Promise<{ ip: string }> {
    return plugin.getAddress({ wifi: true });
  }

  getCarrierIPAddress(): Promise<{ ip: string }> {
    return plugin.getAddress({ wifi: false });
  }
}
