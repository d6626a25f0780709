import { Component } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { Storage } from '@native/storage';
import { screens } from '@screens';

/** Reminds a customer who has not sent the identity documents yet. */
@Component({
  selector: 'page-login-06-enviar-documentos-alerta',
  template: `
    <page-header title="Enviar Documentos" />
    <notice
      [headings]="['Envio do documento de&nbsp;identificação']"
      [main]="envCtrl.isSubUser ? undefined : 'Enviar Documento'"
      second="Enviar depois"
      (mainTapped)="action__sendDocuments()"
      (secondTapped)="action__skip()"
    >
      <p>
        Verificamos que você ainda não enviou sua documentação que permitirá efetuar transferências entre contas,
        bancárias e saques.
      </p>
      <p>Aproveite e complete o procedimento agora! É bem simples e rápido.</p>
    </notice>
  `,
  imports: [PAGE_FRAME, Notice],
})
export class Login06EnviarDocumentosAlertaPage {
  readonly pages = {
    'enviar-documentos-intro': screens.Cadastro06EnviarDocumentosIntroPage,
    tracking: screens.Login07TrackingPage,
  };

  constructor(
    readonly envCtrl: EnvCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly storage: Storage,
  ) {}

  async action__sendDocuments() {
    const user = await this.storage.get('general:data:user_info');
    await this.navCtrl.push(this.pages['enviar-documentos-intro'], { isLogin: true, userID: user?.id });
  }

  async action__skip() {
    await this.navCtrl.setRoot(this.pages.tracking);
  }
}
