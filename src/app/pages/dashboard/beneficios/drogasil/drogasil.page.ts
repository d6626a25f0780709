import { Component, computed, input } from '@angular/core';
import type { DrogasilBenefit } from '@core/endpoints/customs';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { reais } from '@kit/text';
import { type DetailRow, DetailRows } from '@kit/views/detail-rows';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { writtenDay } from '../written-day';

const LIMIT = 200;

/** The customer's pharmacy discount. */
@Component({
  selector: 'page-dashboard-drogasil-menu',
  imports: [PAGE_FRAME, DashboardTabsComponent, DetailRows],
  template: `
    <page-header title="Drogasil" />
    <ion-content>
      <ul>
        <li>Desconto de 10% em mais de 3.000 remédios, dermocosméticos e outros produtos em pagamento a vista;</li>
        <li>Totalmente gratuito;</li>
        <li>Simples e fácil de registrar: é só usar sua matrícula no caixa de uma das lojas parceiras.</li>
      </ul>
      <detail-rows heading="Sobre seu benefício:" [rows]="rows()" />
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardDrogasilMenuPage {
  readonly navParams = input.required<{ drogasilCustomer: DrogasilBenefit }>();

  readonly rows = computed<DetailRow[]>(() => {
    const { identificationNumber, activationDate } = this.navParams().drogasilCustomer;
    return [
      { label: 'Limite por medicamento:', value: reais(LIMIT) },
      { label: 'Matrícula:', value: identificationNumber },
      { label: 'Status:', value: 'Ativo' },
      { label: 'Data de Ativação:', value: writtenDay(activationDate) },
    ];
  });
}
