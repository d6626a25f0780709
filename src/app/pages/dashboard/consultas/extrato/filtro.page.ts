import { Component, input, linkedSignal } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import type { Option } from '@kit/forms/select-field';
import { PeriodFilter, type ShownPeriod } from '@kit/lists/period-filter';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { StatementFilter } from './extrato.page';
import type { MovementType } from './statement';

/** Asks which days and which type of movement the statement shows. */
@Component({
  selector: 'page-dashboard-consultas-extrato-filtro',
  imports: [PAGE_FRAME, DashboardTabsComponent, PeriodFilter],
  template: `
    <page-header title="Extrato" />
    <period-filter
      first="week"
      label="Tipo de Movimentação"
      name="movimentType"
      [options]="types"
      [shown]="navParams()"
      [(choice)]="movimentType"
      (filtered)="action__filter($event)"
    />
    <dashboard-tabs active="home" />
  `,
})
export class DashboardConsultasExtratoFiltroPage {
  readonly pages = { Extrato: screens.DashboardConsultasExtratoPage };
  /** What the statement shows now. */
  readonly navParams = input.required<StatementFilter>();
  readonly movimentType = linkedSignal(() => this.navParams().movimentType);
  readonly types: Option<MovementType>[] = [
    { value: 'both', label: 'Ambos' },
    { value: 'income', label: 'Entrada' },
    { value: 'expense', label: 'Saída' },
  ];

  constructor(private readonly navCtrl: NavCtrl) {}

  async action__filter(period: ShownPeriod) {
    await this.navCtrl.push(this.pages.Extrato, { ...period, movimentType: this.movimentType() });
  }
}
