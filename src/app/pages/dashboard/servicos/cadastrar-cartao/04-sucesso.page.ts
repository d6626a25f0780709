import { Component } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import { html } from '@core/markup';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Confirms that the card is valid, and offers to add money from the customer's main card. */
@Component({
  selector: 'page-dashboard-servicos-cadastrar-cartao-04-sucesso',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
  template: `
    <page-header title="Cartão de Crédito" />
    <notice
      picture="pages/dashboard/servicos/bloqueio-de-cartao/success-illustration--unblocked.png"
      main="Colocar Saldo"
      second="Colocar depois"
      [headings]="['Seu cartão de crédito foi validado com sucesso!']"
      (mainTapped)="action__goto('cash-in')"
      (secondTapped)="action__goto('home')"
    >
      <p>Agora você já pode utilizar para colocar saldo na sua conta digital de forma prática e segura.</p>
    </notice>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardServicosCadastrarCartao04SucessoPage {
  readonly pages = {
    servicos: screens.DashboardServicosPage,
    'cash-in': screens.DashboardServicosCashInPage,
    home: screens.DashboardHomePage,
  };

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    private readonly utilToasts: UtilToasts,
  ) {}

  async action__goto(key: 'cash-in' | 'home') {
    if (key === 'home') return this.navCtrl.setRoot(this.pages.home);
    if (!this.gates.holder()) return;
    await this.navCtrl.setRoot(this.pages.servicos);
    await this.busy.run({}, () => this.openCashIn());
  }

  private async openCashIn() {
    const result = await this.apiCtrl.c('creditcard:GetCreditCardList', undefined, QUIET);
    if (result.status === 'error') return;
    const mainCard = result.data.findLast(({ master }) => master);
    if (!mainCard) {
      const message = 'Você precisa cadastrar e ativar um cartão de crédito para utilizar essa funcionalidade.';
      return void this.utilToasts.say('tip', message, 6000);
    }
    const digits = mainCard.lastDigits.slice(-4);
    const message = html`Você está realizando cash-in com o cartão principal, de dígitos finais ${digits}. Caso deseje
    utilizar outro cartão, vá em Opções > Cadastro de Cartão e escolha o melhor para você.`;
    await this.navCtrl.push(this.pages['cash-in'], { mainCard });
    void this.utilToasts.say('tip', message, 6000);
  }
}
