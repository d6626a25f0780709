import { Component, type OnInit, signal } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Fees } from '@kit/money/fees';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { AccountCards } from '../account-cards';

/** Confirms that a virtual card was created, and shows its price. No page leads here. */
@Component({
  selector: 'page-dashboard-opcoes-solicitar-cartao-01-sucesso',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
  template: `
    <page-header title="Cartão Virtual" />
    <notice
      main="Entendi"
      picture="pages/dashboard/servicos/solicitar-cartao/success-illustration.png"
      [headings]="['Cartão virtual criado com sucesso!']"
      (mainTapped)="action__finish()"
    >
      <p>Seu cartão virtual foi criado com sucesso.</p>
      @if (emissionPrice(); as price) {
        <p>O valor de {{ price }} foi debitado na sua conta.</p>
      }
    </notice>
    <dashboard-tabs active="opcoes" />
  `,
})
export class DashboardOpcoesSolicitarCartao01SucessoPage implements OnInit {
  readonly emissionPrice = signal('');

  constructor(
    private readonly accountCards: AccountCards,
    private readonly fees: Fees,
    private readonly navCtrl: NavCtrl,
  ) {}

  async ngOnInit() {
    const taxes = await this.fees.get();
    if (taxes) this.emissionPrice.set(String(taxes['tax-request-card'] ?? '0,00'));
  }

  /** Closes the card list and the password page, so that going back skips them. */
  async ionViewDidEnter() {
    await this.navCtrl.dropBelow([
      screens.DashboardOpcoesCartaoVirtualCadastrarCartaoVirtualPage,
      screens.DashboardOpcoesSolicitarCartao00SenhaPage,
    ]);
  }

  async action__finish() {
    void this.accountCards.reload();
    await this.navCtrl.popToRoot();
  }
}
