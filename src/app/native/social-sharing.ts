import { Injectable } from '@angular/core';
import { Capacitor, CapacitorHttp } from '@capacitor/core';

/** Shares a text and, when given, a document by its address (https: or data:). */
@Injectable({ providedIn: 'root' })
export class SocialSharing {
  /** True when shared, false when the customer closed the sheet; fails when nothing could be shared. */
  async share(text: string, title = '', address?: string): Promise<boolean> {
    try {
      if (Capacitor.isNativePlatform()) {
        const { Share } = await import('@capacitor/share');
        await Share.share({ text: text || undefined, title, files: address ? [await this.save(address)] : undefined });
        return true;
      }
      const files = address ? [await this.load(address)] : undefined;
      const data = { text: text || undefined, title: title || undefined, files };
      if (navigator.canShare?.(data) && (await this.offer(data))) return true;
      if (files) this.download(files[0]);
      else await navigator.clipboard.writeText(text);
      return true;
    } catch (error) {
      const { name, message } = error as Error;
      if (name === 'AbortError' || message === 'Share canceled') return false;
      throw error;
    }
  }
  /** False when the browser has forgotten the tap, since the document took long to come. */
  private async offer(data: ShareData): Promise<boolean> {
    try {
      await navigator.share(data);
      return true;
    } catch (error) {
      if ((error as Error).name === 'NotAllowedError') return false;
      throw error;
    }
  }
  private name(address: string, type = address.slice(5, address.indexOf(';'))) {
    return address.startsWith('data:')
      ? `qrcode.${type.split('/')[1]}`
      : decodeURIComponent(new URL(address).pathname.split('/').pop() || 'documento.pdf');
  }
  private async load(address: string) {
    const reply = await fetch(address);
    if (!reply.ok) throw new Error(`document: ${reply.status}`);
    const blob = await reply.blob();
    return new File([blob], this.name(address), { type: blob.type });
  }
  private async save(address: string) {
    const { Directory, Filesystem } = await import('@capacitor/filesystem');
    let data = address.split(',')[1];
    if (!address.startsWith('data:')) {
      const reply = await CapacitorHttp.get({ url: address, responseType: 'blob' });
      if (reply.status >= 400) throw new Error(`document: ${reply.status}`);
      data = reply.data as string;
    }
    return (await Filesystem.writeFile({ path: this.name(address), data, directory: Directory.Cache })).uri;
  }
  private download(file: File) {
    const link = Object.assign(document.createElement('a'), { href: URL.createObjectURL(file), download: file.name });
    link.click();
    setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
  }
}
