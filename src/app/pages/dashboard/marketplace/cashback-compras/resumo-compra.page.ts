import { Component, computed, input } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { formatDocument, reais } from '@kit/text';
import { type DetailRow, DetailRows } from '@kit/views/detail-rows';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { type PurchaseWith, amountsOf, cashbackOf } from './purchase';

const WAYS = { balance: 'em conta', cashback: 'de cashback', external: 'diretamente' };

/** The purchase at a glance, before the password. */
@Component({
  selector: 'cashback-compras-resumo-compra',
  imports: [PAGE_FRAME, DashboardTabsComponent, DetailRows],
  template: `
    <page-header [title]="envCtrl.partnerShortName" />
    <ion-content>
      <detail-rows [rows]="rows()">
        <h2><vector src="pages/dashboard/menu-enviar-dinheiro" /> Resumo da compra</h2>
      </detail-rows>
      <div class="actions">
        <div class="action"><button type="button" (click)="changePage()">Continuar</button></div>
      </div>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class CashbackComprasResumoCompraPage {
  readonly pages = { senha: screens.CashbackComprasSenhaPage };
  readonly navParams = input.required<PurchaseWith<'total' | 'paymentWay'>>();
  readonly rows = computed<DetailRow[]>(() => {
    const { marketplaceInfo, total, paymentWay } = this.navParams();
    const { marketplace, customerReceiver } = marketplaceInfo;
    const document = customerReceiver.cnpj || customerReceiver.cpf;
    const amounts = amountsOf(this.navParams());
    const cashback = cashbackOf(marketplaceInfo, total);
    const orNone = (amount: number) => (amount ? reais(amount) : undefined);
    return [
      { label: 'Valor total da compra', value: reais(total), strong: true },
      { label: `Valor pago ${WAYS[paymentWay]}`, value: reais(amounts[paymentWay]) },
      { label: 'Valor a pagar ao parceiro', value: orNone(amounts.external) },
      { label: 'Cashback', value: orNone(cashback) },
      { label: 'CPF/CNPJ do recebedor', value: document && formatDocument(document) },
      { label: 'Nome/Razão Social', value: customerReceiver.name || marketplace.name },
    ];
  });

  constructor(
    readonly envCtrl: EnvCtrl,
    private readonly navCtrl: NavCtrl,
  ) {}

  async changePage() {
    await this.navCtrl.push(this.pages.senha, this.navParams());
  }
}
