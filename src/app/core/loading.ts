import { Injectable, computed, signal } from '@angular/core';
import { PageLife } from './page-life';

/** The app's only loading indicator, visible while any work of the page on top keeps it open. */
@Injectable({ providedIn: 'root' })
export class Loading {
  private readonly holders = signal(0);
  /** Whether the customer must stay on the page. */
  readonly holds = computed(() => this.holders() > 0);
  readonly active = computed(() => this.holds() || this.life.shown().waits() > 0);

  constructor(private readonly life: PageLife) {}

  /**
   * Shows the indicator and blocks taps on the page's content, but not on its back button. Returns a function that ends
   * both, and is safe to call twice.
   */
  open(): () => void {
    return take(this.life.top.waits);
  }

  /** Like `open`, but keeps the customer on the page: for money, keys and passwords. */
  hold(): () => void {
    return take(this.holders);
  }
}

function take(holders: ReturnType<typeof signal<number>>): () => void {
  let held = true;
  holders.update((count) => count + 1);
  return () => {
    if (held) holders.update((count) => count - 1);
    held = false;
  };
}
