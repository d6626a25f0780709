import { Component, type OnInit } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { RecordList } from '@kit/lists/record-list';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { Policies, type PolicyEntry } from '../policies';

/** What the customer pays for insured phones, and how. */
@Component({
  selector: 'page-dashboard-seguros-historico-pagamentos',
  imports: [PAGE_FRAME, DashboardTabsComponent, RecordList],
  providers: [Policies],
  template: `
    <page-header title="Histórico de pagamentos" />
    <ion-content>
      <record-list
        [state]="policies.state()"
        [rows]="policies.insuranceEntries()"
        empty="Nenhum seguro ativo registrado."
        (retry)="policies.action__getActiveInsurances()"
      >
        <div class="list">
          @for (entry of policies.insuranceEntries(); track entry.id) {
            <div>
              <span class="text">Seguro proteção de celular</span>
              <b [class]="entry.tone">{{ entry.display.status }}</b>
              <div class="row">
                <dl class="details">
                  @for (row of rowsOf(entry); track row.label) {
                    <div>
                      <dt>{{ row.label }}</dt>
                      <dd>{{ row.value }}</dd>
                    </div>
                  }
                </dl>
              </div>
            </div>
          }
        </div>
      </record-list>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardSegurosHistoricoPagamentosPage implements OnInit {
  constructor(readonly policies: Policies) {}

  async ngOnInit() {
    await this.policies.action__getActiveInsurances();
  }

  rowsOf({ brand, model, isPaid, display }: PolicyEntry) {
    return [
      { label: 'Aparelho:', value: `${brand} - ${model}` },
      { label: 'Data vencimento:', value: display.paymentDate },
      { label: 'Tipo de pagamento:', value: display.paymentMethod },
      ...(isPaid ? [{ label: 'Data pagamento:', value: display.paymentDate }] : []),
      { label: 'Valor pago:', value: display.amount },
    ];
  }
}
