import { Component, input, signal } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { ConsentBox } from '@kit/forms/consent-box';
import { FormStep } from '@kit/forms/form-step';
import { NavCtrl } from '@kit/nav-ctrl';
import { Share } from '@kit/share';
import { reais } from '@kit/text';
import { InAppBrowser } from '@native/browser';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import type { CellphoneParams } from './cellphone';

/** Shows the proposal, and asks the customer to accept the terms. */
@Component({
  selector: 'page-dashboard-seguros-seguro-celular-07-proposta',
  templateUrl: './07-proposta.page.html',
  imports: [PAGE_FRAME, ConsentBox, DashboardTabsComponent, FormStep],
})
export class DashboardSegurosSeguroCelular07PropostaPage {
  readonly pages = { autorizacao: screens.DashboardSegurosSeguroCelular08AutorizacaoPage };
  readonly navParams = input.required<CellphoneParams>();

  readonly agreeToTerms = signal(false);
  readonly reais = reais;

  constructor(
    private readonly envCtrl: EnvCtrl,
    private readonly iab: InAppBrowser,
    private readonly navCtrl: NavCtrl,
    private readonly share: Share,
    private readonly utilToasts: UtilToasts,
  ) {}

  async action__openTerms() {
    await this.iab.create(this.envCtrl.links.phoneInsuranceTerms);
  }

  async action__downloadTerms() {
    const failed = 'Não foi possível baixar o termo de uso. Por favor, tente novamente mais tarde.';
    await this.share.document({ url: this.envCtrl.links.phoneInsuranceTerms, failed });
  }

  async action__handleSubmit() {
    if (this.agreeToTerms()) return this.navCtrl.push(this.pages.autorizacao, this.navParams());
    void this.utilToasts.say('error', 'Para contratar o seguro você deve aceitar o termo de uso.', 4000);
  }
}
