import { Component, type OnInit, computed, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { Marketplace, MarketplaceCategory } from '@core/endpoints/userdata/marketplace';
import { EnvCtrl } from '@core/env-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { formatPhone } from '@kit/text';
import { UtilNative } from '@kit/util-native';
import { DetailRows } from '@kit/views/detail-rows';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Joins the parts that are not empty. */
const joined = (between: string, ...parts: (string | undefined)[]) => parts.filter(Boolean).join(between);

/** A shop's contact details and cashback. */
@Component({
  selector: 'page-dashboard-marketplace-por-categoria-detalhes-marketplace',
  templateUrl: './detalhes-marketplace.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, DetailRows],
})
export class DashboardMarketplacePorCategoriaDetalhesMarketplacePage implements OnInit {
  readonly navParams = input.required<{ marketplace: Marketplace; category?: MarketplaceCategory }>();

  readonly phone = computed(() => formatPhone(this.navParams().marketplace.phone || '') || '-');
  readonly addressDisplay = computed(() => {
    const { address, addressNumber, zipcode, neighborhood, city, state } = this.navParams().marketplace;
    const region = joined(' ', zipcode, neighborhood && `Bairro ${neighborhood}`, joined(' - ', city, state));
    return address ? joined(' - ', joined(', ', address, addressNumber), region) : '-';
  });
  /** Empty until known, and after a failed request: the shop may still give cashback. */
  readonly cashbackRuleDisplay = signal('');

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly envCtrl: EnvCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly utilNative: UtilNative,
  ) {}

  async ngOnInit() {
    await this.getMarketplaceCashbackRule();
  }

  private async getMarketplaceCashbackRule() {
    const result = await this.apiCtrl.c('userdata:GetCashbackRuleOfMarketplace', this.navParams().marketplace.id);
    if (result.status === 'error') return;
    this.cashbackRuleDisplay.set(
      result.data.id
        ? `Até ${result.data.display} pagando com ${this.envCtrl.appName}`
        : 'Esse marketplace ainda não tem cashback configurado',
    );
  }

  action__close() {
    return this.navCtrl.pop();
  }

  openSite(site: string) {
    return this.utilNative.openAddress(site);
  }
}
