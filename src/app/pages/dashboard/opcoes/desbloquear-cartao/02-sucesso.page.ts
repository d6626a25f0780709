import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { CardDone } from '../card-done';

/** Confirms that the card was unblocked. */
@Component({
  selector: 'page-dashboard-opcoes-desbloquear-cartao-02-sucesso',
  imports: [PAGE_FRAME, CardDone, DashboardTabsComponent],
  template: `
    <page-header title="Desbloquear Cartão" />
    <card-done picture="unblocked" heading="Desbloqueio do cartão realizado com sucesso!">
      <p>Agora você pode utilizar o seu cartão na função crédito nas compras nacionais e internacionais.</p>
    </card-done>
    <dashboard-tabs active="opcoes" />
  `,
})
export class DashboardOpcoesDesbloquearCartao02SucessoPage {}
