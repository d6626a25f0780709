import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { LoginCredentials } from '@core/endpoints/userdata/sign-in';
import { UtilAlerts } from '@core/util-alerts';
import { Busy } from '@kit/busy';
import { NavCtrl } from '@kit/nav-ctrl';
import { Fingerprint } from '@kit/session/fingerprint';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';

/** Offers the fingerprint to a customer who signs in on this phone for the first time. */
@Component({
  selector: 'page-login-02-intro-touchid',
  imports: [Notice],
  template: `
    <notice
      background="pages/login/02-touchid-intro/background.png"
      [headings]="['Muito bom!']"
      main="Habilitar Biometria"
      second="Não habilitar"
      (mainTapped)="action__continue()"
      (secondTapped)="action__skip()"
    >
      <p>Este é seu primeiro acesso neste aparelho, por isso vamos providenciar as configurações iniciais.</p>
      <p>É bem fácil!</p>
      <p>
        Identificamos que seu aparelho possui o recurso de <b>Biometria</b>. Habilitando o seu acesso será mais
        simplificado.
      </p>
      <p>Deseja habilitar agora?</p>
    </notice>
  `,
})
export class Login02IntroTouchidPage {
  readonly pages = {
    'touchid-sucesso': screens.Login03TouchidASucessoPage,
    'touchid-erro': screens.Login03TouchidBErroPage,
    dashboard: screens.DashboardHomePage,
  };
  readonly navParams = input.required<{ credentials: LoginCredentials }>();

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly fingerprint: Fingerprint,
    private readonly navCtrl: NavCtrl,
    private readonly utilAlerts: UtilAlerts,
  ) {}

  async action__continue() {
    const { credentials } = this.navParams();
    await this.busy.run(this, async () => {
      await this.fingerprint.answerOffer(credentials);
      if (!(await this.fingerprint.enrol(credentials, credentials.password))) return;
      const result = await this.apiCtrl.c('userdata:SetTouchIdStatus', { status: true });
      if (result.status === 'success') await this.navCtrl.setRoot(this.pages['touchid-sucesso']);
      else await this.navCtrl.push(this.pages['touchid-erro']);
    });
  }

  action__skip() {
    this.utilAlerts.create({
      message: 'Para ativar a biometria posteriormente acesse: <br/> <b>Serviços > Habilitação da Biometria</b>.',
      okButton: {
        label: 'Entendi',
        action: () =>
          this.busy.run(this, async () => {
            await this.fingerprint.answerOffer(this.navParams().credentials);
            await this.navCtrl.setRoot(this.pages.dashboard);
          }),
      },
    });
  }
}
