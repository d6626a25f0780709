import { Component, ElementRef, afterRenderEffect, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT } from '@core/api-types';
import type { CompanyRegisterRequest } from '@core/endpoints/signup';
import { EnvCtrl } from '@core/env-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { isDocument } from '@kit/documents';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AddressFields } from '@kit/forms/address-fields';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import { UtilForms } from '@kit/forms/util-forms';
import { NavCtrl, announce } from '@kit/nav-ctrl';
import { SavedSignup } from '@kit/session/signup-draft';
import { formatDocument } from '@kit/text';
import { InAppBrowser } from '@native/browser';
import { screens } from '@screens';
import { type Newcomer, SignupLookup } from '../signup-lookup';

const FORM = 'cadastro-01-sobre';

type CompanyForm = Record<
  | 'document'
  | 'socialName'
  | 'cep'
  | 'city'
  | 'state'
  | 'street'
  | 'number'
  | 'complement'
  | 'contact'
  | 'name'
  | 'cpf'
  | 'email'
  | 'phone',
  string
> & { allowPublish: string[] };

/** Registers a company and its main user, who then goes on with the signup like any other applicant. */
@Component({
  selector: 'page-cadastro-pj',
  templateUrl: './pj.page.html',
  imports: [PAGE_FRAME, AddressFields, FormStep, SignupLookup, TextField],
})
export class Cadastro__PessoaJuridicaPage {
  readonly pages = { sobre: screens.Cadastro__01__SobrePage };
  readonly formKey = FORM;
  readonly company = signal<Newcomer | undefined>(undefined);

  constructor(
    readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly envCtrl: EnvCtrl,
    private readonly iab: InAppBrowser,
    private readonly savedSignup: SavedSignup,
    private readonly utilToasts: UtilToasts,
    private readonly element: ElementRef<HTMLElement>,
    private readonly utilForms: UtilForms,
  ) {
    const { nativeElement } = element;
    afterRenderEffect(() => {
      const company = this.company();
      if (!company) return;
      const heading = nativeElement.querySelector('h2')!;
      heading.scrollIntoView({ behavior: 'smooth' });
      announce(heading); // the field that had the focus is gone
      // Waits for the form to prepare its fields. Setting the CNPJ then looks up the company's name.
      queueMicrotask(() => utilForms.selectChange(nativeElement, formatDocument(company.document), FORM, 'document'));
    });
  }

  async action__handleSubmit(form: CompanyForm) {
    const { document: cnpj, socialName, name: fullName, cpf, email, phone: cellphone } = form;
    // Checked here: the server registers a company only once, and then lets only this main user go on.
    if (!isDocument(cpf, 'cpf')) {
      return this.utilForms.refuse(this.element.nativeElement, FORM, 'cpf', 'O número de CPF informado é inválido.');
    }
    // An applicant who comes back to this page has registered the company already, which works only once.
    const saved = await this.savedSignup.get();
    const isRegistered = !saved?.id && saved?.info.cnpj === cnpj && saved.info.cpf === cpf;
    if (!isRegistered && !(await this.busy.hold(this, () => this.register(form)))) return;
    const pj_data = { fullName, socialName, cnpj, cpf };
    await this.savedSignup.keep({ info: pj_data });
    const known = this.company()?.preRegistration;
    this.envCtrl.affiliateCode = known?.affiliateCode ?? '';
    const preRegistration = { ...known, email, fullname: fullName, cellphone };
    await this.navCtrl.push(this.pages.sobre, { pj_data, preRegistration });
  }

  private async register(form: CompanyForm): Promise<boolean> {
    const { socialName: businessName, name, cpf, email, phone, allowPublish, ...address } = form;
    const company = await this.apiCtrl.c('signup:Company_GetName', { cnpj: address.document });
    if (company.status === 'error') return false;
    const { id: businessInfoId } = company.data;
    if (!businessInfoId) {
      void this.utilToasts.say('error', 'O CNPJ informado está incorreto.');
      return false;
    }
    const request: CompanyRegisterRequest = {
      user: { name, cpf, email, phone },
      ...address,
      businessName,
      allowPublish: allowPublish.length > 0,
      businessInfoId,
      cashiers: 1,
      affiliatedEntityId: 1,
      cashierSoftwareId: 1,
      contracts: { initialContract: [], currentContract: [] },
    };
    const result = await this.apiCtrl.c('signup:UserSignup_Register', request);
    if (result.status !== 'error') return result.statusCode === 201;
    if (result.errorType !== 'user_already_registered' || !(await this.isUnfinished(request.document))) return false;
    this.utilToasts.clear('errors');
    return true;
  }

  /** Whether the signup can still go on: after a lost response, a discarded draft, or a start on another phone. */
  private async isUnfinished(document: string): Promise<boolean> {
    const result = await this.apiCtrl.c('signup:UserSignup_CheckSignupStage', { document }, SILENT);
    return result.status === 'success' && result.data?.attributtes.completedUserSignupPassword === false;
  }

  async action__readTerms() {
    await this.iab.create(this.envCtrl.links.terms);
  }
}
