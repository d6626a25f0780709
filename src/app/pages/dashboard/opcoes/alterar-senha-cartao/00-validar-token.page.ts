import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET, isUnanswered } from '@core/api-types';
import type { AccountCard } from '@core/user-info';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { CodeBoxes, WRONG_CODE } from '@kit/password/code-boxes';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Asks for the code, sent by e-mail, that lets the customer change the card's PIN. */
@Component({
  selector: 'page-dashboard-opcoes-alterar-senha-cartao-00-validar-token-page',
  imports: [PAGE_FRAME, CodeBoxes, DashboardTabsComponent],
  template: `
    <page-header title="Validar Token" />
    <ion-content>
      <h2>Segurança</h2>
      <p>
        Sua solicitação de alteração de senha foi registrada e um código de verificação foi enviado para seu e-mail para
        que a senha seja alterada.
      </p>
      <code-boxes
        label="Código de validação"
        submit="Validar Token"
        second="Voltar"
        (code)="action__handleSubmit($event)"
        (secondTapped)="navCtrl.pop()"
      />
    </ion-content>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardOpcoesAlterarSenhaCartao00ValidarTokenPagePage {
  readonly navParams = input.required<{ cardInfo: AccountCard }>();
  readonly pages = { dados: screens.DashboardOpcoesAlterarSenhaCartao01DadosPage };

  constructor(
    readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly utilToasts: UtilToasts,
  ) {}

  async action__handleSubmit(userCode: string) {
    await this.busy.run(this, async () => {
      const result = await this.apiCtrl.c('creditcard:TokenChangePinRequest', userCode, QUIET);
      if (result.status === 'success') await this.navCtrl.push(this.pages.dados, this.navParams());
      // Without a response the code may still be right, and the API client has already shown an error.
      else if (!isUnanswered(result)) void this.utilToasts.create('error', WRONG_CODE);
    });
  }
}
