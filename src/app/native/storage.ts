import { Injectable } from '@angular/core';
import { Preferences } from '@capacitor/preferences';

/** The key-value store; values are JSON. A store that cannot be read is an empty one: the app goes on. */
@Injectable({ providedIn: 'root' })
export class Storage {
  async get<T>(key: string): Promise<T | null> {
    try {
      const { value } = await Preferences.get({ key });
      return value === null ? null : (JSON.parse(value) as T);
    } catch {
      return null;
    }
  }

  async set(key: string, value: unknown): Promise<void> {
    await Preferences.set({ key, value: JSON.stringify(value ?? null) }).catch(() => warn(key));
  }

  async remove(key: string): Promise<void> {
    await Preferences.remove({ key }).catch(() => warn(key));
  }
}

// The key only: values are the customer's.
const warn = (key: string) => console.warn(`Storage: "${key}" could not be written.`);
