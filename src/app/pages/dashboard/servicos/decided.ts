import { Injectable } from '@angular/core';

/** What has been decided on this phone: the server may list it for a while longer, and a second word would pay it twice. */
@Injectable({ providedIn: 'root' })
export class Decided {
  private readonly known = new Set<string>();

  /** Ids are only unique within their `kind`. */
  add(kind: string, ids: readonly string[]) {
    for (const id of ids) this.known.add(`${kind} ${id}`);
  }

  /** Gives those that still wait. */
  leaveOut<T extends { id: string }>(kind: string, records: readonly T[]): T[] {
    return records.filter(({ id }) => !this.known.has(`${kind} ${id}`));
  }
}
