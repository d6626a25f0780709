import { Component, effect, input, model } from '@angular/core';
import { ConsentBox } from './consent-box';

/** Offers to save the receiver as a contact, unless it is one already. */
@Component({
  selector: 'save-contact',
  imports: [ConsentBox],
  host: { class: 'contents' },
  template: `
    @if (!contactKnown()) {
      <consent-box [(checked)]="checked">Desejo cadastrar este contato para transações futuras</consent-box>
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
