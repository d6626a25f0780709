import { Component, ElementRef, computed, effect, input, output, viewChild } from '@angular/core';
import { UtilToasts } from '@core/util-toasts';
import { VectorComponent } from '../elements/vector.component';
import { ListSkeleton } from './list-skeleton';

/**
 * Shows whether a list is loading, has failed or is empty. The page puts the rows inside. Content marked `whenEmpty`,
 * such as a button, appears below the text for an empty list.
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
  /** Asks the page to load the list again after a failure. */
  readonly retry = output();
  /** The customer has scrolled to within a screen of the last row. The page may load more. */
  readonly endReached = output();

  private readonly end = viewChild<ElementRef<HTMLElement>>('end');
  private readonly count = computed(() => this.rows().length);

  constructor(private readonly utilToasts: UtilToasts) {
    effect((onCleanup) => {
      const end = this.end();
      this.count(); // runs again for new rows, which may leave the end in sight; without new ones, the list is complete
      if (!end) return;
      const observer = new IntersectionObserver(([{ isIntersecting }]) => isIntersecting && this.endReached.emit());
      observer.observe(end.nativeElement);
      onCleanup(() => observer.disconnect());
    });
  }

  /** Closes the last attempt's error toasts, which would look like the outcome of this one. */
  action__retry() {
    this.utilToasts.clear('errors');
    this.retry.emit();
  }
}
