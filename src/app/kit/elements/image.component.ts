import { Component, computed, input } from '@angular/core';

/** An image, by its path below assets/imgs. Not used by any page. */
@Component({ selector: 'image', template: '<img [src]="address()" [srcset]="double()" alt="" />' })
export class ImageComponent {
  readonly src = input.required<string>();
  /** "1" if there is also a version at twice the resolution, named "…@2x". */
  readonly retina = input('');

  readonly address = computed(() => `assets/imgs/${this.src()}`);
  readonly double = computed(() =>
    this.retina() === '1' ? `${this.address().replace(/\.(?=[^.]*$)/, '@2x.')} 2x` : '',
  );
}
