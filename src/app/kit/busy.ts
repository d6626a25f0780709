import { Injectable } from '@angular/core';
import { Loading } from '@core/loading';
import { PageLife, type Stay } from '@core/page-life';
import { UtilToasts } from '@core/util-toasts';

/** What a tap starts: once at a time for its page, under one loading indicator that closes in every outcome. */
@Injectable({ providedIn: 'root' })
export class Busy {
  private readonly owners = new Map<object, Stay>();

  constructor(
    private readonly life: PageLife,
    private readonly loading: Loading,
    private readonly utilToasts: UtilToasts,
  ) {}

  /** Answers nothing when the owner's earlier work is still under way. The customer can leave the page, which ends it. */
  run<T>(owner: object, work: () => Promise<T>): Promise<T | undefined> {
    return this.once(owner, work, () => this.loading.open());
  }

  /** The same for what changes money, keys or passwords: the customer stays until it is done. */
  hold<T>(owner: object, work: () => Promise<T>): Promise<T | undefined> {
    return this.once(owner, work, () => this.loading.hold());
  }

  private async once<T>(owner: object, work: () => Promise<T>, wait: () => () => void): Promise<T | undefined> {
    // Services outlive their pages: work that was left behind keeps no later page waiting.
    if (this.owners.get(owner)?.gone === false) return undefined;
    const stay = this.life.top;
    this.owners.set(owner, stay);
    // What was said of the last attempt says nothing of this one.
    this.utilToasts.clear('errors');
    const done = wait();
    try {
      return await work();
    } finally {
      done();
      if (this.owners.get(owner) === stay) this.owners.delete(owner);
    }
  }
}
