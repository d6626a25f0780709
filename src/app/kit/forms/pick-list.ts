import { Component, ElementRef, afterRenderEffect, booleanAttribute, input, output } from '@angular/core';
import { VectorComponent } from '../elements/vector.component';
import { uniqueId } from '../unique-id';
import type { TextTerm } from '../util-select/util-select';
import { setInvalid } from './fields';

export interface PickedOption {
  label: string;
  value: string;
}

/** One entry of a long list, picked on a page of its own. */
@Component({
  selector: 'pick-list',
  imports: [VectorComponent],
  host: {
    class: 'field-group',
    'data-type': 'custom-select',
    '[class.not-empty]': '!!value()',
    '[attr.data-name]': 'name()',
    '[attr.data-select]': 'list()',
    '[attr.data-brand]': 'brand()',
    '[attr.required]': "optional() ? null : ''",
  },
  template: `
    <label [id]="id + '-label'" [attr.for]="id">{{ label() }}</label>
    <button #shown class="value" type="button" [id]="id" [attr.aria-labelledby]="id + '-label ' + id">
      {{ value()?.label ?? placeholder() }}
    </button>
    <vector src="general/arrow-sm-right" />
    <input
      #field
      class="field"
      type="hidden"
      [value]="value()?.value ?? ''"
      (input)="picked.emit({ label: shown.textContent.trim(), value: field.value })"
    />
  `,
})
export class PickListField {
  readonly label = input.required<string>();
  readonly name = input.required<string>();
  readonly list = input.required<TextTerm>();
  /** For the list "userdata:models": the brand whose models it shows. */
  readonly brand = input<string>();
  readonly placeholder = input('Selecione uma opção');
  /** The selected entry, if the page knows it already. */
  readonly value = input<PickedOption>();
  readonly optional = input(false, { transform: booleanAttribute });
  readonly picked = output<PickedOption>();

  readonly id = uniqueId('pick');

  constructor({ nativeElement }: ElementRef<HTMLElement>) {
    afterRenderEffect(() => {
      if (this.value()) setInvalid(nativeElement, false);
    });
  }
}
