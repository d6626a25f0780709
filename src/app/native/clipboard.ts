import { Injectable } from '@angular/core';
import { Clipboard as Plugin } from '@capacitor/clipboard';
import { Capacitor } from '@capacitor/core';

@Injectable({ providedIn: 'root' })
export class Clipboard {
  async copy(text: string): Promise<void> {
    await Plugin.write({ string: text });
  }

  /** The text alone: what was copied from a web page also has a markup form. */
  async paste(): Promise<string> {
    return Capacitor.isNativePlatform() ? (await Plugin.read()).value : navigator.clipboard.readText();
  }
}
