import { Component, computed, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT } from '@core/api-types';
import { clock } from '@core/clock';
import { addDays, bankTime, formatDate } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { daysSince } from '@kit/once';
import { PasswordCheck } from '@kit/password/password-check';
import { PasswordStep } from '@kit/password/password-step';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { type BillPayment, ticketOf, today } from '../bill';

export interface ConfirmedBill extends BillPayment {
  description?: string;
  isSchedule: boolean;
  /** The day of a scheduled payment, as shown to the customer. */
  schedulePaymentDate: string;
}

/** How long the look-up of the scheduled day may take, in milliseconds: the payment is already accepted. */
const PATIENCE = 5000;

/** Takes the password, and pays or schedules the bill. */
@Component({
  selector: 'page-dashboard-pagar-contas-a-confirmacao-boleto-02-senha',
  imports: [PAGE_FRAME, DashboardTabsComponent, PasswordStep],
  template: `
    <page-header title="Pagamento de Contas" />
    <password-step
      formKey="pagar-contas-digitar-boleto-senha"
      [submit]="'Confirmar ' + operation()"
      [second]="'Cancelar ' + operation()"
      (submitted)="action__handleSubmit($event)"
      (secondTapped)="action__cancel()"
    >
      <h2>Segurança</h2>
    </password-step>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardPagarContasAConfirmacaoBoleto02SenhaPage {
  readonly pages = {
    confirmacao: screens.DashboardPagarContasAConfirmacaoBoleto01ConfirmacaoPage,
    comprovante: screens.DashboardPagarContasAConfirmacaoBoleto03ComprovantePage,
  };
  readonly navParams = input.required<ConfirmedBill>();
  readonly operation = computed(() => (this.navParams().isSchedule ? 'Agendamento' : 'Pagamento'));

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    private readonly passwordCheck: PasswordCheck,
  ) {}

  action__cancel() {
    return this.navCtrl.popToRoot();
  }

  async action__handleSubmit({ password }: { password: string }) {
    const { description, isSchedule: agreed, ...payment } = this.navParams();
    const when = await this.gates.hours('payment', { agreed });
    if (when === 'no') return;
    const isSchedule = when === 'schedule';
    if (isSchedule && !agreed) {
      // The banks have closed meanwhile: the bill is shown again first, with its new day and the same amount.
      // `updatedValue`, the bill's amount with fines, would replace an amount that the customer typed.
      const { paymentData: bill, amount } = payment;
      const paymentData = bill.partialPayment || amount === bill.updatedValue ? bill : { ...bill, updatedValue: null };
      return this.navCtrl.pushAndDrop(this.pages.confirmacao, { paymentData, description, isSchedule }, 2);
    }
    const paymentDate = new Date(clock.now());
    const answer = await this.passwordCheck.send(this, {
      name: `bill ${payment.paymentData.digitableLine}`,
      proof: isSchedule
        ? {
            where: 'os seus agendamentos',
            label: 'Ver agendamentos',
            open: () => this.navCtrl.push(screens.DashboardConsultasAgendamentosPage),
          }
        : {
            where: 'os seus pagamentos realizados',
            label: 'Ver pagamentos',
            open: (sentAt) => this.navCtrl.push(screens.DashboardConsultasPagamentosRealizadosPage, daysSince(sentAt)),
          },
      next: this.pages.comprovante,
      password,
      check: 'all',
      send: async () => {
        const result = await this.apiCtrl.c('payment:PayTicket', { ...ticketOf(payment, password), description });
        if (result.status === 'error') return result;
        return { ...result, day: isSchedule ? payment.schedulePaymentDate : await this.scheduledFor(result.data.id) };
      },
    });
    if (!answer) return;
    const { data, day } = answer;
    const receipt = {
      ...this.navParams(),
      isSchedule: !!day,
      schedulePaymentDate: day ?? '',
      paymentId: data.id,
      paymentDate,
    };
    await this.navCtrl.pushAndDrop(this.pages.comprovante, receipt, [
      screens.DashboardPagarContasPage,
      screens.DashboardPagarContas01BDigitarCodigoPage,
      screens.DashboardPagarContas01CDigitosNaoLidosPage,
      screens.DashboardPagarContasAConfirmacaoBoleto01ConfirmacaoPage,
      screens.DashboardPagarContasAConfirmacaoBoleto02SenhaPage,
    ]);
  }

  /** The day that the server has scheduled, unless it paid at once. Its clock decides: the phone's may be wrong. */
  private async scheduledFor(paymentId: string): Promise<string | undefined> {
    // The server excludes the last day of the period.
    const period = { startDate: today(), endDate: formatDate('YMD', addDays(1, bankTime())) };
    const books = await Promise.race([
      this.apiCtrl.c('payment:GetSchedulePayments', period, SILENT),
      new Promise<undefined>((resolve) => setTimeout(resolve, PATIENCE)),
    ]);
    const schedules = books?.status === 'success' ? books.data.scheduledPayments : [];
    const found = schedules.find(({ id }) => id === paymentId);
    return found && (formatDate('DMY', found.scheduleDate) || 'o próximo dia útil');
  }
}
