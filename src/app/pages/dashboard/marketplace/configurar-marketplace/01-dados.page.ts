import { Component, input, linkedSignal } from '@angular/core';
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

/** The first step of opening a shop: its description and contact details. */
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
  /** The shop as the server has it, including changes made in the next step. */
  readonly shop = linkedSignal(() => this.navParams()?.marketplace);
  /** The CEP that the server's address belongs to. */
  private readonly addressAt = linkedSignal(() => this.navParams()?.marketplace?.zipcode);
  /** Whether the shop already exists: an attempt whose response was lost may have opened it. */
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
      const saved = await this.save(shop);
      if (!saved) return;
      // After a change of CEP, the old street no longer applies.
      const isSameCep = saved.zipcode === this.addressAt();
      const marketplace = isSameCep ? saved : { ...saved, address: '', addressNumber: '', complement: '' };
      this.shop.set(marketplace);
      const onSave = (changed: Marketplace) => {
        this.shop.set(changed);
        this.addressAt.set(changed.zipcode);
      };
      await this.navCtrl.push(this.pages['configurar-endereco'], { marketplace, onSave });
    });
  }

  private async save(shop: ShopData): Promise<Marketplace | undefined> {
    const action = this.shop() || this.isOpen ? 'UpdateMarketplace' : 'CreateMarketplace';
    const result = await this.apiCtrl.c(`userdata:${action}`, shop);
    if (result.status === 'error') {
      this.isOpen ||= result.errorType === 'marketplace_already_exists.';
      return undefined;
    }
    void this.utilToasts.say('success', 'Informações de marketplace salvas com sucesso!', 3500);
    return result.data;
  }
}
