import { Component, type OnInit } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { Policies } from '../policies';
import { type PolicyDetails, PolicyList } from '../policy-list';

/** What the customer pays for insured phones, and how. */
@Component({
  selector: 'page-dashboard-seguros-historico-pagamentos',
  imports: [PAGE_FRAME, DashboardTabsComponent, PolicyList],
  providers: [Policies],
  template: `
    <page-header title="Histórico de pagamentos" />
    <ion-content>
      <policy-list [details]="details" />
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardSegurosHistoricoPagamentosPage implements OnInit {
  readonly details: PolicyDetails = ({ brand, model, isPaid, display }) => [
    {
      rows: [
        { label: 'Aparelho:', value: `${brand} - ${model}` },
        { label: 'Data vencimento:', value: display.paymentDate },
        { label: 'Tipo de pagamento:', value: display.paymentMethod },
        ...(isPaid ? [{ label: 'Data pagamento:', value: display.paymentDate }] : []),
        { label: 'Valor pago:', value: display.amount },
      ],
    },
  ];

  constructor(private readonly policies: Policies) {}

  async ngOnInit() {
    await this.policies.action__getActiveInsurances();
  }
}
