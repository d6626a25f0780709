import { Component, computed, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { type BillPayment, ticketOf } from '@kit/money/bill';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordCheck } from '@kit/password/password-check';
import { PasswordStep } from '@kit/password/password-step';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

export interface ConfirmedBill extends BillPayment {
  description?: string;
  isSchedule: boolean;
  /** The day of a scheduled payment, as the customer has read it. */
  schedulePaymentDate: string;
}

/** Takes the password, and pays or schedules the bill. */
@Component({
  selector: 'page-dashboard-pagar-contas-a-confirmacao-boleto-02-senha',
  imports: [PAGE_FRAME, DashboardTabsComponent, PasswordStep],
  template: `
    <page-header title="Pagamento de Contas" />
    <password-step
      formKey="pagar-contas-digitar-boleto-senha"
      [submit]="'Confirmar ' + deed()"
      [second]="'Cancelar ' + deed()"
      (submitted)="action__handleSubmit($event)"
      (secondTapped)="action__cancel()"
    >
      <h2>Segurança</h2>
    </password-step>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardPagarContasAConfirmacaoBoleto02SenhaPage {
  readonly pages = { comprovante: screens.DashboardPagarContasAConfirmacaoBoleto03ComprovantePage };
  readonly navParams = input.required<ConfirmedBill>();
  readonly deed = computed(() => (this.navParams().isSchedule ? 'Agendamento' : 'Pagamento'));

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly passwordCheck: PasswordCheck,
  ) {}

  action__cancel() {
    return this.navCtrl.popToRoot();
  }

  async action__handleSubmit({ password }: { password: string }) {
    const { description, isSchedule, ...payment } = this.navParams();
    const paymentDate = new Date();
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
            open: () => this.navCtrl.push(screens.DashboardConsultasPagamentosRealizadosPage),
          },
      next: this.pages.comprovante,
      password,
      check: 'all',
      send: () => this.apiCtrl.c('payment:PayTicket', { ...ticketOf(payment, password), description }),
    });
    if (!answer) return;
    const receipt = { ...this.navParams(), paymentId: answer.data.id, paymentDate };
    await this.navCtrl.pushAndDrop(this.pages.comprovante, receipt, [
      screens.DashboardPagarContasPage,
      screens.DashboardPagarContas01BDigitarCodigoPage,
      screens.DashboardPagarContas01CDigitosNaoLidosPage,
      screens.DashboardPagarContasAConfirmacaoBoleto01ConfirmacaoPage,
      screens.DashboardPagarContasAConfirmacaoBoleto02SenhaPage,
    ]);
  }
}
