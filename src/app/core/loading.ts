import { Injectable, computed, signal } from '@angular/core';

/** The app's one loading indicator: on screen while anybody holds it open. */
@Injectable({ providedIn: 'root' })
export class Loading {
  private readonly holders = signal(0);
  readonly active = computed(() => this.holders() > 0);

  /** Gives the function that lets go again; calling it twice is harmless. */
  open(): () => void {
    let held = true;
    this.holders.update((count) => count + 1);
    return () => {
      if (held) this.holders.update((count) => count - 1);
      held = false;
    };
  }
}
