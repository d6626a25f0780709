import { Component, computed, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT } from '@core/api-types';
import type { Referral } from '@core/endpoints/userdata/messages';
import { EnvCtrl } from '@core/env-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Share } from '@kit/share';
import { UtilNative } from '@kit/util-native';
import { type DetailRow, DetailRows } from '@kit/views/detail-rows';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { friendOf, withStores } from './invitation';

/** The customer's referral code, and a link with the code to share with friends. */
@Component({
  selector: 'page-dashboard-servicos-indicar-amigos-01-dados',
  templateUrl: './01-dados.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, DetailRows],
})
export class DashboardServicosIndicarAmigos01DadosPage {
  readonly pages = {
    sucesso: screens.DashboardServicosIndicarAmigos02SucessoPage,
    'util-select': screens.UtilSelectPage,
  };
  /** The referral link up to the code, which is appended when the link is shared. */
  readonly affiliateUrl = signal('');
  readonly documentLearnMore = signal('');
  readonly affiliateCode = signal('');
  readonly importedContact = signal<Partial<Referral>>({});
  readonly rows = computed<DetailRow[]>(() => [
    {
      label: 'Compartilhe um link de download do APP vinculado a seu código',
      value: this.affiliateUrl() || undefined,
    },
    {
      label: 'Peça para seu amigo inserir seu código no campo "Código de Indicação" no cadastro.',
      value: this.affiliateCode(),
      strong: true,
    },
  ]);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly envCtrl: EnvCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly share: Share,
    private readonly utilNative: UtilNative,
    private readonly utilToasts: UtilToasts,
  ) {
    void busy.run(this, () =>
      Promise.all([this.getAffiliateUrlToCustomer(), this.getDocumentLearnMoreCashback(), this.getAffiliateCode()]),
    );
  }

  private async getAffiliateUrlToCustomer() {
    this.affiliateUrl.set(await this.textOf('affiliate-url'));
  }

  private async getDocumentLearnMoreCashback() {
    const address = await this.textOf('learn-more-cashback');
    if (/^https?:/i.test(address)) this.documentLearnMore.set(address);
  }

  private async textOf(parameter: string): Promise<string> {
    const result = await this.apiCtrl.c('userdata:GetParameterByName', parameter, SILENT);
    return result.status === 'success' ? result.data.value : '';
  }

  private async getAffiliateCode() {
    const result = await this.apiCtrl.c('userdata:GetMyAffiliationCode', undefined, SILENT);
    if (result.status === 'success' && result.data.code) this.affiliateCode.set(result.data.code);
    else void this.utilToasts.say('error', 'Ops! Ocorreu um erro ao buscar seu código de indicação.', 3500);
  }

  /** Loads a missing code again: without it, a shared link earns nobody anything. */
  private async hasCode(): Promise<boolean> {
    if (!this.affiliateCode()) await this.busy.run(this, () => this.getAffiliateCode());
    return !!this.affiliateCode();
  }

  async openDocumentLearnMore() {
    await this.utilNative.openAddress(this.documentLearnMore());
  }

  async copyAffiliateCode() {
    if (await this.hasCode()) await this.share.copy(this.affiliateCode(), 'Código de indicação copiado!');
  }

  async shareAffiliate() {
    if (!(await this.hasCode())) return;
    await this.share.document({
      message: `Olá, estou te indicando para a mais moderna conta digital. Vem ganhar cashback! ${this.affiliateUrl()}${this.affiliateCode()}`,
      done: 'Link compartilhado com sucesso!',
      failed: '',
    });
  }

  // These two methods are not used yet: the page has no invitation form.

  async action__findContact() {
    await this.navCtrl.push(this.pages['util-select'], {
      selectTerm: 'general:local_contacts',
      onSelect: ({ value }) => this.importedContact.set(friendOf(value)),
    });
  }

  async action__handleSubmit(referral: Referral) {
    const { android_link: android, ios_link: ios } = this.envCtrl;
    const invitation = { ...referral, message: withStores(referral.message, { android, ios }) };
    const result = await this.busy.run(this, () => this.apiCtrl.c('userdata:ReferAFriend', invitation));
    if (result?.status === 'success') await this.navCtrl.pushAndDrop(this.pages.sucesso, undefined, 1);
  }
}
