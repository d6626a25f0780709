import { Component, computed, input, linkedSignal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { PasswordRecoveryPayload } from '@core/endpoints/userdata';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { CodeBoxes } from '@kit/password/code-boxes';
import { screens } from '@screens';

/** Takes the code from the e-mail, and on a second page the one from the text message. */
@Component({
  selector: 'login-08-redefinir-senha-validar-token',
  templateUrl: './validar-token.page.html',
  imports: [PAGE_FRAME, CodeBoxes],
})
export class Login08RedefinirSenhaValidarTokenPage {
  readonly navParams = input.required<{ routePayload: PasswordRecoveryPayload; tokenType?: 'sms' }>();
  readonly pages = { 'selfie-intro': screens.Login08RedefinirSenhaValidarSelfieIntroPage };
  readonly tokenType = linkedSignal<'email' | 'sms'>(() => this.navParams().tokenType ?? 'email');
  readonly heading = computed(() =>
    this.tokenType() === 'email'
      ? 'Informe o código de verificação enviado para o e-mail cadastrado.'
      : 'Quase lá, digite o código de verificação enviado por SMS para o celular cadastrado.',
  );

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly utilToasts: UtilToasts,
  ) {}

  readonly handleSendToken = (type = this.tokenType()) =>
    this.apiCtrl.c('userdata:SendCodeToPasswordChangeRequest', { type, requestData: this.navParams().routePayload });

  async handleSubmit(userCode: string) {
    await this.busy.run(this, async () => {
      const { routePayload } = this.navParams();
      const { cpf, cnpj } = routePayload;
      const result = await this.apiCtrl.c('userdata:ValidateCodePasswordRequest', { userCode, cpf, cnpj });
      // Without an answer nobody knows whether the code was right, and the client has said so.
      if (result.status === 'error') return result.uncertain || this.toastError();
      if (this.tokenType() === 'sms') return this.navCtrl.push(this.pages['selfie-intro'], { routePayload });
      await this.handleSendToken('sms');
      await this.navCtrl.push(screens.Login08RedefinirSenhaValidarTokenPage, { routePayload, tokenType: 'sms' });
      // Who comes back finds this page waiting for the second code too.
      this.tokenType.set('sms');
    });
  }

  private toastError() {
    void this.utilToasts.create('error', {
      title: 'Ocorreu um erro:',
      message: 'Verifique se token está incorreto ou expirou.',
      hideOkButton: true,
    });
  }
}
