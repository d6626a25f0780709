import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { SignupMailingInfo } from '@core/endpoints/signup';
import type { PreRegistration } from '@core/endpoints/userdata';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AddressFields } from '@kit/forms/address-fields';
import { FormStep } from '@kit/forms/form-step';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { type SignupParams, SignupStep } from './signup-step';

/** Where the applicant gets letters and cards. */
@Component({
  selector: 'page-cadastro-03-dados-para-correspondencia',
  template: `
    <page-header title="Endereço" [back]="false" />
    <ion-content>
      <h2>Por favor, insira abaixo os dados do seu endereço de correspondência.</h2>
      <form-step
        formKey="cadastro-03-dados-para-correspondencia"
        submit="Prosseguir"
        (submitted)="action__handleSubmit($event)"
      >
        <address-fields
          [names]="{
            cep: 'zipCode',
            street: 'addressLine1',
            number: 'number',
            complement: 'addressLine2',
            district: 'neighbourhood',
            city: 'city',
            state: 'state',
          }"
          [looks]="{ district: { maxlength: 15 } }"
          [value]="{ cep: navParams().preRegistration?.zipcode }"
        />
        <div class="field-group no-data">
          <label for="correspondenciaPais">País</label>
          <input class="field" id="correspondenciaPais" readonly value="Brasil" />
        </div>
      </form-step>
    </ion-content>
  `,
  imports: [PAGE_FRAME, AddressFields, FormStep],
})
export class Cadastro03DadosParaCorrespondenciaPage {
  readonly navParams = input.required<SignupParams & { preRegistration?: Partial<PreRegistration> }>();
  readonly pages = { 'cadastrar-senha': screens.Cadastro04CadastrarSenhaPage };

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly signupStep: SignupStep,
  ) {}

  async action__handleSubmit(form: SignupMailingInfo) {
    const data = { ...form, addressLine2: form.addressLine2 || '-' };
    await this.signupStep.save(this, {
      send: (options) => this.apiCtrl.c('signup:UserSignup_MailingInfo', data, options),
      next: (userID) => this.navCtrl.setRoot(this.pages['cadastrar-senha'], { userID }),
    });
  }
}
