import { Component, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { VectorComponent } from '../elements/vector.component';
import { type DetailRow, DetailRows } from './detail-rows';

export interface ReceiptSection {
  heading?: string;
  rows: readonly DetailRow[];
}

/** What an operation has come to, as its page's whole content; the page's own words stand below the rows. */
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
  /** The closing line: when it happened, and its number. */
  readonly at = input<string>();
  readonly id = input<string>();
  /** The buttons' texts; without a text there is no button. */
  readonly share = input<string>();
  readonly again = input<string>();
  readonly second = input<string>();
  readonly shareTapped = output();
  readonly restarted = output();
  readonly secondTapped = output();
}
