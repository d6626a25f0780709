import { Component, computed, input } from '@angular/core';
import type { TransferVoucherRequest } from '@core/endpoints/transfers';
import { EnvCtrl } from '@core/env-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { CashbackDone } from '@kit/money/cashback-done';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Confirms a paid purchase. No page leads here: every purchase first awaits the merchant's approval. */
@Component({
  selector: 'cashback-compras-pagamento-concluido',
  imports: [PAGE_FRAME, CashbackDone, DashboardTabsComponent],
  template: `
    <page-header [title]="envCtrl.partnerShortName" />
    <cashback-done
      headline="Pronto, seu pagamento foi efetuado com sucesso!"
      picture="general/people/announcement"
      share="Ver Comprovante"
      [voucher]="voucher()"
      [start]="pages.menu"
    >
      <p>Seu cashback já está na conta!</p>
    </cashback-done>
    <dashboard-tabs active="home" />
  `,
})
export class CashbackComprasPagamentoConcluidoPage {
  readonly pages = { menu: screens.CashbackComprasPage };
  readonly navParams = input.required<{ transferInfo: { id: string } }>();
  readonly voucher = computed<TransferVoucherRequest>(() => ({
    transferType: 'buy-sell-transfer',
    transferId: this.navParams().transferInfo.id,
  }));

  constructor(readonly envCtrl: EnvCtrl) {}
}
