import { Component, computed, input, output, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { TedBank, TedTransferRequest } from '@core/endpoints/transfers';
import type { Contact } from '@core/endpoints/userdata/contacts';
import { AmountField } from '@kit/forms/amount-field';
import { type BankNames, BankFields } from '@kit/forms/bank-fields';
import { FormStep } from '@kit/forms/form-step';
import { SaveContactBox } from '@kit/forms/save-contact';
import { TextField } from '@kit/forms/text-field';
import { FeeNote } from '@kit/money/fee-note';
import { formatDocument } from '@kit/text';
import { uniqueId } from '@kit/unique-id';

/** A TED that only the password is missing from. */
export type TedOrder = Omit<TedTransferRequest, 'password'>;

const NAMES: BankNames = {
  bank: 'bank.number',
  bankName: 'bank.name',
  accountType: 'bank.accountType',
  branch: 'bank.branch',
  account: 'bank.account',
  accountDigit: 'bank.accountDigit',
};

/** To which account a TED goes, how much and what for, as its page's whole content; the page's words stand above. */
@Component({
  selector: 'ted-form',
  imports: [AmountField, BankFields, FeeNote, FormStep, IonContent, SaveContactBox, TextField],
  host: { class: 'contents' },
  templateUrl: './ted-form.html',
})
export class TedForm {
  readonly formKey = input.required<string>();
  /** The receiver's CPF or CNPJ in digits, which is settled. */
  readonly document = input.required<string>();
  /** Whose name and account fill the fields. */
  readonly contact = input<Contact>();
  readonly amount = input<number>();
  /** Without it any name will do. */
  readonly nameRule = input<'full-name'>();
  readonly submitted = output<TedOrder>();

  readonly id = uniqueId('ted');
  readonly names = NAMES;
  readonly documentText = computed(() => formatDocument(this.document()));
  readonly saveContact = signal(false);

  action__submit({ bank, description, amount }: { bank: TedBank; description: string; amount: number }) {
    this.submitted.emit({
      saveContact: this.saveContact(),
      summary: 'transferencia',
      amount,
      bank: { ...bank, beneficiaryDocument: this.document() },
      description,
    });
  }
}
