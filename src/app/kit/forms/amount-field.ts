import { Component, booleanAttribute, computed, input, model } from '@angular/core';
import { formatCurrency } from '../text';
import { uniqueId } from '../unique-id';
import { amountOf } from './rules';

/** An amount in reais, gathered as a number. */
@Component({
  selector: 'amount-field',
  host: {
    class: 'field-group is-currency data-unmasked',
    '[class.type-readonly]': 'locked()',
    'data-type': 'currency-complete',
    '[attr.data-name]': 'name()',
    '[attr.valid]': "locked() ? null : 'currency-complete'",
    '[attr.data-min]': 'minimum()',
    '[attr.data-max]': 'max()',
    '[attr.required]': "optional() ? null : ''",
    '(input)': 'action__read($event)',
    '(compositionend)': 'action__read($event)',
  },
  template: `
    <label [attr.for]="id">{{ label() }}</label>
    <input
      class="field"
      inputmode="numeric"
      autocomplete="off"
      [id]="id"
      [placeholder]="placeholder()"
      [value]="text()"
      [readonly]="locked()"
    />
  `,
})
export class AmountField {
  readonly label = input.required<string>();
  readonly name = input('amount');
  readonly placeholder = input('R$ 0,00');
  /** An amount, or the name of one in the fee map: "pix-transfer-min". */
  readonly min = input<number | string>();
  readonly max = input<number>();
  /** Updated while the customer types. Undefined when the field is empty. */
  readonly value = model<number | string>();
  /** Makes the field read-only, because the amount is fixed. */
  readonly locked = input(false, { transform: booleanAttribute });
  readonly optional = input(false, { transform: booleanAttribute });

  readonly id = uniqueId('amount');
  readonly minimum = computed(() => {
    const min = this.min();
    return Number.isNaN(Number(min ?? 0)) ? `apiCtrl.partnerTaxes['${min}']` : min;
  });
  readonly text = computed(() => {
    const value = this.value();
    if (value === undefined) return '';
    if (this.locked()) return `R$ ${formatCurrency(value)}`;
    return this.typed && amountOf(this.typed) === value ? this.typed : formatCurrency(value);
  });

  /** The typed text, which is not reformatted: 1.000,00 keeps its zeros while the first digit is retyped. */
  private typed = '';

  /** The mask has run before the event bubbles up here, except while a keyboard is composing the digits. */
  action__read({ target, isComposing }: Event & { isComposing?: boolean }) {
    if (isComposing) return;
    this.typed = (target as HTMLInputElement).value;
    this.value.set(this.typed ? amountOf(this.typed) : undefined);
  }
}
