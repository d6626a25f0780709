import { Injectable, type InputSignal, type Type } from '@angular/core';
import type {} from '@ionic/core'; // the element types, which a test build would miss
import { Loading } from '@core/loading';
import { PageLife, PageVisit } from '@core/page-life';

/** A page class, loaded when it is first opened. */
export type PageRef<T extends object = object> = () => Promise<Type<T>>;
type PageOf<R extends PageRef> = R extends PageRef<infer T> ? T : never;
/** What a page declares as its `navParams`. */
export type ParamsOf<T> = T extends { navParams: InputSignal<infer P> } ? P : void;
/** What a page opened by `NavCtrl.ask` hands back: the argument of its `answer`, which calls `NavCtrl.answer`. */
type AnswerOf<T> = T extends { answer(value: infer A): unknown } ? A : never;
/** A page's parameters as arguments. If only some pages of a union take parameters, the call does not compile. */
type Args<T, P = ParamsOf<T>> = [P] extends [void]
  ? []
  : unknown extends P
    ? [P?]
    : void extends P
      ? [never]
      : undefined extends P
        ? [P?]
        : [P];

/** The pages to remove directly below the new one: how many, or which. Removal stops at a page not listed. */
export type Drop = number | readonly PageRef[];

/** The pages of a menu whose keys are only known at run time: none of them may require parameters. */
export const menuOf = <M extends Record<string, PageRef>>(
  pages: M & { [K in keyof M]: [] extends Args<PageOf<M[K]>> ? M[K] : never },
): Readonly<Record<string, PageRef>> => pages;

/** The app's one page stack, and the only way to change it. */
@Injectable({ providedIn: 'root' })
export class NavCtrl {
  private nav!: HTMLIonNavElement;
  private stack: readonly PageVisit[] = [];
  private wanted?: object;
  private root?: PageRef;
  /** The title of the page left last. */
  private titleBefore?: string | null;

  constructor(
    private readonly life: PageLife,
    private readonly loading: Loading,
  ) {}

  attach(nav: HTMLIonNavElement) {
    this.nav = nav;
    // Remembers the tapped button for `takeFocus`: iPhones do not focus buttons.
    const note = ({ target }: Event) => {
      const button = (target as Element).closest<HTMLElement>('ion-nav > .ion-page button');
      if (button) this.life.top.used = button;
    };
    nav.addEventListener('click', note, true);
    // An alert may have kept the focus from a new page below it.
    nav.addEventListener('close', () => this.takeFocus(), true);
  }

  /** Does nothing during a page transition, so that a double tap opens one page. */
  async push<R extends PageRef>(page: R, ...[navParams]: Args<PageOf<R>>) {
    const type = await this.load(page);
    if (type) await this.move([...this.stack, new PageVisit(page)], () => this.nav.push(type, props(navParams)));
  }

  /** Opens a page and returns its answer; undefined if the customer goes back without one. */
  async ask<R extends PageRef>(page: R, ...navParams: Args<PageOf<R>>): Promise<AnswerOf<PageOf<R>> | undefined> {
    const asking = this.life.top;
    await this.push(page, ...navParams);
    const asked = this.life.top;
    if (asked === asking) return undefined;
    await this.life.turnOf(asking);
    await this.settled();
    return asked.answer as AnswerOf<PageOf<R>>;
  }

  /** Closes a page opened by `ask`, and hands back its answer. */
  async answer(answer: unknown) {
    this.life.top.answer = answer;
    await this.pop();
  }

  /** Does nothing on the only page of the stack. */
  async pop() {
    if (this.stack.length < 2) return;
    this.wanted = undefined;
    await this.move(this.stack.slice(0, -1), () => this.nav.pop());
  }

  /** For an alert's button: closes the page that is on top now, unless the customer has left it before tapping. */
  leaving(): () => Promise<void> {
    const page = this.life.top;
    return async () => {
      if (page === this.life.top) await this.pop();
    };
  }

  /** Goes back, or opens `page` as the new root if there is nothing to go back to. */
  async popOr(page: PageRef) {
    if (this.canGoBack()) await this.pop();
    else await this.setRoot(page);
  }

  /** Goes back to this page, however far down the stack it is, or opens it if it is not there. */
  async backTo(page: PageRef) {
    const index = this.stack.findLastIndex((visit) => visit.page === page);
    if (index < 0) return this.push(page);
    this.wanted = undefined;
    await this.move(this.stack.slice(0, index + 1), () => this.nav.popTo(index));
  }

  /** Replaces the whole stack, even during a page transition. */
  async setRoot<R extends PageRef>(page: R, ...[navParams]: Args<PageOf<R>>) {
    // A double tap would build the page twice.
    if (this.root === page) return;
    this.root = page;
    try {
      const type = await this.load(page);
      if (type) await this.change([new PageVisit(page)], () => this.nav.setRoot(type, props(navParams)));
    } finally {
      if (this.root === page) this.root = undefined;
    }
  }

