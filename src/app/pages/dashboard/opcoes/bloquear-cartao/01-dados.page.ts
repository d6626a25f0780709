import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { AccountCard } from '@core/user-info';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { CardChange, type TypedCard } from '../card-change';
import { CardStatus } from '../card-status';

/** Blocks the physical card until the customer unblocks it. */
@Component({
  selector: 'page-dashboard-opcoes-bloquear-cartao-01-dados',
  imports: [PAGE_FRAME, CardStatus, DashboardTabsComponent],
  template: `
    <page-header title="Bloquear Cartão" />
    <card-status
      formKey="bloquear-cartao"
      submit="Bloquear Cartão"
      verb="bloquear"
      [typed]="!navParams().cardInfo.lastFourDigits"
      [card]="navParams().cardInfo"
      (submitted)="action__handleSubmit($event)"
    >
      <p>Ao bloquear seu cartão, você não poderá mais realizar transações com ele.</p>
      <p>Não se preocupe, o desbloqueio pode ser feito a qualquer hora pelo aplicativo.</p>
    </card-status>
    <dashboard-tabs active="opcoes" />
  `,
})
export class DashboardOpcoesBloquearCartao01DadosPage {
  readonly navParams = input.required<{ cardInfo: AccountCard }>();
  readonly pages = { sucesso: screens.DashboardOpcoesBloquearCartao02SucessoPage };

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly cardChange: CardChange,
  ) {}

  async action__handleSubmit(typed: TypedCard) {
    await this.cardChange.send(this, {
      card: this.navParams().cardInfo,
      status: 'blocked',
      typed,
      send: (request) => this.apiCtrl.c('userdata:BlockCard', request),
      next: this.pages.sucesso,
      isHarmless: true,
      drop: 2,
    });
  }
}
