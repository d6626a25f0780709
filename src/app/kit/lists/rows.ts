import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  Directive,
  type ElementRef,
  TemplateRef,
  ViewContainerRef,
  computed,
  effect,
  input,
  inputBinding,
  signal,
  viewChild,
} from '@angular/core';

/**
 * Draws more rows whenever the rest of the list comes near the screen. `@defer (on viewport)` would add 77 kB to the
 * first screen, and a virtual scroll would need rows of one height.
 */
@Component({
  selector: 'list-rows',
  imports: [NgTemplateOutlet],
  host: { class: 'list' },
  template: `
    @for (row of near(); track idOf(row)) {
      <ng-container [ngTemplateOutlet]="template()" [ngTemplateOutletContext]="{ $implicit: row }" />
    }
    @if (rows().length - near().length; as left) {
      <div #rest [style.height.rem]="left * 4.5"></div>
    }
  `,
})
class ListRows {
  readonly rows = input.required<readonly unknown[]>();
  readonly template = input.required<TemplateRef<unknown>>();
  private readonly drawn = signal(0);
  readonly near = computed(() => this.rows().slice(0, this.drawn()));
  private readonly rest = viewChild<ElementRef<HTMLElement>>('rest');
  /** Lets rows keep their elements when the list is reloaded, and with them the scroll position and the focus. */
  readonly idOf = (row: unknown) => (row as { id?: unknown }).id ?? row;

  constructor() {
    effect((onCleanup) => {
      const rest = this.rest();
      this.near(); // runs again after each batch, which may leave the rest in sight
      if (!rest) return;
      const draw = ([{ isIntersecting }]: IntersectionObserverEntry[]) =>
        isIntersecting && this.drawn.update((count) => count + 10);
      // Starts one screen before the rest of the list is in sight.
      const observer = new IntersectionObserver(draw, { scrollMargin: '100%' });
      observer.observe(rest.nativeElement);
      onCleanup(() => observer.disconnect());
    });
  }
}

/**
 * Renders the rows of a list, which may be thousands, as the customer scrolls near them:
 *   <div class="list"><div *kitRows="let row of rows()">{{ row.name }}</div></div>
 */
@Directive({ selector: '[kitRows]' })
export class Rows<T> {
  readonly kitRowsOf = input.required<readonly T[]>();

  constructor(template: TemplateRef<{ $implicit: T }>, container: ViewContainerRef) {
    container.createComponent(ListRows, {
      bindings: [inputBinding('rows', this.kitRowsOf), inputBinding('template', () => template)],
    });
  }

  static ngTemplateContextGuard<T>(_: Rows<T>, _context: unknown): _context is { $implicit: T } {
    return true;
  }
}
