import { Component, DestroyRef, effect, input, signal } from '@angular/core';

/** The dots below a row of slides: `<div #slides class="slides">…</div><div class="pager" [slides]="slides" [count]="3"></div>`. */
@Component({
  selector: '.pager',
  host: { 'aria-hidden': 'true' },
  template: `
    @for (dot of dots(); track $index) {
      <i [class.active]="$index === shown()"></i>
    }
  `,
})
export class Pager {
  readonly slides = input.required<HTMLElement>();
  readonly count = input.required<number>();
  readonly shown = signal(0);
  readonly dots = () => Array.from({ length: this.count() });

  constructor(destroyRef: DestroyRef) {
    const follow = () => {
      const { scrollLeft, clientWidth } = this.slides();
      if (clientWidth) this.shown.set(Math.round(scrollLeft / clientWidth));
    };
    effect(() => this.slides().addEventListener('scroll', follow, { passive: true }));
    destroyRef.onDestroy(() => this.slides().removeEventListener('scroll', follow));
  }
}
