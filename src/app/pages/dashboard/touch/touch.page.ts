import { Component, signal } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Fingerprint } from '@kit/session/fingerprint';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../tabs/tabs.component';

/** Shows whether fingerprint sign-in is set up on this phone, with a button to change that. */
@Component({
  selector: 'page-touch',
  templateUrl: './touch.page.html',
  imports: [PAGE_FRAME, Notice, DashboardTabsComponent],
})
export class TouchPage {
  readonly pages = { senha: screens.Touch01SenhaPage, dashboard: screens.DashboardHomePage };
  readonly accountType: 'CNPJ' | 'CPF';
  readonly isSetUp = signal<boolean | undefined>(undefined);

  constructor(
    envCtrl: EnvCtrl,
    private readonly busy: Busy,
    private readonly fingerprint: Fingerprint,
    private readonly navCtrl: NavCtrl,
  ) {
    this.accountType = envCtrl.envAppCnpj ? 'CNPJ' : 'CPF';
    void this.action__checkStatus();
  }

  async action__checkStatus() {
    this.isSetUp.set(!!(await this.fingerprint.owner()));
  }

  async action__eraseTouchData() {
    await this.busy.run(this, () => this.fingerprint.erase());
    await this.action__back();
  }

  async action__register() {
    await this.navCtrl.push(this.pages.senha);
  }

  /** Opens the home page if there is no page below: `Login07TrackingPage` opens this page as the root. */
  async action__back() {
    await this.navCtrl.popOr(this.pages.dashboard);
  }
}
