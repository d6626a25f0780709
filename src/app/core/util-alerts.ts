import { Injectable } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { setMarkup } from './markup';
import { overlayHost } from './overlay-host';
import { PageLife } from './page-life';

interface AlertButton {
  /** Markup, like every text of an alert: insert values with `html`. */
  label: string;
  /** Without it the button only closes the alert. */
  action?: () => unknown;
  /** The action may do harm: the button does not stand out. */
  isDangerous?: boolean;
}
export interface AlertOptions {
  message: string;
  okButton: AlertButton;
  /** Shown between the two others. The phone's back button never presses it. */
  otherButton?: AlertButton;
  cancelButton?: AlertButton;
  /** Shows the alert before all that still wait for an answer. */
  first?: boolean;
  /** The button that the Escape key presses: `cancelButton` by default. */
  escape?: 'ok';
  /**
   * Makes the phone's back button press `cancelButton`, even on pages where it usually presses `okButton`. For an OK
   * that leaves or reloads the app, or accepts terms.
   */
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
/** Milliseconds until an alert is visible, and until it accepts taps: after the second tap of a double tap. */
const [SEEN, READY] = [100, 400];

/**
 * The app's modal messages. Other code finds them by their classes and by the ids of their buttons. Each is added to
 * the document at once, as a closed dialog, and opens when those before it are answered.
 */
@Injectable({ providedIn: 'root' })
export class UtilAlerts {
  constructor(
    private readonly life: PageLife,
    private readonly sanitizer: DomSanitizer,
  ) {}

  create(options: AlertOptions): AlertElement {
    // Alerts that are answered, but still fading out, make way at once.
    for (const answered of document.querySelectorAll('.alert[data-answered]')) answered.remove();
    return this.build(options);
  }

  isOpen(): boolean {
    return !!document.querySelector(UNANSWERED);
  }

  /** Removes the alerts of a session that has ended. */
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
    // Browsers on Android fire this event when their Back button is pressed.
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
    // Focuses the dialog itself: the Enter key that has just submitted a form would press its first button.
    next.tabIndex = -1;
    next.focus({ preventScroll: true });
    // `innerText` separates the lines only while the dialog is open.
    next.setAttribute('aria-label', next.querySelector<HTMLElement>('.message')!.innerText);
    setTimeout(() => next.classList.add('show'), SEEN);
    setTimeout(() => next.classList.add('ready'), READY);
  }

  /** Runs the action on the first tap only: the second tap of a double tap must not repeat it. */
  private onTap(button: HTMLElement, alert: AlertElement, action?: () => unknown) {
    button.addEventListener('click', () => {
      if (alert.dataset['answered']) return;
      // While the alert fades out, the phone's back button must not press its buttons.
      for (const answered of alert.querySelectorAll('.action button')) answered.removeAttribute('id');
      alert.close();
      // While the page below is still opening, the page stack would ignore another page as a double tap.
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
