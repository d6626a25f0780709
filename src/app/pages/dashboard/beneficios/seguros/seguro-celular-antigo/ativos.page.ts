import { Component, type OnInit, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { Insurance } from '@core/endpoints/userdata/insurance';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { RecordList } from '@kit/lists/record-list';
import { formatCurrency } from '@kit/text';
import { DetailRows } from '@kit/views/detail-rows';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

/** The customer's phone insurances of the earlier kind. */
@Component({
  selector: 'page-dashboard-seguros-ativos',
  imports: [PAGE_FRAME, DashboardTabsComponent, DetailRows, RecordList],
  template: `
    <page-header title="Seguros Ativos" />
    <ion-content>
      <record-list
        [state]="state()"
        [rows]="insurancesList()"
        empty="Nenhum seguro encontrado. Que tal fazer sua primeira cotação agora?"
        (retry)="setup__loadInsurances()"
      >
        @for (insurance of insurancesList(); track insurance) {
          <detail-rows heading="Informações do aparelho:" [rows]="rowsOf(insurance)" />
        }
      </record-list>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardSegurosAtivosPage implements OnInit {
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  readonly insurancesList = signal<readonly Insurance[]>([]);

  constructor(private readonly apiCtrl: ApiCtrl) {}

  async ngOnInit() {
    await this.setup__loadInsurances();
  }

  async setup__loadInsurances() {
    this.state.set('waiting');
    const result = await this.apiCtrl.c('userdata:GetInsurances', undefined, QUIET);
    if (result.status === 'success') this.insurancesList.set(result.data);
    this.state.set(result.status === 'success' ? 'ready' : 'failed');
  }

  rowsOf({ device }: Insurance) {
    return [
      { label: 'Marca:', value: device.Make },
      { label: 'Modelo:', value: device.Model },
      { label: 'IMEI:', value: device.IMEI },
      { label: 'Informação Adicional:', value: [device.AdditionalInformation ?? []].flat().join(', ') || undefined },
      { label: 'Valor Total Assegurado:', value: `R$${formatCurrency(device.MarketValue)}` },
    ];
  }
}
