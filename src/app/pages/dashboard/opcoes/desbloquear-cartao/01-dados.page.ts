import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { AccountCard } from '@core/user-info';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { CardChange, type TypedCard } from '../card-change';
import { CardStatus } from '../card-status';

/** Unblocks a physical or virtual card. */
@Component({
  selector: 'page-dashboard-opcoes-desbloquear-cartao-01-dados',
  imports: [PAGE_FRAME, CardStatus, DashboardTabsComponent],
  template: `
    <page-header title="Desbloquear Cartão" />
    <card-status
      formKey="desbloquear-cartao"
      submit="Desbloquear Cartão"
      verb="desbloquear"
      typed
      [card]="navParams().cardInfo"
      (submitted)="action__handleSubmit($event)"
    >
      <p>Ao desbloquear seu cartão, você poderá voltar a utilizá-lo normalmente.</p>
    </card-status>
    <dashboard-tabs active="opcoes" />
  `,
})
export class DashboardOpcoesDesbloquearCartao01DadosPage {
  readonly navParams = input.required<{ cardInfo: Omit<AccountCard, 'status'> }>();
  readonly pages = { sucesso: screens.DashboardOpcoesDesbloquearCartao02SucessoPage };

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly cardChange: CardChange,
  ) {}

  async action__handleSubmit(typed: TypedCard) {
    await this.cardChange.send(this, {
      card: this.navParams().cardInfo,
      status: 'active',
      typed,
      send: (request) => this.apiCtrl.c('userdata:UnblockCard', request),
      next: this.pages.sucesso,
      isHarmless: true,
      drop: 2,
    });
  }
}
