import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/**
 * Explains the consequences of cancelling the account. These pages send nothing: no menu leads here, and none may until
 * the server can cancel accounts.
 */
@Component({
  selector: 'page-dashboard-servicos-cancelar-conta-01-intro',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
  template: `
    <page-header title="Cancelar Conta" />
    <notice
      main="Voltar"
      second="Prosseguir"
      [headings]="['Leia com atenção']"
      (mainTapped)="action__back()"
      (secondTapped)="action__continue()"
    >
      <p>Confirmando o procedimento de cancelamento você:</p>
      <ul>
        <li>Não terá mais acesso ao aplicativo;</li>
        <li>
          Os valores dos boletos bancários emitidos e em compensação não serão acessados, bem como outros modos de
          recebimento;
        </li>
        <li>Caso tenha saldo ele ficará retido e indisponível para acesso;</li>
        <li>Você não terá acessos aos comprovantes de pagamentos, transferências e outras operações;</li>
        <li>Não poderá abrir uma nova conta com prazo inferior a 90 dias.</li>
      </ul>
    </notice>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardServicosCancelarConta01IntroPage {
  readonly pages = { perguntas: screens.DashboardServicosCancelarConta02PerguntasPage };

  constructor(private readonly navCtrl: NavCtrl) {}

  action__back() {
    return this.navCtrl.pop();
  }

  action__continue() {
    return this.navCtrl.push(this.pages.perguntas);
  }
}
