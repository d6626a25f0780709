import { Component, booleanAttribute, computed, effect, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { Contact } from '@core/endpoints/userdata/contacts';
import { uniqueId } from '../unique-id';
import { banks } from '../util-select/lists';
import { PickListField, type PickedOption } from './pick-list';

/** The names of the gathered values. A part without a name has no field. */
export interface BankNames {
  /** Three digits. */
  bank: string;
  bankName?: string;
  accountType?: string;
  branch: string;
  account: string;
  accountDigit: string;
}

const NUMBERS = [
  [{ part: 'branch', label: 'Agência (Sem DV)', length: 4, placeholder: '0000' }],
  [
    { part: 'account', label: 'Conta', length: 11, placeholder: '0000' },
    { part: 'accountDigit', label: 'Dígito', length: 1, placeholder: 'X' },
  ],
] as const;

/** An account at any bank. */
@Component({
  selector: 'bank-fields',
  imports: [PickListField],
  host: { class: 'contents' },
  templateUrl: './bank-fields.html',
})
export class BankFields {
  readonly names = input.required<BankNames>();
  /** The contact whose account fills the fields. */
  readonly contact = input<Partial<Contact>>();
  /** For an address book: nothing is required, and the account type is gathered as text, as contacts store it. */
  readonly optional = input(false, { transform: booleanAttribute });

  readonly id = uniqueId('bank');
  readonly numbers = NUMBERS;
  readonly bank = signal<PickedOption | undefined>(undefined);
  readonly accountType = computed(() => this.contact()?.accountType ?? (this.optional() ? '0' : undefined));

  constructor(apiCtrl: ApiCtrl) {
    effect(async () => {
      const code = this.contact()?.bankCode;
      if (!code) return;
      // An address book keeps a bank that is not in the list. A payment needs one from the list.
      const held = this.optional() ? { label: code, value: code } : undefined;
      if (held) this.bank.set(held);
      const known = (await banks(apiCtrl)).find(({ value }) => Number(value) === Number(code));
      if (known && this.bank() === held) this.bank.set(known);
    });
  }
}
