import { Injectable } from '@angular/core';
import { Loading } from '@core/loading';
import { PageLife, type Stay } from '@core/page-life';
import { UtilToasts } from '@core/util-toasts';

/** What a tap starts: once at a time for its page, under one loading indicator that closes in every outcome. */
@Injectable({ providedIn: 'root' })
export class Busy {
  private readonly owners = new Map<object | string, Stay>();

  constructor(
    private readonly life: PageLife,
    private readonly loading: Loading,
    private readonly utilToasts: UtilToasts,
  ) {}

  /** Answers nothing when the owner's earlier work is still under way. The customer can leave the page, which ends it. */
  run<T>(owner: object, work: () => Promise<T>): Promise<T | undefined> {
    return this.alone(owner, () => this.under(this.loading.open(), work));
  }

  /** The same for what changes money, keys or passwords: the customer stays until it is done. */
  hold<T>(owner: object, work: () => Promise<T>): Promise<T | undefined> {
    return this.alone(owner, () => this.under(this.loading.hold(), work));
  }

  /** Once at a time, without the indicator: for work that also asks the customer. */
  async alone<T>(owner: object | string, work: () => Promise<T>): Promise<T | undefined> {
    // Services outlive their pages: work that was left behind keeps no later page waiting.
    if (this.owners.get(owner)?.gone === false) return undefined;
    const stay = this.life.top;
    this.owners.set(owner, stay);
    try {
      return await work();
    } finally {
      if (this.owners.get(owner) === stay) this.owners.delete(owner);
    }
  }

  private async under<T>(close: () => void, work: () => Promise<T>): Promise<T> {
    // What was said of the last attempt says nothing of this one.
    this.utilToasts.clear('errors');
    try {
      return await work();
    } finally {
      close();
    }
  }
}
