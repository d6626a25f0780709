import { Component, computed, input } from '@angular/core';

/** A picture of the app, by its path below assets/imgs. No page places it. */
@Component({ selector: 'image', template: '<img [src]="address()" [srcset]="double()" alt="" />' })
export class ImageComponent {
  readonly src = input.required<string>();
  /** "1" when there is a drawing of double resolution too, named "…@2x". */
  readonly retina = input('');

  readonly address = computed(() => `assets/imgs/${this.src()}`);
  readonly double = computed(() =>
    this.retina() === '1' ? `${this.address().replace(/\.(?=[^.]*$)/, '@2x.')} 2x` : '',
  );
}
