import { Component } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Share } from '@kit/share';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** The terms that the customer has accepted. */
@Component({
  selector: 'page-dashboard-opcoes-central-privacidade-termos',
  imports: [PAGE_FRAME, DashboardTabsComponent],
  template: `
    <page-header title="Meus termos" />
    <ion-content>
      <p>
        Aqui você tem acesso aos termos e condições de uso que foram aceitos durante o seu cadastro. Caso tenha alguma
        dúvida acesse nosso FAQ ou entre em contato conosco.
      </p>
      <div class="list">
        <button type="button" (click)="action__openTerms()">
          <vector src="general/fileicon" />
          <span class="text">Termos e Condições de Uso</span>
        </button>
      </div>
    </ion-content>
    <dashboard-tabs active="opcoes" />
  `,
})
export class DashboardOpcoesCentralPrivacidadeTermosPage {
  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly share: Share,
  ) {}

  action__openTerms() {
    return this.share.document({
      url: async () => {
        const result = await this.apiCtrl.c('userdata:GetTermsAndUseConditions');
        return result.status === 'success' ? { ...result, data: result.data.termsOfUseAccepted } : result;
      },
      done: '',
      failed: 'Ocorreu um erro ao baixar o termo de uso.',
    });
  }
}
