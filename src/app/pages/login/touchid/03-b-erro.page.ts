import { Component } from '@angular/core';
import { Busy } from '@kit/busy';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';

/** Shown when the server could not be told that the fingerprint is enabled. */
@Component({
  selector: 'page-login-03-touchid-b-erro',
  imports: [Notice],
  template: `
    <notice
      background="pages/login/02-touchid-erro/background.png"
      [headings]="['Ocorreu um problema na habilitação da sua Biometria.']"
      main="Tentar novamente"
      second="Não habilitar"
      (mainTapped)="retry()"
      (secondTapped)="action__skip()"
    >
      <p>Verifique se esta função está ativa no seu aparelho.</p>
    </notice>
  `,
})
export class Login03TouchidBErroPage {
  readonly pages = { dashboard: screens.DashboardHomePage };

  constructor(
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
  ) {}

  async retry() {
    await this.navCtrl.pop();
  }

  /** Replaces the page stack: the page below holds the password. */
  async action__skip() {
    await this.busy.run(this, () => this.navCtrl.setRoot(this.pages.dashboard));
  }
}
