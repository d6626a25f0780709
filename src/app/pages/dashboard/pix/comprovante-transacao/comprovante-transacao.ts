import { Component, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { PixTransferReceipt, type TransferReceipt } from '@kit/money/pix-receipt';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** The receipt of a Pix sent by key or by static code. */
@Component({
  selector: 'comprovante-transacao',
  imports: [PAGE_FRAME, PixTransferReceipt, DashboardTabsComponent],
  template: `
    <page-header title="Comprovante da transação" />
    <pix-transfer-receipt [receipt]="navParams()" />
    <dashboard-tabs active="pix" />
  `,
})
export class ComprovanteTransacaoPage {
  readonly navParams = input.required<TransferReceipt>();
}
