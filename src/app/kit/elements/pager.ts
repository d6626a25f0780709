import { Component, DestroyRef, effect, input, signal } from '@angular/core';
import { VectorComponent } from './vector.component';

/**
 * The dots below a row of slides, between arrows for customers who can't swipe:
 * `<div #slides class="slides">…</div><div class="pager" [slides]="slides" [count]="3"></div>`.
 */
@Component({
  selector: '.pager',
  imports: [VectorComponent],
  template: `
    @if (count() > 1) {
      <button type="button" aria-label="Anterior" [disabled]="!shown()" (click)="turn(-1)">
        <vector src="general/arrow-sm-right" />
      </button>
    }
    @for (dot of dots(); track $index) {
      <i [class.active]="$index === shown()"></i>
    }
    @if (count() > 1) {
      <button type="button" aria-label="Próximo" [disabled]="shown() === count() - 1" (click)="turn(1)">
        <vector src="general/arrow-sm-right" />
      </button>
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

  turn(pages: number) {
    this.slides().scrollBy({ left: pages * this.slides().clientWidth, behavior: 'smooth' });
  }
}
