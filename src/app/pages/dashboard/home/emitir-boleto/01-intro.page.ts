import { Component, signal } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { ConsentBox } from '@kit/forms/consent-box';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { Storage } from '@native/storage';
import { screens } from '@screens';

/** The rules for charging somebody by boleto. A checkbox hides this page from then on. */
@Component({
  selector: 'page-dashboard-emitir-boleto-01-intro',
  imports: [PAGE_FRAME, ConsentBox, Notice],
  templateUrl: './01-intro.page.html',
})
export class Dashboard__Home_EmitirBoleto__01__IntroPage {
  readonly pages = { emissao: screens.DashboardEmitirBoleto02EmissaoPage };
  readonly hide = signal(false);

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly storage: Storage,
  ) {}

  async action__continue() {
    await this.storage.set('emitir_boleto_intro:status:hide', this.hide());
    await this.navCtrl.push(this.pages.emissao);
  }
}
