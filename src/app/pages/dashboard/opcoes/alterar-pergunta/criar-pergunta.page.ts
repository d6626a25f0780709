import { Component, input } from '@angular/core';
import type { Dayjs } from 'dayjs';
import { ApiCtrl } from '@core/api-ctrl';
import type { SecurityQuestion } from '@core/endpoints/userdata';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { bankMidnight } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { SecurityQuestionFields } from '@kit/forms/security-question';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { Once } from '@kit/once';
import { PasswordField } from '@kit/password/password-field';
import { SubUser } from '@kit/session/sub-user';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { AboutQuestion } from './about-question';

/** Asks an invited user for the details that enabling the soft token requires. */
@Component({
  selector: 'page-dashboard-criar-pergunta',
  templateUrl: './criar-pergunta.page.html',
  imports: [
    PAGE_FRAME,
    AboutQuestion,
    DashboardTabsComponent,
    FormStep,
    PasswordField,
    SecurityQuestionFields,
    TextField,
  ],
})
export class DashboardCriarPerguntaPage {
  /** Without `activate2fa`, the page changes the customer's existing question. */
  readonly navParams = input<{ activate2fa?: boolean }>();
  readonly pages = { dashboard: screens.DashboardHomePage, token: screens.DashboardServicosToken00InicioPage };

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly once: Once,
    private readonly subUser: SubUser,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  async action__handleSubmit({ birthDate, ...form }: SecurityQuestion & { birthDate?: Dayjs }) {
    const question: SecurityQuestion = { ...form, securityQuestion: form.securityQuestion.trim() };
    // Reloaded, so that an e-mail address or phone changed since sign-in is not overwritten with the old one.
    const user = birthDate && (await this.busy.run(this, () => this.subUser.reload()));
    if (birthDate && !user) {
      // Null means that the company has removed the user since sign-in.
      if (user === null) void this.utilToasts.create('serverError');
      return;
    }
    const isSaved = await this.once.send(this, {
      name: 'security question',
      isOwn: true,
      proof: {
        where: 'se a habilitação do Token já mostra a nova pergunta',
        label: 'Ver Token',
        open: () => this.navCtrl.pushAndDrop(this.pages.token, undefined, 1),
      },
      send: async () => {
        if (!user) return this.apiCtrl.c('userdata:UpdateSecurityQuestion', question);
        const { name, email, cellphone } = user;
        const data = { birthDate: bankMidnight(birthDate), ...question, name, email, cellphone };
        return this.apiCtrl.c('userdata:UpdatePJCustomerData', data);
      },
    });
    if (!isSaved) return;
    this.utilAlerts.create({
      message: 'Pergunta e resposta de segurança criadas com sucesso! Refaça login para efetivar.',
      okButton: { label: 'OK', action: () => this.navCtrl.setRoot(this.pages.dashboard) },
    });
  }
}
