import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { AccountCard } from '@core/user-info';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { CardChange, type TypedCard } from '../card-change';
import { CardStatus } from '../card-status';

/** Deletes a virtual card for good. */
@Component({
  selector: 'page-dashboard-opcoes-cartao-virtual-excluir-cartao-01-dados',
  imports: [PAGE_FRAME, CardStatus, DashboardTabsComponent],
  template: `
    <page-header title="Excluir Cartão Virtual" />
    <card-status
      formKey="excluir-cartao"
      submit="Excluir cartão"
      danger="submit"
      verb="excluir"
      [card]="navParams().cardInfo"
      (submitted)="action__handleSubmit($event)"
    >
      <h2>Confirme os últimos dígitos do cartão a ser <em>excluído</em>:</h2>
    </card-status>
    <dashboard-tabs active="opcoes" />
  `,
})
export class DashboardOpcoesCartaoVirtualExcluirCartao01DadosPage {
  readonly navParams = input.required<{ cardInfo: Omit<AccountCard, 'status'> }>();
  readonly pages = { sucesso: screens.DashboardOpcoesCartaoVirtualExcluirCartao02SucessoPage };

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly cardChange: CardChange,
  ) {}

  async action__handleSubmit(typed: TypedCard) {
    await this.cardChange.send(this, {
      card: this.navParams().cardInfo,
      typed,
      check: 'all',
      send: (request) => this.apiCtrl.c('userdata:DeleteVirtualCard', request),
      next: this.pages.sucesso,
      drop: 2,
    });
  }
}
