import { Component, input } from '@angular/core';
import type { Marketplace } from '@core/endpoints/userdata';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Welcomes merchants to the settings of their shop, until they have continued from here once. */
@Component({
  selector: 'page-marketplace',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
  template: `
    <page-header title="Marketplace" />
    <notice
      picture="pages/dashboard/opcoes/marketplace/marketplace"
      [headings]="['Bem-vindo as suas configurações de marketplace!']"
      main="Continuar"
      (mainTapped)="action__continue()"
    >
      <p>Aqui você pode trazer o melhor para seu cliente.</p>
      <p>
        Deixe as informações de sua loja do seu jeito, adicione e compartilhe regras de cashback para aumentar suas
        vendas.
      </p>
    </notice>
    <dashboard-tabs active="opcoes" />
  `,
})
export class MarketplacePage {
  /** Without a `marketplace`, the customer is about to open a shop. */
  readonly navParams = input<{ marketplace?: Marketplace }>();
  readonly pages = {
    dados: screens.DashboardOpcoesConfigurarMarketplace01DadosPage,
    'detalhes-marketplace': screens.DashboardOpcoesConfigurarMarketplaceDetalhesMarketplacePage,
  };

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly storage: Storage,
  ) {}

  /** Closes this page, so that going back leads to the menu, which checks again whether there is a shop. */
  async action__continue() {
    void this.storage.set('general:banner:marketplace', { doNotShowAgain: true });
    const marketplace = this.navParams()?.marketplace;
    if (marketplace) await this.navCtrl.pushAndDrop(this.pages['detalhes-marketplace'], { marketplace }, 1);
    else await this.navCtrl.pushAndDrop(this.pages.dados, undefined, 1);
  }
}
