import { Component, computed, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { TransferReceipt, receiverRows } from '@kit/money/transfer-receipt';
import { reais } from '@kit/text';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { TedOrder } from '../ted-form';

/** The receipt of a TED that was sent, or scheduled for the next business day. */
@Component({
  selector: 'page-dashboard-enviar-dinheiro-02-b-transferencia-a-bancaria-03-comprovante',
  imports: [PAGE_FRAME, DashboardTabsComponent, TransferReceipt],
  template: `
    <page-header title="Enviar Dinheiro" />
    <transfer-receipt
      kind="external"
      [headline]="
        navParams().transferId ? 'Envio de dinheiro realizado!' : 'Agendamento de envio de dinheiro realizado!'
      "
      [id]="navParams().transferId"
      [date]="navParams().transferDate"
      [summary]="summary()"
      [receiver]="receiver()"
      [amount]="amount()"
    />
    <dashboard-tabs active="home" />
  `,
})
export class DashboardEnviarDinheiro02BTransferenciaABancaria03ComprovantePage {
  readonly navParams = input.required<{
    /** Without `transferId` and `transferDate`, the TED is only scheduled. */
    transferId?: string;
    transferDate?: string;
    transferData: TedOrder;
  }>();

  readonly summary = computed(() => [
    { label: 'Tipo de transferência:', value: 'Bancária' },
    { label: 'Descrição:', value: this.navParams().transferData.description },
  ]);
  readonly receiver = computed(() => {
    const { beneficiaryName, beneficiaryDocument, name, branch, accountType, account, accountDigit } =
      this.navParams().transferData.bank;
    return [
      ...receiverRows(beneficiaryName, beneficiaryDocument),
      { label: 'Banco:', value: name },
      { label: 'Agência:', value: branch },
      {
        label: Number(accountType) === 1 ? 'Conta Poupança:' : 'Conta Corrente:',
        value: accountDigit ? `${account}-${accountDigit}` : account,
      },
    ];
  });
  readonly amount = computed(() => [
    { label: 'Valor transferido:', value: reais(this.navParams().transferData.amount), strong: true },
  ]);
}
