import { Component, computed, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import { bankTime, formatDate, receiptTime } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Share } from '@kit/share';
import { Receipt } from '@kit/views/receipt';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { paidBillRows } from '../bill';
import type { ConfirmedBill } from './02-senha.page';

/** The receipt of a bill that was paid or scheduled. */
@Component({
  selector: 'page-dashboard-pagar-contas-a-confirmacao-boleto-03-comprovante',
  imports: [PAGE_FRAME, DashboardTabsComponent, Receipt],
  template: `
    <page-header title="Pagamento de Contas" />
    <receipt
      again="Efetuar novo pagamento"
      [headline]="(navParams().isSchedule ? 'Agendamento' : 'Pagamento') + ' efetuado com sucesso!'"
      [sections]="[{ rows: rows() }]"
      [at]="time()"
      [id]="navParams().paymentId"
      [share]="navParams().isSchedule ? undefined : 'Gerar PDF'"
      (shareTapped)="action__generateVoucher()"
      (restarted)="action__restart()"
    />
    <dashboard-tabs active="home" />
  `,
})
export class DashboardPagarContasAConfirmacaoBoleto03ComprovantePage {
  readonly navParams = input.required<ConfirmedBill & { paymentId: string; paymentDate: Date }>();
  readonly time = computed(() => receiptTime(this.navParams().paymentDate));
  readonly rows = computed(() => {
    const { paymentData, amount, description = '', isSchedule, schedulePaymentDate, paymentDate } = this.navParams();
    return paidBillRows(paymentData, {
      value: paymentData.updatedValue || paymentData.value!,
      paidOn: isSchedule ? schedulePaymentDate : formatDate('DMY', bankTime(paymentDate)),
      description,
      amount,
    });
  });

  constructor(
    private readonly apiCtrl: ApiCtrl,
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
    await this.navCtrl.pushAndDrop(screens.DashboardPagarContasPage, undefined, 1);
  }
}
