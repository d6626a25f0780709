import { Component, computed, input } from '@angular/core';
import { clock } from '@core/clock';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { TransferReceipt, receiverRows } from '@kit/money/transfer-receipt';
import { formatPhone, reais } from '@kit/text';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { SmsOrder } from './02-dados.page';

/** The receipt of money sent by SMS. */
@Component({
  selector: 'page-dashboard-enviar-dinheiro-02-b-transferencia-b-sms-04-comprovante',
  imports: [PAGE_FRAME, DashboardTabsComponent, TransferReceipt],
  template: `
    <page-header title="Enviar Dinheiro" />
    <transfer-receipt
      kind="sms"
      headline="Transferência via SMS realizada!"
      [fullName]="true"
      [id]="navParams().transferData.id"
      [date]="date"
      [summary]="[{ label: 'Tipo de transferência:', value: 'SMS' }]"
      [receiver]="receiver()"
      [amount]="amount()"
    />
    <dashboard-tabs active="home" />
  `,
})
export class DashboardEnviarDinheiro02BTransferenciaBSms04ComprovantePage {
  readonly navParams = input.required<{ transferData: SmsOrder & { id: string } }>();
  /** The server does not send the time of the transfer. */
  readonly date = new Date(clock.now());

  readonly receiver = computed(() => {
    const { name, document, phone } = this.navParams().transferData;
    return [...receiverRows(name, document), { label: 'Celular:', value: formatPhone(phone) }];
  });
  readonly amount = computed(() => [
    { label: 'Valor transferido:', value: reais(this.navParams().transferData.amount), strong: true },
  ]);
}
