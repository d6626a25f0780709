import { Component, type OnInit, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { EnvCtrl } from '@core/env-ctrl';
import { html } from '@core/markup';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { asQuestion } from '@kit/text';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Registers the soft token on this phone, once the customer has proved their identity. */
@Component({
  selector: 'page-dashboard-servicos-token-01-habilitar',
  templateUrl: './01-habilitar.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep, TextField],
})
export class DashboardServicosToken01HabilitarPage implements OnInit {
  /** An invited user's security question, which the customer record does not contain. */
  readonly navParams = input<{ subquestion?: string }>();
  readonly pages = {
    sucesso: screens.DashboardServicosToken02SucessoPage,
    'security-answer': screens.DashboardOpcoesAlterarPerguntaConfirmacaoDadosPage,
    'security-question': screens.DashboardCriarPerguntaPage,
  };
  readonly securityQuestion = signal<string | undefined>(undefined);

  constructor(
    readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly envCtrl: EnvCtrl,
    private readonly storage: Storage,
    private readonly busy: Busy,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  async ngOnInit() {
    const user = await this.storage.get('general:data:user_info');
    const question = this.navParams()?.subquestion || user?.secretquestion;
    this.securityQuestion.set(question ? asQuestion(question) : '-');
  }

  async action__handleSubmit(answers: { email: string; birthDate: string; securityAnswer: string }) {
    await this.busy.hold(this, async () => {
      const deviceId = await this.apiCtrl.setup__firebasePushNotification().catch((error: Error) => {
        void this.utilToasts.say('error', html`${error.message}`);
      });
      if (!deviceId) return;
      const result = await this.apiCtrl.c('2fa:Register', { ...answers, deviceId });
      if (result.status !== 'error') {
        await this.apiCtrl.stoken__keepSecret(result.sharedsecret);
        await this.navCtrl.pushAndDrop(this.pages.sucesso, undefined, 2);
      } else if (result.errorType === 'unauthorized') this.tellWrongAnswers();
    });
  }

  async handleForgotSecurityAnswer() {
    // "security-answer" checks against the account holder's data, so invited users choose a new question instead.
    if (this.envCtrl.isSubUser) await this.navCtrl.push(this.pages['security-question'], { activate2fa: true });
    else await this.navCtrl.push(this.pages['security-answer']);
  }

  private tellWrongAnswers() {
    const { attendance_email: email } = this.envCtrl;
    this.utilAlerts.create({
      message:
        'As respostas estão incorretas.<br> Tente novamente ou entre em contato:<br> ' +
        html`<a href="mailto:${email}">${email}</a>`,
      okButton: { label: 'Tentar Novamente' },
      cancelButton: { label: 'Cancelar', action: () => this.navCtrl.pop() },
    });
  }
}
