import { Component, input } from '@angular/core';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { VectorComponent } from './vector.component';

/** The bar at the top of a page: an optional back button, the title, and the page's own buttons. */
@Component({
  selector: 'page-header',
  imports: [IonButtons, IonHeader, IonTitle, IonToolbar, VectorComponent],
  template: `
    <ion-header>
      <ion-toolbar>
        @if (back()) {
          <ion-buttons slot="start">
            <button type="button" class="back" aria-label="Voltar" (click)="action__back()">
              <vector src="general/back" />
            </button>
          </ion-buttons>
        }
        <ion-title
          ><h1>{{ title() }}</h1></ion-title
        >
        <ion-buttons slot="end"><ng-content /></ion-buttons>
      </ion-toolbar>
    </ion-header>
  `,
})
export class PageHeader {
  readonly title = input.required<string>();
  /** False on pages that can only be left by their own buttons. */
  readonly back = input(true);

  /** Acts as the phone's back button, which also knows where to go from the only page on the stack. */
  action__back() {
    document.dispatchEvent(new Event('backbutton'));
  }
}

/** The imports that pages have in common. */
export const PAGE_FRAME = [PageHeader, IonContent, VectorComponent] as const;
// For pages that import PAGE_FRAME by the alias `@kit/…`: Angular looks for its components in this file's exports.
export { VectorComponent };
