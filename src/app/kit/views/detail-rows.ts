import { Component, input } from '@angular/core';
import { CardContainerComponent } from '../elements/card-container.component';

export interface DetailRow {
  label: string;
  /** The row is left out when there is none; an empty text stays. */
  value?: string | null;
  /** The amount that the page is about. */
  strong?: boolean;
}

/** A card of labels and values; what the page puts inside stands above them. */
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
