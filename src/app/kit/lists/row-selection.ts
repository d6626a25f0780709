import { type Signal, computed, signal } from '@angular/core';

/** What is ticked in a list: everything at first, also rows that are not on screen. */
export class RowSelection<T> {
  private readonly unticked = signal<ReadonlySet<T>>(new Set());
  readonly isAll = computed(() => !this.unticked().size);
  readonly ticked: Signal<T[]>;

  constructor(private readonly rows: readonly T[]) {
    this.ticked = computed(() => rows.filter((row) => this.has(row)));
  }

  has(row: T): boolean {
    return !this.unticked().has(row);
  }

  tick(row: T, isTicked: boolean) {
    const unticked = new Set(this.unticked());
    if (isTicked) unticked.delete(row);
    else unticked.add(row);
    this.unticked.set(unticked);
  }

  tickAll(isTicked: boolean) {
    this.unticked.set(new Set(isTicked ? [] : this.rows));
  }
}
