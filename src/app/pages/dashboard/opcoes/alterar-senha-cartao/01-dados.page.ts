import { Component, type OnInit, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { AccountCard } from '@core/user-info';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordField } from '@kit/password/password-field';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { CardDigits } from '../card-digits';

/** Asks for the card's current PIN, which the server requires to set a new one. */
@Component({
  selector: 'page-dashboard-opcoes-alterar-senha-cartao-01-dados',
  imports: [PAGE_FRAME, CardDigits, DashboardTabsComponent, FormStep, PasswordField],
  template: `
    <page-header title="Alterar Senha do Cartão" />
    <ion-content>
      <h2>Digite os dados do cartão para <em>alterar senha</em>:</h2>
      <form-step
        formKey="alterar-senha-cartao"
        submit="Confirmar"
        second="Voltar"
        (submitted)="action__handleSubmit($event)"
        (secondTapped)="navCtrl.pop()"
      >
        <card-digits />
        <password-field label="Digite a última senha que você se lembra" name="cardPasswordOld" rule="password-card" />
      </form-step>
    </ion-content>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardOpcoesAlterarSenhaCartao01DadosPage implements OnInit {
  readonly navParams = input.required<{ cardInfo: AccountCard }>();
  readonly pages = { 'nova-senha': screens.DashboardOpcoesAlterarSenhaCartao02NovaSenhaPage };

  constructor(
    readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly gates: Gates,
  ) {}

  async ngOnInit() {
    const message = 'Você precisa habilitar o seu Token para conseguir alterar a senha de seu cartão.';
    await this.gates.softToken({ message, back: 'leave' });
  }

  async action__handleSubmit({ lastDigits, cardPasswordOld }: { lastDigits: string; cardPasswordOld: string }) {
    await this.busy.run(this, async () => {
      const card = { last4Digits: lastDigits, oldPin: cardPasswordOld };
      const result = await this.apiCtrl.c('creditcard:ValidateOldPassword', card, QUIET);
      if (result.status === 'error') return;
      const cardInfo = { ...this.navParams().cardInfo, lastDigits, cardPasswordOld };
      await this.navCtrl.push(this.pages['nova-senha'], { cardInfo });
    });
  }
}
