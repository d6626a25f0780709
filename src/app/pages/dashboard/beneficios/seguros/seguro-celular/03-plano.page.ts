import { Component, computed, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { NavCtrl } from '@kit/nav-ctrl';
import { reais } from '@kit/text';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { type CellphoneParams, type Plan, setPlan } from './cellphone';
import { SelectedPhoneComponent } from './selected-phone.component';

const PLANS = [
  { code: 0, plan: 'simple', title: 'Proteção simples', covers: 'Roubo + furto', badge: '' },
  {
    code: 1,
    plan: 'complete',
    title: 'Proteção completa',
    covers: 'Roubo, furto qualificado, quebra e líquido',
    badge: 'Mais vendido',
  },
] as const;

/** Asks which protection to take, at the prices quoted for the phone. */
@Component({
  selector: 'page-dashboard-seguros-seguro-celular-03-plano',
  templateUrl: './03-plano.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep, SelectedPhoneComponent],
})
export class DashboardSegurosSeguroCelular03PlanoPage {
  readonly pages = { imei: screens.DashboardSegurosSeguroCelular04ImeiPage };
  readonly navParams = input.required<CellphoneParams>();

  /** The plans that the insurer offers for this phone. */
  readonly plans = computed(() => {
    const data = this.navParams().cellphoneData;
    return PLANS.flatMap((entry) => {
      const offer = data[`${entry.plan}Option`];
      return offer ? { ...entry, offer } : [];
    });
  });
  readonly selected = computed(() => {
    const { plan } = this.navParams().cellphoneData;
    return (this.plans().find((entry) => entry.plan === plan) ?? this.plans().at(0))?.code;
  });
  readonly reais = reais;

  constructor(private readonly navCtrl: NavCtrl) {}

  action__selectInsurance(plan: Plan) {
    this.navParams().cellphoneData.plan = plan;
  }

  async action__handleSubmit({ coverageType }: { coverageType: number }) {
    const chosen = this.plans().find(({ code }) => code === coverageType);
    if (!chosen) return;
    const { cellphoneData } = this.navParams();
    setPlan(cellphoneData, chosen.plan, chosen.offer);
    await this.navCtrl.push(this.pages.imei, { cellphoneData });
  }
}
