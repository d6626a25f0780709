import { Injectable } from '@angular/core';

/** AES-256 in CBC mode: a key of 32 characters and an IV of 16; the cipher text is Base64. */
@Injectable({ providedIn: 'root' })
export class Aes256 {
  async decrypt(key: string, iv: string, cipher: string): Promise<string> {
    const data = Uint8Array.from(atob(cipher), (char) => char.charCodeAt(0));
    return new TextDecoder().decode(await crypto.subtle.decrypt(algorithm(iv), await load(key), data));
  }
}

const bytes = (text: string) => new TextEncoder().encode(text);
const algorithm = (iv: string) => ({ name: 'AES-CBC', iv: bytes(iv) });
const load = (key: string) => crypto.subtle.importKey('raw', bytes(key), 'AES-CBC', false, ['decrypt']);
