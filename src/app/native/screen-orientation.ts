import { Injectable } from '@angular/core';
import { ScreenOrientation as Plugin } from '@capacitor/screen-orientation';

@Injectable({ providedIn: 'root' })
export class ScreenOrientation {
  /** A screen that cannot be turned (a desktop browser's) stays as it is. */
  async lock(orientation: 'landscape' | 'portrait'): Promise<void> {
    await Plugin.lock({ orientation }).catch(() => undefined);
  }
}
