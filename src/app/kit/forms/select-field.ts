import { CUSTOM_ELEMENTS_SCHEMA, Component, booleanAttribute, input, output } from '@angular/core';
import { defineCustomElement as defineSelect } from '@ionic/core/components/ion-select.js';
import { defineCustomElement as defineOption } from '@ionic/core/components/ion-select-option.js';
import { VectorComponent } from '../elements/vector.component';
import { uniqueId } from '../unique-id';

export interface Option<T = string> {
  value: T;
  label: string;
}

defineSelect();
defineOption();

/** One of a few fixed options, picked from a sheet. Longer lists have a page of their own. */
@Component({
  selector: 'select-field',
  imports: [VectorComponent],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  host: {
    class: 'field-group',
    'data-type': 'select',
    '[attr.data-name]': 'name()',
    '[attr.required]': "optional() ? null : ''",
    '[attr.disabled]': "disabled() ? '' : null",
  },
  template: `
    <label [attr.for]="id">
      @if (icon(); as src) {
        <vector [src]="src" />
      }
      {{ label() }}
    </label>
    <ion-select
      interface="action-sheet"
      cancel-text="Cancelar"
      [id]="id"
      [placeholder]="placeholder()"
      [attr.aria-label]="label()"
      [interfaceOptions]="{ header: label() }"
      [value]="value()"
      [disabled]="disabled()"
      (ionChange)="chosen.emit($any($event).detail.value)"
    >
      @for (option of options(); track option.value) {
        <ion-select-option [value]="option.value">{{ option.label }}</ion-select-option>
      }
    </ion-select>
    <vector src="general/arrow-sm-down" />
  `,
})
export class SelectField<T> {
  readonly label = input.required<string>();
  readonly name = input.required<string>();
  readonly options = input.required<readonly Option<T>[]>();
  readonly value = input<T>();
  readonly placeholder = input('Selecione uma opção');
  readonly icon = input<string>();
  readonly optional = input(false, { transform: booleanAttribute });
  /** Makes the choice read-only. It is still gathered. */
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly chosen = output<T>();

  readonly id = uniqueId('select');
}
