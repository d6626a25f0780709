import { Component, computed, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { TransferReceipt, receiverRows } from '@kit/money/transfer-receipt';
import { formatCurrency } from '@kit/text';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { AccountTransferData } from './01-confirmacao.page';

/** The receipt of a transfer to another customer. */
@Component({
  selector: 'page-dashboard-enviar-dinheiro-02-a-entre-contas-02-comprovante',
  imports: [PAGE_FRAME, DashboardTabsComponent, TransferReceipt],
  template: `
    <page-header title="Enviar Dinheiro" />
    <transfer-receipt
      kind="internal"
      headline="Envio de dinheiro realizado!"
      [id]="navParams().transferId"
      [date]="navParams().transferDate"
      [summary]="[{ label: 'Tipo de transferência:', value: 'Entre contas' }]"
      [receiver]="receiver()"
      [amount]="amount()"
    />
    <dashboard-tabs active="home" />
  `,
})
export class DashboardEnviarDinheiro02AEntreContas02ComprovantePage {
  readonly navParams = input.required<{
    transferId: string;
    transferDate: string;
    transferData: AccountTransferData & { description: string };
  }>();

  readonly receiver = computed(() => {
    const { userName, documentNumber } = this.navParams().transferData;
    return receiverRows(userName, documentNumber);
  });
  readonly amount = computed(() => {
    const { amount, description } = this.navParams().transferData;
    return [
      { label: 'Valor transferido:', value: formatCurrency(amount), strong: true },
      { label: 'Descrição:', value: description },
    ];
  });
}
