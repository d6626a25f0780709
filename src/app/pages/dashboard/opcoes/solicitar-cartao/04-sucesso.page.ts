import { Component, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { AccountCards } from '../account-cards';

/** Confirms that the new card was requested. */
@Component({
  selector: 'page-dashboard-opcoes-solicitar-cartao-04-sucesso',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
  template: `
    <page-header title="Solicitar Novo Cartão" />
    <notice
      picture="pages/dashboard/servicos/solicitar-cartao/success-illustration.png"
      main="Entendi"
      [headings]="['Solicitação efetuada com sucesso!']"
      (mainTapped)="action__finish()"
    >
      <p>Seu pedido do cartão de crédito pré-pago foi realizado.</p>
      @if (navParams()?.fee; as fee) {
        <p>
          O valor de {{ fee }} foi debitado na sua conta e você receberá no endereço informado em até 20 dias úteis.
        </p>
      } @else {
        <p>Você receberá no endereço informado em até 20 dias úteis.</p>
      }
    </notice>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardOpcoesSolicitarCartao04SucessoPage {
  /** `fee` is what the account was charged, if known. */
  readonly navParams = input<{ fee?: string }>();

  constructor(
    private readonly navCtrl: NavCtrl,
    accountCards: AccountCards,
  ) {
    // Reloaded now, as customers may leave without tapping the button. A failure does not affect this page.
    void accountCards.reload();
  }

  async action__finish() {
    await this.navCtrl.popToRoot();
  }
}
