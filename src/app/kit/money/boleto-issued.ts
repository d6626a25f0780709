import { Component, computed, input } from '@angular/core';
import { type DetailRow, DetailRows } from '../views/detail-rows';
import { BoletoLine } from './boleto-line';

/** An issued boleto as page parameters: formatted texts, and the address of the document. */
export interface BoletoSuccessParams {
  voucherUrl?: string | null;
  displayData: {
    digitableLine: string;
    receiverName: string;
    receiverDocument: string;
    accountType: 'CPF' | 'CNPJ';
    dueDate: string;
    amount: string;
  };
}

/** A boleto that has just been issued, to copy or share. */
@Component({
  selector: 'boleto-issued',
  imports: [BoletoLine, DetailRows],
  host: { class: 'contents' },
  template: `
    <h2>{{ headline() }}</h2>
    <detail-rows heading="Sacado (Beneficiário)" [rows]="rows()" />
    <div class="actions">
      <boleto-line main [boleto]="{ digitableLine: boleto().displayData.digitableLine, billet: boleto().voucherUrl }" />
    </div>
  `,
})
export class BoletoIssued {
  readonly headline = input.required<string>();
  readonly boleto = input.required<BoletoSuccessParams>();

  readonly rows = computed<DetailRow[]>(() => {
    const { receiverName, receiverDocument, accountType, dueDate, amount } = this.boleto().displayData;
    return [
      { label: 'Nome do remetente:', value: receiverName },
      { label: `${accountType} do remetente:`, value: receiverDocument },
      { label: 'Data de vencimento:', value: dueDate },
      { label: 'Valor:', value: amount, strong: true },
    ];
  });
}
