import { Component } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import type { Intro } from '@kit/session/intro-flag';
import { HideableIntro } from '@kit/views/hideable-intro';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Explains the advantages of buying at partners' shops. */
@Component({
  selector: 'cashback-compras-pagar-com-parceiro',
  imports: [PAGE_FRAME, DashboardTabsComponent, HideableIntro],
  template: `
    @let partner = envCtrl.partnerShortName;
    <page-header [title]="partner" />
    <hideable-intro
      picture="general/people/announcement"
      second="Não mostrar novamente"
      [flag]="flag"
      [main]="'Pagar com ' + partner"
      [next]="pages.identificar"
    >
      <h2>Bem-vindo ao {{ partner }}<br />Aqui você ganha cashback na hora!</h2>
      <ul class="checks">
        <li>
          <vector src="general/discount-shop" />
          <span class="text">Compre nas lojas ou parceiros {{ partner }} mais próximos de você;</span>
        </li>
        <li>
          <vector src="general/dollar-sign" />
          <span class="text">Pagando com a funcionalidade {{ partner }}, você recebe cashback na hora!</span>
        </li>
      </ul>
    </hideable-intro>
    <dashboard-tabs active="home" />
  `,
})
export class Dashboard__CashbackCompras_PagarComParceiroPage {
  readonly pages = { identificar: screens.CashbackComprasIdentificarLojistaPage };
  /** Once hidden, the page stays hidden for everybody who signs in on this phone. */
  readonly flag: Intro = { device: '#Dashboard__CashbackCompras_PagarComParceiroPage--do_not_show_again' };

  constructor(readonly envCtrl: EnvCtrl) {}
}
