import { Component, type OnInit, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { LoginDocuments, PasswordRecoveryPayload } from '@core/endpoints/userdata';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { MothersNameField } from '@kit/forms/mothers-name';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { SavedLogin } from '@kit/session/saved-login';
import { Storage } from '@native/storage';
import { screens } from '@screens';

/** Starts a password recovery: asks for what only the customer knows, and has a code sent by e-mail. */
@Component({
  selector: 'login-08-redefinir-senha-confirmacao-dados',
  templateUrl: './confirmacao-dados.page.html',
  imports: [PAGE_FRAME, FormStep, MothersNameField, TextField],
})
export class Login__08__RedefinirSenha_ConfirmacaoDadosPage implements OnInit {
  readonly pages = { 'validar-token': screens.Login08RedefinirSenhaValidarTokenPage };
  /** Users invited by a company are not asked for their mother's name. */
  readonly isSubUser = signal(false);
  private documents?: LoginDocuments;

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly savedLogin: SavedLogin,
    private readonly storage: Storage,
    private readonly utilToasts: UtilToasts,
  ) {}

  async ngOnInit() {
    await this.loadUserInfo();
    if (this.documents) await this.checkIfSubUser(this.documents);
  }

  async loadUserInfo() {
    const saved = (await this.savedLogin.get()) ?? (await this.storage.get('general:data:user_info'));
    if (!saved) return this.askForDocuments();
    const { cpf, cnpj } = saved;
    this.documents = this.apiCtrl.envAppCnpj ? { cpf, cnpj: cnpj! } : { cnpj: cpf };
  }

  async checkIfSubUser(documents: LoginDocuments) {
    const result = await this.apiCtrl.c('userdata:CheckIfUserIsSubUser', { documents }, { displayToasts: false });
    if (result.status === 'success') this.isSubUser.set(result.data.data);
  }

  async handleSubmit({ birthday, mothersName }: { birthday: string; mothersName?: string }) {
    if (!this.documents) return;
    const routePayload: PasswordRecoveryPayload = {
      motherName: mothersName === '' ? null : mothersName,
      birthDate: birthday,
      ...this.documents,
    };
    await this.busy.run(this, async () => {
      const request = { type: 'email', requestData: routePayload } as const;
      const result = await this.apiCtrl.c('userdata:SendCodeToPasswordChangeRequest', request);
      if (result.status === 'success') await this.navCtrl.push(this.pages['validar-token'], { routePayload });
    });
  }

  /** Returns to the login page, where the documents are typed. */
  private async askForDocuments() {
    const message = `O número de ${this.apiCtrl.envAppCnpj ? 'CNPJ ou CPF' : 'CPF'} informado é inválido.`;
    void this.utilToasts.say('error', message);
    await this.navCtrl.setRoot(screens.Login01LoginPage);
  }
}
