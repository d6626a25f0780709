import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { CustomerRecord } from '@core/customer-record';
import type { SecurityQuestion } from '@core/endpoints/userdata';
import { UtilAlerts } from '@core/util-alerts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { SecurityQuestionFields } from '@kit/forms/security-question';
import { NavCtrl } from '@kit/nav-ctrl';
import { Once } from '@kit/once';
import { PasswordField } from '@kit/password/password-field';
import { Position } from '@kit/position';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { AboutQuestion } from './about-question';

/**
 * Asks for a new security question and answer. They apply immediately if the customer knew the old ones, otherwise
 * after a manual review of the selfie and the location.
 */
@Component({
  selector: 'page-dashboard-alterar-pergunta',
  template: `
    <page-header title="Pergunta de Segurança" />
    <ion-content>
      <about-question />
      <form-step
        formKey="dashboard-alterar-pergunta"
        [submit]="navParams().rememberQuestion ? 'Alterar' : 'Continuar'"
        (submitted)="action__handleSubmit($event)"
      >
        <security-question renewal />
        <password-field label="Senha com 6 dígitos numéricos" />
      </form-step>
    </ion-content>
    <dashboard-tabs active="opcoes" />
  `,
  imports: [PAGE_FRAME, AboutQuestion, DashboardTabsComponent, FormStep, PasswordField, SecurityQuestionFields],
})
export class DashboardAlterarPerguntaPage {
  readonly navParams = input.required<
    { rememberQuestion: true } | { rememberQuestion?: false; selfieWithDocument: string }
  >();
  readonly pages = {
    dashboard: screens.DashboardHomePage,
    sucesso: screens.DashboardOpcoesAlterarPerguntaSucessoPage,
  };

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly customerRecord: CustomerRecord,
    private readonly once: Once,
    private readonly position: Position,
    private readonly utilAlerts: UtilAlerts,
  ) {}

  async action__handleSubmit({ securityQuestion, securityAnswer: answer, password }: SecurityQuestion) {
    const question = securityQuestion.trim();
    const params = this.navParams();
    if (params.rememberQuestion) await this.change({ securityQuestion: question, securityAnswer: answer, password });
    else await this.request({ selfie: params.selfieWithDocument, question, answer, password });
  }

  private async change(data: SecurityQuestion) {
    const isChanged = await this.once.send(this, {
      name: 'security question',
      isOwn: true,
      proof: {
        where: 'a sua pergunta de segurança',
        label: 'Ver pergunta',
        open: () => this.navCtrl.pushAndDrop(screens.DashboardPerguntaAntigaPagePage, undefined, 1),
      },
      send: () => this.apiCtrl.c('userdata:UpdateSecurityQuestion', data),
    });
    if (!isChanged) return;
    // The soft token page reads the question from the customer record.
    this.customerRecord.change({ secretquestion: data.securityQuestion });
    this.utilAlerts.create({
      message: 'Pergunta e resposta de segurança atualizadas com sucesso! Refaça login para efetivar.',
      okButton: { label: 'OK', action: () => this.navCtrl.setRoot(this.pages.dashboard) },
    });
  }

  private async request(data: { selfie: string; question: string; answer: string; password: string }) {
    const place = await this.busy.run(this, () => this.getUserLocation());
    if (!place) return;
    const isRequested = await this.once.send(this, {
      name: 'security question request',
      isOwn: true,
      proof: { where: 'nas próximas horas se a sua pergunta de segurança já mudou' },
      next: this.pages.sucesso,
      send: () =>
        this.apiCtrl.c('userdata:RequestSecurityQuestionChange', {
          localization: `${place.lat},${place.lng}`,
          ...data,
        }),
    });
    // Closes the whole flow, because its codes are used up.
    if (isRequested) await this.navCtrl.pushAndDrop(this.pages.sucesso, undefined, 4);
  }

  private getUserLocation() {
    return this.position.get({
      options: { enableHighAccuracy: false, timeout: 8000, maximumAge: 0 },
      alert:
        'Para sua segurança precisamos da sua localização para alterar a pergunta de segurança! Por favor, altere as configurações de permissão e ative o GPS.',
    });
  }
}
