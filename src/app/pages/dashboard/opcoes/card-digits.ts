import { Component, input, signal } from '@angular/core';
import { TextField } from '@kit/forms/text-field';
import { CardFace } from './card-face';

/** Asks for the last four digits printed on the card, as the form value `lastDigits`. */
@Component({
  selector: 'card-digits',
  imports: [CardFace, TextField],
  host: { class: 'contents' },
  template: `
    <card-face [number]="digits()" />
    <text-field
      label="Informe os últimos 4 dígitos do cartão:"
      name="lastDigits"
      placeholder="0000"
      maxlength="4"
      [rule]="rule()"
      (input)="action__showDigits($event)"
    />
  `,
})
export class CardDigits {
  readonly rule = input<'last-digits' | 'number-simple'>('last-digits');
  readonly digits = signal('');

  action__showDigits({ target }: Event) {
    this.digits.set((target as HTMLInputElement).value);
  }
}
