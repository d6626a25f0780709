import { Component, type OnInit, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { CreateBilletRequest } from '@core/endpoints/boleto';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { BoletoIssue } from '@kit/money/boleto-issue';
import { Fees } from '@kit/money/fees';
import { reais } from '@kit/text';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { BoletoForm } from '../boleto-form';

const FEE = 'tax-billet-deposit';

/** Issues a boleto for a deposit into the customer's own account. */
@Component({
  selector: 'page-dashboard-colocar-dinheiro-02-emissao',
  imports: [PAGE_FRAME, BoletoForm, DashboardTabsComponent],
  template: `
    <page-header title="Colocar Dinheiro" />
    <ion-content>
      <h2>Emissão de Boleto para Depósito</h2>
      <boleto-form type="deposit" [fee]="fee()" (submitted)="action__handleSubmit($event)" />
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardColocarDinheiro02EmissaoPage implements OnInit {
  readonly pages = { sucesso: screens.DashboardColocarDinheiro03SucessoPage };
  readonly fee = signal<string | number | undefined>(undefined);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly boletoIssue: BoletoIssue,
    private readonly fees: Fees,
  ) {}

  async ngOnInit() {
    const taxes = await this.fees.get();
    this.fee.set(taxes?.[FEE]);
    const result = await this.apiCtrl.c('payment:GetTaxes_v2');
    if (result.status === 'error') return;
    const rules = result.data.filter(({ transactionType }) => transactionType === 'billet-deposit');
    const fee = Math.max(...rules.map(({ taxValue }) => Number(taxValue ?? NaN)));
    if (!(fee >= 0)) return;
    this.fee.set(reais(fee));
    if (taxes) taxes[FEE] = this.fee();
  }

  async action__handleSubmit(request: CreateBilletRequest) {
    await this.boletoIssue.send(this, request, this.pages.sucesso, 2);
  }
}
