import { Component, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { PixTransferReceipt, type TransferReceipt } from '../pix-receipt';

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
