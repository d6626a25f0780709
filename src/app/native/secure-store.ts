import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { NativeBiometric } from '@capgo/capacitor-native-biometric';

const finished = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
async function items(mode: IDBTransactionMode) {
  const opening = indexedDB.open('secure', 1);
  opening.onupgradeneeded = () => opening.result.createObjectStore('items');
  return (await finished(opening)).transaction('items', mode).objectStore('items');
}
/** A key that this browser can use but nobody can read. */
async function key(): Promise<CryptoKey> {
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  await finished((await items('readwrite')).add(made, 'key')).catch(() => null); // the first one made stays
  return finished((await items('readonly')).get('key'));
}

/** Secrets as JSON values: in the system's key store on a phone, encrypted in a browser. */
@Injectable({ providedIn: 'root' })
export class SecureStore {
  private readonly native = Capacitor.isNativePlatform();

  async get<T>(name: string): Promise<T | null> {
    if (this.native) {
      const { isSaved } = await NativeBiometric.isDataSaved({ key: name });
      return isSaved ? JSON.parse((await NativeBiometric.getData({ key: name })).value) : null;
    }
    const item = await finished((await items('readonly')).get(`value:${name}`));
    return item
      ? JSON.parse(new TextDecoder().decode(await crypto.subtle.decrypt(item, await key(), item.data)))
      : null;
  }
  async set(name: string, value: unknown) {
    const text = JSON.stringify(value);
    if (this.native) return NativeBiometric.setData({ key: name, value: text });
    const item = { name: 'AES-GCM', iv: crypto.getRandomValues(new Uint8Array(12)) };
    const data = await crypto.subtle.encrypt(item, await key(), new TextEncoder().encode(text));
    await finished((await items('readwrite')).put({ ...item, data }, `value:${name}`));
  }
  async remove(name: string) {
    if (this.native) return NativeBiometric.deleteData({ key: name });
    await finished((await items('readwrite')).delete(`value:${name}`));
  }
}
