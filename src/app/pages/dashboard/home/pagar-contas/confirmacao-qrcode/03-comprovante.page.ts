import { Component, computed, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import { Events } from '@core/events';
import { receiptTime } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Share } from '@kit/share';
import { reais } from '@kit/text';
import { Receipt } from '@kit/views/receipt';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

/** The receipt of a payment made with another customer's payment code. */
@Component({
  selector: 'page-dashboard-pagar-contas-b-confirmacao-qrcode-03-comprovante',
  imports: [PAGE_FRAME, DashboardTabsComponent, Receipt],
  template: `
    <page-header title="Pagamento de Contas" />
    <receipt
      headline="Pagamento efetuado com sucesso!"
      share="Gerar PDF"
      again="Efetuar novo pagamento"
      [sections]="[{ rows: rows() }]"
      [at]="at()"
      [id]="navParams().paymentId"
      (shareTapped)="action__generateVoucher()"
      (restarted)="action__restart()"
    />
    <dashboard-tabs active="home" />
  `,
})
export class DashboardPagarContasBConfirmacaoQrcode03ComprovantePage {
  readonly navParams = input.required<{
    paymentId: string;
    /** In ISO 8601. */
    paymentDate: string;
    paymentData: { userName: string; /** In reais. */ amount: number };
    description: string;
  }>();

  readonly at = computed(() => receiptTime(this.navParams().paymentDate));
  readonly rows = computed(() => {
    const { paymentData, description } = this.navParams();
    return [
      { label: 'Valor do pagamento:', value: reais(paymentData.amount), strong: true },
      { label: 'Data do pagamento:', value: this.at().split(' ')[0] },
      { label: 'Pagamento para:', value: paymentData.userName },
      { label: 'Descrição:', value: description },
    ];
  });

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly events: Events,
    private readonly navCtrl: NavCtrl,
    private readonly share: Share,
  ) {}

  async action__generateVoucher() {
    const { paymentId } = this.navParams();
    await this.share.document({
      url: () => this.apiCtrl.c('payment:GenerateVoucher', { paymentId }, QUIET),
      then: 'root',
    });
  }

  async action__restart() {
    await this.navCtrl.popToRoot();
    this.events.publish('dashboard:go', 'pagar-contas');
  }
}
