import { Injectable } from '@angular/core';
import { Clipboard as Plugin } from '@capacitor/clipboard';
import { Capacitor } from '@capacitor/core';
import { confidential } from './confidential';

/** Time enough to paste it elsewhere. */
const SECONDS = 120;

@Injectable({ providedIn: 'root' })
export class Clipboard {
  async copy(text: string): Promise<void> {
    await Plugin.write({ string: text });
  }

  /** What nobody else should find there: it goes after a while, unless something else has been copied since. */
  async copyBriefly(text: string): Promise<void> {
    if (Capacitor.isNativePlatform()) return confidential.copy({ text, seconds: SECONDS });
    await this.copy(text);
    setTimeout(() => void this.forget(text).catch(() => undefined), SECONDS * 1000);
  }

  /** The text alone: what was copied from a web page also has a markup form, and an iPhone writes out a picture. */
  async paste(): Promise<string> {
    if (!Capacitor.isNativePlatform()) return navigator.clipboard.readText();
    const { type, value } = await Plugin.read();
    return type.startsWith('image/') ? '' : value;
  }

  /** In a browser that lets the app look without asking the customer. */
  private async forget(text: string): Promise<void> {
    // Behind another window the clipboard is out of reach.
    if (!document.hasFocus()) await new Promise((resolve) => addEventListener('focus', resolve, { once: true }));
    const { state } = await navigator.permissions.query({ name: 'clipboard-read' as PermissionName });
    if (state === 'granted' && (await this.paste()) === text) await this.copy('');
  }
}
