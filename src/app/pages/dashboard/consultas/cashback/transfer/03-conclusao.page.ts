import { Component, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { CashbackDone } from '@kit/money/cashback-done';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

/** Shown after a successful transfer of cashback to another customer. */
@Component({
  selector: 'page-dashboard-corvento-cashback-transfer-03-conclusao',
  imports: [PAGE_FRAME, CashbackDone, DashboardTabsComponent],
  template: `
    <page-header title="Transferir Cashback" />
    <cashback-done
      headline="Seu pagamento foi efetuado com sucesso!"
      share="Compartilhar Comprovante"
      menu="Voltar para Menu"
      [voucher]="{ transferType: 'cashback-to-cashback', transferId: navParams().paymentId }"
    />
    <dashboard-tabs active="home" />
  `,
})
export class DashboardCorventoCashbackTransfer03ConclusaoPage {
  readonly navParams = input.required<{ paymentId: string }>();
}
