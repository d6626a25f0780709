import { Component, model } from '@angular/core';

/** A checkbox beside the page's own text. The page decides whether it must be ticked. */
@Component({
  selector: 'consent-box',
  host: { class: 'field-group choices no-data', 'data-type': 'checkbox' },
  template: `
    <label>
      <input #box class="field" type="checkbox" [checked]="checked()" (change)="checked.set(box.checked)" />
      <span><ng-content /></span>
    </label>
  `,
})
export class ConsentBox {
  readonly checked = model(false);
}
