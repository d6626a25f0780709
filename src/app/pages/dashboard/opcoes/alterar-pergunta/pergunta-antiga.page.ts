import { Component, type OnInit, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { SecurityQuestionPair } from '@core/endpoints/creditcard';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { asQuestion } from '@kit/text';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Asks for the security answer and one more personal detail, before the customer chooses a new question. */
@Component({
  selector: 'page-dashboard-pergunta-antiga-page',
  templateUrl: './pergunta-antiga.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep, TextField],
})
export class DashboardPerguntaAntigaPagePage implements OnInit {
  readonly pages = { sucesso: screens.DashboardAlterarPerguntaPage };
  readonly questionsSecurity = signal<SecurityQuestionPair | undefined>(undefined);
  readonly isFailed = signal(false);
  readonly asQuestion = asQuestion;

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
  ) {}

  async ngOnInit() {
    await this.loadQuestions();
  }

  async loadQuestions() {
    this.isFailed.set(false);
    const result = await this.apiCtrl.c('creditcard:GetSecurityQuestions');
    if (result.status === 'success') this.questionsSecurity.set(result.data.questions);
    else this.isFailed.set(true);
  }

  async action__handleSubmit({
    securityQuestion,
    randomQuestion,
  }: {
    securityQuestion: string;
    randomQuestion: string;
  }) {
    await this.busy.run(this, async () => {
      const { column } = this.questionsSecurity()!;
      const answers = { firstAnswer: randomQuestion, column, secretAnswer: securityQuestion };
      const result = await this.apiCtrl.c('creditcard:AnswerSecurityQuestions', { answers });
      // Closes this page as well, so that the answers do not stay in it.
      if (result.status === 'success')
        await this.navCtrl.pushAndDrop(this.pages.sucesso, { rememberQuestion: true }, 1);
    });
  }
}
