import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { CreditCard } from '@core/endpoints/creditcard';
import { EnvCtrl } from '@core/env-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { NavCtrl } from '@kit/nav-ctrl';
import { Once } from '@kit/once';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { inCardList } from './card-list';

/** Validates a credit card by the amount debited from it, which the customer reads on the card's statement. */
@Component({
  selector: 'page-dashboard-servicos-cadastrar-cartao-03-validar',
  imports: [PAGE_FRAME, AmountField, DashboardTabsComponent, FormStep],
  template: `
    <page-header title="Cartão de Crédito" />
    <ion-content>
      <h2>Validar o cadastro do cartão de crédito</h2>
      <p>Após o cadastro do cartão, um débito foi realizado em nome de {{ operator }}.</p>
      <p>Acesse o extrato do seu cartão e informe abaixo o valor que foi debitado.</p>
      <p>Após a validação o débito será estornado e seu cartão está pronto para uso pelo APP da conta digital.</p>
      <form-step formKey="validar-debito" submit="Confirmar" (submitted)="action__handleSubmit($event)">
        <amount-field label="Digite corretamente o valor debitado" placeholder="0,00" [min]="1" [max]="2" />
      </form-step>
    </ion-content>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardServicosCadastrarCartao03ValidarPage {
  readonly pages = { sucesso: screens.DashboardServicosCadastrarCartao04SucessoPage };
  readonly navParams = input.required<{ cardInfo: CreditCard }>();
  readonly operator: string;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly once: Once,
    { operator }: EnvCtrl,
  ) {
    this.operator = operator;
  }

  async action__handleSubmit({ amount: value }: { amount: number }) {
    const { id: cardId } = this.navParams().cardInfo;
    const isConfirmed = await this.once.send(this, {
      name: `credit card confirmation ${cardId}`,
      proof: inCardList('se o cartão já está ativo', this.navCtrl),
      next: this.pages.sucesso,
      send: () => this.apiCtrl.c('creditcard:ConfirmCreditCard', { cardId, value }, QUIET),
    });
    if (isConfirmed) await this.navCtrl.setRoot(this.pages.sucesso);
  }
}
