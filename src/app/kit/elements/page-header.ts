import { Component, input } from '@angular/core';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { VectorComponent } from './vector.component';

/** The bar at the top of a page: the way back where there is one, the title, and buttons of the page's own. */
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
  /** False on pages that are left by their own buttons only. */
  readonly back = input(true);

  /** Does what the phone's own button does, which knows where a page leads that is alone on the stack. */
  action__back() {
    document.dispatchEvent(new Event('backbutton'));
  }
}

/** What every page is made of. */
export const PAGE_FRAME = [PageHeader, IonContent, VectorComponent] as const;
// Angular looks here for the parts of the list above, in pages that import it by the alias `@kit/…`.
export { VectorComponent };
