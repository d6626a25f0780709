import { Component } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { html } from '@core/markup';
import { UtilAlerts } from '@core/util-alerts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { CancelStep } from './cancel-step';

/** Asks for proof of identity without checking it: two attempts are refused, the third passes. */
@Component({
  selector: 'page-dashboard-servicos-cancelar-conta-03-dados',
  imports: [PAGE_FRAME, CancelStep, DashboardTabsComponent, TextField],
  template: `
    <page-header title="Cancelar Conta" />
    <cancel-step (continued)="checkResponses()">
      <h2>Atenção: Este é um procedimento de segurança.</h2>
      <h3>Responda às questões abaixo:</h3>
      <text-field label="E-mail cadastrado" name="email" rule="email" placeholder="Digite o e-mail cadastrado" />
      <text-field label="Sua data de nascimento" name="data-de-nascimento" rule="date-full" placeholder="DD/MM/AAAA" />
      <div class="field-group type-readonly no-data">
        <label for="cancel-question">Pergunta de segurança:</label>
        <textarea class="field" id="cancel-question" rows="2" readonly>
Qual era o nome do seu melhor amigo no jardim de infância?</textarea>
      </div>
      <div class="field-group" data-name="resposta-de-seguranca" required>
        <label for="cancel-answer">Resposta de segurança</label>
        <input class="field" id="cancel-answer" autocomplete="off" placeholder="Digite a resposta" />
      </div>
    </cancel-step>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardServicosCancelarConta03DadosPage {
  readonly pages = { senha: screens.DashboardServicosCancelarConta04SenhaPage };
  attempts = 1;

  constructor(
    private readonly envCtrl: EnvCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly utilAlerts: UtilAlerts,
  ) {}

  checkResponses() {
    const email = this.envCtrl.attendance_email;
    if (this.attempts === 1) {
      this.utilAlerts.create({
        message: html`As respostas estão incorretas.<br />Tente novamente ou entre em contato:<br /><a
            href="mailto:${email}"
            >${email}</a
          >`,
        okButton: { label: 'Tentar novamente', action: () => (this.attempts = 2) },
        cancelButton: { label: 'Cancelar', action: () => this.navCtrl.popToRoot() },
      });
    } else if (this.attempts === 2) {
      this.utilAlerts.create({
        message: html`Você excedeu ao número de tentativas.<br />Entre em contato com<br /><a href="mailto:${email}"
            >${email}</a
          >`,
        okButton: { label: 'Voltar', action: () => (this.attempts = 3) },
      });
    } else {
      // Closes this page, which still holds the answers.
      void this.navCtrl.pushAndDrop(this.pages.senha, undefined, 1);
    }
  }
}
