import { Component, computed, input, output } from '@angular/core';
import { VectorComponent } from '../elements/vector.component';

/** `K` holds the keys of the menu's pages: an entry without a page does not compile. */
export interface MenuEntry<K = string> {
  key: K;
  title: string;
  /** A short second text. */
  extra?: string | false;
  /** False leaves out the entry. */
  shown?: boolean;
}

/** Wide buttons, one for each entry. The page decides where they lead. */
@Component({
  selector: 'menu-list',
  imports: [VectorComponent],
  template: `
    <div class="list">
      @for (entry of shown(); track entry.key) {
        <button type="button" (click)="go.emit(entry.key)">
          @if (icons(); as path) {
            <vector [src]="path + entry.key" />
          }
          <span class="text">
            {{ entry.title }}
            @if (entry.extra) {
              <small>{{ entry.extra }}</small>
            }
          </span>
          <vector src="general/arrow-sm-right" />
        </button>
      }
    </div>
  `,
})
export class MenuList<K extends string> {
  readonly entries = input.required<readonly MenuEntry<K>[]>();
  /** The beginning of the icons' names. Each name ends in its entry's key. */
  readonly icons = input<string>();
  readonly go = output<K>();

  readonly shown = computed(() => this.entries().filter(({ shown }) => shown !== false));
}
