import { Component, input } from '@angular/core';
import type { PasswordRecoveryPayload } from '@core/endpoints/userdata';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { DOCUMENT_TIPS } from '@kit/photo/document-tips';
import { PhotoTips } from '@kit/photo/photo-tips';
import { screens } from '@screens';

/** Tips for the selfie with the document in hand, followed by the camera. */
@Component({
  selector: 'login-08-redefinir-senha-validar-selfie-selfie',
  templateUrl: './validar-selfie-selfie.page.html',
  imports: [PAGE_FRAME, DOCUMENT_TIPS, PhotoTips],
})
export class Login08RedefinirSenhaValidarSelfieSelfiePage {
  readonly navParams = input.required<{ routePayload: PasswordRecoveryPayload }>();
  readonly pages = { 'cadastrar-senha': screens.Login08RedefinirSenhaCadastrarSenhaPage };

  constructor(private readonly navCtrl: NavCtrl) {}

  async action__continue(selfieWithDocument: string) {
    const { routePayload } = this.navParams();
    await this.navCtrl.push(this.pages['cadastrar-senha'], { routePayload, selfieWithDocument });
  }
}
