import { Component, computed, input, linkedSignal, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT } from '@core/api-types';
import type { CashbackRule, Marketplace } from '@core/endpoints/userdata';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { formatMask } from '@kit/text';
import { DetailRows } from '@kit/views/detail-rows';
import { QrShare } from '@kit/views/qr-share';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Shows a merchant's shop, with the payment code for its buyers. */
@Component({
  selector: 'page-dashboard-opcoes-configurar-marketplace-detalhes-marketplace',
  templateUrl: './detalhes-marketplace.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, DetailRows, QrShare],
})
export class DashboardOpcoesConfigurarMarketplaceDetalhesMarketplacePage {
  readonly navParams = input.required<{ marketplace: Marketplace }>();
  readonly pages = {
    dados: screens.DashboardOpcoesConfigurarMarketplace01DadosPage,
    opcoes: screens.DashboardOpcoesPage,
  };
  readonly marketplace = linkedSignal(() => this.navParams().marketplace);
  /** Null when the shop has none, undefined until that is known. */
  private readonly cashbackRule = signal<CashbackRule | null | undefined>(undefined);
  readonly hash = signal('');
  readonly isCodeMissing = signal(false);
  readonly rows = computed(() => {
    const { description, site, phone, zipcode, address, addressNumber, neighborhood } = this.marketplace();
    const rule = this.cashbackRule();
    const street = [address, addressNumber && `nº ${addressNumber}`, neighborhood && `bairro ${neighborhood}`];
    return [
      { label: 'Descrição', value: description },
      { label: 'Site', value: site || '-' },
      {
        label: 'Telefone de Contato',
        value: phone?.length === 11 ? formatMask(phone, '(00) 00000-0000') : phone || '-',
      },
      {
        label: 'Endereço',
        value: address ? `${formatMask(zipcode ?? '', '00000-000')}\n${street.filter(Boolean).join(', ')}`.trim() : '-',
      },
      { label: 'Regra de Cashback', value: rule === null ? 'Nenhuma regra configurada' : rule?.display },
    ];
  });
  readonly message = ['Este é meu QRCode, utilize-o para realizar o pagamento e', 'ganhar cashback.'].join('\n      ');

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  /** Reloads the shop on every visit: the merchant may come back from the form that changes it. */
  async ionViewWillEnter() {
    await Promise.all([this.setup__loadShop(), this.getCashbackRuleOfMarketplace(), this.setup__loadCode()]);
  }

  private async setup__loadShop() {
    const result = await this.apiCtrl.c('userdata:GetMarketplace', undefined, SILENT);
    if (result.status === 'success' && result.data.id) this.marketplace.set(result.data);
  }

  async getCashbackRuleOfMarketplace() {
    const result = await this.apiCtrl.c('userdata:GetCashbackRuleOfMarketplace', this.navParams().marketplace.id);
    if (result.status === 'success') this.cashbackRule.set(result.data.id ? result.data : null);
  }

  async setup__loadCode() {
    if (this.hash()) return;
    this.isCodeMissing.set(false);
    const result = await this.apiCtrl.c('userdata:GenerateCommonQrCodePayment', undefined, { displayToasts: false });
    if (result.status === 'success') return this.hash.set(result.data.hash);
    this.isCodeMissing.set(true);
    void this.utilToasts.say('error', 'Ocorreu um erro ao exibir QRCode para compartilhamento.', 6000);
  }

  /** Allows sharing only if the shop has a cashback rule, because the message promises cashback. */
  readonly mayShare = async () => {
    // A rule that could not be loaded may still exist.
    if (this.cashbackRule() === undefined) await this.busy.run(this, () => this.getCashbackRuleOfMarketplace());
    if (this.cashbackRule() === null) {
      this.utilAlerts.create({
        message:
          'Você precisa completar suas informações de marketplace e definir um valor de cashback para compartilhar seu QRCode. Deseja completar suas informações agora?',
        okButton: { label: 'Sim', action: () => this.editMarketplace() },
        cancelButton: { label: 'Não' },
      });
    }
    return Boolean(this.cashbackRule());
  };

  async editMarketplace() {
    await this.busy.run(this, async () => {
      const result = await this.apiCtrl.c('userdata:GetMarketplace');
      if (result.status === 'error' || !result.data.id) return;
      await this.navCtrl.push(this.pages.dados, { marketplace: result.data });
    });
  }

  action__backToMenu() {
    return this.navCtrl.setRoot(this.pages.opcoes);
  }
}
