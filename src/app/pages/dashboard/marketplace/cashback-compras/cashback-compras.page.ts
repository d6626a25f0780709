import { Component } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { NavCtrl, menuOf } from '@kit/nav-ctrl';
import { IntroFlag } from '@kit/session/intro-flag';
import { type MenuEntry, MenuList } from '@kit/views/menu-list';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** An invited user needs one of these permissions to buy. */
const TO_BUY = { anyOf: ['ted', 'approve-ted', 'payment', 'approve-payment'], purpose: 'fazer compras' };

/** The buyer's menu: a new purchase, or past ones. */
@Component({
  selector: 'cashback-compras',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList],
  template: `
    <page-header [title]="envCtrl.partnerShortName" />
    <ion-content><menu-list [entries]="menuItems" (go)="changePage($event)" /></ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class CashbackComprasPage {
  readonly pages = menuOf({
    'pagar-com-parceiro': screens.Dashboard__CashbackCompras_PagarComParceiroPage,
    'identificar-lojista': screens.CashbackComprasIdentificarLojistaPage,
    'minhas-compras': screens.DashboardCashbackComprasMinhasComprasPage,
  });
  readonly menuItems: MenuEntry<'pagar-com-parceiro' | 'minhas-compras'>[];

  constructor(
    readonly envCtrl: EnvCtrl,
    private readonly gates: Gates,
    private readonly introFlag: IntroFlag,
    private readonly navCtrl: NavCtrl,
  ) {
    this.menuItems = [
      { title: `Pagar com ${envCtrl.partnerShortName}`, key: 'pagar-com-parceiro' },
      { title: 'Minhas Compras', key: 'minhas-compras' },
    ];
  }

  async changePage(key: 'pagar-com-parceiro' | 'minhas-compras') {
    const isPurchase = key === 'pagar-com-parceiro';
    if (isPurchase && !(await this.gates.permission(TO_BUY))) return;
    const flag = '#Dashboard__CashbackCompras_PagarComParceiroPage--do_not_show_again';
    const isIntroHidden = isPurchase && (await this.introFlag.hidden({ device: flag }));
    await this.navCtrl.push(this.pages[isIntroHidden ? 'identificar-lojista' : key]);
  }
}
