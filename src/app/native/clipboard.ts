import { Injectable } from '@angular/core';
import { Clipboard as Plugin } from '@capacitor/clipboard';

@Injectable({ providedIn: 'root' })
export class Clipboard {
  async copy(text: string): Promise<void> {
    await Plugin.write({ string: text });
  }

  async paste(): Promise<string> {
    return (await Plugin.read()).value;
  }
}
