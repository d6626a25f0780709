import { Injectable, signal, untracked } from '@angular/core';

/** Ends a page's pending work once the page is closed. Never reported to the customer. */
export class PageLeft extends Error {
  override readonly name = 'PageLeft';
}

/** A page's time on the page stack, from opening to closing. */
export class PageVisit {
  /** How many operations keep the loading indicator open while this page is on top. */
  readonly waits = signal(0);
  /** Whether the page is closed. */
  gone = false;
  /** Callbacks that resume the work waiting for the customer to return to the page. */
  readonly paused: (() => void)[] = [];
  /** The button tapped last, which gets the focus when the customer returns. */
  used?: HTMLElement;
  /** The result for the page that opened this one. */
  answer?: unknown;

  /** `page` is the page's entry in `screens`. */
  constructor(readonly page?: unknown) {}

  /** Closes the page: the work that still waits for it fails with `PageLeft`. */
  end() {
    this.gone = true;
    this.used = undefined;
    this.goOn();
  }

  goOn() {
    for (const goOn of this.paused.splice(0)) goOn();
  }
}

/**
 * Delivers answers only to the page on top. A covered page gets its answers when the customer returns to it; a closed
 * page never does: its pending work fails with `PageLeft`. Answers for the whole session are delivered on any page.
 */
@Injectable({ providedIn: 'root' })
export class PageLife {
  /** The page on top, for templates and effects. Other code reads `top`, which triggers no updates. */
  readonly shown = signal(new PageVisit());
  session = new PageVisit();
  /** Set by the page stack while it opens or closes a page. */
  moving?: Promise<unknown>;

  get top(): PageVisit {
    return untracked(this.shown);
  }

  /** Called by the page stack before it builds the page, so that work started during the build belongs to the page. */
  show(visit: PageVisit) {
    this.shown.set(visit);
    visit.goOn();
  }

  /** Discards the answers that are still pending for the last customer. */
  endSession() {
    this.session.end();
    this.session = new PageVisit();
  }

  /** Resolves once the page is on top; fails with `PageLeft` once it is closed. */
  async turnOf(visit: PageVisit): Promise<void> {
    while (visit !== this.top && visit !== this.session) {
      if (visit.gone) throw new PageLeft();
      await new Promise<void>((goOn) => visit.paused.push(goOn));
    }
  }

  /** Returns a function that tells whether the page on top is still the same. */
  staying(): () => boolean {
    const visit = this.top;
    return () => visit === this.top;
  }

  /** Waits until no page is opening or closing. */
  async settled() {
    while (this.moving) await this.moving.catch(() => undefined);
  }

  /** Waits for a slow or shared answer, and then until the page that asked for it is on top. */
  async here<T>(answer: Promise<T>): Promise<T> {
    const visit = this.top;
    try {
      return await answer;
    } finally {
      await this.turnOf(visit);
    }
  }
}
