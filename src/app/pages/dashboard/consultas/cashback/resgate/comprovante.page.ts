import { Component, computed, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import { receiptTime } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Share } from '@kit/share';
import { reais } from '@kit/text';
import type { DetailRow } from '@kit/views/detail-rows';
import { Receipt, type ReceiptSection } from '@kit/views/receipt';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

interface CashbackWithdrawal {
  /** Without it there is no document to share. */
  transferId?: string;
  /** When it was made, in ISO 8601. */
  date: string;
  /** In reais. */
  amount: number;
  /** The customer's name and document, as shown on the confirmation page. */
  receiver: DetailRow[];
}

/** The receipt of a withdrawal. */
@Component({
  selector: 'page-dashboard-consultas-cashback-resgate-comprovante',
  imports: [PAGE_FRAME, DashboardTabsComponent, Receipt],
  template: `
    <page-header title="Cash-Back" />
    <receipt
      headline="Resgate de Cash-Back realizado!"
      again="Voltar"
      [share]="navParams().transferId && 'Gerar PDF'"
      [sections]="sections()"
      [at]="transferDate()"
      [id]="navParams().transferId"
      (shareTapped)="action__generateVoucher()"
      (restarted)="action__back()"
    />
    <dashboard-tabs active="home" />
  `,
})
export class DashboardConsultasCashbackResgateComprovantePage {
  readonly navParams = input.required<CashbackWithdrawal>();
  readonly transferDate = computed(() => receiptTime(this.navParams().date));
  readonly sections = computed<ReceiptSection[]>(() => [
    { heading: 'Dados do comprovante:', rows: [{ label: 'Tipo de transferência:', value: 'Resgate de Cash-Back' }] },
    { heading: 'Conta de destino:', rows: this.navParams().receiver },
    { rows: [{ label: 'Valor transferido:', value: reais(this.navParams().amount), strong: true }] },
  ]);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly share: Share,
  ) {}

  async action__generateVoucher() {
    const { transferId = '' } = this.navParams();
    await this.share.document({
      url: () => this.apiCtrl.c('transfers:GenerateVoucher', { transferType: 'internal', transferId }, QUIET),
      then: 'root',
    });
  }

  async action__back() {
    await this.navCtrl.pop();
  }
}
