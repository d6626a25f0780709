import { Component, input, output, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Pager } from '../elements/pager';

/** Slides with one button, as their page's whole content. Each `section` that the page projects is a slide. */
@Component({
  selector: 'tip-slides',
  imports: [IonContent, Pager],
  host: { class: 'contents' },
  template: `
    <ion-content>
      <div #slides class="slides" tabindex="0" role="region" aria-label="Dicas"><ng-content /></div>
      <div #pager class="pager" [slides]="slides" [count]="slides.children.length"></div>
      <div class="actions">
        <div class="action">
          <button type="button" (click)="action__continue()">{{ isLast() ? button() : next() }}</button>
        </div>
      </div>
    </ion-content>
  `,
})
export class TipSlides {
  readonly button = input.required<string>();
  /** The button's label before the last slide. If empty, the customer can continue from any slide. */
  readonly next = input('Próxima dica');
  readonly done = output();

  private readonly pager = viewChild.required(Pager);

  isLast(): boolean {
    return !this.next() || this.pager().shown() === this.pager().count() - 1;
  }

  action__continue() {
    if (this.isLast()) return this.done.emit();
    this.pager().turn(1);
  }
}
