import { Component, ElementRef, effect, input } from '@angular/core';
import { icon } from '@core/icons';

/** An inline icon in the colour of the surrounding text. */
@Component({ selector: 'vector', template: '', host: { 'aria-hidden': 'true' } })
export class VectorComponent {
  /** The name of an icon in `scripts/icons.json`, or of a picture in `scripts/illustrations.mjs`. */
  readonly src = input.required<string>();

  constructor(element: ElementRef<HTMLElement>) {
    effect(async () => {
      const path = this.src();
      const drawing = await icon(path);
      if (path === this.src()) element.nativeElement.replaceChildren(...(drawing ? [drawing] : []));
    });
  }
}
