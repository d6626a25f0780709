import { Component, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { PixTransferReceipt, type TransferReceipt } from '../pix-receipt';

/** The receipt of a Pix paid with a pasted code. */
@Component({
  selector: 'page-dashboard-pix-copia-e-cola-03-comprovante',
  imports: [PAGE_FRAME, DashboardTabsComponent, PixTransferReceipt],
  template: `
    <page-header title="PIX Copia e Cola" />
    <pix-transfer-receipt [receipt]="navParams()" />
    <dashboard-tabs active="pix" />
  `,
})
export class DashboardPixCopiaECola03ComprovantePage {
  readonly navParams = input.required<TransferReceipt>();
}
