import { Component, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import { EnvCtrl } from '@core/env-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { ConsentBox } from '@kit/forms/consent-box';
import { SelectField } from '@kit/forms/select-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordCheck } from '@kit/password/password-check';
import { PasswordStep } from '@kit/password/password-step';
import { Share } from '@kit/share';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { FLOW, type LifeParams, proposalOf } from './life';

/** Asks for the payment day, consent to the terms and the password, then sends the proposal. */
@Component({
  selector: 'page-dashboard-seguros-mag-seguro-02-contratacao-confirmacao',
  templateUrl: './02-contratacao-confirmacao.page.html',
  imports: [PAGE_FRAME, ConsentBox, DashboardTabsComponent, PasswordStep, SelectField],
})
export class DashboardSegurosMagSeguro02ContratacaoConfirmacaoPage {
  readonly pages = {
    sucesso: screens.DashboardSegurosMagSeguro02ContratacaoSucessoPage,
    'meus-seguros': screens.DashboardSegurosSeguroSaudeMeusSegurosPage,
  };
  readonly navParams = input.required<LifeParams>();

  readonly monthDays = Array.from({ length: 31 }, (_, index) => String(index + 1)).map((value) => ({
    value,
    label: value,
  }));
  readonly agreeToTerms = signal(false);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly envCtrl: EnvCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly passwordCheck: PasswordCheck,
    private readonly share: Share,
    private readonly storage: Storage,
  ) {}

  action__keepDay(paymentDay: string) {
    this.navParams().life.paymentDay = paymentDay;
  }

  async action_DownloadTerms(kind: 'proponente' | 'pagamento') {
    const { lifeInsuranceDeclaration, lifeInsurancePayment } = this.envCtrl.links;
    await this.share.document({
      url: kind === 'proponente' ? lifeInsuranceDeclaration : lifeInsurancePayment,
      done: '',
      failed: 'Não foi possível abrir o documento. Por favor, tente novamente mais tarde.',
    });
  }

  async action__handleSubmit({ password }: { password: string }) {
    const user = await this.storage.get('general:data:user_info');
    const proposal = proposalOf(this.navParams().life, user?.id ?? '');
    const sent = await this.passwordCheck.send(this, {
      name: `life insurance ${proposal.productIds[0]}`,
      proof: {
        where: 'os seus seguros',
        label: 'Ver meus seguros',
        open: () => this.navCtrl.push(this.pages['meus-seguros']),
      },
      next: this.pages.sucesso,
      password,
      check: 'all',
      send: () => this.apiCtrl.c('customs:ProposalMagInsurance', proposal, QUIET),
    });
    if (!sent) return;
    const proposalId = sent.data.proposal.magProposalId;
    await this.navCtrl.pushAndDrop(this.pages.sucesso, { proposalId }, FLOW);
  }
}
