import { Injectable } from '@angular/core';
import { Loading } from '../core/loading';

/** What a tap starts: once at a time for its page, under one loading indicator that closes in every outcome. */
@Injectable({ providedIn: 'root' })
export class Busy {
  private readonly owners = new Set<object>();

  constructor(private readonly loading: Loading) {}

  /** Answers nothing when the owner's earlier work is still under way. */
  async run<T>(owner: object, work: () => Promise<T>): Promise<T | undefined> {
    if (this.owners.has(owner)) return undefined;
    this.owners.add(owner);
    const done = this.loading.open();
    try {
      return await work();
    } finally {
      done();
      this.owners.delete(owner);
    }
  }
}
