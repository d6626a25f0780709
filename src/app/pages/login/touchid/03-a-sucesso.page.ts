import { Component } from '@angular/core';
import { Busy } from '@kit/busy';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';

/** Confirms that the fingerprint works from the next sign-in on. */
@Component({ selector: 'page-login-03-touchid-a-sucesso', templateUrl: './03-a-sucesso.page.html', imports: [Notice] })
export class Login03TouchidASucessoPage {
  readonly pages = { dashboard: screens.DashboardHomePage };

  constructor(
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
  ) {}

  async action__continue() {
    await this.busy.run(this, () => this.navCtrl.setRoot(this.pages.dashboard));
  }
}
