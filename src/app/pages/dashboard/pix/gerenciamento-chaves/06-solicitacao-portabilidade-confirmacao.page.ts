import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Notice } from '@kit/views/notice';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Says that the other institution has been asked for a key. */
@Component({
  selector: 'dashboard-pix-gerenciamento-chaves-06-solicitacao-portabilidade-confirmacao',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
  template: `
    <page-header title="Confirmação" />
    <notice picture="general/success" [headings]="['Sua solicitação foi enviada com sucesso.']">
      <p>
        Ao solicitar a portabilidade da chave PIX. você será notificado em sua conta na outra instituição. O prazo
        máximo para conclusão é de 7 dias úteis.
      </p>
    </notice>
    <dashboard-tabs active="pix" />
  `,
})
export class DashboardPixGerenciamentoChaves06SolicitacaoPortabilidadeConfirmacaoPage {}
