import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordCheck } from '@kit/password/password-check';
import { PasswordStep } from '@kit/password/password-step';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { KnownCard } from './02-nova-senha.page';

/** Pages to close on success, so that no PIN stays in any of them. */
const FLOW = [
  screens.DashboardOpcoesAlterarSenhaCartao00ValidarTokenPagePage,
  screens.DashboardOpcoesAlterarSenhaCartao01DadosPage,
  screens.DashboardOpcoesAlterarSenhaCartao02NovaSenhaPage,
  screens.DashboardOpcoesAlterarSenhaCartao03NovaSenhaPage,
];

/** Asks for the account's password, then sets the card's new PIN. */
@Component({
  selector: 'page-dashboard-opcoes-alterar-senha-cartao-03-nova-senha',
  imports: [PAGE_FRAME, DashboardTabsComponent, PasswordStep],
  template: `
    <page-header title="Alterar Senha do Cartão" />
    <password-step
      formKey="alterar-senha-cartao"
      submit="Atualizar Senha"
      second="Cancelar"
      (submitted)="handleSubmit($event)"
      (secondTapped)="navCtrl.pop()"
    >
      <h2>Segurança</h2>
    </password-step>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardOpcoesAlterarSenhaCartao03NovaSenhaPage {
  readonly navParams = input.required<{ cardInfo: KnownCard & { cardPassword: string } }>();
  readonly pages = { sucesso: screens.DashboardOpcoesAlterarSenhaCartao04SucessoPage };

  constructor(
    readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly passwordCheck: PasswordCheck,
  ) {}

  async handleSubmit({ password }: { password: string }) {
    const { id, lastDigits: last4Digits, cardPassword, cardPasswordOld: passwordOld } = this.navParams().cardInfo;
    const change = { last4Digits, password: cardPassword, passwordConfirm: cardPassword, passwordOld };
    const isChanged = await this.passwordCheck.send(this, {
      name: `card PIN ${id}`,
      proof: { where: 'se o cartão já aceita a nova senha' },
      next: this.pages.sucesso,
      password,
      check: 'cpf',
      send: () => this.apiCtrl.c('creditcard:ChangePinCardPassword', change, QUIET),
    });
    if (isChanged) await this.navCtrl.pushAndDrop(this.pages.sucesso, undefined, FLOW);
  }
}
