import { Component, input, output } from '@angular/core';
import { VectorComponent } from '../elements/vector.component';

export interface DecisionItem {
  id: string;
  icon?: string;
  title: string;
  /** The amount that the decision is about. */
  strong?: string;
  lines?: readonly string[];
}

export interface Decision<T> {
  item: T;
  decision: 'accepted' | 'refused';
}

/** What waits for the customer's word, each with its buttons; the page sends the decision and loads the list again. */
@Component({
  selector: 'decision-list',
  imports: [VectorComponent],
  template: `
    @if (items().length) {
      <div class="list">
        @for (item of items(); track item.id) {
          <div>
            @if (item.icon; as icon) {
              <vector [src]="icon" />
            }
            <span class="text">
              {{ item.title }}
              @if (item.strong) {
                <strong>{{ item.strong }}</strong>
              }
              @for (line of item.lines; track $index) {
                <small>{{ line }}</small>
              }
            </span>
            <div class="row">
              @if (accept(); as label) {
                <div class="action">
                  <button
                    type="button"
                    [attr.aria-label]="named(label, item)"
                    (click)="decided.emit({ item, decision: 'accepted' })"
                  >
                    {{ label }}
                  </button>
                </div>
              }
              <div class="action action-danger">
                <button
                  type="button"
                  [attr.aria-label]="named(refuse(), item)"
                  (click)="decided.emit({ item, decision: 'refused' })"
                >
                  {{ refuse() }}
                </button>
              </div>
            </div>
          </div>
        }
      </div>
    } @else if (empty()) {
      <p class="note">{{ empty() }}</p>
    }
  `,
})
export class DecisionList<T extends DecisionItem> {
  readonly items = input.required<readonly T[]>();
  /** Missing where the customer can only say no. */
  readonly accept = input<string>();
  readonly refuse = input.required<string>();
  readonly empty = input<string>();
  readonly decided = output<Decision<T>>();

  /** Who hears the buttons one by one learns what each is about. */
  named(label: string, { title, strong = '' }: T): string {
    return `${label}: ${title} ${strong}`.trim();
  }
}
