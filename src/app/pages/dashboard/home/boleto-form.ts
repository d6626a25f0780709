import { Component, computed, input, output } from '@angular/core';
import type { Dayjs } from 'dayjs';
import type { CreateBilletRequest } from '@core/endpoints/boleto';
import { dayjs } from '@kit/dates';
import { VectorComponent } from '@kit/elements/vector.component';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import { uniqueId } from '@kit/unique-id';

const TEXTS = {
  deposit: {
    formKey: 'colocar-dinheiro-emissao',
    amount: 'Valor do depósito',
    fee: 'Tarifa',
    submit: 'Confirmar',
  },
  billing: {
    formKey: 'emitir-boleto-emissao',
    amount: 'Valor a ser pago',
    fee: 'Tarifa de Compensação',
    submit: 'Emitir Boleto Bancário',
  },
};

/** The form for a new boleto; the page can put further fields inside. */
@Component({
  selector: 'boleto-form',
  imports: [AmountField, FormStep, TextField, VectorComponent],
  host: { class: 'contents' },
  template: `
    <form-step [formKey]="texts().formKey" [submit]="texts().submit" (submitted)="action__submit($event)">
      <text-field
        label="Descrição do boleto"
        name="message"
        maxlength="250"
        rows="3"
        placeholder="Digite uma descrição para o boleto"
      />
      <div
        class="field-group"
        data-name="due_date"
        data-type="datepicker"
        data-date-format="DD/MM/YYYY"
        data-max-date="+ 180 days"
        required
        [attr.data-min-date]="minDatePicker"
      >
        <label [attr.for]="id + 'due'">Data do vencimento</label>
        <input class="field" inputmode="numeric" autocomplete="off" placeholder="DD/MM/AAAA" [id]="id + 'due'" />
        <vector src="general/forms/calendar" />
      </div>
      <amount-field [label]="texts().amount" [min]="'billet-' + type() + '-min'" />
      @if (fee(); as text) {
        <p class="note">{{ texts().fee }}: {{ text }}</p>
      }
      <ng-content />
    </form-step>
  `,
})
export class BoletoForm {
  readonly type = input.required<'deposit' | 'billing'>();
  /** The fee for this type of boleto, as shown to the customer. */
  readonly fee = input<string | number>();
  readonly submitted = output<CreateBilletRequest>();

  readonly id = uniqueId('boleto');
  readonly texts = computed(() => TEXTS[this.type()]);
  /** The earliest due date: a boleto issued after 20:00 can be paid only from the next day on. */
  readonly minDatePicker = dayjs().isAfter(dayjs().startOf('day').hour(20))
    ? dayjs().add(1, 'day').format('YYYY-MM-DD')
    : 'today';

  action__submit({ due_date, ...values }: Omit<CreateBilletRequest, 'type' | 'due_date'> & { due_date: Dayjs }) {
    this.submitted.emit({ type: this.type(), ...values, due_date: due_date.format('YYYY-MM-DD') });
  }
}
