import { Component, input, output } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { uniqueId } from '@kit/unique-id';
import type { PayrollFilter } from './payroll-rows';

/** The search form for payroll payments, with the header and content of its page. */
@Component({
  selector: 'payroll-search',
  imports: [PAGE_FRAME, AmountField, FormStep, TextField],
  host: { class: 'contents' },
  template: `
    <page-header title="Filtro" [back]="false">
      <button type="button" aria-label="Fechar" (click)="action__dismiss()"><vector src="general/cancel" /></button>
    </page-header>
    <ion-content>
      <form-step submit="Filtrar" [formKey]="formKey()" (submitted)="submitted.emit($event)">
        <text-field
          label="Documento"
          name="document"
          rule="cpf-cnpj"
          optional
          placeholder="Digite o documento do colaborador"
        />
        <text-field label="Nome" name="name" optional placeholder="Digite nome do colaborador" />
        @if (dateLabel(); as label) {
          <amount-field label="Valor" placeholder="Valor do registro" optional />
          <div class="field-group" data-name="date" data-type="datepicker">
            <label [attr.for]="id + 'date'">{{ label }}</label>
            <input class="field" inputmode="numeric" autocomplete="off" placeholder="DD/MM/AAAA" [id]="id + 'date'" />
            <vector src="general/forms/calendar" />
          </div>
        }
      </form-step>
    </ion-content>
  `,
})
export class PayrollSearch {
  readonly formKey = input.required<string>();
  /** Label of the date field. Without it, the form asks for neither date nor amount. */
  readonly dateLabel = input<string>();
  readonly submitted = output<PayrollFilter>();
  readonly id = uniqueId('payroll-search');

  constructor(private readonly navCtrl: NavCtrl) {}

  async action__dismiss() {
    await this.navCtrl.pop();
  }
}
