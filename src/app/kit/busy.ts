import { Injectable } from '@angular/core';
import { Loading } from '@core/loading';
import { PageLife, type PageVisit } from '@core/page-life';
import { UtilToasts } from '@core/util-toasts';

/** Runs what a tap starts: one run at a time per owner, under a loading indicator that closes whatever the outcome. */
@Injectable({ providedIn: 'root' })
export class Busy {
  private readonly owners = new Map<object | string, PageVisit>();

  constructor(
    private readonly life: PageLife,
    private readonly loading: Loading,
    private readonly utilToasts: UtilToasts,
  ) {}

  /** Returns undefined while the owner's earlier work is running. If the customer leaves the page, the work ends. */
  run<T>(owner: object, work: () => Promise<T>): Promise<T | undefined> {
    return this.alone(owner, () => this.under(this.loading.open(), work));
  }

  /** Like `run`, for changes of money, keys or passwords: the customer cannot leave until the work is done. */
  hold<T>(owner: object, work: () => Promise<T>): Promise<T | undefined> {
    return this.alone(owner, () => this.under(this.loading.hold(), work));
  }

  /** Like `run`, without the loading indicator: for work that also asks the customer something. */
  async alone<T>(owner: object | string, work: () => Promise<T>): Promise<T | undefined> {
    // A service outlives its pages: the work of a closed page must not block the next one.
    if (this.owners.get(owner)?.gone === false) return undefined;
    const visit = this.life.top;
    this.owners.set(owner, visit);
    try {
      return await work();
    } finally {
      if (this.owners.get(owner) === visit) this.owners.delete(owner);
    }
  }

  private async under<T>(close: () => void, work: () => Promise<T>): Promise<T> {
    // An error toast of the last attempt would be read as the outcome of this one.
    this.utilToasts.clear('errors');
    try {
      return await work();
    } finally {
      close();
    }
  }
}
