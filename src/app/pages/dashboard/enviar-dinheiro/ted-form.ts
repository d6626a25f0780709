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

/** A TED that is complete except for the password. */
export type TedOrder = Omit<TedTransferRequest, 'password'>;

const NAMES: BankNames = {
  bank: 'bank.number',
  bankName: 'bank.name',
  accountType: 'bank.accountType',
  branch: 'bank.branch',
  account: 'bank.account',
  accountDigit: 'bank.accountDigit',
};

/** Asks for the account, amount and description of a TED. Fills its page; the page's own content stands above. */
@Component({
  selector: 'ted-form',
  imports: [AmountField, BankFields, FeeNote, FormStep, IonContent, SaveContactBox, TextField],
  host: { class: 'contents' },
  templateUrl: './ted-form.html',
})
export class TedForm {
  readonly formKey = input.required<string>();
  /** The receiver's CPF or CNPJ, in digits. It cannot be changed here. */
  readonly document = input.required<string>();
  /** The contact whose name and account prefill the fields. */
  readonly contact = input<Contact>();
  readonly amount = input<number>();
  /** The rule that checks the name. Without it, any name is accepted. */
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
