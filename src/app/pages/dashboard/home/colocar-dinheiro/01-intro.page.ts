import { Component, input } from '@angular/core';
import type { CreditCard } from '@core/endpoints/creditcard';
import { EnvCtrl } from '@core/env-ctrl';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { type MenuEntry, MenuList } from '@kit/views/menu-list';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** The ways to put money into the account. */
@Component({
  selector: 'page-dashboard-colocar-dinheiro-01-intro',
  templateUrl: './01-intro.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList],
})
export class DashboardColocarDinheiro01IntroPage {
  readonly pages = {
    'receber-pix': screens.DashboardPixRecebimentoQrcode01IntroPage,
    emissao: screens.DashboardColocarDinheiro02EmissaoPage,
    'cupom-transferencia': screens.DashboardCadastrarCupom02DadosPage,
  };
  /** The home page passes the main card, which is not used here. */
  readonly navParams = input<{ mainCard?: CreditCard }>();

  readonly hasPIXEnabled: boolean;
  readonly hasTransferCoupon: boolean;
  readonly menuItems: MenuEntry<keyof typeof this.pages>[];
  /** Whether the customer's documents are complete. A tap before the response waits for it. */
  private readonly documents: Promise<boolean | undefined>;

  constructor(
    private readonly busy: Busy,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    { activeFeatures }: EnvCtrl,
  ) {
    this.hasPIXEnabled = activeFeatures.includes('pix');
    this.hasTransferCoupon = activeFeatures.includes('transfer-coupon');
    this.menuItems = [
      { title: 'Receber PIX', key: 'receber-pix', shown: this.hasPIXEnabled },
      { title: 'Emitir Boleto Bancário', key: 'emissao' },
      { title: 'Cupom de Transferência', key: 'cupom-transferencia', shown: this.hasTransferCoupon },
    ];
    this.documents = gates.documentsState();
    // The Pix pages load the balance themselves. This call only reports early if it can't be loaded.
    if (this.hasPIXEnabled) void gates.balance();
  }

  async go(key: keyof typeof this.pages) {
    if (await this.busy.run(this, () => this.check__gates(key))) await this.navCtrl.push(this.pages[key]);
  }

  private async check__gates(key: keyof typeof this.pages): Promise<boolean> {
    const isOpen =
      (await this.gates.softToken({
        message: 'Você precisa habilitar o seu Token para conseguir fazer cash-in.',
        testerPasses: false,
      })) && (await this.gates.documents({ state: this.documents }));
    if (!isOpen || key !== 'receber-pix') return isOpen;
    return this.gates.pixKey(
      'Você precisa cadastrar ao menos uma chave para conseguir realizar transações e configurações PIX.',
    );
  }
}
