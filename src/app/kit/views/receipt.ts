import { Component, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { VectorComponent } from '../elements/vector.component';
import { type DetailRow, DetailRows } from './detail-rows';

export interface ReceiptSection {
  heading?: string;
  rows: readonly DetailRow[];
}

/** The outcome of an operation, as its page's whole content. The page's own text appears below the rows. */
@Component({
  selector: 'receipt',
  imports: [DetailRows, IonContent, VectorComponent],
  host: { class: 'contents' },
  template: `
    <ion-content>
      @for (section of sections(); track $index) {
        <detail-rows [heading]="section.heading" [rows]="section.rows">
          @if ($first) {
            <h2><vector src="general/check" /> {{ headline() }}</h2>
          }
        </detail-rows>
      }
      <ng-content />
      @if (at() || id()) {
        <p class="note">{{ at() }}<br />{{ id() }}</p>
      }
      @if (share() || again() || second()) {
        <div class="actions">
          @if (share()) {
            <div class="action">
              <button type="button" (click)="shareTapped.emit()">
                {{ share() }} <vector src="general/arrow-sm-right" />
              </button>
            </div>
          }
          @if (again()) {
            <div class="action" [class.action-cancel]="share()">
              <button type="button" (click)="restarted.emit()">{{ again() }}</button>
            </div>
          }
          @if (second()) {
            <div class="action action-cancel">
              <button type="button" (click)="secondTapped.emit()">{{ second() }}</button>
            </div>
          }
        </div>
      }
    </ion-content>
  `,
})
export class Receipt {
  readonly headline = input.required<string>();
  readonly sections = input.required<readonly ReceiptSection[]>();
  /** The note at the end: the operation's time and number. */
  readonly at = input<string>();
  readonly id = input<string>();
  /** The buttons' labels. A button without a label is left out. */
  readonly share = input<string>();
  readonly again = input<string>();
  readonly second = input<string>();
  readonly shareTapped = output();
  readonly restarted = output();
  readonly secondTapped = output();
}
