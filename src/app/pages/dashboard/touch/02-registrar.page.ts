import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { Busy } from '@kit/busy';
import { NavCtrl } from '@kit/nav-ctrl';
import { Fingerprint } from '@kit/session/fingerprint';
import { Notice } from '@kit/views/notice';
import { Storage } from '@native/storage';
import { screens } from '@screens';

/** Sets up the fingerprint for the signed-in customer. */
@Component({
  selector: 'page-02-touch-registrar',
  imports: [Notice],
  template: `
    <notice
      background="pages/login/02-touchid-intro/background.png"
      [headings]="['Muito bom!']"
      main="Registrar Biometria"
      second="Não registrar agora"
      (mainTapped)="action__continue()"
      (secondTapped)="action__skip()"
    >
      <p>Este é seu registro de <b>Biometria</b> que possibilitará seu acesso sem que você digite seus dados.</p>
      <p>Deseja habilitar agora?</p>
    </notice>
  `,
})
export class Touch02RegistrarPage {
  readonly pages = {
    'touchid-sucesso': screens.Touch03SucessoPage,
    dashboard: screens.DashboardHomePage,
    servicos: screens.DashboardServicosPage,
  };
  /** The password, which the server has just verified. */
  readonly navParams = input.required<string>();

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly fingerprint: Fingerprint,
    private readonly navCtrl: NavCtrl,
    private readonly storage: Storage,
  ) {}

  async action__continue() {
    await this.busy.run(this, async () => {
      const user = await this.storage.get('general:data:user_info');
      if (!user || !(await this.fingerprint.enrol(user, this.navParams()))) return;
      const result = await this.apiCtrl.c('userdata:SetTouchIdStatus', { status: true });
      // The fingerprint works even if the server doesn't know of it. The page closes anyway, as it holds the password.
      const page = this.pages[result.status === 'success' ? 'touchid-sucesso' : 'dashboard'];
      await this.navCtrl.setRoot(page);
    });
  }

  async action__skip() {
    await this.busy.run(this, () => this.navCtrl.setRoot(this.pages.servicos));
  }
}
