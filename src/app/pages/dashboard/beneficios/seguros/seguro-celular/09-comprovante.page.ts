import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Notice } from '@kit/views/notice';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

/** Confirms that the phone is insured. */
@Component({
  selector: 'page-dashboard-seguros-seguro-celular-09-comprovante',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
  template: `
    <page-header title="Faça sua cotação" />
    <notice picture="pages/dashboard/pix/success" [headings]="['Parabéns pela compra do seu seguro!']">
      <p>Em breve você receberá um email com a sua apolice</p>
      <p>A 88i te dá as boas vindas!</p>
    </notice>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardSegurosSeguroCelular09ComprovantePage {}
