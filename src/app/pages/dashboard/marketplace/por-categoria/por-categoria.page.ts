import { type AfterViewInit, Component, type ElementRef, input, linkedSignal, signal, viewChild } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT } from '@core/api-types';
import type { Marketplace, MarketplaceCategory } from '@core/endpoints/userdata/marketplace';
import { html } from '@core/markup';
import { UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { liveLookup } from '@kit/forms/live-lookup';
import { Rows } from '@kit/lists/rows';
import { NavCtrl } from '@kit/nav-ctrl';
import { uniqueId } from '@kit/unique-id';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** The partner's shops in one category, with a search by name. */
@Component({
  selector: 'page-dashboard-marketplace-por-categoria',
  templateUrl: './por-categoria.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, Rows],
})
export class DashboardMarketplacePorCategoriaPage implements AfterViewInit {
  readonly pages = { 'detalhes-marketplace': screens.DashboardMarketplacePorCategoriaDetalhesMarketplacePage };
  readonly navParams = input.required<{ marketplaces: Marketplace[]; category?: MarketplaceCategory }>();

  readonly id = uniqueId('search');
  readonly marketplaces = linkedSignal(() => this.navParams().marketplaces);
  /** The name that the listed shops were searched by. */
  readonly searchName = signal('');
  private readonly search = viewChild.required<ElementRef<HTMLInputElement>>('search');

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly utilToasts: UtilToasts,
  ) {}

  ngAfterViewInit() {
    this.marketplaceFiltering();
  }

  private marketplaceFiltering() {
    liveLookup(
      this.search().nativeElement,
      async (name) => {
        const categoryId = this.navParams().category?.id ?? '';
        return {
          name,
          result: await this.apiCtrl.c('userdata:GetMarketplaceByCategory', { categoryId, name }, SILENT),
        };
      },
      ({ name, result }) => {
        this.utilToasts.clear('errors');
        if (result.status === 'error') {
          void this.utilToasts.say('error', html`${result.errorMessage || ''}`);
        } else {
          this.searchName.set(name);
          this.marketplaces.set(result.data);
        }
      },
    );
  }

  async goMarketplaceDetails(marketplace: Marketplace) {
    const { category } = this.navParams();
    await this.navCtrl.push(this.pages['detalhes-marketplace'], { marketplace, category });
  }
}
