import { Injectable } from '@angular/core';
import { Geolocation as Plugin, type PositionOptions } from '@capacitor/geolocation';

@Injectable({ providedIn: 'root' })
export class Geolocation {
  /** Fails if the customer does not allow it, or the phone finds no position. */
  async getCurrentPosition(options?: PositionOptions): Promise<{ latitude: number; longitude: number }> {
    return (await Plugin.getCurrentPosition(options)).coords;
  }
}
