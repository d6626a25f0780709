import { Injectable } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { setMarkup } from './markup';
import { present } from './overlay-host';

export interface AlertButton {
  /** Markup, like every text of an alert: put values into it with `html`. */
  label: string;
  action: () => unknown;
}
export interface AlertOptions {
  message: string;
  okButton: AlertButton;
  /** Between the two others. Never the answer of the phone's back button, which is `cancelButton`. */
  otherButton?: AlertButton;
  cancelButton?: Pick<AlertButton, 'label'> & Partial<AlertButton>;
}
export interface BannerOptions extends AlertOptions {
  /** An https: or data: address. */
  image?: string;
  title: string;
  cancelButton: Pick<AlertButton, 'label'> & Partial<AlertButton>;
  closeButton: Pick<AlertButton, 'action'>;
}
export type AlertElement = HTMLElement & { close(): void };

/** The app's modal messages. Other code finds them by their classes and by the ids of their buttons. */
@Injectable({ providedIn: 'root' })
export class UtilAlerts {
  constructor(private readonly sanitizer: DomSanitizer) {}

  /** Takes the place of an alert that is still open. */
  create(options: AlertOptions): AlertElement {
    document.querySelector('.alert')?.remove();
    return this.build(options);
  }

  isOpen(): boolean {
    return !!document.querySelector('.alert:not([data-answered])');
  }

  createBanner(options: BannerOptions): AlertElement {
    const close = document.createElement('button');
    close.className = 'close-btn';
    close.textContent = 'X';
    close.setAttribute('aria-label', 'Fechar');
    const head: HTMLElement[] = [close];
    if (options.image && /^(https:|data:image\/)/i.test(options.image)) {
      const image = Object.assign(new Image(), { src: options.image, alt: '', className: 'illustration' });
      head.push(this.box('bannerImage', image));
    }
    head.push(this.box('title', this.text(options.title)));
    const banner = this.build(options, head);
    this.onTap(close, banner, options.closeButton.action);
    return banner;
  }

  private build(
    { message, okButton, otherButton, cancelButton }: AlertOptions,
    head: HTMLElement[] = [],
  ): AlertElement {
    const actions = this.box('actions');
    const ok = this.button('dashboardOk', okButton.label);
    actions.append(this.box('action action-ok', ok));
    const other = otherButton && this.button('other', otherButton.label);
    if (other) actions.append(this.box('action action-cancel', other));
    const cancel = cancelButton && this.button('popUp', cancelButton.label);
    if (cancel) actions.append(this.box('action action-cancel', cancel));

    const text = this.text(`<p>${message}</p>`);
    const overlay = this.box('alert', this.box('wrapper', ...head, this.box('message', text), actions));
    overlay.setAttribute('role', 'alertdialog');
    overlay.setAttribute('aria-modal', 'true');
    const alert = present(overlay);
    // Once it is in the document: only then do its lines stand apart.
    overlay.setAttribute('aria-label', text.innerText);
    this.onTap(ok, alert, okButton.action);
    if (other) this.onTap(other, alert, otherButton.action);
    if (cancel) this.onTap(cancel, alert, cancelButton.action);
    // A field below would keep the keyboard open, and the Enter key in the form; a screen reader would stay there.
    overlay.tabIndex = -1;
    overlay.focus({ preventScroll: true });
    return alert;
  }

  /** An alert answers one tap: the second of a double tap must not run its action again. */
  private onTap(button: HTMLElement, alert: AlertElement, action?: () => unknown) {
    button.addEventListener('click', () => {
      if (alert.dataset['answered']) return;
      alert.dataset['answered'] = 'true';
      // While it fades out, the phone's back button no longer means this alert.
      for (const answered of alert.querySelectorAll('.action button')) answered.removeAttribute('id');
      alert.close();
      void action?.();
    });
  }

  private box(className: string, ...children: Element[]) {
    const box = document.createElement('div');
    box.className = className;
    box.append(...children);
    return box;
  }

  private text(markup: string) {
    const text = this.box('message-wrapper');
    setMarkup(text, markup, this.sanitizer);
    return text;
  }

  private button(id: string, label: string) {
    const button = Object.assign(document.createElement('button'), { type: 'button', id });
    setMarkup(button, label, this.sanitizer);
    return button;
  }
}
