import { Component, input, output } from '@angular/core';
import { Busy } from '../busy';
import { UtilNative } from '../util-native';
import { TipSlides } from '../views/tip-slides';

/** Tips for a photo, one `section` each, followed by the camera. */
@Component({
  selector: 'photo-tips',
  imports: [TipSlides],
  host: { class: 'contents' },
  template: `<tip-slides [button]="button()" [next]="next()" (done)="action__takePicture()"
    ><ng-content
  /></tip-slides>`,
})
export class PhotoTips {
  readonly button = input('Tirar foto');
  readonly next = input('Próxima dica');
  /** The photo as the Base64 text of a JPEG. Nothing is emitted without one. */
  readonly taken = output<string>();

  constructor(
    private readonly utilNative: UtilNative,
    private readonly busy: Busy,
  ) {}

  async action__takePicture() {
    const photo = await this.busy.run(this, () => this.utilNative.takePicture());
    if (photo) this.taken.emit(photo);
  }
}
