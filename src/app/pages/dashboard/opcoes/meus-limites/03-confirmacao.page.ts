import { Component, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import type { LimitRequest } from '@kit/money/limit-request-form';
import { LimitRequestPassword } from '@kit/money/limit-request-password';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Sends the request for a higher limit. */
@Component({
  selector: 'page-dashboard-opcoes-meus-limites-confirmacao-03',
  imports: [PAGE_FRAME, DashboardTabsComponent, LimitRequestPassword],
  template: `
    <page-header title="Confirmação" />
    <limit-request-password
      picture="pages/dashboard/opcoes/meus-limites/success"
      [request]="navParams()"
      (cancelled)="action_go()"
    />
    <dashboard-tabs active="opcoes" />
  `,
})
export class DashboardOpcoesMeusLimitesConfirmacao03Page {
  readonly pages = { solicitacao: screens.DashboardOpcoesMeusLimitesSolicitacao02Page };
  readonly navParams = input.required<LimitRequest>();

  constructor(private readonly navCtrl: NavCtrl) {}

  /** Replaces this page with an empty form. */
  action_go() {
    return this.navCtrl.pushAndDrop(this.pages.solicitacao, undefined, 1);
  }
}
