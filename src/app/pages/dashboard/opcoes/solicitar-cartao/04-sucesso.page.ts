import { Component, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { AccountCards } from '../account-cards';

/** The new card is on its way. */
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
  /** `fee` is what the account has paid, where that is known. */
  readonly navParams = input<{ fee?: string }>();

  constructor(
    private readonly navCtrl: NavCtrl,
    accountCards: AccountCards,
  ) {
    // Whichever way the customer leaves; a failure changes nothing of what was said here.
    void accountCards.reload();
  }

  async action__finish() {
    await this.navCtrl.popToRoot();
  }
}
