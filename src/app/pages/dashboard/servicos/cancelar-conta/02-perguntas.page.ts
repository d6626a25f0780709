import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { SelectField } from '@kit/forms/select-field';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { CancelStep } from './cancel-step';

const options = (...labels: string[]) => labels.map((label) => ({ value: label, label }));

/** Asks why the customer wants to leave. */
@Component({
  selector: 'page-dashboard-servicos-cancelar-conta-02-perguntas',
  imports: [PAGE_FRAME, CancelStep, DashboardTabsComponent, SelectField, TextField],
  template: `
    <page-header title="Cancelar Conta" />
    <cancel-step (continued)="action__continue()">
      <h2>Responda as questões abaixo:</h2>
      <text-field
        label="Qual o principal motivo para o cancelamento?"
        name="pergunta-1"
        rows="2"
        placeholder="Digite sua resposta"
      />
      <select-field
        label="Em outro momento você voltaria a ser nosso cliente?"
        name="pergunta-2"
        placeholder="Selecione uma resposta"
        [options]="comeBack"
      />
      <select-field
        label="Qual a probabilidade de você indicar nossa conta a um amigo ou colega?"
        name="pergunta-3"
        placeholder="Selecione uma resposta"
        [options]="recommend"
      />
    </cancel-step>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardServicosCancelarConta02PerguntasPage {
  readonly pages = { dados: screens.DashboardServicosCancelarConta03DadosPage };
  readonly comeBack = options('Sim', 'Não', 'Talvez');
  readonly recommend = options('Muito provável', 'Pouco provável');

  constructor(private readonly navCtrl: NavCtrl) {}

  action__continue() {
    return this.navCtrl.push(this.pages.dados);
  }
}
