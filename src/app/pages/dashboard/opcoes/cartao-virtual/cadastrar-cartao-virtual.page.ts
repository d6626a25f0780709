import { Component, computed, input, signal } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { html } from '@core/markup';
import type { AccountCard } from '@core/user-info';
import { UtilAlerts } from '@core/util-alerts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Share } from '@kit/share';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { AccountCards } from '../account-cards';
import { CardFace } from '../card-face';
import { cardName } from '../card-name';

/** A newly created virtual card, with details that the server sends only once. */
export interface VirtualCard extends AccountCard {
  wholeNumber: string;
  /** Begins with month and year, as "MMYY". */
  expirationDate: string;
  cvv: string;
  holderName: string;
}

/** The changes on offer: button label, verb, and verb with its pronoun. */
const CHANGES = {
  desativar: ['Bloquear', 'bloquear', 'bloqueá-lo'],
  desbloquear: ['Desbloquear', 'desbloquear', 'desbloqueá-lo'],
  excluir: ['Excluir', 'excluir', 'excluí-lo'],
};

/** Lists the virtual cards and offers a new one. With `virtualCard`, the page shows that card instead. */
@Component({
  selector: 'page-dashboard-opcoes-cartao-virtual-cadastrar-cartao-virtual',
  templateUrl: './cadastrar-cartao-virtual.page.html',
  imports: [PAGE_FRAME, CardFace, DashboardTabsComponent],
})
export class DashboardOpcoesCartaoVirtualCadastrarCartaoVirtualPage {
  readonly labels: Record<string, string | undefined> = { active: 'Ativo', blocked: 'Bloqueado' };
  readonly navParams = input<{ cardInfo?: AccountCard; virtualCard?: AccountCard & Partial<VirtualCard> }>();
  readonly pages = {
    virtual: screens.DashboardOpcoesCartaoVirtualCadastrarCartaoVirtualPage,
    senha: screens.DashboardOpcoesSolicitarCartao00SenhaPage,
    desativar: screens.DashboardOpcoesDesativarCartao01DadosPage,
    desbloquear: screens.DashboardOpcoesDesbloquearCartao01DadosPage,
    excluir: screens.DashboardOpcoesCartaoVirtualExcluirCartao01DadosPage,
  };

  private readonly internalCard = signal<AccountCard | undefined>(undefined);
  /** The physical card that virtual cards belong to. */
  readonly cardData = computed(() => this.navParams()?.cardInfo ?? this.internalCard());
  /** Existing virtual cards. Their full numbers can no longer be retrieved. */
  readonly virtualCards = signal<AccountCard[]>([]);
  /** The card to show, with its current status. */
  readonly virtualCard = computed(() => {
    const card = this.navParams()?.virtualCard;
    return card && { ...card, ...this.virtualCards().find(({ id }) => id === card.id) };
  });
  /** False while another page is on top, to keep the full card number out of the DOM. */
  readonly isShown = signal(true);

  private readonly name = signal('');
  readonly holderName = computed(() => this.name() || this.navParams()?.virtualCard?.holderName);
  readonly wholeNumber = computed(() => {
    const digits = this.navParams()?.virtualCard?.wholeNumber?.replace(/^000/, '') ?? '';
    return digits.replace(/.{4}/g, '$& ').trim();
  });
  readonly expirationDateDisplay = computed(() =>
    this.navParams()?.virtualCard?.expirationDate?.replace(/^(..)(..).*/, '$1/$2'),
  );
  /** The address of the card brand's logo, outside the app. */
  readonly cardBrand: string;
  readonly hasLogo = signal(true);

  constructor(
    private readonly accountCards: AccountCards,
    private readonly navCtrl: NavCtrl,
    private readonly share: Share,
    private readonly storage: Storage,
    private readonly utilAlerts: UtilAlerts,
    { links }: EnvCtrl,
  ) {
    this.cardBrand = links.cardBrand;
  }

  ionViewDidLeave() {
    this.isShown.set(false);
  }

  async ionViewWillEnter() {
    this.isShown.set(true);
    await this.setup__cards();
    await this.accountCards.reload();
    await this.setup__cards();
  }

  private async setup__cards() {
    const user = await this.storage.get('general:data:user_info');
    this.name.set(cardName(user));
    this.internalCard.set(await this.accountCards.find('internal'));
    this.virtualCards.set((user?.cards ?? []).filter(({ cardOrigin }) => cardOrigin === 'virtual'));
  }

  async action__continue() {
    await this.navCtrl.push(this.pages.senha, { cardInfo: this.cardData() });
  }

  async action__show(virtualCard: AccountCard) {
    await this.navCtrl.push(this.pages.virtual, { cardInfo: this.cardData(), virtualCard });
  }

  /** Passes on only what identifies the card, never its full number. */
  action__goto(key: keyof typeof CHANGES, { id, lastFourDigits, status }: AccountCard) {
    const [label, verb, pronoun] = CHANGES[key];
    const warning = key === 'excluir' ? ' Essa ação não pode ser desfeita.' : '';
    const cardInfo = { id, lastFourDigits, status, cardOrigin: 'virtual' };
    this.utilAlerts.create({
      message: html`Você solicitou ${verb} o cartão virtual de dígitos finais ${lastFourDigits}.${warning} Deseja mesmo
      ${pronoun}?`,
      okButton: { label, action: () => this.navCtrl.push(this.pages[key], { cardInfo }) },
      cancelButton: { label: 'Voltar' },
    });
  }

  action__copyCardNumbers() {
    return this.share.copy(this.wholeNumber(), 'Número do cartão copiado com sucesso!', { briefly: true });
  }
}
