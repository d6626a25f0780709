import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { AccountCard } from '@core/user-info';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { PasswordField } from '@kit/password/password-field';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { CardChange, type TypedCard } from '../card-change';
import { CardStatus } from '../card-status';

/** Activates the card that came by post, and sets its PIN. */
@Component({
  selector: 'page-dashboard-opcoes-ativar-cartao-01-dados',
  imports: [PAGE_FRAME, CardStatus, DashboardTabsComponent, PasswordField],
  template: `
    <page-header title="Ativar Cartão" />
    <card-status
      formKey="ativar-cartao"
      submit="Ativar Cartão"
      verb="ativar"
      typed
      [card]="navParams().cardInfo"
      (submitted)="action__handleSubmit($event)"
    >
      <h2>Ative seu cartão agora e comece a utilizá-lo o quanto antes.</h2>
      <h3>Cadastre a senha do cartão de 4 digitos:</h3>
      <password-field label="Senha com 4 digitos numéricos" name="cardPassword" rule="password-card" />
      <password-field label="Repetir Senha" confirms="cardPassword" rule="password-card" />
      <h3>Digite a senha do aplicativo:</h3>
    </card-status>
    <dashboard-tabs active="opcoes" />
  `,
})
export class DashboardOpcoesAtivarCartao01DadosPage {
  readonly navParams = input.required<{ cardInfo: AccountCard }>();
  readonly pages = { sucesso: screens.DashboardOpcoesAtivarCartao03SucessoPage };

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly cardChange: CardChange,
  ) {}

  /** `cardPassword` is the card's new PIN. */
  async action__handleSubmit({ cardPassword, ...typed }: TypedCard & { cardPassword: string }) {
    await this.cardChange.send(this, {
      card: this.navParams().cardInfo,
      typed,
      status: 'active',
      send: (request) => this.apiCtrl.c('userdata:ActivateCard', { ...request, cardPassword }),
      next: this.pages.sucesso,
    });
  }
}
