import { Component, input } from '@angular/core';
import type { Dayjs } from 'dayjs';
import { ApiCtrl } from '@core/api-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { bankMidnight } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { SecurityQuestionFields } from '@kit/forms/security-question';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { Once } from '@kit/once';
import { PasswordField } from '@kit/password/password-field';

interface FirstPasswordForm {
  newPassword: string;
  birthDate: Dayjs;
  securityQuestion: string;
  securityAnswer: string;
}

/** Where a user invited by a company chooses a password of their own, before the first sign-in. */
@Component({
  selector: 'page-nova-senha',
  templateUrl: './nova-senha.page.html',
  imports: [PAGE_FRAME, FormStep, PasswordField, SecurityQuestionFields, TextField],
})
export class NovaSenhaPage {
  /** What was typed at sign-in: the user's own CPF and the password that came with the invitation. */
  readonly navParams = input.required<{ userCPF: string; userPass: string }>();

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly once: Once,
    private readonly utilToasts: UtilToasts,
  ) {}

  async action__handleSubmit({ newPassword, birthDate, securityAnswer, securityQuestion }: FirstPasswordForm) {
    const { userCPF: cpf, userPass: password } = this.navParams();
    const isSet = await this.once.send(this, {
      name: `first password ${cpf}`,
      proof: {
        where: 'se já consegue entrar com a nova senha',
        label: 'Entrar com a nova senha',
        open: () => this.navCtrl.pop(),
      },
      send: () =>
        this.apiCtrl.c('userdata:UpdatePJUserPassword', {
          cpf,
          password,
          newPassword,
          birthDate: bankMidnight(birthDate),
          securityAnswer,
          securityQuestion,
        }),
    });
    if (!isSet) return;
    void this.utilToasts.say('success', 'Nova senha e dados para token cadastrados com sucesso!');
    await this.navCtrl.pop();
  }
}
