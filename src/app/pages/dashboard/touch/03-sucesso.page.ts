import { Component } from '@angular/core';
import { Busy } from '@kit/busy';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';

/** Confirms that the fingerprint is set up. Shares its template with the page shown at sign-in. */
@Component({
  selector: 'page-03-touch-sucesso',
  templateUrl: '../../login/touchid/03-a-sucesso.page.html',
  imports: [Notice],
})
export class Touch03SucessoPage {
  readonly pages = { dashboard: screens.DashboardHomePage };

  constructor(
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
  ) {}

  async action__continue() {
    await this.busy.run(this, () => this.navCtrl.setRoot(this.pages.dashboard));
  }
}
