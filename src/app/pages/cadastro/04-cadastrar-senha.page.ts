import { Component, type OnInit, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { SignupPasswordInfo } from '@core/endpoints/signup';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { SecurityQuestionFields } from '@kit/forms/security-question';
import { NavCtrl } from '@kit/nav-ctrl';
import { NewPassword } from '@kit/password/new-password';
import { SavedSignup } from '@kit/session/signup-draft';
import { screens } from '@screens';
import { type SignupParams, SignupStep } from './signup-step';

/** The account's password, and the security question for its recovery. */
@Component({
  selector: 'page-cadastro-04-cadastrar-senha',
  template: `
    <page-header title="Cadastre sua Senha" [back]="false" />
    <ion-content>
      <form-step formKey="cadastro-04-cadastrar-senha" submit="Prosseguir" (submitted)="action__handleSubmit($event)">
        <new-password [birthDate]="birthDate()" />
        <p>Para assegurar a recuperação de senha, escreva uma pergunta de segurança e a resposta.</p>
        <security-question first />
        <b>Estamos quase finalizando!</b>
      </form-step>
    </ion-content>
  `,
  imports: [PAGE_FRAME, FormStep, NewPassword, SecurityQuestionFields],
})
export class Cadastro04CadastrarSenhaPage implements OnInit {
  readonly navParams = input.required<SignupParams>();
  readonly pages = { 'conclusao-inicial': screens.Cadastro05ConclusaoInicialPage };
  readonly birthDate = signal('');

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly savedSignup: SavedSignup,
    private readonly signupStep: SignupStep,
  ) {}

  async ngOnInit() {
    const draft = await this.savedSignup.get();
    this.birthDate.set(draft?.info.birthday ?? '');
  }

  async action__handleSubmit({ password, securityQuestion, securityAnswer }: SignupPasswordInfo) {
    const data = { password, securityQuestion: securityQuestion.trim(), securityAnswer };
    await this.signupStep.save(this, {
      send: (options) => this.apiCtrl.c('signup:UserSignup_PasswordInfo', data, options),
      next: (userID) => this.navCtrl.setRoot(this.pages['conclusao-inicial'], { userID }),
    });
  }
}
