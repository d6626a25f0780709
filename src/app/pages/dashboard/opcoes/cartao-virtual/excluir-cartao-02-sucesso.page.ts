import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { CardDone } from '../card-done';

/** Confirms that the virtual card was deleted. */
@Component({
  selector: 'page-dashboard-opcoes-cartao-virtual-excluir-cartao-02-sucesso',
  imports: [PAGE_FRAME, CardDone, DashboardTabsComponent],
  template: `
    <page-header title="Excluir Cartão Virtual" />
    <card-done picture="blocked" heading="Cartão excluído com sucesso!">
      <p>
        Agora você não pode utilizar o seu cartão. Para criar um novo, acesse o menu Opções e o botão Cartão Virtual.
      </p>
    </card-done>
    <dashboard-tabs active="opcoes" />
  `,
})
export class DashboardOpcoesCartaoVirtualExcluirCartao02SucessoPage {}
