import { Component, computed, effect, input, linkedSignal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { NavCtrl } from '@kit/nav-ctrl';
import { reais } from '@kit/text';
import { uniqueId } from '@kit/unique-id';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { type CellphoneParams, coveredValue, setOffers } from './cellphone';
import { SelectedPhoneComponent } from './selected-phone.component';

/** Asks for the phone's value, and how much of it to cover. */
@Component({
  selector: 'page-dashboard-seguros-seguro-celular-02-valor-estimado',
  templateUrl: './02-valor-estimado.page.html',
  imports: [PAGE_FRAME, AmountField, DashboardTabsComponent, FormStep, SelectedPhoneComponent],
})
export class DashboardSegurosSeguroCelular02ValorEstimadoPage {
  readonly pages = { plano: screens.DashboardSegurosSeguroCelular03PlanoPage };
  readonly navParams = input.required<CellphoneParams>();

  readonly estimatedValue = linkedSignal<number | string | undefined>(() => this.navParams().cellphoneData.phoneValue);
  readonly insurancePercent = linkedSignal(() => this.navParams().cellphoneData.insurancePercent);
  readonly insuranceCoverValue = computed(() =>
    coveredValue(Number(this.estimatedValue() ?? 0), this.insurancePercent()),
  );
  readonly id = uniqueId('share');
  readonly reais = reais;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
  ) {
    effect(() => {
      const [phoneValue, insurancePercent] = [this.estimatedValue(), this.insurancePercent()];
      Object.assign(this.navParams().cellphoneData, { phoneValue, insurancePercent });
    });
  }

  async action__handleSubmit({ amount: phoneValue }: { amount: number }) {
    const { cellphoneData } = this.navParams();
    const { brand, model } = cellphoneData;
    const estimatedValue = coveredValue(phoneValue, this.insurancePercent());
    await this.busy.run(this, async () => {
      const equipment = { model, brand, estimatedValue };
      const result = await this.apiCtrl.c('userdata:CellphoneInsurancePolicyQuote', { equipment }, QUIET);
      if (result.status === 'error') return;
      setOffers(cellphoneData, estimatedValue, result.data);
      await this.navCtrl.push(this.pages.plano, { cellphoneData });
    });
  }
}
