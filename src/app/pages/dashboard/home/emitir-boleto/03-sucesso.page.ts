import { Component, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { BoletoIssued, type BoletoSuccessParams } from '@kit/money/boleto-issued';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Shows the issued boleto, for the contact to pay. */
@Component({
  selector: 'page-dashboard-emitir-boleto-03-sucesso',
  imports: [PAGE_FRAME, BoletoIssued, DashboardTabsComponent],
  template: `
    <page-header title="Emitir Boleto Bancário" />
    <ion-content>
      <boleto-issued headline="Boleto emitido com sucesso!" [boleto]="navParams()" />
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardEmitirBoleto03SucessoPage {
  readonly navParams = input.required<BoletoSuccessParams>();
}
