import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { CardDone } from '../card-done';

/** Confirms that the card was activated and its PIN set. */
@Component({
  selector: 'page-dashboard-opcoes-ativar-cartao-03-sucesso',
  imports: [PAGE_FRAME, CardDone, DashboardTabsComponent],
  template: `
    <page-header title="Habilitar Cartão" />
    <card-done picture="unblocked" heading="Habilitação do cartão e cadastro de senha realizados com sucesso!">
      <p>Agora você pode utilizar o seu cartão na função crédito nas compras nacionais e internacionais.</p>
    </card-done>
    <dashboard-tabs active="opcoes" />
  `,
})
export class DashboardOpcoesAtivarCartao03SucessoPage {}
