import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT, isUnanswered } from '@core/api-types';
import { EnvCtrl } from '@core/env-ctrl';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { NavCtrl } from '@kit/nav-ctrl';
import { SavedSignup, type SignupDraft } from '@kit/session/signup-draft';
import { screens } from '@screens';

/** In the order in which they are filled in. */
const signupStages = [
  {
    flag: 'completedUserSignupAboutYou',
    page: screens.Cadastro__01__SobrePage,
    tip: 'Informe os seus dados pessoais para continuar.',
  },
  {
    flag: 'completedUserSignupContactInfo',
    page: screens.Cadastro02DadosDeContatoPage,
    tip: 'Informe os seus dados de contato para continuar.',
  },
  {
    flag: 'completedUserSignupMailingInfo',
    page: screens.Cadastro03DadosParaCorrespondenciaPage,
    tip: 'Informe o seu endereço para continuar.',
  },
  {
    flag: 'completedUserSignupPassword',
    page: screens.Cadastro04CadastrarSenhaPage,
    tip: 'Cadastre a sua senha para continuar.',
  },
  {
    flag: 'completedUserSignupDocuments',
    page: screens.Cadastro06EnviarDocumentosIntroPage,
    tip: 'Envie os seus documentos para continuar.',
  },
  {
    flag: 'completedUserSignupFinancialInfo',
    page: screens.Cadastro09CompletarDadosPage,
    tip: 'Complete os seus dados para continuar.',
  },
] as const;

/** Takes an applicant back to the first stage of the signup that is still open. */
@Injectable({ providedIn: 'root' })
export class SignupResume {
  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly envCtrl: EnvCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly savedSignup: SavedSignup,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  /** Resolves once the applicant has answered and the app has acted on the answer. */
  offer(draft: SignupDraft): Promise<void> {
    return new Promise((resolve) => {
      this.utilAlerts.create({
        message: 'Deseja continuar o seu cadastro?',
        okButton: { label: 'Continuar', action: () => resolve(this.action__continueSignup(draft)) },
        cancelButton: { label: 'Cancelar', action: () => resolve(this.decline(draft)) },
      });
    });
  }

  /**
   * Discards the draft: an applicant without a password starts over, one with a password signs in. But a minor cannot
   * sign in before the responsible adult agrees. Only this phone knows whom to ask, so it sends that request first.
   */
  private async decline(draft: SignupDraft) {
    const { cpf, responsibleDocument } = draft.info;
    if (!responsibleDocument) return this.savedSignup.forget();
    const result = await this.apiCtrl.c('signup:UserSignup_CheckSignupStage', { document: cpf }, SILENT);
    // Keeps the draft, so that the question comes again.
    if (result.status === 'error' && isUnanswered(result)) return;
    const hasPassword = result.status === 'success' && result.data?.attributtes.completedUserSignupPassword;
    if (hasPassword) await this.savedSignup.close(draft);
    else await this.savedSignup.forget();
  }

  private async action__continueSignup({ id, info }: SignupDraft) {
    // Only the first stage returns the applicant's id, which all the others need.
    if (!id) return this.open(signupStages[0]);
    const result = await this.apiCtrl.c('signup:UserSignup_CheckSignupStage', { document: info.cnpj || info.cpf });
    const flags = result.status === 'success' ? result.data?.attributtes : undefined;
    if (!flags) {
      void this.utilToasts.say('error', 'Encontramos um erro no servidor. Por favor, tente novamente mais tarde.');
      return;
    }
    // A person's draft exists only after the first stage, a company's already before it.
    const stages = signupStages.slice(this.envCtrl.envAppCnpj ? 0 : 1);
    const open = stages.find(({ flag }) => flag in flags && !flags[flag]);
    if (open) await this.open(open);
    else await this.navCtrl.setRoot(screens.Cadastro10ConclusaoFinalPage, { userID: id });
  }

  private async open({ page, tip }: (typeof signupStages)[number]) {
    void this.utilToasts.say('info', tip);
    await this.navCtrl.setRoot(page, { isContinuing: true });
  }
}
