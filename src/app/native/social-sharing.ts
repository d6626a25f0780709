import { Injectable } from '@angular/core';
import { Capacitor, CapacitorHttp } from '@capacitor/core';
import { lend } from './temporary-files';

/** Milliseconds to load a document, and to keep it after sharing, because the receiving app may read it late. */
const PATIENCE = 60_000;

/** Hands texts and documents to other apps. */
@Injectable({ providedIn: 'root' })
export class SocialSharing {
  /**
   * Loads the document at an address (https: or data:), if there is one, and returns the function that shares it, which
   * gives false if the customer closes the share sheet. Both fail if nothing can be shared. A browser without a share
   * sheet downloads the document or copies the text.
   */
  async prepare(text: string, title = '', address?: string): Promise<() => Promise<boolean>> {
    const content = { text: text || undefined, title: title || undefined };
    const share = await (Capacitor.isNativePlatform() ? onPhone(content, address) : inBrowser(content, address));
    return async () => {
      try {
        await share();
        return true;
      } catch (error) {
        const { name, message } = error as Error;
        if (name === 'AbortError' || message === 'Share canceled') return false;
        throw error;
      }
    };
  }
}

async function inBrowser(content: ShareData, address?: string): Promise<() => Promise<unknown>> {
  const file = address ? await load(address) : undefined;
  const data = file ? { ...content, files: [file] } : content;
  return async () => {
    // The share sheet opens only within seconds of a tap; a document that took longer is downloaded.
    if (navigator.canShare?.(data) && navigator.userActivation?.isActive !== false) return navigator.share(data);
    if (!file) return navigator.clipboard.writeText(content.text ?? '');
    const link = Object.assign(document.createElement('a'), { href: URL.createObjectURL(file), download: file.name });
    link.click();
    setTimeout(() => URL.revokeObjectURL(link.href), PATIENCE);
  };
}

async function load(address: string) {
  // Statements and receipts must not stay in the browser's cache.
  const reply = await fetch(address, { cache: 'no-store', signal: AbortSignal.timeout(PATIENCE) });
  if (!reply.ok) throw new Error(`Document: ${reply.status}`);
  const blob = await reply.blob();
  return new File([blob], fileName(address), { type: blob.type });
}

/** The share sheet accepts no web addresses, only files on the phone. */
async function onPhone(content: { text?: string; title?: string }, address?: string): Promise<() => Promise<unknown>> {
  const { Share } = await import('@capacitor/share');
  if (!address) return () => Share.share(content);
  const data = await loadOnPhone(address);
  return async () => {
    const { uri, forget } = await lend(fileName(address), data);
    try {
      return await Share.share({ ...content, files: [uri] });
    } finally {
      setTimeout(() => void forget().catch(() => undefined), PATIENCE);
    }
  };
}

/** Loads a document as Base64. Unlike `fetch`, the phone's client needs no permission from the document's server. */
async function loadOnPhone(address: string) {
  if (address.startsWith('data:')) return address.split(',')[1];
  const times = { connectTimeout: PATIENCE, readTimeout: PATIENCE };
  const reply = await CapacitorHttp.get({ url: address, responseType: 'blob', ...times });
  if (reply.status >= 400 || !reply.data) throw new Error(`Document: ${reply.status}`);
  return reply.data as string;
}

/** The last part of the address, without characters that could lead out of the folder. */
function fileName(address: string) {
  const [, kind, type] = /^data:(\w+)\/(\w+)/.exec(address) ?? [];
  if (type) return `${kind === 'image' ? 'qrcode' : 'documento'}.${type}`;
  return (
    new URL(address, location.href).pathname
      .split('/')
      .pop()
      ?.replace(/%..|[^\w.-]/g, '-') || 'documento.pdf'
  );
}
