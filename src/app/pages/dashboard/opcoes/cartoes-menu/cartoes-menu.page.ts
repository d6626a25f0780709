import { Component, computed, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT } from '@core/api-types';
import { html } from '@core/markup';
import type { AccountCard } from '@core/user-info';
import { UtilAlerts } from '@core/util-alerts';
import { GENERIC_ERROR } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { type MenuEntry, MenuList } from '@kit/views/menu-list';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { AccountCards } from '../account-cards';

/** The menu for the physical card. Its entries depend on the card's status. */
@Component({
  selector: 'page-dashboard-opcoes-cartoes-menu',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList],
  template: `
    <page-header title="Meu Cartão" />
    <ion-content>
      <menu-list [entries]="menuItems()" (go)="go($event)" />
    </ion-content>
    <dashboard-tabs active="opcoes" />
  `,
})
export class DashboardOpcoesCartoesMenuPage {
  readonly pages = {
    solicitar: screens.DashboardOpcoesSolicitarCartao00IntroPage,
    ativar: screens.DashboardOpcoesAtivarCartao01DadosPage,
    bloquear: screens.DashboardOpcoesBloquearCartao01DadosPage,
    desbloquear: screens.DashboardOpcoesDesbloquearCartao01DadosPage,
    desativar: screens.DashboardOpcoesDesativarCartao01DadosPage,
    'alterar-senha': screens.DashboardOpcoesAlterarSenhaCartao00ValidarTokenPagePage,
  };

  /** Undefined until the customer record is read; null if it has no card. */
  readonly internalCard = signal<AccountCard | null | undefined>(undefined);
  readonly menuItems = computed<MenuEntry<keyof typeof this.pages>[]>(() => {
    const card = this.internalCard();
    if (card === undefined) return [];
    if (!card) return [{ title: 'Solicitar Novo Cartão', key: 'solicitar' }];
    if (card.status === 'pending') return [{ title: 'Ativar Cartão', key: 'ativar' }];
    if (card.status === 'blocked') return [{ title: 'Desbloquear Cartão', key: 'desbloquear' }];
    return [
      { title: 'Bloquear Cartão', key: 'bloquear' },
      { title: 'Alterar/\u200bRecuperar Senha do Cartão', key: 'alterar-senha' },
      { title: 'Cancelar Cartão', key: 'desativar' },
    ];
  });

  /** The check of the customer's documents, started with the page. An early tap waits for the response. */
  private readonly documents: Promise<boolean | undefined>;

  constructor(
    private readonly accountCards: AccountCards,
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    private readonly utilAlerts: UtilAlerts,
  ) {
    this.documents = gates.documentsState({ displayToasts: true });
  }

  /** Shows the stored card first, with changes just made in the app, then the server's, with changes made elsewhere. */
  async ionViewWillEnter() {
    await this.setup__card();
    await this.accountCards.reload();
    await this.setup__card();
  }

  private async setup__card() {
    this.internalCard.set((await this.accountCards.find('internal')) ?? null);
  }

  async go(key: keyof typeof this.pages) {
    if (!(await this.busy.run(this, () => this.check__gates(key)))) return;
    const cardInfo = this.internalCard();
    if (key === 'solicitar') await this.navCtrl.push(this.pages[key]);
    else if (!cardInfo) return;
    else if (key === 'alterar-senha') await this.offerCode(cardInfo);
    else await this.navCtrl.push(this.pages[key], { cardInfo });
  }

  private async check__gates(key: string): Promise<boolean> {
    const purpose = key === 'alterar-senha' ? 'alterar a senha do' : key;
    const message = `Você precisa habilitar o seu Token para conseguir ${purpose} seu cartão.`;
    return (
      (await this.gates.softToken({ message })) && (await this.gates.documents({ state: this.documents, ok: 'leave' }))
    );
  }

  /** Offers to e-mail the code that a new PIN requires, but only to customers with money in the account. */
  private async offerCode(cardInfo: AccountCard) {
    const result = await this.busy.run(this, () => this.apiCtrl.c('userdata:GetAccountBalance', undefined, SILENT));
    if (!result) return;
    if (result.status === 'error') {
      const message = html`Houve um erro na requisição: ${result.errorMessage || GENERIC_ERROR}`;
      return void this.utilAlerts.create({ message, okButton: { label: 'Voltar' } });
    }
    const send = async () => {
      await this.navCtrl.push(this.pages['alterar-senha'], { cardInfo });
      // Sent once the next page is open, so that a failure is reported there.
      await this.apiCtrl.c('creditcard:SendUserEmail');
    };
    this.utilAlerts.create(
      result.data.balance > 0
        ? {
            message: 'Você receberá um código de validação no seu email que é válido por 10 minutos.',
            okButton: { label: 'Enviar Token', action: send },
            cancelButton: { label: 'Voltar' },
          }
        : {
            message: 'É necessário possuir saldo em conta para modificar o pin.',
            okButton: { label: 'Voltar' },
          },
    );
  }
}
