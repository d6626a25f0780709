import { Component, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { CashbackDone } from '@kit/money/cashback-done';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

/** Shown after a successful purchase of cashback. */
@Component({
  selector: 'page-dashboard-consultas-cashback-comprar-comprovante',
  imports: [PAGE_FRAME, CashbackDone, DashboardTabsComponent],
  template: `
    <page-header title="Comprar Cashback" />
    <cashback-done
      headline="Seu pagamento foi efetuado com sucesso!"
      [voucher]="{ transferType: 'wallet-to-cashback', transferId: navParams().paymentId }"
    />
    <dashboard-tabs active="home" />
  `,
})
export class DashboardConsultasCashbackComprarComprovantePage {
  readonly navParams = input.required<{ paymentId: string }>();
}
