import { Injectable, computed, signal } from '@angular/core';
import { PageLife } from './page-life';

/** The app's one loading indicator: on screen while anybody holds it open for the page on top. */
@Injectable({ providedIn: 'root' })
export class Loading {
  private readonly holders = signal(0);
  /** Nobody can go elsewhere. */
  readonly holds = computed(() => this.holders() > 0);
  readonly active = computed(() => this.holds() || this.life.shown().waits() > 0);

  constructor(private readonly life: PageLife) {}

  /** Keeps taps from the page's content; the ways out stay open. Gives the function that lets go again; calling it twice is harmless. */
  open(): () => void {
    return take(this.life.top.waits);
  }

  /** For what must not be walked away from: money, keys, passwords. */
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
