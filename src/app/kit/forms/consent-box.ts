import { Component, model } from '@angular/core';

/** One tick beside a text of the page's own; the page decides what it is needed for. */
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
