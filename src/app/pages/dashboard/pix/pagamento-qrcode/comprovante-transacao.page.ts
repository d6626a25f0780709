import { Component, computed, input } from '@angular/core';
import type { PixChargePayload } from '@core/endpoints/pix';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { chargeRows, debtorRows } from '../pix-code';
import { PixReceipt, type PixTransaction } from '../pix-receipt';

/** The receipt of a paid charge. */
@Component({
  selector: 'comprovante-transacao',
  imports: [PAGE_FRAME, DashboardTabsComponent, PixReceipt],
  template: `
    <page-header title="Comprovante da transação" />
    <pix-receipt [transaction]="navParams().transactionInfo" [sections]="sections()" />
    <dashboard-tabs active="pix" />
  `,
})
export class PixQrCodeComprovanteTransacaoPage {
  readonly navParams = input.required<{ transactionInfo: PixTransaction; charge: PixChargePayload }>();

  readonly sections = computed(() => {
    const { charge } = this.navParams();
    return [
      { heading: 'Informações do Pagador', rows: debtorRows(charge) },
      { heading: 'Dados Gerais', rows: chargeRows(charge) },
    ];
  });
}
