import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { CardDone } from '../card-done';

/** Confirms that the card was cancelled. */
@Component({
  selector: 'page-dashboard-opcoes-desativar-cartao-02-sucesso',
  imports: [PAGE_FRAME, CardDone, DashboardTabsComponent],
  template: `
    <page-header title="Cancelar Cartão" />
    <card-done picture="blocked" heading="Cartão cancelado com sucesso!">
      <p>Agora você não pode utilizar o seu cartão.</p>
    </card-done>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardOpcoesDesativarCartao02SucessoPage {}
