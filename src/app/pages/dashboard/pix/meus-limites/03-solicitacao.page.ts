import { Component, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { type LimitRequest, LimitRequestForm } from '@kit/money/limit-request-form';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Asks for a higher Pix limit than the plan allows. */
@Component({
  selector: 'page-dashboard-pix-meus-limites-03-solicitacao',
  imports: [PAGE_FRAME, DashboardTabsComponent, LimitRequestForm],
  template: `
    <page-header title="Solicitação aumento de limite" />
    <limit-request-form
      field="dailyMaximumValue"
      [kindId]="navParams().transactionId"
      (submitted)="action__handleSubmit($event)"
    />
    <dashboard-tabs active="opcoes" />
  `,
})
export class DashboardPixMeusLimites03SolicitacaoPage {
  readonly pages = { confirmacao: screens.DashboardPixMeusLimites04ConfirmacaoPage };
  readonly navParams = input.required<{ transactionId: number | string }>();

  constructor(private readonly navCtrl: NavCtrl) {}

  action__handleSubmit(request: LimitRequest) {
    return this.navCtrl.pushAndDrop(this.pages.confirmacao, request, 1);
  }
}
