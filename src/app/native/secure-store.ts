import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { keyStore } from './key-store';

interface Encrypted {
  name: 'AES-GCM';
  iv: Uint8Array<ArrayBuffer>;
  data: ArrayBuffer;
}

/** Stores secrets as JSON: in the system's key store on a phone, encrypted in a browser. */
@Injectable({ providedIn: 'root' })
export class SecureStore {
  /** Returns null for a value that is missing, or can no longer be read. */
  async get<T>(name: string): Promise<T | null> {
    try {
      const text = Capacitor.isNativePlatform() ? await readPhone(name) : await readBrowser(name);
      return text === null ? null : (JSON.parse(text) as T);
    } catch {
      console.warn(`Secure store: "${name}" could not be read.`);
      return null;
    }
  }

  /** Fails if the value was not stored: a secret that is lost unnoticed locks the customer out. */
  async set(name: string, value: unknown): Promise<void> {
    const text = JSON.stringify(value ?? null);
    if (Capacitor.isNativePlatform()) return keyStore.setData({ key: name, value: text });
    const algorithm = { name: 'AES-GCM' as const, iv: crypto.getRandomValues(new Uint8Array(12)) };
    const data = await crypto.subtle.encrypt(algorithm, await browserKey(), new TextEncoder().encode(text));
    const item: Encrypted = { ...algorithm, data };
    await inStore('readwrite', (items) => items.put(item, `value:${name}`));
  }

  async remove(name: string): Promise<void> {
    if (Capacitor.isNativePlatform()) return keyStore.deleteData({ key: name });
    await inStore('readwrite', (items) => items.delete(`value:${name}`));
  }
}

async function readPhone(name: string) {
  const { isSaved } = await keyStore.isDataSaved({ key: name });
  return isSaved ? (await keyStore.getData({ key: name })).value : null;
}

async function readBrowser(name: string) {
  const item = (await inStore('readonly', (items) => items.get(`value:${name}`))) as Encrypted | undefined;
  return item ? new TextDecoder().decode(await crypto.subtle.decrypt(item, await browserKey(), item.data)) : null;
}

/** The key for encryption, which this browser can use but nobody can read. */
async function browserKey(): Promise<CryptoKey> {
  const stored = () => inStore('readonly', (items) => items.get('key')) as Promise<CryptoKey | undefined>;
  const key = await stored();
  if (key) return key;
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  // If another window has stored a key first, that one stays.
  await inStore('readwrite', (items) => items.add(made, 'key')).catch(() => undefined);
  return (await stored()) ?? made;
}

async function inStore(mode: IDBTransactionMode, use: (items: IDBObjectStore) => IDBRequest): Promise<unknown> {
  const opening = indexedDB.open('secure', 1);
  opening.onupgradeneeded = () => opening.result.createObjectStore('items');
  const database = await finished(opening);
  try {
    const transaction = database.transaction('items', mode);
    const request = use(transaction.objectStore('items'));
    await ended(transaction);
    return request.result;
  } finally {
    database.close();
  }
}

const finished = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error ?? new Error('IndexedDB'));
  });

/** Waits for the end of the transaction: a full disk fails it after the request itself has succeeded. */
const ended = (transaction: IDBTransaction) =>
  new Promise((resolve, reject) => {
    transaction.oncomplete = resolve;
    transaction.onabort = () => reject(transaction.error ?? new Error('IndexedDB'));
  });
