import { Injectable } from '@angular/core';
import { Capacitor, registerPlugin } from '@capacitor/core';

/** Importing the package would add its browser code, which does nothing. */
const plugin = registerPlugin<Record<'enable' | 'disable', () => Promise<unknown>>>('PrivacyScreen');

/** Hides the screen's content in the app switcher. */
@Injectable({ providedIn: 'root' })
export class PrivacyScreen {
  private needs = 0;

  /** Hides the content until the returned function is called. Android also blocks screenshots meanwhile. */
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
