import { Component, booleanAttribute, computed, input } from '@angular/core';
import { uniqueId } from '../unique-id';

/** The phone's keyboard for each rule. All others get the standard one. */
const KEYBOARDS: Record<string, string | undefined> = {
  'billet-digitableLine': 'numeric',
  'card-number': 'numeric',
  'cpf-cnpj': 'numeric',
  'date-full': 'numeric',
  'date-semifull': 'numeric',
  'last-digits': 'numeric',
  'number-simple': 'numeric',
  cnpj: 'numeric',
  cpf: 'numeric',
  email: 'email',
  height: 'numeric',
  phone: 'tel',
  rg: 'numeric',
  shareValue: 'decimal',
  weight: 'decimal',
  url: 'url',
  zipcode: 'numeric',
};

/**
 * A text input. Other attributes for the form go on the element itself:
 * `<text-field label="CNPJ" name="document" rule="cnpj" data-action="autofill-company" />`.
 */
@Component({
  selector: 'text-field',
  host: {
    class: 'field-group data-unmasked',
    '[attr.data-name]': 'name()',
    '[attr.valid]': 'rule()',
    '[attr.required]': "optional() ? null : ''",
    // Only the field inside needs the placeholder.
    '[attr.placeholder]': 'null',
  },
  template: `
    <label [attr.for]="id">{{ label() }}</label>
    @if (rows()) {
      <textarea
        class="field"
        [id]="id"
        [rows]="rows()"
        [attr.maxlength]="maxlength()"
        [placeholder]="placeholder()"
        [value]="value()"
      ></textarea>
    } @else {
      <input
        class="field"
        [id]="id"
        [attr.autocapitalize]="['email', 'url'].includes(keyboard()!) ? 'none' : null"
        [attr.autocomplete]="autocomplete()"
        [attr.inputmode]="keyboard()"
        [attr.maxlength]="maxlength()"
        [placeholder]="placeholder()"
        [readonly]="locked()"
        [value]="value()"
      />
    }
    <ng-content />
  `,
})
export class TextField {
  readonly label = input.required<string>();
  /**
   * The name of the gathered value. A field that repeats another has none. The toast that lists invalid fields shows
   * the label that labels.ts has for this name.
   */
  readonly name = input<string>();
  /** One of `rules`. Validates the text, and determines the mask and the keyboard. */
  readonly rule = input<string>();
  readonly placeholder = input('');
  /** The initial text. */
  readonly value = input('', { transform: (text?: string | null) => text ?? '' });
  readonly maxlength = input<number | string>();
  /** Shows a text area with this many lines. */
  readonly rows = input<number | string>(0);
  readonly autocomplete = input('off');
  readonly optional = input(false, { transform: booleanAttribute });
  /** Filled by the page, not by the customer. */
  readonly locked = input(false, { transform: booleanAttribute });

  readonly id = uniqueId('text');
  readonly keyboard = computed(() => KEYBOARDS[this.rule() ?? '']);
}
