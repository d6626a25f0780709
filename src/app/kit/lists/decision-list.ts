import { Component, input, output } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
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

/** When the customer decided last. A decision may empty one list, and another moves up to its place. */
let decidedAt = -Infinity;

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
            @if (refuse(); as no) {
              <div class="row">
                @if (accept(); as yes) {
                  <div class="action">
                    <button
                      type="button"
                      [attr.aria-label]="named(yes, item)"
                      (click)="decide($event, item, 'accepted')"
                    >
                      {{ yes }}
                    </button>
                  </div>
                }
                <div class="action action-danger">
                  <button type="button" [attr.aria-label]="named(no, item)" (click)="decide($event, item, 'refused')">
                    {{ no }}
                  </button>
                </div>
              </div>
            }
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
  /** Missing where the customer may only look on. */
  readonly refuse = input<string>();
  readonly empty = input<string>();
  readonly decided = output<Decision<T>>();

  constructor(private readonly platform: Platform) {}

  decide({ detail, timeStamp }: MouseEvent, item: T, decision: Decision<T>['decision']) {
    // The second half of a double tap may meet the row that has just moved up. `detail` alone can't tell: it also counts
    // quick taps on different things. On iPhones it is always 1.
    const isRepeated = this.platform.is('ios')
      ? timeStamp - decidedAt < 500
      : detail > 1 && timeStamp - decidedAt < 1000;
    decidedAt = timeStamp;
    if (!isRepeated) this.decided.emit({ item, decision });
  }

  /** Who hears the buttons one by one learns what each is about. */
  named(label: string, { title, strong }: T): string {
    return [`${label}:`, title, strong].filter(Boolean).join(' ');
  }
}
