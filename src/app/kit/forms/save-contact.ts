import { Component, effect, input, model } from '@angular/core';

/** Offers to save the receiver, unless the contact is known. */
@Component({
  selector: 'kit-save-contact',
  host: { class: 'contents' },
  template: `
    @if (!contactKnown()) {
      <div class="field-group choices no-data" data-name="saveContact" data-type="checkbox">
        <label>
          <input #box class="field" type="checkbox" [checked]="checked()" (change)="checked.set(box.checked)" />
          Desejo cadastrar este contato para transações futuras
        </label>
      </div>
    }
  `,
})
export class SaveContactBox {
  readonly contactKnown = input.required<boolean>();
  readonly checked = model(false);

  constructor() {
    // The contacts may arrive after the box was ticked.
    effect(() => {
      if (this.contactKnown()) this.checked.set(false);
    });
  }
}
