import { Component, type OnInit, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { CreditCard } from '@core/endpoints/creditcard';
import { html } from '@core/markup';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { RecordList } from '@kit/lists/record-list';
import { NavCtrl } from '@kit/nav-ctrl';
import { Once } from '@kit/once';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Labels by card status. Cards with any other status are not listed. */
const STATUS: Record<string, string | undefined> = { pending: 'Aguardando Validação', active: 'Ativo' };

/** The customer's own credit cards, from which money can be added to the account. */
@Component({
  selector: 'page-dashboard-opcoes-cadastrar-cartao',
  templateUrl: './cadastrar-cartao.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, RecordList],
})
export class DashboardOpcoesCadastrarCartaoPage implements OnInit {
  readonly pages = {
    'register-card': screens.Dashboard__Servicos_CadastrarCartao__01_CadastroPage,
    'validate-card': screens.DashboardServicosCadastrarCartao03ValidarPage,
  };
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  readonly cards = signal<(CreditCard & { label: string; digits: string })[]>([]);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    private readonly once: Once,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  async ngOnInit() {
    void this.action__getCardsList();
    const message = 'Você precisa habilitar o seu Token para conseguir realizar cadastros de cartões.';
    await this.gates.softToken({ message, back: 'leave' });
  }

  async action__getCardsList() {
    const result = await this.apiCtrl.c('creditcard:GetCreditCardList', undefined, QUIET);
    if (result.status === 'error') {
      // Cards that were loaded earlier stay on screen.
      this.state.set(this.cards().length ? 'ready' : 'failed');
      return;
    }
    this.cards.set(
      result.data.flatMap((card) => {
        const label = STATUS[card.status];
        return label ? { ...card, label, digits: card.lastDigits.slice(-4) } : [];
      }),
    );
    this.state.set('ready');
  }

  async action__retry() {
    this.state.set('waiting');
    await this.action__getCardsList();
  }

  async action__goto(key: keyof typeof this.pages, cardInfo?: CreditCard) {
    if (key === 'register-card') await this.navCtrl.push(this.pages[key]);
    else if (cardInfo) await this.navCtrl.push(this.pages[key], { cardInfo });
  }

  action__deleteCard({ id: cardId, digits }: { id: string; digits: string }) {
    this.utilAlerts.create({
      message: html`Você solicitou excluir o cartão de dígitos finais ${digits}. Deseja mesmo excluí-lo?`,
      okButton: { label: 'Excluir', action: () => this.deleteNow(cardId) },
      cancelButton: { label: 'Voltar' },
    });
  }

  private async deleteNow(cardId: string) {
    const isDeleted = await this.once.send(this, {
      name: `credit card deletion ${cardId}`,
      proof: { where: 'a sua lista de cartões', label: 'Atualizar a lista', open: () => this.action__retry() },
      send: () => this.apiCtrl.c('creditcard:DeleteCreditCard', { cardId }, QUIET),
    });
    if (!isDeleted) return;
    this.cards.update((cards) => cards.filter(({ id }) => id !== cardId));
    void this.utilToasts.say('success', 'Cartão excluído com sucesso!', 6000);
    await this.action__getCardsList();
  }

  async action__setAsMaster({ id, digits }: { id: string; digits: string }) {
    await this.busy.run(this, async () => {
      const result = await this.apiCtrl.c('creditcard:SetAsMaster', id, QUIET);
      if (result.status === 'error') return;
      this.cards.update((cards) => cards.map((card) => ({ ...card, master: card.id === id })));
      const message = html`O cartão de dígitos finais ${digits} agora é o seu principal!`;
      void this.utilToasts.say('success', message, 6000);
      await this.action__getCardsList();
    });
  }
}
