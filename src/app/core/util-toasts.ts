import { Injectable } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { Storage } from '@native/storage';
import { icon } from './icons';
import { setMarkup } from './markup';
import { present } from './overlay-host';

export type ToastType = 'success' | 'error' | 'info' | 'tip' | 'warning' | 'serverError';
interface ToastOptions {
  /** Markup, like the message: insert values with `html`. */
  title?: string;
  message?: string;
  /** Makes the toast close by itself, after `timeout` milliseconds. */
  hideOkButton?: boolean;
  timeout?: number;
}
interface OneTimeTip {
  key: string;
  type: ToastType;
  options: ToastOptions;
}

export const GENERIC_ERROR =
  'Ops! Algo deu errado. Verifique as informações fornecidas e tente novamente. Persistindo entre em contato com nosso atendimento.';

/** The app's short messages at the bottom of the screen. */
@Injectable({ providedIn: 'root' })
export class UtilToasts {
  private readonly otoList: OneTimeTip[] = [
    {
      key: 'download_transaction_pdf',
      type: 'tip',
      options: {
        message: 'Selecione uma transação para baixar o PDF do comprovante!',
        timeout: 6000,
        hideOkButton: true,
      },
    },
    {
      key: 'download_billet_pdf',
      type: 'tip',
      options: {
        message: 'Selecione um boleto para baixar o PDF ou enviá-lo a alguém!',
        timeout: 6000,
        hideOkButton: true,
      },
    },
  ];

  constructor(
    private readonly storage: Storage,
    private readonly sanitizer: DomSanitizer,
  ) {}

  /** Shows a toast that closes by itself. The message is markup. */
  say(type: ToastType, message: string, timeout?: number) {
    return this.create(type, { message, hideOkButton: true, timeout });
  }

  /** Returns the toast, or false if there is no message. */
  async create(type: ToastType, options: ToastOptions = {}): Promise<(HTMLElement & { close(): void }) | false> {
    const { title, message, hideOkButton, timeout } =
      type === 'serverError' ? { title: '', message: GENERIC_ERROR, hideOkButton: true, timeout: 6000 } : options;
    if (!message) return false;

    const toast = document.createElement('div');
    toast.className = `toast toast-${type}`;
    toast.popover = 'manual';
    toast.setAttribute('role', type === 'error' || type === 'serverError' ? 'alert' : 'status');
    const picture = document.createElement('div');
    picture.className = 'toast-icon';
    const content = document.createElement('div');
    content.className = 'toast-content';
    setMarkup(content, title ? `<span class="title">${title}</span> ${message}` : message, this.sanitizer);
    toast.append(picture, content);

    if (!hideOkButton) {
      toast.classList.add('has-ok-button');
      const ok = Object.assign(document.createElement('button'), {
        type: 'button',
        className: 'toast-ok-button',
        textContent: 'OK',
        onclick: () => shown.close(),
      });
      toast.append(ok);
    }
    // Does not wait for the icon: whatever opens after this toast, such as an alert, has to lie above it.
    const shown = present(toast);
    if (hideOkButton) {
      const goLater = () => setTimeout(() => shown.close(), timeout ?? 4000);
      // Otherwise the outcome of a payment would be gone when the customer returns from another app.
      if (document.hidden) document.addEventListener('visibilitychange', goLater, { once: true });
      else goLater();
      // The toast may cover the button that the customer needs next.
      shown.onclick = () => shown.close();
    }
    void icon(`general/toasts/type-${type === 'serverError' ? 'error' : type}`).then((drawing) => {
      if (drawing) picture.append(drawing);
    });
    return shown;
  }

  /** Removes toasts that no longer apply: all of them, or only errors. */
  clear(what: 'all' | 'errors' = 'all') {
    const toasts = what === 'all' ? '.toast' : '.toast-error, .toast-serverError';
    for (const toast of document.querySelectorAll(toasts)) toast.remove();
  }

  /** Shows a tip once per installation. */
  oto(key: string) {
    const tip = this.otoList.find((entry) => entry.key === key);
    if (!tip) throw new Error('invalid_oto_key');
    void this.showOnce(tip);
  }

  private async showOnce({ key, type, options }: OneTimeTip) {
    if (await this.storage.get(`oto:status:${key}`)) return;
    void this.create(type, options);
    await this.storage.set(`oto:status:${key}`, true);
  }
}
