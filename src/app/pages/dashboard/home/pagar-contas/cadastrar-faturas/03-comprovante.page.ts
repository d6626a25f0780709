import { Component, computed, input } from '@angular/core';
import type { BoletoBill } from '@core/endpoints/payment';
import { bankTime, formatDate, receiptTime } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Receipt } from '@kit/views/receipt';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { paidBillRows } from '../bill';

/** Says that the bill waits for the administration's approval. */
@Component({
  selector: 'page-dashboard-cadastrar-faturas-03-comprovante',
  imports: [PAGE_FRAME, DashboardTabsComponent, Receipt],
  template: `
    <page-header title="Cadastrar Faturas" />
    <receipt
      headline="Pagamento cadastrado com sucesso! Aguarde a aprovação da administradora da conta!"
      again="Cadastrar nova fatura"
      [sections]="[{ rows: rows() }]"
      [at]="time()"
      [id]="navParams().paymentId"
      (restarted)="action__restart()"
    />
    <dashboard-tabs active="home" />
  `,
})
export class DashboardCadastrarFaturas03ComprovantePage {
  readonly navParams = input.required<{ paymentId: string; paymentDate: Date; paymentData: BoletoBill }>();
  readonly time = computed(() => receiptTime(this.navParams().paymentDate));
  readonly rows = computed(() => {
    const { paymentData, paymentDate } = this.navParams();
    return paidBillRows(paymentData, { value: paymentData.value!, paidOn: formatDate('DMY', bankTime(paymentDate)) });
  });

  constructor(private readonly navCtrl: NavCtrl) {}

  async action__restart() {
    await this.navCtrl.rootThenPush(screens.DashboardHomePage, screens.DashboardCadastrarFaturasPage);
  }
}
