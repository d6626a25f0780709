import { Component, computed, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { MagOffer } from '@core/endpoints/customs';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { RecordList } from '@kit/lists/record-list';
import { NavCtrl } from '@kit/nav-ctrl';
import { MenuList } from '@kit/views/menu-list';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { type LifeParams, setOffer } from './life';

/** Life insurances for the customer's occupation and income. */
@Component({
  selector: 'page-dashboard-seguros-mag-seguro-01-cotacao-planos',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList, RecordList],
  template: `
    <page-header title="Faça sua cotação" />
    <ion-content>
      <h2>Veja as opções que selecionamos pra você!</h2>
      <record-list
        empty="Nenhum seguro encontrado para a sua ocupação e renda."
        [state]="state()"
        [rows]="plans()"
        (retry)="action__getMagPlansList()"
      >
        <menu-list [entries]="entries()" (go)="action__goTo(plans()[+$event])" />
      </record-list>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardSegurosMagSeguro01CotacaoPlanosPage {
  readonly pages = { proposta: screens.DashboardSegurosMagSeguro01CotacaoPropostaPage };
  readonly navParams = input.required<LifeParams>();

  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  readonly plans = signal<readonly MagOffer[]>([]);
  readonly entries = computed(() =>
    this.plans().map(({ title }, index) => ({
      key: String(index),
      title,
      extra: 'Clique aqui para ver as coberturas',
    })),
  );

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
  ) {}

  /** Loads the offers on every visit, because prices change. */
  async ionViewWillEnter() {
    await this.action__getMagPlansList();
  }

  async action__getMagPlansList() {
    const { occupation, income } = this.navParams().life.customerData;
    const isKnown = this.plans().length > 0;
    if (!isKnown) this.state.set('waiting');
    const request = { occupationId: occupation, income: String(income) };
    const result = await this.apiCtrl.c('customs:GetMagPlansList', request, isKnown ? undefined : QUIET);
    if (result.status === 'success') this.plans.set(result.data.offers);
    // After a failure an earlier list stays: the insurer sets the final price anyway.
    this.state.set(result.status === 'success' || isKnown ? 'ready' : 'failed');
  }

  async action__goTo(offer: MagOffer) {
    const { life } = this.navParams();
    setOffer(life, offer);
    await this.navCtrl.push(this.pages.proposta, { life });
  }
}
