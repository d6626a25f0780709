import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { LoginCredentials, LoginReply } from '@core/endpoints/userdata/sign-in';
import { EnvCtrl } from '@core/env-ctrl';
import { html } from '@core/markup';
import type { UserInfo } from '@core/user-info';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { dayjs } from '@kit/dates';
import { NavCtrl } from '@kit/nav-ctrl';
import { Fingerprint } from '@kit/session/fingerprint';
import { IdleTimer } from '@kit/session/idle-timer';
import { MenuItemsCtrl } from '@kit/session/menu-items-ctrl';
import { Session } from '@kit/session/session';
import { SubUser } from '@kit/session/sub-user';
import { Storage } from '@native/storage';
import { screens } from '@screens';

interface SignIn {
  credentials: LoginCredentials;
  firstLogin: boolean;
}

/** Starts the session after an accepted sign-in, and opens the customer's first page. */
@Injectable({ providedIn: 'root' })
export class SessionStart {
  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly envCtrl: EnvCtrl,
    private readonly fingerprint: Fingerprint,
    private readonly idleTimer: IdleTimer,
    private readonly menuItemsCtrl: MenuItemsCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly session: Session,
    private readonly storage: Storage,
    private readonly subUser: SubUser,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  /**
   * Stays on the login page, without a session, when the customer's record cannot be loaded or a minor has no
   * responsible adult yet.
   */
  async run(credentials: LoginCredentials, { token, firstLogin = false }: LoginReply) {
    await this.session.start(token);
    const account = this.loadRecord(credentials);
    void this.menuItemsCtrl.loadMenu(this.envCtrl.envAppCnpj ? this.subUser.load(credentials.cpf, account) : undefined);
    const record = await account;
    if (!record) return this.session.clear();
    void this.fingerprint.refresh(credentials, credentials.password).catch(() => undefined);

    const user = { ...record, cpf: credentials.cpf };
    const signIn = { credentials, firstLogin };
    const isMinor = !!user.birthdate && dayjs().diff(user.birthdate.slice(0, 10), 'year') < 18;
    if (this.envCtrl.envAppCnpj || isMinor === !!user.responsibleId) await this.action__proceed(user, signIn);
    else if (isMinor) await this.refuseMinor();
    else this.offerEmancipation(user, signIn);
  }

  private async loadRecord({ cnpj, cpf }: LoginCredentials): Promise<UserInfo | undefined> {
    const found = cnpj
      ? await this.apiCtrl.c('userdata:GetUserByCnpj', { userLogin: cnpj }, QUIET)
      : await this.apiCtrl.c('userdata:GetUserByCpf', { userLogin: cpf }, QUIET);
    const result =
      found.status === 'error' ? found : await this.apiCtrl.c('userdata:GetUserById', { userID: found.data.id }, QUIET);
    if (result.status === 'success') return result.data;
    // Some refusals come without a message.
    if (!result.errorMessage) void this.utilToasts.create('serverError');
    return undefined;
  }

  private async refuseMinor() {
    await this.session.clear();
    const { attendance_email: email } = this.envCtrl;
    this.utilAlerts.create({
      message:
        'Seu pedido de dependência ainda não foi concedido. Por favor, solicite aprovação ao seu responsável ou entre ' +
        html`em contato com nosso atendimento:</p><p><a href="mailto:${email}">${email}</a>`,
      okButton: { label: 'Entendi' },
    });
  }

  private offerEmancipation(user: UserInfo, signIn: SignIn) {
    // Whoever answers the alert gets in, so the idle timer runs already.
    this.idleTimer.start();
    const goOn = (asHolder: boolean) =>
      this.busy.run(this, () => this.action__proceed(asHolder ? { ...user, responsibleId: null } : user, signIn));
    this.utilAlerts.create({
      message:
        'Parabéns! Você adquiriu a maioridade e pode se tornar o titular da sua conta.</p><p>Deseja realizar sua emancipação?',
      // On this page the phone's back button presses `okButton`.
      okButton: { label: 'Depois', action: () => goOn(false) },
      cancelButton: {
        label: 'Sim',
        action: async () => {
          const result = await this.apiCtrl.c('userdata:DependentEmancipationRequest');
          if (result.status === 'error') return this.session.clear();
          this.utilAlerts.create({
            message: 'Emancipação completada com sucesso!',
            okButton: { label: 'Entendi', action: () => goOn(true) },
          });
        },
      },
      escape: 'ok',
    });
  }

  async action__proceed(user: UserInfo, signIn: SignIn) {
    const [isOfferAnswered] = await Promise.all([
      this.fingerprint.isOfferAnswered(signIn.credentials),
      this.storage.set('general:data:user_info', user),
      this.forgetBannerAnswer(),
    ]);
    this.idleTimer.start();
    try {
      await this.openFirstPage(user, signIn, isOfferAnswered);
    } catch (error) {
      // In a browser, the page's code may fail to load.
      await this.session.clear();
      throw error;
    }
  }

  /** The password goes only to the pages that set up the fingerprint with it. */
  private openFirstPage(user: UserInfo, { credentials, firstLogin }: SignIn, isOfferAnswered: boolean) {
    const { refusedReason, status, procedureLogStatus, documentback, firstToken, id: userID } = user;
    const isInReview = status === 'WatingApproved' || procedureLogStatus === 'pending';
    if (refusedReason || status === 'refused') {
      return this.navCtrl.setRoot(screens.Login09DocumentacaoReprovadaPage, { refusedReason });
    }
    // Only the account holder can send a company's documents.
    if (isInReview && !documentback && !this.envCtrl.isSubUser) {
      return this.navCtrl.setRoot(screens.Cadastro06EnviarDocumentosIntroPage, { userID });
    }
    if (isInReview) return this.navCtrl.setRoot(screens.DashboardHomePage);
    if (firstToken) return this.navCtrl.setRoot(screens.Login09DocumentacaoRecemAprovadaPage);
    if (firstLogin) return this.navCtrl.setRoot(screens.Login02IntroPage, { credentials });
    if (!isOfferAnswered) return this.navCtrl.setRoot(screens.Login02IntroTouchidPage, { credentials });
    return this.navCtrl.setRoot(screens.DashboardHomePage);
  }

  private async forgetBannerAnswer() {
    const banner = await this.storage.get('general:banner');
    if (banner) await this.storage.set('general:banner', { ...banner, clickedOk: undefined });
  }
}
