import { Component, ElementRef, afterNextRender, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { UtilForms } from '@kit/forms/util-forms';
import { NavCtrl } from '@kit/nav-ctrl';

/** The form of a cancellation page, with its buttons. The fields are never read. */
@Component({
  selector: 'cancel-step',
  imports: [IonContent],
  host: { class: 'contents' },
  template: `
    <ion-content>
      <ng-content select="h2" />
      <form class="form"><ng-content /></form>
      <div class="actions">
        <div class="action">
          <button type="button" (click)="continued.emit()">Prosseguir</button>
        </div>
        <div class="action action-cancel">
          <button type="button" (click)="action__giveUp()">Desistir</button>
        </div>
      </div>
    </ion-content>
  `,
})
export class CancelStep {
  readonly continued = output();

  constructor(
    { nativeElement }: ElementRef<HTMLElement>,
    utilForms: UtilForms,
    private readonly navCtrl: NavCtrl,
  ) {
    afterNextRender(() => utilForms.setup(nativeElement));
  }

  action__giveUp() {
    return this.navCtrl.popToRoot();
  }
}
