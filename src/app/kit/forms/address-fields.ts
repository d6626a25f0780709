import { Component, ElementRef, afterRenderEffect, booleanAttribute, computed, input } from '@angular/core';
import { formatMask } from '../text';
import { uniqueId } from '../unique-id';
import { fieldsOf, groupNamed, updateState, write } from './fields';

type Part = 'cep' | 'street' | 'number' | 'complement' | 'district' | 'city' | 'state';
interface Look {
  label: string;
  placeholder: string;
  maxlength?: number;
}

/** The parts of an address, in the order of the form. `key` is the part's name in the look-up's response. */
const PARTS: Record<Part, Look & { key?: string; rule?: string }> = {
  cep: { label: 'CEP', placeholder: '00000-000', rule: 'zipcode' },
  street: { label: 'Endereço Completo', placeholder: 'Digite seu endereço completo', key: 'street' },
  number: { label: 'Número', placeholder: 'Digite o número', rule: 'number-simple' },
  complement: { label: 'Complemento', placeholder: 'Casa, apartamento, bloco...' },
  district: { label: 'Bairro', placeholder: 'Digite o bairro', key: 'neighborhood' },
  city: { label: 'Cidade', placeholder: 'Sua cidade', key: 'city' },
  state: { label: 'Estado', placeholder: 'Seu estado', key: 'state' },
};

/** Placeholders for an address book, where the address is somebody else's. */
const OTHERS: Partial<Record<Part, string>> = {
  street: 'Digite o endereço completo',
  city: 'Cidade',
  state: 'Estado',
};

/** An address, most of which is filled in from its CEP. */
@Component({
  selector: 'address-fields',
  host: { class: 'contents' },
  template: `
    @for (field of fields(); track field.part) {
      <div
        class="field-group data-unmasked"
        [attr.data-name]="field.name"
        [attr.valid]="field.rule"
        [attr.data-action]="field.part === 'cep' ? 'autofill-address' : null"
        [attr.data-address-key]="field.key"
        [attr.required]="optional() || field.part === 'complement' ? null : ''"
      >
        <label [attr.for]="id + field.part">{{ field.label }}</label>
        <input
          class="field"
          autocomplete="off"
          [attr.maxlength]="field.maxlength"
          [attr.inputmode]="field.rule && 'numeric'"
          [id]="id + field.part"
          [placeholder]="(optional() && others[field.part]) || field.placeholder"
          [readonly]="!optional() && (field.part === 'city' || field.part === 'state')"
        />
      </div>
    }
  `,
})
export class AddressFields {
  /** The names of the gathered values. A part without a name has no field. The CEP is gathered as digits. */
  readonly names = input.required<Partial<Record<Part, string>>>();
  /** Labels, placeholders and lengths that differ from the default ones. */
  readonly looks = input<Partial<Record<Part, Partial<Look>>>>({});
  /** Replaces the text of every field, and empties those of missing parts. Without a street, the CEP is looked up. */
  readonly value = input<Partial<Record<Part, string | null>>>();
  /** For an address book: nothing is required, and city and state can be typed. */
  readonly optional = input(false, { transform: booleanAttribute });

  readonly id = uniqueId('address');
  readonly others = OTHERS;
  readonly fields = computed(() => {
    const [names, looks] = [this.names(), this.looks()];
    return (Object.keys(PARTS) as Part[])
      .filter((part) => names[part])
      .map((part) => ({ part, name: names[part], ...PARTS[part], ...looks[part] }));
  });

  constructor({ nativeElement }: ElementRef<HTMLElement>) {
    afterRenderEffect(() => {
      const value = this.value();
      if (!value) return;
      const fields = this.fields();
      // Waits until the form has prepared the fields.
      queueMicrotask(() => {
        for (const { part, name } of fields) {
          const group = groupNamed(nativeElement, name)!;
          const text = value[part] ?? '';
          // `write` would look up the CEP, and the result would replace the given street.
          if (part === 'cep' && value.street) {
            fieldsOf(group)[0].value = formatMask(text, '00000-000');
            updateState(group);
          } else write(group, text);
        }
      });
    });
  }
}
