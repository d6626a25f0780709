import { Injectable } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import type { PreferencesPlugin } from '@capacitor/preferences';
import { PreferencesWeb } from '@capacitor/preferences/dist/esm/web';
import { OF_SESSION, type OfSession, type Stored } from '../stored';

/** The package itself would load its browser code later: if that failed, no stored value could be read. */
const Preferences = registerPlugin<PreferencesPlugin>('Preferences', { web: new PreferencesWeb() });

/** The key-value store; values are JSON. A store that cannot be read counts as empty, so that the app still works. */
@Injectable({ providedIn: 'root' })
export class Storage {
  private readonly session = new Map<string, string>();

  async get<K extends keyof Stored>(key: K): Promise<Stored[K] | null> {
    try {
      const value = isOfSession(key) ? (this.session.get(key) ?? null) : (await Preferences.get({ key })).value;
      return value === null ? null : (JSON.parse(value) as Stored[K]);
    } catch {
      return null;
    }
  }

  async set<K extends keyof Stored>(key: K, value: Stored[K]): Promise<void> {
    const text = JSON.stringify(value ?? null);
    if (isOfSession(key)) this.session.set(key, text);
    else await Preferences.set({ key, value: text }).catch(() => warn(key));
  }

  /** Changes a session value, if there is one, in a single step: no writer undoes another's change. */
  change<K extends OfSession>(key: K, edit: (value: Stored[K]) => Stored[K]): void {
    const text = this.session.get(key);
    if (text) this.session.set(key, JSON.stringify(edit(JSON.parse(text) as Stored[K])));
  }

  async remove(key: keyof Stored): Promise<void> {
    this.session.delete(key);
    // Earlier versions of the app stored sessions here, too.
    await Preferences.remove({ key }).catch(() => warn(key));
  }
}

const isOfSession = (key: string): key is OfSession => (OF_SESSION as readonly string[]).includes(key);
// Logs only the key: values are the customer's data.
const warn = (key: string) => console.warn(`Storage: "${key}" could not be written.`);
