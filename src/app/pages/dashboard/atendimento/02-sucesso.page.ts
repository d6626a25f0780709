import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../tabs/tabs.component';

/** Confirms that the message to customer support was sent. */
@Component({
  selector: 'page-dashboard-atendimento-02-sucesso',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
  template: `
    <page-header title="Atendimento" [back]="false" />
    <notice
      picture="general/success"
      main="Voltar"
      [headings]="['Sua mensagem foi enviada com sucesso!']"
      (mainTapped)="action__newMessage()"
    >
      <p>Você terá um retorno em até 24h úteis por e-mail. Os casos mais urgentes entrarão em prioridade máxima.</p>
      <p>Conte com a nossa equipe.</p>
    </notice>
    <dashboard-tabs active="atendimento" />
  `,
})
export class DashboardAtendimento02SucessoPage {
  constructor(private readonly navCtrl: NavCtrl) {}

  async action__newMessage() {
    await this.navCtrl.setRoot(screens.DashboardAtendimento01DadosPage);
  }
}
