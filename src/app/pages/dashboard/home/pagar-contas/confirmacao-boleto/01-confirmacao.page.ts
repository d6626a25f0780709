import { Component, type OnInit, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT } from '@core/api-types';
import type { BoletoBill } from '@core/endpoints/payment';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { formatDate } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { type BillPayment, today } from '../bill';
import { BillSummary } from '../bill-summary';

/** Shows the bill that was found, and takes the amount where the customer may choose it. */
@Component({
  selector: 'page-dashboard-pagar-contas-a-confirmacao-boleto-01-confirmacao',
  templateUrl: './01-confirmacao.page.html',
  imports: [PAGE_FRAME, BillSummary, DashboardTabsComponent],
})
export class DashboardPagarContasAConfirmacaoBoleto01ConfirmacaoPage implements OnInit {
  readonly pages = { senha: screens.DashboardPagarContasAConfirmacaoBoleto02SenhaPage };
  readonly navParams = input.required<{ paymentData: BoletoBill; description?: string; isSchedule: boolean }>();
  readonly date = signal(formatDate('DMY', today()));

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  async ngOnInit() {
    if (!this.navParams().isSchedule) return;
    // Shown unless the server names the day.
    this.date.set('o próximo dia útil');
    await this.busy.run(this, () => this.verifyBilletSchedule());
  }

  private async verifyBilletSchedule() {
    const { dueDate } = this.navParams().paymentData;
    const result = await this.apiCtrl.c('payment:GetScheduleDate', { dueDate }, SILENT);
    if (result.status === 'success') return this.date.set(formatDate('DMY', result.data.nextBusinessDay));
    if (result.errorType !== 'not_able_to_schedule') return;
    this.utilAlerts.create({
      message: result.errorMessage || '',
      okButton: { label: 'Entendi', action: this.navCtrl.leaving() },
    });
  }

  async continue(payment: BillPayment) {
    const { value, partialPayment } = payment.paymentData;
    if (partialPayment && (value! < partialPayment.minValue || value! > partialPayment.maxValue)) {
      const { minValue, maxValue } = partialPayment;
      const message = `O valor desejado deve ser maior que ${minValue} e menor que ${maxValue}`;
      return void this.utilToasts.say('error', message, 6000);
    }
    await this.busy.run(this, async () => {
      if (!(await this.gates.limit({ kind: 'billet-billing', amount: value! }))) return;
      const { description, isSchedule } = this.navParams();
      await this.navCtrl.push(this.pages.senha, {
        ...payment,
        description,
        isSchedule,
        schedulePaymentDate: this.date(),
      });
    });
  }
}
