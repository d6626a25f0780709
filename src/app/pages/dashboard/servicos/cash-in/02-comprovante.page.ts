import { Component, computed, input } from '@angular/core';
import { clock } from '@core/clock';
import type { CardCashInReceipt } from '@core/endpoints/creditcard';
import { receiptTime } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { reais } from '@kit/text';
import { Receipt } from '@kit/views/receipt';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { CardCashInDetails } from './cash-in.page';

const known = (amount?: number | null) => (typeof amount === 'number' ? reais(amount) : undefined);

/** Shows how much the credit card is charged, and how much of it reaches the account. */
@Component({
  selector: 'page-dashboard-servicos-cash-in-02-comprovante',
  imports: [PAGE_FRAME, DashboardTabsComponent, Receipt],
  template: `
    <page-header title="Cash-in por Cartão" />
    <receipt
      headline="Comprovante de Solicitação do Serviço de Cash-in por cartão de crédito"
      again="Efetuar novo Cash-In"
      second="Voltar"
      id="Operação sujeita a aprovação."
      [at]="time"
      [sections]="[{ rows: card() }, { rows: amounts() }]"
      (restarted)="action__restart()"
      (secondTapped)="navCtrl.setRoot(pages.servicos)"
    >
      <p>Você autorizou a realização do serviço que será debitado no cartão informado.</p>
    </receipt>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardServicosCashIn02ComprovantePage {
  readonly pages = { cashIn: screens.DashboardServicosCashInPage, servicos: screens.DashboardServicosPage };
  readonly navParams = input.required<{ paymentInfo: CardCashInDetails & { receipt: CardCashInReceipt } }>();
  readonly time = receiptTime(clock.now());

  readonly card = computed(() => {
    const { cardInfo, description } = this.navParams().paymentInfo;
    const { holderName, lastDigits } = cardInfo;
    const cardBrand = cardInfo.cardBrand ?? '';
    return [
      { label: 'Dados do cartão:', value: `xxxx.xxxx.xxxx.${lastDigits.slice(-4)}` },
      { label: 'Nome escrito no cartão:', value: holderName },
      { label: 'Bandeira do cartão:', value: cardBrand.charAt(0).toUpperCase() + cardBrand.slice(1) },
      { label: 'Descrição do cash-in:', value: description },
    ];
  });
  readonly amounts = computed(() => {
    const { amount, tariffValue, amountToBeCredited } = this.navParams().paymentInfo.receipt;
    return [
      { label: 'Valor a ser debitado:', value: reais(amount), strong: true },
      { label: 'Tarifa do serviço:', value: known(tariffValue) },
      { label: 'Após aprovação será creditado na sua conta o valor de:', value: known(amountToBeCredited) },
    ];
  });

  constructor(readonly navCtrl: NavCtrl) {}

  action__restart() {
    const { cardInfo: mainCard, split } = this.navParams().paymentInfo;
    const receipt = screens.DashboardServicosCashIn02ComprovantePage;
    return this.navCtrl.pushAndDrop(this.pages.cashIn, { mainCard, split }, [receipt]);
  }
}
