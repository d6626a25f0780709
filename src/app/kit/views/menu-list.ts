import { Component, computed, input, output } from '@angular/core';
import { VectorComponent } from '../elements/vector.component';

/** `K` are the keys of the pages that the menu leads to: an entry without its page does not compile. */
export interface MenuEntry<K = string> {
  key: K;
  title: string;
  /** A short second text. */
  extra?: string | false;
  /** False leaves it out. */
  shown?: boolean;
}

/** Wide buttons that each lead somewhere; the page knows where. */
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
  /** How the names of their icons begin; each ends in its entry's key. */
  readonly icons = input<string>();
  readonly go = output<K>();

  readonly shown = computed(() => this.entries().filter(({ shown }) => shown !== false));
}
