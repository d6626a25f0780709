import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { Marketplace } from '@core/endpoints/userdata';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { ShopHeading } from './shop-heading';

type ShopData = Pick<Marketplace, 'name' | 'description' | 'site' | 'phone' | 'zipcode'>;

/** What a shop is and how to reach it: the first step of opening it. */
@Component({
  selector: 'page-dashboard-opcoes-configurar-marketplace-01-dados',
  templateUrl: './01-dados.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep, ShopHeading, TextField],
})
export class DashboardOpcoesConfigurarMarketplace01DadosPage {
  readonly navParams = input<{ marketplace?: Marketplace }>();
  readonly pages = {
    opcoes: screens.DashboardOpcoesPage,
    'configurar-endereco': screens.DashboardOpcoesConfigurarMarketplace02EnderecoPage,
  };
  /** Opened by this page, or by a try of it whose answer was lost. */
  private isOpen = false;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
    private readonly utilToasts: UtilToasts,
  ) {}

  cancel() {
    return this.navCtrl.setRoot(this.pages.opcoes);
  }

  async action__handleSubmit({ site, ...data }: ShopData) {
    const address = site.trim();
    const shop = { ...data, site: !address || /^https?:\/\//i.test(address) ? address : `https://${address}` };
    await this.busy.run(this, async () => {
      const exists = this.isOpen || this.navParams()?.marketplace;
      const result = await this.apiCtrl.c(`userdata:${exists ? 'UpdateMarketplace' : 'CreateMarketplace'}`, shop);
      if (result.status === 'success' || result.errorType === 'marketplace_already_exists.') this.isOpen = true;
      if (result.status === 'error') return;
      void this.utilToasts.say('success', 'Informações de marketplace salvas com sucesso!', 3500);
      await this.navCtrl.push(this.pages['configurar-endereco'], { marketplace: result.data });
    });
  }
}
