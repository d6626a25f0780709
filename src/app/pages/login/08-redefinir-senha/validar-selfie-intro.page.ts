import { Component, input } from '@angular/core';
import type { PasswordRecoveryPayload } from '@core/endpoints/userdata';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';

/** Explains what the selfie must show, once both codes were accepted. */
@Component({
  selector: 'login-08-redefinir-senha-validar-selfie-intro',
  imports: [PAGE_FRAME, Notice],
  template: `
    <page-header title="Atualizar Dados" />
    <notice
      picture="pages/dashboard/opcoes/alterar-pergunta/selfie"
      main="Vamos lá"
      [headings]="[
        'Tudo certo... Agora só precisamos que você nos envie uma selfie de você segurando seu documento (identidade ou CNH).',
      ]"
      (mainTapped)="navCtrl.push(pages.selfie, navParams())"
    />
  `,
})
export class Login08RedefinirSenhaValidarSelfieIntroPage {
  readonly navParams = input.required<{ routePayload: PasswordRecoveryPayload }>();
  readonly pages = { selfie: screens.Login08RedefinirSenhaValidarSelfieSelfiePage };

  constructor(readonly navCtrl: NavCtrl) {}
}
