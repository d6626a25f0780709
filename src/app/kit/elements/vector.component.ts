import { Component, ElementRef, effect, input } from '@angular/core';
import { icon } from '@core/icons';

/** An icon of the app, inline, in the colour of the text around it. */
@Component({ selector: 'vector', template: '', host: { 'aria-hidden': 'true' } })
export class VectorComponent {
  /** The icon's name in `scripts/icons.json`, or that of a drawing. */
  readonly src = input.required<string>();

  constructor(element: ElementRef<HTMLElement>) {
    effect(async () => {
      const path = this.src();
      const drawing = await icon(path);
      if (path === this.src()) element.nativeElement.replaceChildren(...(drawing ? [drawing] : []));
    });
  }
}
