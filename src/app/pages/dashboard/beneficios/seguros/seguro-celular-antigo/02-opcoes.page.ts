import { Component, computed, input, signal } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { ConsentBox } from '@kit/forms/consent-box';
import { FormStep } from '@kit/forms/form-step';
import { NavCtrl } from '@kit/nav-ctrl';
import { InAppBrowser } from '@native/browser';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import type { CellphoneQuote } from './quote';

/** Asks the customer to choose one of two coverages, and to accept the terms. */
@Component({
  selector: 'page-dashboard-seguros-seguro-celular-02-opcoes',
  templateUrl: './02-opcoes.page.html',
  imports: [PAGE_FRAME, ConsentBox, DashboardTabsComponent, FormStep],
})
export class Dashboard__Seguros__SeguroCelular_02_OpcoesPage {
  readonly pages = { senha: screens.DashboardSegurosSeguroCelular03SenhaPage };
  readonly navParams = input.required<CellphoneQuote>();

  readonly agreeToTerms = signal(false);
  readonly options = computed(() => {
    const { completeCoverage, simpleCoverage } = this.navParams().insuranceInfo;
    return [
      {
        code: 0,
        covers: 'Proteja seu aparelho contra roubos, furtos, quebras e danos líquidos por apenas:',
        coverage: completeCoverage,
      },
      { code: 1, covers: 'Proteja seu aparelho contra roubos e furtos por apenas:', coverage: simpleCoverage },
    ];
  });

  constructor(
    private readonly envCtrl: EnvCtrl,
    private readonly iab: InAppBrowser,
    private readonly navCtrl: NavCtrl,
    private readonly utilToasts: UtilToasts,
  ) {}

  async action__openTerms() {
    await this.iab.create(this.envCtrl.links.terms);
  }

  async action__handleSubmit({ coverageType }: { coverageType: number }) {
    const chosen = this.options().find(({ code }) => code === coverageType);
    if (!chosen || !this.agreeToTerms()) {
      const message = 'Você só poderá avançar se selecionar uma opção e concordar com nossos Termos e Condições.';
      return void this.utilToasts.say('error', message);
    }
    const { id: chosenPackage, valueByMonth: chosenValue } = chosen.coverage;
    const requestData = { ...this.navParams().cellphoneData, chosenPackage };
    await this.navCtrl.push(this.pages.senha, { requestData, chosenValue });
  }
}
