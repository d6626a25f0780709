import { Component, input } from '@angular/core';
import type { LoginCredentials } from '@core/endpoints/userdata/sign-in';
import { Busy } from '@kit/busy';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { IosTouch } from '@native/touch';
import { screens } from '@screens';

/** Greets a customer who signs in for the first time. */
@Component({
  selector: 'page-login-02-intro',
  imports: [Notice],
  template: `
    <notice
      background="pages/login/03-sucesso/background.png"
      [headings]="['Muito bom!']"
      main="Prosseguir"
      (mainTapped)="action__continue()"
    >
      <p>Este é seu primeiro acesso, por isso vamos providenciar as configurações iniciais.</p>
      <p>É bem fácil!</p>
    </notice>
  `,
})
export class Login02IntroPage {
  readonly pages = { touchid: screens.Login02IntroTouchidPage, dashboard: screens.DashboardHomePage };
  readonly navParams = input.required<{ credentials: LoginCredentials }>();

  constructor(
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
    private readonly touch: IosTouch,
  ) {}

  async action__continue() {
    await this.busy.run(this, async () =>
      (await this.touch.isAvailable())
        ? this.navCtrl.setRoot(this.pages.touchid, this.navParams())
        : this.navCtrl.setRoot(this.pages.dashboard),
    );
  }
}
