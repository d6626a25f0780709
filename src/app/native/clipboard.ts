import { Injectable } from '@angular/core';
import { Clipboard as Plugin } from '@capacitor/clipboard';
import { Capacitor } from '@capacitor/core';
import { confidential } from './confidential';

/** Enough time to paste a confidential text elsewhere. */
const SECONDS = 120;

@Injectable({ providedIn: 'root' })
export class Clipboard {
  async copy(text: string): Promise<void> {
    await Plugin.write({ string: text });
  }

  /** Copies a confidential text, and clears it after a while unless something else has been copied since. */
  async copyBriefly(text: string): Promise<void> {
    if (Capacitor.isNativePlatform()) return confidential.copy({ text, seconds: SECONDS });
    await this.copy(text);
    setTimeout(() => void this.forget(text).catch(() => undefined), SECONDS * 1000);
  }

  /** Reads text only: a copied web page also comes as markup, and an iPhone returns a picture as a `data:` URL. */
  async paste(): Promise<string> {
    if (!Capacitor.isNativePlatform()) return navigator.clipboard.readText();
    const { type, value } = await Plugin.read();
    return type.startsWith('image/') ? '' : value;
  }

  /** Clears the text if the browser lets the app read the clipboard without asking the customer. */
  private async forget(text: string): Promise<void> {
    // A browser denies access to the clipboard while another window has the focus.
    if (!document.hasFocus()) await new Promise((resolve) => addEventListener('focus', resolve, { once: true }));
    const { state } = await navigator.permissions.query({ name: 'clipboard-read' as PermissionName });
    if (state === 'granted' && (await this.paste()) === text) await this.copy('');
  }
}
