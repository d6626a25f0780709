import { Component, input } from '@angular/core';
import { CardContainerComponent } from '../elements/card-container.component';

export interface DetailRow {
  label: string;
  /** Without a value the row is left out; an empty string keeps it. */
  value?: string | null;
  /** Whether this is the page's main amount. */
  strong?: boolean;
}

/** A card of labels and values. The content that the page projects into it appears above them. */
@Component({
  selector: 'detail-rows',
  imports: [CardContainerComponent],
  template: `
    <card-container>
      <ng-content />
      @if (heading()) {
        <h3>{{ heading() }}</h3>
      }
      @for (row of rows(); track row.label) {
        @if (row.value !== undefined && row.value !== null) {
          <p>{{ row.label }}</p>
          <p [class.amount]="row.strong">{{ row.value }}</p>
        }
      }
    </card-container>
  `,
})
export class DetailRows {
  readonly heading = input<string>();
  readonly rows = input.required<readonly DetailRow[]>();
}
