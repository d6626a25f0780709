import { Component, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import type { LimitRequest } from '@kit/money/limit-request-form';
import { LimitRequestPassword } from '@kit/money/limit-request-password';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Sends the request for a higher Pix limit. */
@Component({
  selector: 'page-dashboard-pix-meus-limites-04-confirmacao',
  imports: [PAGE_FRAME, DashboardTabsComponent, LimitRequestPassword],
  template: `
    <page-header title="Confirmação" />
    <limit-request-password picture="pages/dashboard/pix/success" [request]="navParams()" (cancelled)="action_go()" />
    <dashboard-tabs active="opcoes" />
  `,
})
export class DashboardPixMeusLimites04ConfirmacaoPage {
  readonly pages = { solicitacao: screens.DashboardPixMeusLimites03SolicitacaoPage };
  readonly navParams = input.required<LimitRequest>();

  constructor(private readonly navCtrl: NavCtrl) {}

  /** Replaces this page with a new form. */
  action_go() {
    const { transactionTypeCostId: transactionId } = this.navParams().formData;
    return this.navCtrl.pushAndDrop(this.pages.solicitacao, { transactionId }, 1);
  }
}
