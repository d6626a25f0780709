import { Component } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { AboutQuestion } from './about-question';

/** Asks whether to send the code for a new security question by e-mail or SMS. No page leads here. */
@Component({
  selector: 'page-dashboard-opcoes-alterar-senha-cartao-00-enviar-token',
  template: `
    <page-header title="Atualizar Dados" />
    <ion-content>
      <h2>Pergunta de Segurança</h2>
      <about-question />
      <form-step
        formKey="enviar-token-email-sms"
        submit="Enviar Token"
        second="Voltar"
        (submitted)="action__handleSubmit($event)"
        (secondTapped)="navCtrl.pop()"
      >
        <fieldset class="field-group choices" data-name="confirmationType" data-type="radio" required>
          <legend>Tipo de Confirmação</legend>
          <label><input class="field" type="radio" name="questionCodeWay" value="email" checked /> Email</label>
          <label><input class="field" type="radio" name="questionCodeWay" value="sms" /> SMS</label>
        </fieldset>
      </form-step>
    </ion-content>
    <dashboard-tabs active="opcoes" />
  `,
  imports: [PAGE_FRAME, AboutQuestion, DashboardTabsComponent, FormStep],
})
export class DashboardOpcoesAlterarSenhaCartao00EnviarTokenPage {
  readonly pages = { sucesso: screens.DashboardOpcoesAlterarPerguntaValidarTokenPage };

  constructor(
    readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
  ) {}

  async action__handleSubmit({ confirmationType }: { confirmationType: 'email' | 'sms' }) {
    await this.busy.run(this, async () => {
      await this.apiCtrl.c('userdata:SendTokenToChangeSecurityQuestion', { confirmationType });
      await this.navCtrl.push(this.pages.sucesso, confirmationType === 'sms' ? { tokenType: 'sms' } : undefined);
    });
  }
}
