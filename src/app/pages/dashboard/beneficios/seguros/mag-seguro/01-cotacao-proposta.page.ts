import { Component, computed, input, linkedSignal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { type Id, QUIET } from '@core/api-types';
import type { MagAddon } from '@core/endpoints/customs';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { reais } from '@kit/text';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { type LifeParams, priceOf, requires } from './life';
import { LongText } from './long-text';

/** What a life insurance covers, and what can be added to it. */
@Component({
  selector: 'page-dashboard-seguros-mag-seguro-01-cotacao-proposta',
  templateUrl: './01-cotacao-proposta.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, LongText],
})
export class DashboardSegurosMagSeguro01CotacaoPropostaPage {
  readonly pages = {
    'declaracao-saude': screens.DashboardSegurosMagSeguro01CotacaoDeclaracaoSaudePage,
    benefits: screens.DashboardSegurosMagSeguro03ContratacaoBenficiariosPage,
    'dados-pessoais': screens.DashboardSegurosMagSeguro03ContratacaoDadosPessoaisPage,
  };
  readonly navParams = input.required<LifeParams>();

  readonly reais = reais;
  readonly plan = linkedSignal(() => this.navParams().life.planData!);
  readonly total = computed(() => priceOf(this.plan()));

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
    private readonly utilToasts: UtilToasts,
  ) {}

  labelOf({ coverages, serviceValue }: MagAddon) {
    return `${coverages.map(({ title }) => title).join(', ')}: + ${reais(serviceValue)}/mês`;
  }

  action__handleToggleChange(productId: Id) {
    const { offer, declined } = this.plan();
    const others = declined.filter((id) => id !== productId);
    this.plan.set({ offer, declined: others.length < declined.length ? others : [...others, productId] });
    this.navParams().life.planData = this.plan();
  }

  async action__handleSubmit() {
    const { life } = this.navParams();
    const plan = this.plan();
    if (!requires(plan, 'DPSRequired')) {
      const next = this.pages[requires(plan, 'benefitsRequired') ? 'benefits' : 'dados-pessoais'];
      return this.navCtrl.push(next, { life });
    }
    await this.busy.run(this, async () => {
      const { proposalModelCode } = plan.offer;
      const result = await this.apiCtrl.c('customs:GetMagHealthQuestionnaireList', { proposalModelCode }, QUIET);
      if (result.status === 'error') return;
      const questionnarie = result.data.questions.flat().flatMap(({ questions }) => questions);
      // The plan requires a health declaration, which is impossible without questions.
      if (!questionnarie.length) return void this.utilToasts.create('serverError');
      await this.navCtrl.push(this.pages['declaracao-saude'], { life, questionnarie });
    });
  }
}
