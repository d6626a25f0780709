import { Component, input } from '@angular/core';
import type { AboutYouData } from '@core/endpoints/signup';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Notice } from '@kit/views/notice';
import { SignupStep } from '../signup-step';

/** Shows the limits of a minor's account before the signup begins. */
@Component({
  selector: 'page-cadastro-00-sobre-dependente-02-conclusao',
  template: `
    <page-header title="Cadastro de Dependente" />
    <notice
      main="Continuar Cadastro"
      [headings]="['Eba, seu cadastro foi concluído com sucesso!']"
      (mainTapped)="action__continue()"
    >
      <p>Após a aprovação da abertura da sua Carteira Digital pelo seu responsável, você poderá:</p>
      <ul class="checks">
        @for (limit of limits; track limit) {
          <li class="income">
            <vector src="general/forms/right" /> <span class="text">{{ limit }}</span>
          </li>
        }
      </ul>
    </notice>
  `,
  imports: [PAGE_FRAME, Notice],
})
export class Cadastro00SobreDependente02ConclusaoPage {
  readonly navParams = input.required<{ data: AboutYouData; responsibleDocument: string }>();
  readonly limits = [
    'Emitir até 6 boletos por mês com valor até R$250,00;',
    'Realizar transferências (TED) até R$100,00 por mês;',
    'Efetuar pagamentos de boletos em até R$100,00 por mês.',
  ];

  constructor(private readonly signupStep: SignupStep) {}

  async action__continue() {
    const { data, responsibleDocument } = this.navParams();
    await this.signupStep.begin(this, data, { responsibleDocument });
  }
}
