import { Component, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { CashbackDone } from '@kit/money/cashback-done';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

/** Shown after a successful payment with cashback. */
@Component({
  selector: 'page-dashboard-consultas-cashback-pagar-comprovante',
  imports: [PAGE_FRAME, CashbackDone, DashboardTabsComponent],
  template: `
    <page-header title="Pagar com Cashback" />
    <cashback-done
      headline="Seu pagamento foi efetuado com sucesso!"
      [voucher]="{ transferType: 'cashback-payment', transferId: navParams().paymentId }"
    />
    <dashboard-tabs active="home" />
  `,
})
export class DashboardConsultasCashbackPagarComprovantePage {
  readonly navParams = input.required<{ paymentId: string }>();
}
