import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

/** What the earlier kind of phone insurance covers. No page leads here. */
@Component({
  selector: 'page-dashboard-seguros-seguro-celular',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
  template: `
    <page-header title="Seguro de Celular" />
    <notice main="Preciso" [headings]="['Proteja seu celular e fique tranquilo']" (mainTapped)="action__handleSubmit()">
      <p>
        Este seguro é fornecido pela 88i, uma InsurTech que surgiu para inovar e democratizar a contratação de seguros
        para todos.
      </p>
      <h3>SEGURO SIMPLES</h3>
      <p>Cobertura: Furto e Roubo</p>
      <h3>SEGURO COMPLETO</h3>
      <p>Cobertura: Roubo, Furto Qualificado, Quebra, Líquido e Oxidação.</p>
    </notice>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardSegurosSeguroCelularPage {
  readonly pages = { 'seguro-celular-dados': screens.DashboardSegurosSeguroCelular01DadosPage };

  constructor(private readonly navCtrl: NavCtrl) {}

  async action__handleSubmit() {
    await this.navCtrl.push(this.pages['seguro-celular-dados']);
  }
}
