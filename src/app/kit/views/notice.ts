import { Component, computed, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { VectorComponent } from '../elements/vector.component';

/** A message that fills its page: a picture, headings, the page's own text, and up to two buttons. */
@Component({
  selector: 'notice',
  imports: [IonContent, VectorComponent],
  host: { class: 'contents' },
  template: `
    <ion-content [class.scene]="background()" [style.--background]="scene()">
      <div class="notice">
        @if (picture(); as path) {
          @if (path.includes('.')) {
            <img [src]="'assets/imgs/' + path" alt="" />
          } @else {
            <vector [src]="path" />
          }
        }
        @for (heading of headings(); track $index) {
          <h2>{{ heading }}</h2>
        }
        <ng-content />
      </div>
      @if (main() || second()) {
        <div class="actions">
          @if (main()) {
            <div class="action">
              <button type="button" (click)="mainTapped.emit()">{{ main() }}</button>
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
export class Notice {
  /** A file below assets/imgs if there is an extension, otherwise the name of an icon. */
  readonly picture = input<string>();
  /** A file below assets/imgs to show behind the whole page. For pages without a header. */
  readonly background = input<string>();
  readonly headings = input<string[]>([]);
  readonly main = input<string>();
  readonly second = input<string>();
  readonly mainTapped = output();
  readonly secondTapped = output();

  readonly scene = computed(() => {
    const path = this.background();
    return path && `url('assets/imgs/${path}') bottom / cover`;
  });
}
