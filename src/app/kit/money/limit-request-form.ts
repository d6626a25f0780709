import { Component, type OnInit, input, output, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ApiCtrl } from '@core/api-ctrl';
import type { WantedLimit } from '@core/endpoints/plan';
import { AmountField } from '../forms/amount-field';
import { FormStep } from '../forms/form-step';
import { type Option, SelectField } from '../forms/select-field';
import { TextField } from '../forms/text-field';
import { type LimitRequestDays, loadLimitRequestDays } from './limit-request-days';
import { LimitRequestNote } from './limit-request-note';

/** What the password page sends. */
export interface LimitRequest extends LimitRequestDays {
  formData: WantedLimit;
}

/** The whole content of a page that asks for a higher limit. */
@Component({
  selector: 'limit-request-form',
  imports: [AmountField, FormStep, IonContent, LimitRequestNote, SelectField, TextField],
  host: { class: 'contents' },
  template: `
    <ion-content>
      <limit-request-note [days]="days().sla_time">Você pode solicitar o aumento do limite</limit-request-note>
      <form-step formKey="solicitacao-limite" submit="Enviar" (submitted)="action__submit($event)">
        @if (kinds(); as options) {
          <select-field
            label="Tipo de transação"
            name="transactionTypeCostId"
            placeholder="Selecionar"
            [options]="options"
          />
        }
        <amount-field label="Valor" placeholder="R$" [name]="field()" />
        <text-field label="Descrição da solicitação" name="description" optional rows="4" />
      </form-step>
    </ion-content>
  `,
})
export class LimitRequestForm implements OnInit {
  /** The server's name for the amount. */
  readonly field = input.required<'dailyMaximumValue' | 'maximumValue'>();
  /** The kind of transaction, or the kinds that the customer chooses from. */
  readonly kindId = input<number | string>();
  readonly kinds = input<readonly Option[]>();
  readonly submitted = output<LimitRequest>();

  readonly days = signal<LimitRequestDays>({ sla_time: '', request_interval: '' });

  constructor(private readonly apiCtrl: ApiCtrl) {}

  async ngOnInit() {
    this.days.set(await loadLimitRequestDays(this.apiCtrl));
  }

  action__submit(values: WantedLimit) {
    const transactionTypeCostId = this.kindId() ?? values.transactionTypeCostId;
    this.submitted.emit({ ...this.days(), formData: { ...values, transactionTypeCostId } });
  }
}
