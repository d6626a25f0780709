import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { IntroFlag } from '@kit/session/intro-flag';
import { type MenuEntry, MenuList } from '@kit/views/menu-list';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** The ways to pay a Pix code. */
@Component({
  selector: 'pagar-com-pix',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList],
  template: `
    <page-header title="Pagar com PIX" />
    <ion-content>
      <menu-list icons="pages/dashboard/pix/" [entries]="menuItems" (go)="go($event)" />
    </ion-content>
    <dashboard-tabs active="pix" />
  `,
})
export class PagarComPixPage {
  readonly pages = {
    'pagar-qr-code': screens.DashboardPixPagamentoQrcode01IntroPage,
    'pagar-qr-code-sem-intro': screens.DashboardPixPagamentoQrcode02PagamentoPage,
    'pix-copia-e-cola': screens.DashboardPixCopiaECola01CodigoPage,
  };
  readonly menuItems: MenuEntry<keyof typeof this.pages>[] = [
    { title: 'Pagar com QRCode PIX', key: 'pagar-qr-code' },
    { title: 'PIX Copia e Cola', key: 'pix-copia-e-cola' },
  ];

  constructor(
    private readonly introFlag: IntroFlag,
    private readonly navCtrl: NavCtrl,
    gates: Gates,
  ) {
    // Warns early if the balance cannot be loaded. The next pages load it themselves.
    void gates.balance();
  }

  async go(key: keyof typeof this.pages) {
    await this.navCtrl.push(await this.introFlag.pageOf(this.pages, key));
  }
}
