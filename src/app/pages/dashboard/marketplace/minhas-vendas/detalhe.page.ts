import { Component, computed, input } from '@angular/core';
import type { Sale } from '@core/endpoints/transfers';
import { formatDate } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { reais } from '@kit/text';
import type { ReceiptSection } from '@kit/views/receipt';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { statusWord } from '../buy-sell';
import { BuySellDetails } from '../buy-sell-details';

/** The details of a sale, with who approved or refused it. */
@Component({
  selector: 'page-dashboard-cashback-vendas-minhas-vendas-detalhe',
  imports: [PAGE_FRAME, BuySellDetails, DashboardTabsComponent],
  template: `
    <page-header title="Detalhes da Venda" />
    <buy-sell-details [sections]="sections()" [id]="navParams().sale.id" />
    <dashboard-tabs active="home" />
  `,
})
export class DashboardCashbackVendasMinhasVendasDetalhePage {
  readonly navParams = input.required<{ sale: Sale }>();
  readonly sections = computed<ReceiptSection[]>(() => {
    const { sale } = this.navParams();
    const status = statusWord(sale.status) ?? '';
    const isDecided = ['approved', 'refused'].includes(sale.status);
    return [
      {
        heading: 'Detalhes da Venda',
        rows: [
          { label: 'Nome do Pagador', value: sale.customerName },
          { label: 'Forma de Pagamento', value: sale.fullDescription ?? '' },
          { label: 'Status', value: status },
          { label: 'Valor Total', value: reais(sale.amount), strong: true },
          { label: 'Valor de Tarifa', value: typeof sale.tax === 'number' ? reais(sale.tax) : undefined },
          { label: 'Valor Recebido pelo APP', value: reais(sale.amountPaidAccount) },
          { label: 'Valor Recebido via Outros Meios', value: reais(sale.amountPaidOtherWays) },
          { label: 'Valor de Cashback', value: reais(sale.cashbackAmount ?? 0) },
          { label: 'Data de Pagamento', value: formatDate('DMYHMS', sale.date) },
          { label: `${status} por`, value: isDecided ? decisionOf(sale) : undefined },
        ],
      },
    ];
  });
}

const decisionOf = ({ approvedByCustomer, approvedAt }: Sale) =>
  [approvedByCustomer?.name, approvedAt && formatDate('DMYHMS', approvedAt)].filter(Boolean).join(' em ');
