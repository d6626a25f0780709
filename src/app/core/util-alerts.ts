import { Injectable } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { setMarkup } from './markup';
import { overlayHost } from './overlay-host';
import { PageLife } from './page-life';

interface AlertButton {
  /** Markup, like every text of an alert: put values into it with `html`. */
  label: string;
  /** Without it the button only closes the alert. */
  action?: () => unknown;
  /** It may do harm, and is not the one that stands out. */
  isDangerous?: boolean;
}
export interface AlertOptions {
  message: string;
  okButton: AlertButton;
  /** Between the two others. Never the answer of the phone's back button, which is `cancelButton`. */
  otherButton?: AlertButton;
  cancelButton?: AlertButton;
  /** Comes before all that still wait for an answer. */
  first?: boolean;
  /** What the Escape key presses: `cancelButton` unless said otherwise. */
  escape?: 'ok';
  /** OK reaches beyond the app: the phone's back button, which presses it on some pages, means `cancelButton` here. */
  tapOnly?: boolean;
}
interface BannerOptions extends AlertOptions {
  /** An https: or data: address. */
  image?: string;
  title: string;
  cancelButton: AlertButton;
  closeButton: Pick<AlertButton, 'action'>;
}
type AlertElement = HTMLDialogElement;

const UNANSWERED = '.alert:not([data-answered])';
/** Milliseconds until an alert can be seen, and until it takes taps: later than the second one of a double tap. */
const [SEEN, READY] = [100, 400];

/**
 * The app's modal messages. Other code finds them by their classes and by the ids of their buttons. Each is in the
 * document at once and shows when those before it are answered: a dialog that is not open yet.
 */
@Injectable({ providedIn: 'root' })
export class UtilAlerts {
  constructor(
    private readonly life: PageLife,
    private readonly sanitizer: DomSanitizer,
  ) {}

  create(options: AlertOptions): AlertElement {
    // One that is answered and fading gives way at once.
    for (const answered of document.querySelectorAll('.alert[data-answered]')) answered.remove();
    return this.build(options);
  }

  isOpen(): boolean {
    return !!document.querySelector(UNANSWERED);
  }

  /** Takes away what was asked in a session that is over. */
  clear() {
    for (const alert of document.querySelectorAll('.alert')) alert.remove();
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
    { message, okButton, otherButton, cancelButton, first, escape, tapOnly }: AlertOptions,
    head: HTMLElement[] = [],
  ): AlertElement {
    const actions = this.box('actions');
    const add = (kind: string, id: string, { label, isDangerous }: AlertButton) => {
      const button = this.button(id, label);
      actions.append(this.box(`action action-${kind}${isDangerous ? ' action-danger' : ''}`, button));
      return button;
    };
    const ok = add('ok', 'dashboardOk', okButton);
    const other = otherButton && add('cancel', 'other', otherButton);
    const cancel = cancelButton && add('cancel', 'popUp', cancelButton);

    const text = this.text(`<p>${message}</p>`);
    const dialog = document.createElement('dialog');
    dialog.className = 'alert';
    dialog.toggleAttribute('data-tap-only', !!tapOnly);
    dialog.setAttribute('role', 'alertdialog');
    dialog.append(this.box('wrapper', ...head, this.box('message', text), actions));
    const alert = Object.assign(dialog, {
      close() {
        dialog.dataset['answered'] = 'true';
        dialog.classList.remove('show', 'ready');
        HTMLDialogElement.prototype.close.call(dialog);
        setTimeout(() => dialog.remove(), 300);
      },
    });
    this.onTap(ok, alert, okButton.action);
    if (other) this.onTap(other, alert, otherButton.action);
    if (cancel) this.onTap(cancel, alert, cancelButton.action);
    // Escape never closes an alert unanswered.
    dialog.addEventListener('keydown', (event) => {
      if (event.key !== 'Escape') return;
      event.preventDefault();
      (escape ? ok : cancel)?.click();
    });
    // Browsers on Android say so when their Back is pressed.
    dialog.addEventListener('cancel', (event) => {
      event.preventDefault();
      document.dispatchEvent(new Event('backbutton'));
    });
    dialog.addEventListener('close', () => this.showNext());
    overlayHost().insertBefore(dialog, first ? document.querySelector(UNANSWERED) : null);
    this.showNext();
    return alert;
  }

  private showNext() {
    const [next, ...others] = document.querySelectorAll<HTMLDialogElement>(UNANSWERED);
    for (const other of others) if (other.open) HTMLDialogElement.prototype.close.call(other);
    if (!next || next.open) return;
    next.classList.remove('ready');
    next.showModal();
    // The dialog itself, not its first button, which the Enter key of a form below would press.
    next.tabIndex = -1;
    next.focus({ preventScroll: true });
    // Once it shows: only then do its lines stand apart.
    next.setAttribute('aria-label', next.querySelector<HTMLElement>('.message')!.innerText);
    setTimeout(() => next.classList.add('show'), SEEN);
    setTimeout(() => next.classList.add('ready'), READY);
  }

  /** An alert answers one tap: the second of a double tap must not run its action again. */
  private onTap(button: HTMLElement, alert: AlertElement, action?: () => unknown) {
    button.addEventListener('click', () => {
      if (alert.dataset['answered']) return;
      // While it fades out, the phone's back button no longer means this alert.
      for (const answered of alert.querySelectorAll('.action button')) answered.removeAttribute('id');
      alert.close();
      // The page below may still be coming in, and the page stack would take what is asked for now for a double tap.
      if (this.life.moving) void this.life.settled().then(() => action?.());
      else void action?.();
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
