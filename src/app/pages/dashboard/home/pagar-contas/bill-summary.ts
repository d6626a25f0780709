import { Component, booleanAttribute, computed, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { BoletoBill } from '@core/endpoints/payment';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { formatCurrency } from '@kit/text';
import { type DetailRow, DetailRows } from '@kit/views/detail-rows';
import { type BillPayment, groupLine } from './bill';

const money = (value: number) => `R$${formatCurrency(value)}`;

/** A bill to be paid, with an amount field where the payer chooses the amount. Fills its page. */
@Component({
  selector: 'bill-summary',
  imports: [AmountField, DetailRows, FormStep, IonContent],
  host: { class: 'contents' },
  template: `
    <ion-content>
      <form-step formKey="pagamento-de-contas" [submit]="submit()" (submitted)="action__confirm($event)">
        <detail-rows [rows]="amounts()" />
        @if (asksAmount()) {
          <amount-field label="Valor a ser pago" placeholder="0.000,00" min="0.01" />
        }
        <detail-rows [rows]="receiver()" />
      </form-step>
    </ion-content>
  `,
})
export class BillSummary {
  readonly bill = input.required<BoletoBill>();
  /** When it will be paid. */
  readonly date = input.required<DetailRow>();
  /** Shown in a row of its own, even if empty; without it there is no row. */
  readonly description = input<string>();
  /** Text of the button. */
  readonly submit = input.required<string>();
  /** Allows partial payment of the bills that support it. */
  readonly parts = input(false, { transform: booleanAttribute });
  readonly confirmed = output<BillPayment>();

  readonly asksAmount = computed(() => !this.bill().value || (this.parts() && !!this.bill().partialPayment));
  readonly amounts = computed((): DetailRow[] => {
    const { value, updatedValue, totalRebateValue } = this.bill();
    const nominalValue = this.bill().nominalValue ?? value ?? 0;
    const rebate = totalRebateValue ?? 0;
    const added = (updatedValue ?? 0) - nominalValue;
    return [
      this.date(),
      { label: 'Valor boleto:', value: money(nominalValue) },
      { label: 'Valor de desconto:', value: rebate >= 0.005 ? money(rebate) : undefined },
      { label: 'Valor de acréscimos:', value: added > 0 ? money(added) : undefined },
      {
        label: 'Valor a ser pago:',
        value: value ? money(updatedValue || value) : undefined,
        strong: !this.asksAmount(),
      },
      { label: 'Descrição:', value: this.description() },
    ];
  });
  readonly receiver = computed((): DetailRow[] => {
    const { bankName, beneficiaryName, digitableLine } = this.bill();
    return [
      { label: 'Banco:', value: bankName || undefined },
      { label: 'Pagamento para:', value: beneficiaryName },
      { label: 'Código do boleto:', value: groupLine(digitableLine) },
    ];
  });

  action__confirm({ amount }: { amount?: number }) {
    const bill = this.bill();
    const value = amount ?? bill.value!;
    this.confirmed.emit({ paymentData: { ...bill, value }, amount: amount ?? (bill.updatedValue || value) });
  }
}
