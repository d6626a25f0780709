import { Component, input, output } from '@angular/core';
import { VectorComponent } from '../elements/vector.component';

export interface MenuEntry {
  key: string;
  title: string;
  /** A short second text. */
  extra?: string | false;
  /** The icon's path below assets/icon. */
  icon?: string;
}

/** Wide buttons that each lead somewhere; the page knows where. */
@Component({
  selector: 'menu-list',
  imports: [VectorComponent],
  template: `
    <div class="list">
      @for (entry of entries(); track entry.key) {
        <button type="button" (click)="go.emit(entry.key)">
          @if (entry.icon) {
            <vector [src]="entry.icon" />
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
export class MenuList {
  readonly entries = input.required<readonly MenuEntry[]>();
  readonly go = output<string>();
}
