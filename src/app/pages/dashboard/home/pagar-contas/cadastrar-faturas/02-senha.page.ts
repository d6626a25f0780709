import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { clock } from '@core/clock';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordCheck } from '@kit/password/password-check';
import { PasswordStep } from '@kit/password/password-step';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { type BillPayment, ticketOf, today } from '../bill';

/** Takes the password, and asks the company's administration to pay the bill. */
@Component({
  selector: 'page-dashboard-cadastrar-faturas-02-senha',
  imports: [PAGE_FRAME, DashboardTabsComponent, PasswordStep],
  template: `
    <page-header title="Cadastrar Faturas" />
    <password-step
      formKey="pagar-contas-digitar-boleto-senha"
      submit="Confirmar Fatura"
      second="Cancelar Fatura"
      (submitted)="action__handleSubmit($event)"
      (secondTapped)="action__cancel()"
    >
      <h2>Segurança</h2>
    </password-step>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardCadastrarFaturas02SenhaPage {
  readonly pages = { comprovante: screens.DashboardCadastrarFaturas03ComprovantePage };
  readonly navParams = input.required<BillPayment>();

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly passwordCheck: PasswordCheck,
  ) {}

  action__cancel() {
    return this.navCtrl.popToRoot();
  }

  async action__handleSubmit({ password }: { password: string }) {
    const { paymentData: bill, amount } = this.navParams();
    const paymentDate = new Date(clock.now());
    const paymentData = { ...bill, dueDate: bill.dueDate ?? today() };
    const answer = await this.passwordCheck.send(this, {
      name: `bill ${bill.digitableLine}`,
      proof: { where: 'com a administração de sua conta' },
      next: this.pages.comprovante,
      password,
      send: () => this.apiCtrl.c('payment:PayTicketSub', ticketOf({ paymentData, amount }, password)),
    });
    if (!answer) return;
    // Keeps the first page below the receipt, so that the next bill can be typed there.
    const receipt = { paymentId: answer.data.id, paymentDate, paymentData: { ...paymentData, value: amount } };
    await this.navCtrl.pushAndDrop(this.pages.comprovante, receipt, 2);
  }
}
