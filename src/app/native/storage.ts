import { Injectable } from '@angular/core';
import { Preferences } from '@capacitor/preferences';
import type { Stored } from '../stored';

/** The key-value store; values are JSON. A store that cannot be read is an empty one: the app goes on. */
@Injectable({ providedIn: 'root' })
export class Storage {
  async get<K extends keyof Stored>(key: K): Promise<Stored[K] | null> {
    try {
      const { value } = await Preferences.get({ key });
      return value === null ? null : (JSON.parse(value) as Stored[K]);
    } catch {
      return null;
    }
  }

  async set<K extends keyof Stored>(key: K, value: Stored[K]): Promise<void> {
    await Preferences.set({ key, value: JSON.stringify(value ?? null) }).catch(() => warn(key));
  }

  async remove(key: keyof Stored): Promise<void> {
    await Preferences.remove({ key }).catch(() => warn(key));
  }
}

// The key only: values are the customer's.
const warn = (key: string) => console.warn(`Storage: "${key}" could not be written.`);
