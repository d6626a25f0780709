import { Component, input } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { VectorComponent } from '../elements/vector.component';
import { uniqueId } from '../unique-id';

/** A field for a numeric password, which is masked until the customer asks to see it. */
@Component({
  selector: 'password-field',
  imports: [VectorComponent],
  host: {
    class: 'field-group type-password',
    'data-type': 'password',
    required: '',
    '[attr.valid]': 'rule()',
    '[attr.data-name]': 'confirms() ? null : name()',
    '[attr.data-action]': "confirms() ? 'confirm' : null",
    '[attr.data-confirm]': 'confirms()',
  },
  template: `
    <label [attr.for]="id"><vector src="general/forms/password" /> {{ label() }}</label>
    <input
      class="field"
      inputmode="numeric"
      type="password"
      [autocomplete]="autocomplete"
      [id]="id"
      [placeholder]="rule() === 'password-card' ? '••••' : '••••••'"
    />
    <div class="password--change-visibility">
      <button type="button" aria-label="Mostrar a senha" aria-pressed="false">
        <vector src="general/forms/password-show-hide" />
      </button>
    </div>
  `,
})
export class PasswordField {
  readonly label = input.required<string>();
  readonly name = input('password');
  /** The name of the password that this field repeats. It is only compared, and not part of the form's values. */
  readonly confirms = input<string>();
  readonly rule = input<'password-numeric' | 'password-card'>('password-numeric');

  readonly id = uniqueId('password');
  /** Despite "off", Chrome offers to save passwords; with "one-time-code", iPhones suggest codes from messages. */
  readonly autocomplete: 'off' | 'one-time-code';

  constructor(platform: Platform) {
    this.autocomplete = platform.is('ios') ? 'off' : 'one-time-code';
  }
}
