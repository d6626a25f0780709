import { Injectable } from '@angular/core';
import { Capacitor, registerPlugin } from '@capacitor/core';

/** Importing the package would bring its code into browsers, which have nothing to hide. */
const plugin = registerPlugin<Record<'enable' | 'disable', () => Promise<unknown>>>('PrivacyScreen');

/** Keeps what is on the screen out of the app switcher's picture. */
@Injectable({ providedIn: 'root' })
export class PrivacyScreen {
  private needs = 0;

  /** Until what this gives is called; Android takes no screenshots either meanwhile. */
  cover(): () => void {
    if (++this.needs === 1) this.turn('enable');
    return () => {
      if (--this.needs === 0) this.turn('disable');
    };
  }

  private turn(way: 'enable' | 'disable') {
    if (Capacitor.isNativePlatform()) void plugin[way]().catch(() => undefined);
  }
}
