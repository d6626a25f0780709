import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import { EnvCtrl } from '@core/env-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Explains how the customer proves that a new credit card is theirs. */
@Component({
  selector: 'page-dashboard-servicos-cadastrar-cartao-02-seguranca',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
  template: `
    <page-header title="Cartão de Crédito" />
    <notice
      main="Validar Cartão"
      second="Validar depois"
      [headings]="['Segurança']"
      (mainTapped)="action__goto('validate')"
      (secondTapped)="action__goto('home')"
    >
      <p><b>Cadastre seu cartão de crédito</b></p>
      <p>Os dados foram enviados corretamente.</p>
      <p>Para validar o cadastro você deve seguir os seguintes passos:</p>
      <ul style="padding: 0; list-style: none">
        <li>1) Acesse o extrato do cartão de crédito cadastrado;</li>
        <li>2) Debitamos um valor no seu cartão. O débito está em nome da {{ operator }};</li>
        <li>
          3) Neste aplicativo clique na opção VALIDAR CARTÃO e digite o valor debitado que apareceu no extrato. Pronto!
          O cartão foi cadastrado e o valor será estornado para seu cartão.
        </li>
      </ul>
      <p>Você precisa concluir esta operação em até 12 horas, caso contrário deverá ser repetida.</p>
    </notice>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardServicosCadastrarCartao02SegurancaPage {
  readonly pages = {
    validate: screens.DashboardServicosCadastrarCartao03ValidarPage,
    home: screens.DashboardHomePage,
  };
  readonly navParams = input.required<{ cardInfo: { id: string } }>();
  readonly operator: string;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
    private readonly utilToasts: UtilToasts,
    { operator }: EnvCtrl,
  ) {
    this.operator = operator;
  }

  async action__goto(key: keyof typeof this.pages) {
    if (key === 'home') return this.navCtrl.setRoot(this.pages.home);
    await this.busy.run(this, async () => {
      const result = await this.apiCtrl.c('creditcard:GetCreditCardList', undefined, QUIET);
      if (result.status === 'error') return;
      const cardInfo = result.data.find(({ id }) => id === this.navParams().cardInfo.id);
      if (cardInfo) await this.navCtrl.setRoot(this.pages.validate, { cardInfo });
      else void this.utilToasts.say('error', 'Não encontramos o cartão solicitado.');
    });
  }
}
