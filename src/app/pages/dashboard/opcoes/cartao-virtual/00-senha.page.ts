import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { AccountCard } from '@core/user-info';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordCheck } from '@kit/password/password-check';
import { PasswordStep } from '@kit/password/password-step';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { AccountCards } from '../account-cards';
import type { VirtualCard } from './cadastrar-cartao-virtual.page';

/** Asks for the password, then creates a virtual card. */
@Component({
  selector: 'page-dashboard-opcoes-solicitar-cartao-00-senha',
  imports: [PAGE_FRAME, DashboardTabsComponent, PasswordStep],
  template: `
    <page-header title="Cartão Virtual" />
    <password-step
      formKey="enviar-senha"
      second="Cancelar"
      (submitted)="action__handleSubmit($event)"
      (secondTapped)="navCtrl.popToRoot()"
    >
      <h2>Segurança</h2>
    </password-step>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardOpcoesSolicitarCartao00SenhaPage {
  /** `cardInfo` is the physical card that the virtual card will belong to. */
  readonly navParams = input.required<{ cardInfo?: AccountCard }>();
  readonly pages = { sucesso: screens.DashboardOpcoesCartaoVirtualCadastrarCartaoVirtualPage };

  constructor(
    readonly navCtrl: NavCtrl,
    private readonly accountCards: AccountCards,
    private readonly apiCtrl: ApiCtrl,
    private readonly passwordCheck: PasswordCheck,
  ) {}

  async action__handleSubmit({ password }: { password: string }) {
    const { cardInfo } = this.navParams();
    const made = await this.passwordCheck.send(this, {
      name: 'virtual card',
      // The page below reloads the customer's cards.
      proof: { where: 'se o cartão já foi criado', label: 'Ver cartões', open: () => this.navCtrl.pop() },
      next: this.pages.sucesso,
      password,
      check: 'cnpj',
      send: () =>
        this.apiCtrl.c(
          'userdata:RequestVirtualCard',
          { cardId: cardInfo?.id, last4Digits: cardInfo?.lastFourDigits },
          QUIET,
        ),
    });
    if (!made) return;
    const { id, orbitalCard } = made.data;
    const virtualCard: VirtualCard = {
      id,
      cardOrigin: 'virtual',
      holderName: orbitalCard.embossingName ?? '',
      lastFourDigits: orbitalCard.pan.slice(-4),
      expirationDate: orbitalCard.expirationDate ?? '',
      status: orbitalCard.status ?? '',
      cvv: orbitalCard.securityCode ?? '',
      wholeNumber: orbitalCard.pan,
    };
    this.accountCards.storeStatus(virtualCard, virtualCard.status);
    await this.navCtrl.pushAndDrop(this.pages.sucesso, { cardInfo, virtualCard }, 1);
  }
}
