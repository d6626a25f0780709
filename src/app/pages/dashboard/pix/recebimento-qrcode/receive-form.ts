import { Component, input, linkedSignal, output, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ApiCtrl } from '@core/api-ctrl';
import type { PixKeyType } from '@core/endpoints/pix';
import { VectorComponent } from '@kit/elements/vector.component';
import { ViewBalanceComponent } from '@kit/elements/view-balance.component';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { type Option, SelectField } from '@kit/forms/select-field';
import type { FormValues } from '@kit/forms/util-forms';
import { Gates } from '@kit/gates';
import { RecordList } from '@kit/lists/record-list';
import { uniqueId } from '@kit/unique-id';
import { PixKeyList } from '../gerenciamento-chaves/pix-key-list';

/** The values of the form, without the page's own fields. */
export interface ReceiveValues {
  key: string;
  /** In reais; 0 leaves it to the payer. */
  amount: number;
  /** Empty if there is none. */
  additionalInformation: string;
}

/** Names of the key types. A key of a type that the app does not know is shown without one. */
const TYPES: Partial<Record<PixKeyType, string>> = {
  CPF: 'CPF/CNPJ',
  CNPJ: 'CPF/CNPJ',
  EVP: 'EVP',
  EMAIL: 'E-Mail',
  PHONE: 'Celular',
};

/** The form for a static or dynamic code to receive money with. Fills its page, and includes the page's own fields. */
@Component({
  selector: 'receive-form',
  templateUrl: './receive-form.html',
  host: { class: 'contents' },
  imports: [AmountField, FormStep, IonContent, RecordList, SelectField, VectorComponent, ViewBalanceComponent],
})
export class ReceiveForm {
  readonly submit = input.required<string>();
  readonly second = input<string>();
  /** The text of the button that leads to the other kind of code. */
  readonly other = input.required<string>();
  readonly submitted = output<FormValues>();
  readonly secondTapped = output();
  readonly otherTapped = output();

  readonly id = uniqueId('description');
  readonly keysList = signal<Option[]>([]);
  readonly failed = signal(false);
  /** The chosen key, unless it has been deleted since. */
  readonly key = linkedSignal<Option[], string | undefined>({
    source: this.keysList,
    computation: (keys, previous) => keys.find(({ value }) => value === previous?.value)?.value,
  });

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly gates: Gates,
    private readonly keyList: PixKeyList,
  ) {}

  /** Called each time the page is shown, as a key may have been registered in the meantime. */
  async setup__loadKeys() {
    const result = await this.apiCtrl.c('pix:GetDictKeys');
    this.failed.set(result.status === 'error');
    if (result.status === 'error') return;
    this.keysList.set(
      result.data.map(({ key, key_type }) => ({
        value: key,
        label: [TYPES[key_type], key].filter(Boolean).join(': '),
      })),
    );
  }

  async action__registerKey() {
    if (this.gates.keyRegistration()) await this.keyList.open();
  }
}
