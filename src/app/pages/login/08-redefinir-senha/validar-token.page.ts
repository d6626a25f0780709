import { Component, input, linkedSignal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { PasswordRecoveryPayload } from '@core/endpoints/userdata';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { IdentityCode } from '@kit/password/identity-code';
import { screens } from '@screens';

/** Takes the code from the e-mail, and on a second page the one from the text message. */
@Component({
  selector: 'login-08-redefinir-senha-validar-token',
  template: `
    <page-header title="Validar Token" />
    <identity-code [tokenType]="tokenType()" [resend]="handleSendToken" [check]="handleSubmit" [next]="continue" />
  `,
  imports: [PAGE_FRAME, IdentityCode],
})
export class Login08RedefinirSenhaValidarTokenPage {
  readonly navParams = input.required<{ routePayload: PasswordRecoveryPayload; tokenType?: 'sms' }>();
  readonly pages = { 'selfie-intro': screens.Login08RedefinirSenhaValidarSelfieIntroPage };
  readonly tokenType = linkedSignal<'email' | 'sms'>(() => this.navParams().tokenType ?? 'email');

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
  ) {}

  readonly handleSendToken = (type = this.tokenType()) =>
    this.apiCtrl.c('userdata:SendCodeToPasswordChangeRequest', { type, requestData: this.navParams().routePayload });

  readonly handleSubmit = (userCode: string) => {
    const { cpf, cnpj } = this.navParams().routePayload;
    return this.apiCtrl.c('userdata:ValidateCodePasswordRequest', { userCode, cpf, cnpj });
  };

  readonly continue = async () => {
    const { routePayload } = this.navParams();
    if (this.tokenType() === 'sms') return this.navCtrl.push(this.pages['selfie-intro'], { routePayload });
    await this.handleSendToken('sms');
    await this.navCtrl.push(screens.Login08RedefinirSenhaValidarTokenPage, { routePayload, tokenType: 'sms' });
    // A customer who comes back to this page types the second code here, too.
    this.tokenType.set('sms');
  };
}
