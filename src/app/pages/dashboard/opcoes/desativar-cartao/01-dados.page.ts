import { Component, computed, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { AccountCard } from '@core/user-info';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { CardChange, type TypedCard } from '../card-change';
import { CardStatus } from '../card-status';

/** Cancels a card, which the server treats as a block. Blocking a virtual card leads here, too. */
@Component({
  selector: 'page-dashboard-opcoes-desativar-cartao-01-dados',
  imports: [PAGE_FRAME, CardStatus, DashboardTabsComponent],
  template: `
    <page-header [title]="isVirtual() ? 'Cancelar Cartão Virtual' : 'Cancelar Cartão'" />
    <card-status
      formKey="desativar-cartao"
      submit="Cancelar Cartão"
      danger="submit"
      verb="bloquear"
      [typed]="!isVirtual()"
      [card]="navParams().cardInfo"
      (submitted)="action__handleSubmit($event)"
    >
      <p>Ao cancelar seu cartão, você não poderá mais utilizá-lo em nenhum momento.</p>
    </card-status>
    <dashboard-tabs active="opcoes" />
  `,
})
export class DashboardOpcoesDesativarCartao01DadosPage {
  readonly navParams = input.required<{ cardInfo: Omit<AccountCard, 'status'> }>();
  readonly pages = { sucesso: screens.DashboardOpcoesDesativarCartao02SucessoPage };
  readonly isVirtual = computed(() => this.navParams().cardInfo.cardOrigin === 'virtual');

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly cardChange: CardChange,
  ) {}

  async action__handleSubmit(typed: TypedCard) {
    await this.cardChange.send(this, {
      card: this.navParams().cardInfo,
      status: 'blocked',
      typed,
      check: 'all',
      send: (request) => this.apiCtrl.c(this.isVirtual() ? 'userdata:BlockVirtualCard' : 'userdata:BlockCard', request),
      next: this.pages.sucesso,
      isHarmless: true,
      // For a virtual card, also closes the page below, which may show its full number.
      drop: this.isVirtual() ? 2 : 1,
    });
  }
}
