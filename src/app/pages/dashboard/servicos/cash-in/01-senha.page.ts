import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FeeNote } from '@kit/money/fee-note';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordCheck } from '@kit/password/password-check';
import { PasswordStep } from '@kit/password/password-step';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { CardCashInDetails } from './cash-in.page';

const FLOW = [screens.DashboardServicosCashInPage, screens.DashboardServicosCashIn01SenhaPage];

/** Shows the terms of a credit card charge, which the customer accepts with their password. */
@Component({
  selector: 'page-dashboard-servicos-cash-in-01-senha',
  imports: [PAGE_FRAME, DashboardTabsComponent, FeeNote, PasswordStep],
  template: `
    <page-header title="Cash-in por Cartão" />
    <password-step
      formKey="cash-in-senha"
      second="Cancelar"
      (submitted)="action__handleSubmit($event)"
      (secondTapped)="action__restart()"
    >
      <h2>Importante</h2>
      <p>O crédito do valor solicitado será realizado em até 3 dias úteis, sendo cobrada a taxa informada;</p>
      <p>Esta solicitação está sujeita a aprovação. Acompanhe pelo extrato;</p>
      <p>
        Após a digitação e validação da senha, não poderá cancelar a operação e você concorda com as condições
        informadas.
      </p>
      <fee-note fee="tax-cash-in" />
    </password-step>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardServicosCashIn01SenhaPage {
  readonly pages = { comprovante: screens.DashboardServicosCashIn02ComprovantePage };
  readonly navParams = input.required<{ cardInfo: CardCashInDetails }>();

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly passwordCheck: PasswordCheck,
  ) {}

  /** Returns to the page that opened the flow. */
  async action__restart() {
    await this.navCtrl.dropBelow([screens.DashboardServicosCashInPage]);
    await this.navCtrl.pop();
  }

  async action__handleSubmit({ password }: { password: string }) {
    const details = this.navParams().cardInfo;
    const { amount, cardInfo, description, split } = details;
    const charged = await this.passwordCheck.send(this, {
      name: `card cash-in ${cardInfo.id} ${split?.documentNumber ?? ''} ${amount.toFixed(2)}`,
      proof: { where: 'o extrato do seu cartão de crédito' },
      next: this.pages.comprovante,
      password,
      send: () =>
        this.apiCtrl.c(
          'creditcard:CreditCardCashIn',
          { password, cardId: cardInfo.id, amount, description, ...(split && { split }) },
          QUIET,
        ),
    });
    if (!charged) return;
    const paymentInfo = { ...details, receipt: charged.data };
    await this.navCtrl.pushAndDrop(this.pages.comprovante, { paymentInfo }, FLOW);
  }
}
