import { Component, ElementRef, computed, effect, input, output, viewChild } from '@angular/core';
import { UtilToasts } from '@core/util-toasts';
import { VectorComponent } from '../elements/vector.component';
import { ListSkeleton } from './list-skeleton';

/**
 * A list that may still load, have failed or be empty; the rows themselves are what the page puts inside. What it marks
 * with `whenEmpty`, a button say, stands below the words for an empty list.
 */
@Component({
  selector: 'record-list',
  imports: [ListSkeleton, VectorComponent],
  template: `
    @switch (state()) {
      @case ('waiting') {
        <list-skeleton />
      }
      @case ('failed') {
        <div class="notice" role="status">
          <p>Não foi possível carregar as informações.</p>
          <button type="button" class="link" (click)="action__retry()">Tentar novamente</button>
        </div>
      }
      @default {
        @if (rows().length) {
          <ng-content />
          <div #end class="end"></div>
        } @else if (empty()) {
          <div class="notice" role="status">
            <vector src="general/empty-list" />
            <p>{{ empty() }}</p>
            <ng-content select="[whenEmpty]" />
          </div>
        }
      }
    }
  `,
})
export class RecordList {
  readonly state = input.required<'waiting' | 'failed' | 'ready'>();
  readonly rows = input.required<readonly unknown[]>();
  readonly empty = input<string>();
  /** After a failure: the page loads again. */
  readonly retry = output();
  /** The customer has come within a screen of the last row: the page may load more. */
  readonly endReached = output();

  private readonly end = viewChild<ElementRef<HTMLElement>>('end');
  private readonly count = computed(() => this.rows().length);

  constructor(private readonly utilToasts: UtilToasts) {
    effect((onCleanup) => {
      const end = this.end();
      this.count(); // more of them may leave the end in sight; as many as before are all there are
      if (!end) return;
      const observer = new IntersectionObserver(([{ isIntersecting }]) => isIntersecting && this.endReached.emit());
      observer.observe(end.nativeElement);
      onCleanup(() => observer.disconnect());
    });
  }

  /** What was said of the last try would be read as the outcome of this one. */
  action__retry() {
    this.utilToasts.clear('errors');
    this.retry.emit();
  }
}
