import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { CardDone } from '../card-done';

/** Confirms that the card's PIN was changed. */
@Component({
  selector: 'page-dashboard-opcoes-alterar-senha-cartao-04-sucesso',
  imports: [PAGE_FRAME, CardDone, DashboardTabsComponent],
  template: `
    <page-header title="Alterar Senha do Cartão" />
    <card-done picture="unblocked" heading="Alteração de senha do cartão realizada com sucesso!">
      <p>Utilize a nova senha do seu cartão na função crédito nas compras nacionais e internacionais.</p>
    </card-done>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardOpcoesAlterarSenhaCartao04SucessoPage {}
