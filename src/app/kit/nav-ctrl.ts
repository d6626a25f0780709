import { Injectable, type InputSignal, type Type } from '@angular/core';
import type {} from '@ionic/core'; // the element types, which a test build would miss
import { UtilToasts } from '../core/util-toasts';

/** A page class, loaded when it is first opened. */
export type PageRef<T extends object = object> = () => Promise<Type<T>>;
type PageOf<R extends PageRef> = R extends PageRef<infer T> ? T : never;
/** What a page declares as its `navParams`. */
export type ParamsOf<T> = T extends { navParams: InputSignal<infer P> } ? P : void;
/** Of several pages, those that take parameters cannot be opened with those that take none. */
type Args<T, P = ParamsOf<T>> = [P] extends [void]
  ? []
  : unknown extends P
    ? [P?]
    : void extends P
      ? [never]
      : undefined extends P
        ? [P?]
        : [P];

/** Pages to take off below the one just opened: a number, or every one of these classes that lies directly below. */
export type Drop = number | readonly PageRef[];

/** Stands in the registry for a page that is still to be built; takes any parameters. */
export const later: PageRef<any> = () => Promise.reject(new Error('page_not_built')); // eslint-disable-line @typescript-eslint/no-explicit-any

interface View {
  component: unknown;
}
type Nav = HTMLIonNavElement & { getLength(): Promise<number> };

/** The app's one page stack. */
@Injectable({ providedIn: 'root' })
export class NavCtrl {
  private nav!: Nav;
  private moving?: Promise<unknown>;

  constructor(private readonly utilToasts: UtilToasts) {}

  attach(nav: HTMLIonNavElement) {
    this.nav = nav;
  }

  /** Does nothing while another page is on its way: a double tap opens one page. */
  async push<R extends PageRef>(page: R, ...[navParams]: Args<PageOf<R>>) {
    if (this.isLater(page)) return;
    await this.move(async () => this.nav.push(await page(), props(navParams)));
  }

  /** Does nothing on the last page of the stack. */
  async pop() {
    await this.move(async () => (await this.canGoBack()) && this.nav.pop());
  }

  /** Goes back; where there is nothing to go back to, another page takes this one's place. */
  async popOr(page: PageRef) {
    if (await this.canGoBack()) await this.pop();
    else await this.setRoot(page);
  }

  /** Replaces the whole stack, also while another page is on its way. */
  async setRoot<R extends PageRef>(page: R, ...[navParams]: Args<PageOf<R>>) {
    if (this.isLater(page)) return;
    await this.nav.setRoot(await page(), props(navParams));
  }

  /** Opens a page and then takes pages off below it, so that going back skips them. */
  async pushAndDrop<T extends object>(page: PageRef<T>, navParams: ParamsOf<T>, drop: Drop) {
    if (this.isLater(page)) return;
    await this.move(async () => {
      await this.nav.push(await page(), props(navParams));
      // Fails when a new root has replaced the whole stack meanwhile: then there is nothing to take off.
      await this.dropBelow(drop).catch(() => undefined);
    });
  }

  async rootThenPush<T extends object>(root: PageRef, page: PageRef<T>, ...[navParams]: Args<T>) {
    if (this.isLater(root) || this.isLater(page)) return;
    await this.move(async () => {
      await this.nav.setRoot(await root());
      await this.nav.push(await page(), props(navParams));
    });
  }

  /** Takes pages off directly below the one on top; never more than there are. */
  async dropBelow(drop: Drop) {
    const top = (await this.length()) - 1;
    const count = typeof drop === 'number' ? drop : await this.countBelow(top, drop);
    const removed = Math.min(count, top);
    if (removed > 0) await this.nav.removeIndex(top - removed, removed);
  }

  popToRoot() {
    return this.move(() => this.nav.popToRoot());
  }

  /** Waits until no page is on its way: what opens a page then, opens it for certain. */
  async settled() {
    while (this.moving) await this.moving.catch(() => undefined);
  }

  length(): Promise<number> {
    return this.nav.getLength();
  }

  async canGoBack(): Promise<boolean> {
    return (await this.length()) > 1;
  }

  /** Whether the page on top is of one of these classes. */
  async isOn(...pages: PageRef[]): Promise<boolean> {
    const active = (await this.nav.getActive()) as View | undefined;
    const classes: unknown[] = await Promise.all(pages.filter((page) => page !== later).map((page) => page()));
    return classes.includes(active?.component);
  }

  private async countBelow(top: number, pages: readonly PageRef[]) {
    const classes: unknown[] = await Promise.all(pages.filter((page) => page !== later).map((page) => page()));
    let count = 0;
    while (count < top) {
      const view = (await this.nav.getByIndex(top - count - 1)) as View | undefined;
      if (!view || !classes.includes(view.component)) break;
      count++;
    }
    return count;
  }

  private isLater(page: PageRef): boolean {
    if (page !== later) return false;
    void this.utilToasts.create('tip', {
      message: 'Funcionalidade indisponível no momento.',
      hideOkButton: true,
      timeout: 6000,
    });
    return true;
  }

  private async move(work: () => Promise<unknown>) {
    if (this.moving) return;
    this.moving = work();
    try {
      await this.moving;
    } finally {
      this.moving = undefined;
    }
  }
}

const props = (navParams: unknown) => (navParams === undefined ? {} : { navParams });
