import { Component, input, signal, OnInit } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET, type Period } from '@core/api-types';
import type { PixStatementTransaction } from '@core/endpoints/statement';
import { dayjs } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { RecordList } from '@kit/lists/record-list';
import { Rows } from '@kit/lists/rows';
import { formatCurrency } from '@kit/text';
import { DetailRows } from '@kit/views/detail-rows';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { PixPayment } from '../pix-payment';

/** The Pix payments that the customer sent and received in a period, newest first. */
@Component({
  selector: 'page-dashboard-pix-extrato-reembolso-02-extrato-pix',
  templateUrl: './02-extrato-pix.page.html',
  imports: [PAGE_FRAME, RecordList, Rows, DetailRows, DashboardTabsComponent],
})
export class DashboardPixExtratoReembolso02ExtratoPixPage implements OnInit {
  readonly navParams = input.required<Period>();
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  readonly transactionsList = signal<ReturnType<typeof rowOf>[]>([]);
  /** Ids of the expanded rows. */
  readonly opened = signal<ReadonlySet<string>>(new Set());

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly pixPayment: PixPayment,
  ) {}

  async ngOnInit() {
    await this.setup__loadTransactions();
  }

  async setup__loadTransactions() {
    this.state.set('waiting');
    const result = await this.apiCtrl.c('statement:GetPIXTransactions', this.navParams(), QUIET);
    if (result.status === 'success') {
      const newestFirst = result.data.transactions.toSorted((a, b) => Date.parse(b.date) - Date.parse(a.date));
      this.transactionsList.set(newestFirst.map(rowOf));
    }
    this.state.set(result.status === 'success' ? 'ready' : 'failed');
  }

  action__showTransaction(id: string) {
    this.opened.update((opened) => {
      const ids = new Set(opened);
      if (!ids.delete(id)) ids.add(id);
      return ids;
    });
  }

  action__generateVoucher(transferId: string) {
    return this.pixPayment.shareReceipt(transferId);
  }
}

function rowOf(entry: PixStatementTransaction) {
  const isDebit = entry.pix_transaction_type === 'debit';
  return {
    id: entry.id,
    title: `${isDebit ? 'Pagamento' : 'Recebimento'} via PIX`,
    date: dayjs(entry.date).format('DD/MM/YYYY [às] HH:mm'),
    person: entry.receiver_name
      ? `Pago para ${entry.receiver_name}`
      : entry.payer_name && `Recebido de ${entry.payer_name}`,
    amount: `${isDebit ? '-' : ''}R$${formatCurrency(entry.amount)}`,
    type: isDebit ? 'expense' : 'income',
    details: [
      { label: 'Instituição', value: entry.receiver_bank_name || entry.payer_bank_name },
      { label: 'ID/Transação', value: entry.id },
      { label: 'CPF', value: entry.receiver_document || entry.payer_document },
    ],
  };
}
