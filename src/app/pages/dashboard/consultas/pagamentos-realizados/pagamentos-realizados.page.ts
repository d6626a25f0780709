import { Component, type OnInit, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { type Period, QUIET, SILENT } from '@core/api-types';
import { UtilAlerts } from '@core/util-alerts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Share } from '@kit/share';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { type Approvals, approvalsOf } from '../approvals';
import { type SentEntry, SentList, receiptRequest } from '../sent-list';

/** The bills that were paid. */
@Component({
  selector: 'page-dashboard-consultas-pagamentos-realizados',
  imports: [PAGE_FRAME, DashboardTabsComponent, SentList],
  template: `
    <page-header title="Pagamentos Realizados" />
    <ion-content>
      <sent-list
        [load]="action__getPayments"
        [approvals]="approvals()"
        [since]="navParams()?.startDate"
        (opened)="action__downloadPDF($event.id)"
      />
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardConsultasPagamentosRealizadosPage implements OnInit {
  readonly navParams = input<{ startDate: string }>();
  readonly approvals = signal<Approvals>(new Map());

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly share: Share,
    private readonly utilAlerts: UtilAlerts,
  ) {}

  async ngOnInit() {
    const result = await this.apiCtrl.c('payment:GetPaymentRequestApprovals', undefined, SILENT);
    if (result.status === 'success') this.approvals.set(await approvalsOf(this.apiCtrl, result.data));
  }

  readonly action__getPayments = async (period: Period): Promise<SentEntry[] | undefined> => {
    const result = await this.apiCtrl.c('payment:GetPaidBills', period, QUIET);
    if (result.status === 'error') return undefined;
    if (!result.data.length) {
      this.utilAlerts.create({
        message:
          'Ops, você não realizou nenhum pagamento de conta no período filtrado. Continue aproveitando as vantagens em sua conta!',
        okButton: { label: 'Entendi' },
      });
    }
    return result.data.map(({ beneficiaryName, ...bill }) => ({ ...bill, receiver: beneficiaryName }));
  };

  action__downloadPDF(paymentId: string) {
    return this.share.document(receiptRequest(() => this.apiCtrl.c('payment:GenerateVoucher', { paymentId }, QUIET)));
  }
}
