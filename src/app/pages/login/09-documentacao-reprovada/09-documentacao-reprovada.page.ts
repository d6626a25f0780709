import { Component, type OnInit, input, signal } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { Storage } from '@native/storage';
import { screens } from '@screens';

/**
 * Shows why the documents were refused. The customer can send them again, unless the account is locked. Invited users
 * cannot: they would send their own documents instead of the account holder's.
 */
@Component({
  selector: 'page-login-09-documentacao-reprovada',
  template: `
    <notice
      picture="pages/login/09-documentations-approval/refused/falha"
      [headings]="['Que pena...', 'Encontramos um problema durante a análise de sua documentação.']"
      [main]="isAccountBlocked() || envCtrl.isSubUser ? undefined : 'Reenviar documentos'"
      second="Enviar depois"
      (mainTapped)="resendDocuments()"
      (secondTapped)="exit()"
    >
      <p>Saiba o motivo: "{{ navParams()?.refusedReason }}"</p>
    </notice>
  `,
  imports: [Notice],
})
export class Login09DocumentacaoReprovadaPage implements OnInit {
  readonly navParams = input<{ refusedReason?: string | null }>();
  readonly pages = {
    login: screens.Login01LoginPage,
    'enviar-documentos-intro': screens.Cadastro06EnviarDocumentosIntroPage,
  };
  readonly isAccountBlocked = signal(false);

  constructor(
    readonly envCtrl: EnvCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly storage: Storage,
  ) {}

  async ngOnInit() {
    const user = await this.storage.get('general:data:user_info');
    this.isAccountBlocked.set(user?.status === 'locked');
  }

  async resendDocuments() {
    await this.navCtrl.push(this.pages['enviar-documentos-intro']);
  }

  async exit() {
    await this.navCtrl.setRoot(this.pages.login);
  }
}
