import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { CashbackDone } from '@kit/money/cashback-done';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

/** Shown after a successful redemption of cashback. */
@Component({
  selector: 'page-dashboard-consultas-cashback-resgatar-comprovante',
  imports: [PAGE_FRAME, CashbackDone, DashboardTabsComponent],
  template: `
    <page-header title="Resgatar Cashback" />
    <cashback-done headline="O valor foi convertido e já está na sua conta!" />
    <dashboard-tabs active="home" />
  `,
})
export class DashboardConsultasCashbackResgatarComprovantePage {}
