import { Component, type OnInit, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT } from '@core/api-types';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Confirms the request for a new security question, and says when the change takes effect. */
@Component({
  selector: 'page-dashboard-opcoes-alterar-pergunta-sucesso',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
  template: `
    <page-header title="Atualizar Dados" />
    <notice
      picture="pages/dashboard/opcoes/alterar-pergunta/success"
      main="Sair"
      [headings]="['Sua solicitação foi enviada!']"
      (mainTapped)="navCtrl.setRoot(pages.opcoes)"
    >
      @if (requestTime() !== undefined) {
        <p>Em até {{ requestTime() }}h úteis, sua pergunta e resposta de segurança serão alteradas.</p>
      }
    </notice>
    <dashboard-tabs active="opcoes" />
  `,
})
export class DashboardOpcoesAlterarPerguntaSucessoPage implements OnInit {
  readonly pages = { opcoes: screens.DashboardOpcoesPage };
  /** Time until the change takes effect, in business hours. */
  readonly requestTime = signal<number | undefined>(undefined);

  constructor(
    readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
  ) {}

  async ngOnInit() {
    const result = await this.apiCtrl.c('userdata:GetSecurityRequestTime', undefined, SILENT);
    if (result.status === 'success') this.requestTime.set(result.data.value);
  }
}
