import { Component, input } from '@angular/core';
import type { BoletoBill } from '@core/endpoints/payment';
import { formatDate } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { type BillPayment, today } from '../bill';
import { BillSummary } from '../bill-summary';

/** Shows the bill that the company is asked to pay. */
@Component({
  selector: 'page-dashboard-cadastrar-faturas-01-confirmacaopage',
  imports: [PAGE_FRAME, BillSummary, DashboardTabsComponent],
  template: `
    <page-header title="Cadastrar Faturas" />
    <bill-summary
      submit="Confirmar Dados"
      [bill]="navParams().paymentData"
      [date]="date"
      (confirmed)="action__continue($event)"
    />
    <dashboard-tabs active="home" />
  `,
})
export class DashboardCadastrarFaturas01ConfirmacaopagePage {
  readonly pages = { senha: screens.DashboardCadastrarFaturas02SenhaPage };
  readonly navParams = input.required<{ paymentData: BoletoBill }>();
  readonly date = { label: 'Este boleto será pago hoje:', value: formatDate('DMY', today()) };

  constructor(private readonly navCtrl: NavCtrl) {}

  async action__continue(payment: BillPayment) {
    await this.navCtrl.push(this.pages.senha, payment);
  }
}
