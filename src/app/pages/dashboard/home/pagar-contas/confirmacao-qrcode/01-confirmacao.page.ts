import { Component, type OnInit, computed, input, signal } from '@angular/core';
import { isUnanswered } from '@core/api-types';
import { UtilAlerts } from '@core/util-alerts';
import { Busy } from '@kit/busy';
import { dayjs } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { NO_ANSWER } from '@kit/forms/look-ups';
import { TextField } from '@kit/forms/text-field';
import { Gates } from '@kit/gates';
import { PaymentCodes, type Payee } from '@kit/money/payment-code';
import { NavCtrl } from '@kit/nav-ctrl';
import { type DetailRow, DetailRows } from '@kit/views/detail-rows';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

/** Shows whom a scanned payment code pays, and how much. */
@Component({
  selector: 'page-dashboard-pagar-contas-b-confirmacao-qrcode-01-confirmacao',
  templateUrl: './01-confirmacao.page.html',
  imports: [PAGE_FRAME, AmountField, DashboardTabsComponent, DetailRows, FormStep, TextField],
})
export class DashboardPagarContasBConfirmacaoQrcode01ConfirmacaoPage implements OnInit {
  readonly pages = { senha: screens.DashboardPagarContasBConfirmacaoQrcode02SenhaPage };
  readonly navParams = input.required<{
    destinationToken: string;
    /** In reais, if the code sets the amount. */
    amount?: number;
    hash?: string;
  }>();

  readonly receiverData = signal<Payee | undefined>(undefined);
  readonly rows = computed<DetailRow[]>(() => [
    { label: 'Este produto/serviço será pago hoje:', value: this.today },
    { label: 'Pagamento para:', value: this.receiverData()?.name ?? '' },
  ]);
  private readonly today = dayjs().format('DD/MM/YYYY');

  constructor(
    private readonly busy: Busy,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    private readonly paymentCodes: PaymentCodes,
    private readonly utilAlerts: UtilAlerts,
  ) {}

  async ngOnInit() {
    const result = await this.paymentCodes.findPayee(this.navParams().destinationToken);
    if (result.status === 'success' && result.data) return this.receiverData.set(result.data);
    // If the server has not responded, the payee may still exist.
    const isUnknown = result.status === 'error' && isUnanswered(result);
    this.utilAlerts.create({
      message: isUnknown ? NO_ANSWER : 'O código informado não consta no nosso sistema.',
      okButton: { label: 'Entendi', action: this.navCtrl.leaving() },
    });
  }

  async action__handleSubmit({ amount, description }: { amount: number; description: string }) {
    const receiverData = this.receiverData();
    if (!receiverData) return;
    await this.busy.run(this, async () => {
      if (!(await this.gates.limit({ kind: 'billet-billing', amount }))) return;
      const { hash } = this.navParams();
      await this.navCtrl.push(this.pages.senha, { transferData: { amount, hash }, receiverData, description });
    });
  }
}
