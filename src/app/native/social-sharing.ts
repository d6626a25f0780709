import { Injectable } from '@angular/core';
import { Capacitor, CapacitorHttp } from '@capacitor/core';

/** Hands texts and documents to other apps. */
@Injectable({ providedIn: 'root' })
export class SocialSharing {
  /**
   * The document is given by its address (https: or data:). True when shared, false when the customer closed the
   * sheet; fails when nothing could be shared. A browser without a share sheet downloads the document or copies the text.
   */
  async share(text: string, title = '', address?: string): Promise<boolean> {
    const content = { text: text || undefined, title: title || undefined };
    try {
      if (Capacitor.isNativePlatform()) {
        const { Share } = await import('@capacitor/share');
        await Share.share({ ...content, files: address ? [await saveOnPhone(address)] : undefined });
      } else await shareInBrowser(content, address ? await load(address) : undefined);
      return true;
    } catch (error) {
      const { name, message } = error as Error;
      if (name === 'AbortError' || message === 'Share canceled') return false;
      throw error;
    }
  }
}

async function shareInBrowser(content: ShareData, file?: File) {
  const data = file ? { ...content, files: [file] } : content;
  if (navigator.canShare?.(data)) return navigator.share(data);
  if (!file) return navigator.clipboard.writeText(content.text ?? '');
  const link = Object.assign(document.createElement('a'), { href: URL.createObjectURL(file), download: file.name });
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}

async function load(address: string) {
  const reply = await fetch(address);
  if (!reply.ok) throw new Error(`Document: ${reply.status}`);
  const blob = await reply.blob();
  return new File([blob], fileName(address), { type: blob.type });
}

/** The share sheet takes no addresses, only files of the phone. */
async function saveOnPhone(address: string) {
  const { Directory, Filesystem } = await import('@capacitor/filesystem');
  let data = address.split(',')[1];
  if (!address.startsWith('data:')) {
    const reply = await CapacitorHttp.get({ url: address, responseType: 'blob' });
    if (reply.status >= 400) throw new Error(`Document: ${reply.status}`);
    data = reply.data as string;
  }
  return (await Filesystem.writeFile({ path: fileName(address), data, directory: Directory.Cache })).uri;
}

/** The address's last part, without what would lead out of the folder. */
function fileName(address: string) {
  const [, type] = /^data:image\/(\w+)/.exec(address) ?? [];
  if (type) return `qrcode.${type}`;
  return (
    new URL(address, location.href).pathname
      .split('/')
      .pop()
      ?.replace(/%..|[^\w.-]/g, '-') || 'documento.pdf'
  );
}
