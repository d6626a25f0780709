import { type AfterViewInit, Component, ElementRef, input, signal, viewChild } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT, isUnanswered } from '@core/api-types';
import type { SignupComplementaryInfo } from '@core/endpoints/signup';
import { EnvCtrl } from '@core/env-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { liveLookup } from '@kit/forms/live-lookup';
import { NO_ANSWER } from '@kit/forms/look-ups';
import { PickListField } from '@kit/forms/pick-list';
import { SelectField } from '@kit/forms/select-field';
import { UtilForms } from '@kit/forms/util-forms';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { type SignupParams, SignupStep } from './signup-step';

const FORM = 'cadastro-09-completar-dados';
const INCOME_BRACKETS = [
  'Até R$ 1.576,00',
  'De R$ 1.576,01 a R$ 3.152,00',
  'De R$ 3.152,01 a R$ 7.880,00',
  'De R$ 7.880,01 a R$ 15.760,00',
  'Acima de R$ 15.760,00',
];

/** Optional data: income, occupation, and the code of the partner who referred the applicant. */
@Component({
  selector: 'page-cadastro-09-completar-dados',
  templateUrl: './09-completar-dados.page.html',
  imports: [PAGE_FRAME, FormStep, IonSpinner, PickListField, SelectField],
})
export class Cadastro09CompletarDadosPage implements AfterViewInit {
  readonly navParams = input<SignupParams>();
  readonly pages = {
    'conclusao-final': screens.Cadastro10ConclusaoFinalPage,
    'completar-dados-skip': screens.Cadastro09CompletarDadosSkipPage,
  };
  readonly formKey = FORM;
  readonly incomeBrackets = INCOME_BRACKETS.map((bracket) => ({ value: bracket, label: bracket }));
  /** A partner's code is being looked up. */
  readonly loading = signal(false);
  readonly messageCodeNotFound = signal('');
  readonly partnerName = signal('');
  private readonly affiliate = viewChild.required<ElementRef<HTMLInputElement>>('affiliate');
  private readonly partner = viewChild.required<ElementRef<HTMLElement>>('partner');

  constructor(
    private readonly element: ElementRef<HTMLElement>,
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly envCtrl: EnvCtrl,
    private readonly signupStep: SignupStep,
    private readonly utilForms: UtilForms,
  ) {}

  ngAfterViewInit() {
    liveLookup(
      this.affiliate().nativeElement,
      (code) => this.inputAffiliate(code),
      (result) => this.showPartner(result),
    );
    const { affiliateCode } = this.envCtrl;
    if (affiliateCode) this.utilForms.selectChange(this.element.nativeElement, affiliateCode, FORM, 'affiliate');
  }

  private inputAffiliate(code: string) {
    this.loading.set(false);
    this.messageCodeNotFound.set('');
    return code ? this.doneTypingAffiliate(code) : undefined;
  }

  /** Looks up the partner with this code, once the applicant pauses typing. */
  private async doneTypingAffiliate(code: string) {
    if (code !== this.envCtrl.affiliateCode) {
      await new Promise((resolve) => setTimeout(resolve, 800));
      if (code !== this.affiliate().nativeElement.value.trim()) return undefined;
      // On a small phone the partner's name is hidden behind the buttons.
      this.partner().nativeElement.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
    }
    this.loading.set(true);
    return this.apiCtrl.c('userdata:GetAffiliateCode', code.toUpperCase(), SILENT);
  }

  private showPartner(result: Awaited<ReturnType<typeof this.doneTypingAffiliate>>) {
    this.loading.set(false);
    const name = result?.status === 'success' ? result.data.affiliate.name : '';
    // Without an answer from the server, the code may still exist.
    const isOpen = result?.status === 'error' && isUnanswered(result);
    const fault = isOpen ? NO_ANSWER : 'O código informado não foi encontrado na nossa base.';
    this.messageCodeNotFound.set(name ? '' : fault);
    this.partnerName.set(name);
  }

  async action__handleSubmit({ incomeBracket, ocupation, affiliate }: Required<SignupComplementaryInfo>) {
    if (!incomeBracket && !ocupation && !affiliate) return this.action__skip();
    const data = { incomeBracket, ocupation, affiliate: affiliate.trim().toUpperCase() };
    await this.signupStep.save(this, {
      send: (options) => this.apiCtrl.c('signup:UserSignup_ComplementaryInfo', data, options),
      next: (userID) => this.navCtrl.setRoot(this.pages['conclusao-final'], { userID }),
    });
  }

  async action__skip() {
    const userID = await this.signupStep.userID(this.navParams());
    await this.navCtrl.push(this.pages['completar-dados-skip'], { userID });
  }
}
