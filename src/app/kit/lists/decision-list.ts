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

/** The time of the last decision in any list: when one list is emptied, the next one moves up into its place. */
let decidedAt = -Infinity;

/** Requests for the customer to decide on. The page sends each decision and reloads the list. */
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
  /** Text of the button that accepts. Missing where the customer can only refuse. */
  readonly accept = input<string>();
  /** Text of the button that refuses. Missing where the customer may not decide. */
  readonly refuse = input<string>();
  readonly empty = input<string>();
  readonly decided = output<Decision<T>>();

  constructor(private readonly platform: Platform) {}

  decide({ detail, timeStamp }: MouseEvent, item: T, decision: Decision<T>['decision']) {
    // The second half of a double tap may hit the row that has just moved up. `detail` alone can't tell: it also counts
    // quick taps on different elements. On iPhones it is always 1.
    const isRepeated = this.platform.is('ios')
      ? timeStamp - decidedAt < 500
      : detail > 1 && timeStamp - decidedAt < 1000;
    decidedAt = timeStamp;
    if (!isRepeated) this.decided.emit({ item, decision });
  }

  /** The button's name for screen readers, which may read it without the rest of the row. */
  named(label: string, { title, strong }: T): string {
    return [`${label}:`, title, strong].filter(Boolean).join(' ');
  }
}