  /** Opens a page, then removes pages below it, so that going back skips them. */
  async pushAndDrop<T extends object>(page: PageRef<T>, navParams: ParamsOf<T>, drop: Drop) {
    const type = await this.load(page);
    if (!type) return;
    await this.move([...this.stack, new PageVisit(page)], async () => {
      await this.nav.push(type, props(navParams));
      // Fails if a new root has replaced the whole stack meanwhile: then there is nothing to remove.
      await this.dropBelow(drop).catch(() => undefined);
    });
  }

  async rootThenPush<T extends object>(root: PageRef, page: PageRef<T>, ...[navParams]: Args<T>) {
    const types = await this.load(() => Promise.all([root(), page()]));
    if (!types) return;
    const [below, above] = types;
    await this.move([new PageVisit(root)], async () => {
      await this.nav.setRoot(below);
      await this.change([...this.stack, new PageVisit(page)], () => this.nav.push(above, props(navParams)));
    });
  }

  /** Removes pages directly below the one on top; never more than there are. */
  async dropBelow(drop: Drop) {
    const top = this.stack.length - 1;
    const isKept = typeof drop === 'number' ? undefined : ({ page }: PageVisit) => !drop.includes(page as PageRef);
    const first = typeof drop === 'number' ? top - drop : this.stack.slice(0, top).findLastIndex(isKept!) + 1;
    const start = Math.max(first, 0);
    if (start === top) return;
    const next = this.stack.filter((_, index) => index < start || index === top);
    await this.change(next, () => this.nav.removeIndex(start, top - start));
  }

  async popToRoot() {
    await this.move(this.stack.slice(0, 1), () => this.nav.popToRoot());
  }

  /** Waits for the end of a page transition, during which `push` and `pop` do nothing. */
  settled(): Promise<void> {
    return this.life.settled();
  }

  length(): number {
    return this.stack.length;
  }

  canGoBack(): boolean {
    return this.stack.length > 1;
  }

  /** Whether the page on top is one of these. */
  isOn(...pages: PageRef[]): boolean {
    return pages.includes(this.stack.at(-1)?.page as PageRef);
  }

  /** Loads a page's code. Undefined if the customer has gone elsewhere in the meantime: their latest tap counts. */
  private async load<T>(code: () => Promise<T>): Promise<T | undefined> {
    const wanted = (this.wanted = {});
    const done = this.loading.open();
    try {
      const loaded = await code();
      return wanted === this.wanted ? loaded : undefined;
    } catch (error) {
      if (wanted === this.wanted) throw error;
      return undefined;
    } finally {
      done();
    }
  }

  private async move(next: readonly PageVisit[], work: () => Promise<unknown>) {
    if (this.life.moving) return;
    this.life.moving = this.change(next, work);
    try {
      await this.life.moving;
    } finally {
      this.life.moving = undefined;
    }
  }

  /** The new page is on top before it is created, so that the work it starts meanwhile belongs to it. */
  private async change(next: readonly PageVisit[], work: () => Promise<unknown>) {
    const before = this.stack;
    if (next.at(-1) !== before.at(-1)) this.titleBefore = titleOf(this.shown())?.textContent;
    this.stack = next;
    this.life.show(next[next.length - 1]);
    try {
      await work();
    } catch (error) {
      if (this.stack === next && before.length) {
        this.stack = before;
        this.life.show(before[before.length - 1]);
      }
      throw error;
    }
    for (const visit of before) if (!this.stack.includes(visit)) visit.end();
    if (before.length) this.takeFocus();
  }

  /** Announces the page on top to screen readers: focuses the button that led away from it, or else its heading. */
  private takeFocus() {
    const page = this.shown();
    if (!page || page.contains(document.activeElement) || document.querySelector('dialog[open], ion-modal')) return;
    const { used } = this.life.top;
    used?.focus({ preventScroll: true });
    if (document.activeElement === used) return;
    const title = titleOf(page);
    // The same title again would sound as if nothing had happened; the heading below it tells more: "… com sucesso!"
    const first = page.querySelector<HTMLElement>('ion-content :is(h2, button, input)');
    const heading = title?.textContent === this.titleBefore && first?.matches('h2') ? first : (title ?? page);
    announce(heading);
  }

  private shown() {
    return this.nav.querySelector<HTMLElement>(':scope > .ion-page:not(.ion-page-hidden)');
  }
}

/** Focuses a heading or a text, so that a screen reader speaks it and goes on from there. */
export function announce(text: HTMLElement) {
  text.tabIndex = -1;
  text.focus({ preventScroll: true });
}

const titleOf = (page: HTMLElement | null) => page?.querySelector<HTMLElement>('h1, h2');

const props = (navParams: unknown) => (navParams === undefined ? {} : { navParams });
