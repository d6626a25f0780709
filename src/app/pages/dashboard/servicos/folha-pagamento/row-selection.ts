import { type WritableSignal, computed, signal } from '@angular/core';

/** The ticked rows of a list. At first all are ticked, including those not on screen. */
export class RowSelection<T> {
  /** One signal per row, so that a tick redraws only its own row, even in a list of thousands. */
  private readonly boxes: ReadonlyMap<T, WritableSignal<boolean>>;
  readonly ticked = computed(() => [...this.boxes.keys()].filter((row) => this.has(row)));
  readonly isAll = computed(() => this.ticked().length === this.boxes.size);

  constructor(rows: readonly T[]) {
    this.boxes = new Map(rows.map((row) => [row, signal(true)]));
  }

  has(row: T): boolean {
    return this.boxes.get(row)!();
  }

  tick(row: T, isTicked: boolean) {
    this.boxes.get(row)!.set(isTicked);
  }

  tickAll(isTicked: boolean) {
    for (const box of this.boxes.values()) box.set(isTicked);
  }
}
