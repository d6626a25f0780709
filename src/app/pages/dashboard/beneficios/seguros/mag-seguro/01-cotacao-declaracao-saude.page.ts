import { Component, computed, input, linkedSignal, signal } from '@angular/core';
import type { MagQuestion } from '@core/endpoints/customs';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { EitherOr } from './either-or';
import { type LifeParams, requires } from './life';

/** The health declaration: one question at a time, then height and weight. */
@Component({
  selector: 'page-dashboard-seguros-mag-seguro-01-cotacao-declaracao-saude',
  templateUrl: './01-cotacao-declaracao-saude.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, EitherOr, FormStep, TextField],
})
export class DashboardSegurosMagSeguro01CotacaoDeclaracaoSaudePage {
  readonly pages = {
    benefits: screens.DashboardSegurosMagSeguro03ContratacaoBenficiariosPage,
    'dados-pessoais': screens.DashboardSegurosMagSeguro03ContratacaoDadosPessoaisPage,
  };
  readonly navParams = input.required<LifeParams & { questionnarie: MagQuestion[] }>();

  readonly currentQuentionIndex = signal(0);
  readonly howManyQuestions = computed(() => this.navParams().questionnarie.length);
  /** The question on the page, in a list that is empty at the last step. */
  readonly currentQuestion = computed(() => {
    const index = this.currentQuentionIndex();
    return this.navParams().questionnarie.slice(index, index + 1);
  });
  readonly subquestions = computed(() =>
    this.currentQuestion().flatMap(({ domains }) =>
      (domains ?? []).flatMap(({ questions }) => (questions ?? []).map(({ description }) => description)),
    ),
  );
  /** The customer's earlier answer to the same question, if any. */
  readonly earlier = computed(() => {
    const answer = this.navParams().life.dps.at(this.currentQuentionIndex());
    return answer?.statement === this.currentQuestion().at(0)?.description ? answer : undefined;
  });
  readonly yes = linkedSignal({
    source: this.currentQuentionIndex,
    computation: () => this.earlier()?.answer,
  });

  constructor(private readonly navCtrl: NavCtrl) {}

  async action__submitAnswers(values: Record<string, string>) {
    const { life } = this.navParams();
    const [question] = this.currentQuestion();
    if (question) {
      const index = this.currentQuentionIndex();
      const details = this.subquestions().flatMap((description, position) => {
        const text = values[`subquestion_${position}`];
        return text ? { description, text } : [];
      });
      const answer = { statement: question.description, answer: values.questionnarie === 'true', details };
      life.dps = [...life.dps.slice(0, index), answer, ...life.dps.slice(index + 1)];
      this.currentQuentionIndex.set(index + 1);
      return;
    }
    const { height, weight } = values;
    // Any further answers come from another offer's longer declaration.
    Object.assign(life, { height, weight, dps: life.dps.slice(0, this.howManyQuestions()) });
    const next = requires(life.planData!, 'benefitsRequired') ? 'benefits' : 'dados-pessoais';
    await this.navCtrl.push(this.pages[next], { life });
  }
}
