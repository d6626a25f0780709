import { Injectable } from '@angular/core';

/** Requests decided on this phone. The server may list them a while longer; a second approval would pay them twice. */
@Injectable({ providedIn: 'root' })
export class Decided {
  private readonly known = new Set<string>();

  /** Ids are only unique within their `kind`. */
  add(kind: string, ids: readonly string[]) {
    for (const id of ids) this.known.add(`${kind} ${id}`);
  }

  /** Returns the records that are still undecided. */
  leaveOut<T extends { id: string }>(kind: string, records: readonly T[]): T[] {
    return records.filter(({ id }) => !this.known.has(`${kind} ${id}`));
  }
}
