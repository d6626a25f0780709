import { Component, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Busy } from '@kit/busy';
import { UtilNative } from '@kit/util-native';

/** Shows a photo for confirmation, as its page's whole content; after a refusal, with the page's advice above. */
@Component({
  selector: 'photo-confirm',
  imports: [IonContent],
  host: { class: 'contents' },
  template: `
    <ion-content>
      @if (refusal(); as reason) {
        <h2>{{ reason }}</h2>
        <ng-content />
      }
      <div class="frame photo"><img [src]="'data:image/jpeg;base64,' + photo()" alt="Sua foto" /></div>
      <div class="actions">
        <div class="action">
          <button type="button" (click)="confirmed.emit()">{{ confirm() }}</button>
        </div>
        <div class="action action-cancel">
          <button type="button" (click)="action__retry()">Repetir foto</button>
        </div>
      </div>
    </ion-content>
  `,
})
export class PhotoConfirm {
  /** The Base64 text of a JPEG; so is `retaken`. */
  readonly photo = input.required<string>();
  readonly confirm = input.required<string>();
  /** Why the server refused the photo. */
  readonly refusal = input<string>();
  readonly retaken = output<string>();
  readonly confirmed = output();

  constructor(
    private readonly utilNative: UtilNative,
    private readonly busy: Busy,
  ) {}

  async action__retry() {
    const photo = await this.busy.run(this, () => this.utilNative.takePicture());
    if (photo) this.retaken.emit(photo);
  }
}
