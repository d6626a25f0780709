import { Component, input } from '@angular/core';
import type { AccountCard } from '@core/user-info';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordField } from '@kit/password/password-field';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { CardFace } from '../card-face';

/** A card with the digits and the current PIN that the customer has typed. */
export type KnownCard = AccountCard & { lastDigits: string; cardPasswordOld: string };

/** Asks for the card's new PIN, twice. */
@Component({
  selector: 'page-dashboard-opcoes-alterar-senha-cartao-02-nova-senha',
  imports: [PAGE_FRAME, CardFace, DashboardTabsComponent, FormStep, PasswordField],
  template: `
    <page-header title="Alterar Senha do Cartão" />
    <ion-content>
      <h2>Alterando os dados do cartão abaixo para <em>trocar senha</em>:</h2>
      <form-step
        formKey="trocar-senha-cartao"
        submit="Confirmar"
        second="Voltar"
        (submitted)="action__handleSubmit($event)"
        (secondTapped)="navCtrl.pop()"
      >
        <card-face [number]="navParams().cardInfo.lastFourDigits" />
        <password-field label="Nova senha do cartão" name="cardPassword" rule="password-card" />
        <password-field label="Repetir Nova Senha" confirms="cardPassword" rule="password-card" />
      </form-step>
    </ion-content>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardOpcoesAlterarSenhaCartao02NovaSenhaPage {
  readonly navParams = input.required<{ cardInfo: KnownCard }>();
  readonly pages = { senha: screens.DashboardOpcoesAlterarSenhaCartao03NovaSenhaPage };

  constructor(readonly navCtrl: NavCtrl) {}

  async action__handleSubmit({ cardPassword }: { cardPassword: string }) {
    await this.navCtrl.push(this.pages.senha, { cardInfo: { ...this.navParams().cardInfo, cardPassword } });
  }
}
