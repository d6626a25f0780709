import { Component, type OnInit, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { type Period, QUIET, SILENT } from '@core/api-types';
import type { TransferMade } from '@core/endpoints/transfers';
import { html } from '@core/markup';
import { UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Share } from '@kit/share';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { type Approvals, approvalsOf } from '../approvals';
import { type SentEntry, SentList, receiptRequest } from '../sent-list';

interface TransferEntry extends SentEntry {
  type: 'internal' | 'sms' | 'external';
}

const KINDS = {
  internal: ({ transferToName }: TransferMade) => ({
    type: 'internal' as const,
    receiver: transferToName,
    bank: 'Transferência Interna (entre contas)',
  }),
  smsTransfer: ({ recipientName }: TransferMade) => ({
    type: 'sms' as const,
    receiver: recipientName,
    bank: 'Transferência por SMS',
  }),
  external: ({ bankData }: TransferMade) => ({
    type: 'external' as const,
    receiver: bankData?.fullname,
    bank: bankData?.bankName,
  }),
};

/** The transfers that were made: to other accounts, by SMS and to other banks. */
@Component({
  selector: 'page-dashboard-consultas-transferencias-realizadas',
  imports: [PAGE_FRAME, DashboardTabsComponent, SentList],
  template: `
    <page-header title="Transferências Realizadas" />
    <ion-content>
      <sent-list [load]="action__getTransfers" [approvals]="approvals()" (opened)="action__downloadPDF($event)" />
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardConsultasTransferenciasRealizadasPage implements OnInit {
  readonly approvals = signal<Approvals>(new Map());

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly share: Share,
    private readonly utilToasts: UtilToasts,
  ) {}

  async ngOnInit() {
    const results = await Promise.all(
      (['internal', 'external'] as const).map((transferType) =>
        this.apiCtrl.c('transfers:GetTransferRequestApprovals', { transferType }, SILENT),
      ),
    );
    const records = results.flatMap((result) => (result.status === 'success' ? result.data : []));
    this.approvals.set(await approvalsOf(this.apiCtrl, records));
  }

  /** Fails if any kind of transfer cannot be loaded: partial sums would be wrong. */
  readonly action__getTransfers = async (period: Period): Promise<TransferEntry[] | undefined> => {
    const results = await Promise.all(
      (['internal', 'smsTransfer', 'external'] as const).map(async (transferType) => {
        const result = await this.apiCtrl.c('transfers:GetTransfers', { ...period, transferType }, SILENT);
        if (result.status === 'error') return result;
        const entries = result.data.map((transfer) => ({ ...transfer, ...KINDS[transferType](transfer) }));
        return { ...result, data: entries };
      }),
    );
    const failure = results.find((result) => result.status === 'error');
    if (failure) void this.utilToasts.say('error', html`${failure.errorMessage || ''}`);
    return failure ? undefined : results.flatMap((result) => (result.status === 'success' ? result.data : []));
  };

  action__downloadPDF({ type: transferType, id: transferId }: TransferEntry) {
    const request = { transferType, transferId };
    return this.share.document(receiptRequest(() => this.apiCtrl.c('transfers:GenerateVoucher', request, QUIET)));
  }
}
