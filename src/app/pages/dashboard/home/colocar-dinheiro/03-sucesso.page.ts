import { Component, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { BoletoIssued, type BoletoSuccessParams } from '@kit/money/boleto-issued';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Shows the boleto to pay for the deposit. */
@Component({
  selector: 'page-dashboard-colocar-dinheiro-03-sucesso',
  imports: [PAGE_FRAME, BoletoIssued, DashboardTabsComponent],
  template: `
    <page-header title="Colocar Dinheiro" />
    <ion-content>
      <boleto-issued headline="Boleto para depósito emitido com sucesso!" [boleto]="navParams()" />
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardColocarDinheiro03SucessoPage {
  readonly navParams = input.required<BoletoSuccessParams>();
}
