import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { SignupContactInfo } from '@core/endpoints/signup';
import type { PreRegistration } from '@core/endpoints/userdata';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { MothersNameField } from '@kit/forms/mothers-name';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { type SignupParams, SignupStep } from './signup-step';

interface ContactForm extends Record<'mothersName' | 'email' | 'cellphone', string> {
  omitMothersName: string[];
}

/** The mother's name, and the applicant's e-mail and phone, each typed twice. */
@Component({
  selector: 'page-cadastro-02-dados-de-contato',
  templateUrl: './02-dados-de-contato.page.html',
  imports: [PAGE_FRAME, FormStep, MothersNameField, TextField],
})
export class Cadastro02DadosDeContatoPage {
  readonly navParams = input.required<SignupParams & { preRegistration?: Partial<PreRegistration> }>();
  readonly pages = { 'dados-para-correspondencia': screens.Cadastro03DadosParaCorrespondenciaPage };

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly signupStep: SignupStep,
  ) {}

  async action__handleSubmit({ mothersName, omitMothersName, email, cellphone }: ContactForm) {
    const { preRegistration } = this.navParams();
    const data: SignupContactInfo = omitMothersName.length
      ? { omitMothersName: true, email, cellphone }
      : { mothersName: mothersName.replace(/\s+/g, ' '), omitMothersName: false, email, cellphone };
    await this.signupStep.save(this, {
      send: (options) => this.apiCtrl.c('signup:UserSignup_ContactInfo', data, options),
      next: (userID) => this.navCtrl.setRoot(this.pages['dados-para-correspondencia'], { userID, preRegistration }),
    });
  }
}
