import { Injectable } from '@angular/core';
import { Device as Plugin } from '@capacitor/device';

@Injectable({ providedIn: 'root' })
export class Device {
  /** The phone's maker and model; in a browser, what the browser reports. */
  async getInfo(): Promise<{ manufacturer: string; model: string }> {
    const { manufacturer, model } = await Plugin.getInfo();
    return { manufacturer, model };
  }
}
