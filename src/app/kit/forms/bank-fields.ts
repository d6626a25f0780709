import { Component, booleanAttribute, computed, effect, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { Contact } from '@core/endpoints/userdata/contacts';
import { uniqueId } from '../unique-id';
import { banks } from '../util-select/lists';
import { PickListField, type PickedOption } from './pick-list';

/** Under which names the parts of an account are gathered; a part without a name is not asked for. */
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
  /** Whose account fills the fields. */
  readonly contact = input<Partial<Contact>>();
  /** For an address book: the kind of account is then gathered as text, as contacts have it. */
  readonly optional = input(false, { transform: booleanAttribute });

  readonly id = uniqueId('bank');
  readonly numbers = NUMBERS;
  readonly bank = signal<PickedOption | undefined>(undefined);
  readonly accountType = computed(() => this.contact()?.accountType ?? (this.optional() ? '0' : undefined));

  constructor(apiCtrl: ApiCtrl) {
    effect(async () => {
      const code = this.contact()?.bankCode;
      if (!code) return;
      // An address book keeps its bank, whatever the list says. For a payment it has to be one of the list.
      const held = this.optional() ? { label: code, value: code } : undefined;
      if (held) this.bank.set(held);
      const known = (await banks(apiCtrl)).find(({ value }) => Number(value) === Number(code));
      if (known && this.bank() === held) this.bank.set(known);
    });
  }
}
