import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { CardDone } from '../card-done';

/** Confirms that the card was blocked. */
@Component({
  selector: 'page-dashboard-opcoes-bloquear-cartao-02-sucesso',
  imports: [PAGE_FRAME, CardDone, DashboardTabsComponent],
  template: `
    <page-header title="Bloquear Cartão" />
    <card-done picture="blocked" heading="Cartão desativado com sucesso!">
      <p>Agora você não pode utilizar o seu cartão.</p>
    </card-done>
    <dashboard-tabs active="opcoes" />
  `,
})
export class DashboardOpcoesBloquearCartao02SucessoPage {}
