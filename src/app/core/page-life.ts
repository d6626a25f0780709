import { Injectable, signal, untracked } from '@angular/core';

/** Ends what a page has started once the page is gone; nobody is told. */
export class PageLeft extends Error {
  override readonly name = 'PageLeft';
}

/** A page's time on the stack, from its opening to its end. */
export class Stay {
  /** Who holds the loading indicator while this page is on top. */
  readonly waits = signal(0);
  /** Off the stack for good. */
  gone = false;
  /** What goes on when the customer comes back to the page. */
  readonly paused: (() => void)[] = [];
  /** The button tapped last, where the customer comes back to. */
  used?: HTMLElement;
  /** What the page hands back to the one that has opened it. */
  answer?: unknown;

  /** `page` is what opened it: the registry's entry. */
  constructor(readonly page?: unknown) {}

  /** What still waits here ends. */
  end() {
    this.gone = true;
    this.goOn();
  }

  goOn() {
    for (const goOn of this.paused.splice(0)) goOn();
  }
}

/**
 * Whose turn it is. What a page has asked for reaches it while it is on top: at once, when the customer comes back to
 * it, or never: once the page is gone, its work ends there. What the whole session keeps reaches it wherever the customer is.
 */
@Injectable({ providedIn: 'root' })
export class PageLife {
  /** For what is drawn; other code takes `top`, which no effect follows. */
  readonly shown = signal(new Stay());
  session = new Stay();
  /** The page stack's own: what brings a page in or takes one away, until it is done. */
  moving?: Promise<unknown>;

  get top(): Stay {
    return untracked(this.shown);
  }

  /** For the page stack, before it builds the page: what a page starts while it is built is its own already. */
  show(stay: Stay) {
    this.shown.set(stay);
    stay.goOn();
  }

  /** The answers to the last customer's questions reach nobody. */
  endSession() {
    this.session.end();
    this.session = new Stay();
  }

  /** Goes on when it is the page's turn; fails with `PageLeft` when that will never be. */
  async turnOf(stay: Stay): Promise<void> {
    while (stay !== this.top && stay !== this.session) {
      if (stay.gone) throw new PageLeft();
      await new Promise<void>((goOn) => stay.paused.push(goOn));
    }
  }

  /** Tells later whether the customer is still on the page on top now. */
  staying(): () => boolean {
    const stay = this.top;
    return () => stay === this.top;
  }

  /** Waits until no page is on its way. */
  async settled() {
    while (this.moving) await this.moving.catch(() => undefined);
  }

  /** Hands an answer that is slow, or that several pages share, to the page that asks for it now. */
  async here<T>(answer: Promise<T>): Promise<T> {
    const stay = this.top;
    try {
      return await answer;
    } finally {
      await this.turnOf(stay);
    }
  }
}
