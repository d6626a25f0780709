import { Injectable } from '@angular/core';
const bytes = (text: string) => new TextEncoder().encode(text);
const load = (key: string) => crypto.subtle.importKey('raw', bytes(key), 'AES-CBC', false, ['encrypt', 'decrypt']);
/** AES-256: a key of 32 characters and an IV of 16; the cipher text is Base64. */
@Injectable({ providedIn: 'root' })
export class Aes256 {
  async encrypt(key: string, iv: string, text: string) {
    const data = await crypto.subtle.encrypt({ name: 'AES-CBC', iv: bytes(iv) }, await load(key), bytes(text));
    return btoa(String.fromCharCode(...new Uint8Array(data)));
  }
  async decrypt(key: string, iv: string, cipher: string) {
    const data = Uint8Array.from(atob(cipher), (char) => char.charCodeAt(0));
    return new TextDecoder().decode(
      await crypto.subtle.decrypt({ name: 'AES-CBC', iv: bytes(iv) }, await load(key), data),
    );
  }
}
