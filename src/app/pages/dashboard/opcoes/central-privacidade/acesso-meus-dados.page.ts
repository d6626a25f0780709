import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Confirms that the customer has requested a copy of their data. */
@Component({
  selector: 'central-privacidade-configuracao-privacidade-acesso-meus-dados',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
  template: `
    <page-header title="Central de Privacidade" />
    <notice
      picture="pages/dashboard/opcoes/central-privacidade/request-successful"
      main="Entendi!"
      [headings]="['Sua solicitação já foi enviada e está sendo analisada!']"
      (mainTapped)="action__back()"
    >
      <p>Não se preocupe, você receberá as atualizações por e-mail.</p>
      <p>Em até 15 dias você receberá o material solicitado.</p>
    </notice>
    <dashboard-tabs active="opcoes" />
  `,
})
export class CentralPrivacidadeConfiguracaoPrivacidadeAcessoMeusDadosPage {
  constructor(private readonly navCtrl: NavCtrl) {}

  action__back() {
    return this.navCtrl.pop();
  }
}
