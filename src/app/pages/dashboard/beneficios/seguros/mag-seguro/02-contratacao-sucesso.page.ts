import { Component, input } from '@angular/core';
import type { Id } from '@core/api-types';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

/** Confirms that the insurer has received the proposal, and shows its number. */
@Component({
  selector: 'page-dashboard-seguros-mag-seguro-02-contratacao-sucesso',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
  template: `
    <page-header title="Faça sua cotação" />
    <notice
      picture="pages/dashboard/beneficios/seguros/success"
      main="Concluir"
      [headings]="['Parabéns pela compra do seu serviço!']"
      (mainTapped)="navCtrl.popToRoot()"
    >
      <p>
        Número da Proposta:<br /><b>{{ navParams().proposalId }}</b>
      </p>
      <p>Assim que sua proposta for analisada você receberá um retorno por e-mail.</p>
      <p>Enquanto isso você pode acompanhar o status pela tela "Meus seguros".</p>
    </notice>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardSegurosMagSeguro02ContratacaoSucessoPage {
  readonly navParams = input.required<{ proposalId: Id }>();

  constructor(readonly navCtrl: NavCtrl) {}
}
