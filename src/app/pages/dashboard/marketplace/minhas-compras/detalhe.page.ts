import { Component, computed, input } from '@angular/core';
import type { Purchase } from '@core/endpoints/transfers';
import { formatDate } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { formatDocument, reais } from '@kit/text';
import type { ReceiptSection } from '@kit/views/receipt';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { statusWord } from '../buy-sell';
import { BuySellDetails } from '../buy-sell-details';

/** The receipt of a purchase at a partner's shop. */
@Component({
  selector: 'page-dashboard-cashback-compras-minhas-compras-detalhe',
  imports: [PAGE_FRAME, BuySellDetails, DashboardTabsComponent],
  template: `
    <page-header title="Comprovante" />
    <buy-sell-details [sections]="sections()" [id]="navParams().buy.id" />
    <dashboard-tabs active="home" />
  `,
})
export class DashboardCashbackComprasMinhasComprasDetalhePage {
  readonly navParams = input.required<{ buy: Purchase }>();
  readonly sections = computed<ReceiptSection[]>(() => {
    const { amount, amountPaidAccount, cashbackAmount, status, paymentDate, customerName, customerDocument } =
      this.navParams().buy;
    return [
      {
        heading: 'Comprovante de Compra',
        rows: [
          // Refused purchases have a receipt, too: the status shows that they were not paid.
          { label: 'Status', value: statusWord(status) },
          { label: 'Valor Total', value: reais(amount), strong: true },
          { label: 'Valor Pago pelo APP', value: reais(amountPaidAccount) },
          { label: 'Valor de Cashback', value: status === 'refused' ? undefined : reais(cashbackAmount ?? 0) },
          { label: 'Data Pagamento', value: formatDate('DMYHMS', paymentDate) },
        ],
      },
      {
        heading: 'Dados Destinatário',
        rows: [
          { label: 'Nome/Razão Social', value: customerName },
          { label: 'CPF/CNPJ', value: formatDocument(customerDocument ?? '') },
        ],
      },
    ];
  });
}
