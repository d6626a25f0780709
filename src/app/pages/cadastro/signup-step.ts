import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { ApiFailure } from '@core/api-types';
import type { AboutYouData } from '@core/endpoints/signup';
import type { PreRegistration } from '@core/endpoints/userdata';
import { EnvCtrl } from '@core/env-ctrl';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { bankMidnight, dayjs } from '@kit/dates';
import { NavCtrl } from '@kit/nav-ctrl';
import { SavedSignup, type SignupDraft } from '@kit/session/signup-draft';
import { Storage } from '@native/storage';
import { screens } from '@screens';

/** Tells a signup page who the applicant is. */
export interface SignupParams {
  /** The applicant's id, which becomes the customer's. */
  userID?: string;
  /** The signup is resumed, and its id comes from the draft on this phone. */
  isContinuing?: boolean;
}

interface Stage {
  /** Calls the server with the applicant's id in the options. */
  send: (options: { params: { userID: string } }) => Promise<{ status?: 'success' } | ApiFailure>;
  /** Opens the next page. */
  next: (userID: string) => unknown;
}

/** What the pages of the signup have in common. */
@Injectable({ providedIn: 'root' })
export class SignupStep {
  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly envCtrl: EnvCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly savedSignup: SavedSignup,
    private readonly storage: Storage,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  /**
   * The id of the applicant whose data and photos are sent. The signed-in customer's is the last choice: the applicant
   * may be somebody else. Empty when none is known; then no request leaves the phone.
   */
  async userID({ userID, isContinuing }: SignupParams = {}): Promise<string> {
    if (userID) return userID;
    const known = isContinuing ? await this.savedSignup.get() : await this.storage.get('general:data:user_info');
    return known?.id ?? '';
  }

  /**
   * Sends the first stage, keeps the signup on this phone, and opens the next stage. The page can't be left before the
   * response: the server sends the applicant's id only once. Returns the failure, if any.
   */
  begin(
    page: object,
    data: AboutYouData,
    info: Partial<SignupDraft['info']>,
    preRegistration?: Partial<PreRegistration>,
  ): Promise<ApiFailure | undefined> {
    return this.busy.hold(page, async () => {
      const birthDate = new Date(bankMidnight(dayjs(data.birthday)));
      const result = await this.apiCtrl.c('signup:UserSignup_AboutYou', { ...data, birthday: birthDate });
      if (result.status === 'error') return result;
      const { cpf, fullName, birthday } = data;
      const userID = result.data.id;
      await this.savedSignup.keep({ id: userID, info: { cpf, fullName, birthday: birthday.toISOString(), ...info } });
      this.envCtrl.affiliateCode = preRegistration?.affiliateCode ?? '';
      await this.navCtrl.setRoot(screens.Cadastro02DadosDeContatoPage, { userID, preRegistration });
      return undefined;
    });
  }

  /** Sends what a page has gathered, and goes on if the server accepts it. */
  async save(page: { navParams: () => SignupParams | undefined }, { send, next }: Stage) {
    await this.busy.run(page, async () => {
      const userID = await this.userID(page.navParams());
      const result = await send({ params: { userID } });
      if (result.status !== 'error') await next(userID);
      else if (result.errorType === 'user_not_found') this.offerWayOut();
      else if (result.errorType === 'User_not_aproved_CNPJ') this.offerCorrection(page.navParams());
    });
  }

  /**
   * Only a company's registered main user can go on. The CPF is corrected on the first page, which gets the
   * pre-registered data again.
   */
  private offerCorrection(params?: SignupParams) {
    this.utilToasts.clear('errors');
    this.utilAlerts.create({
      message: 'Este CPF não foi previamente autorizado para realizar a adesão para este CNPJ.',
      okButton: {
        label: 'Corrigir CPF',
        action: () => this.navCtrl.setRoot(screens.Cadastro__01__SobrePage, { ...params, isContinuing: true }),
      },
      cancelButton: { label: 'Fechar' },
    });
  }

  /** An applicant who has finished the signup on another phone would be stuck here: these pages have no way back. */
  private offerWayOut() {
    // Removes the API client's toast, which asks to check the typed data.
    this.utilToasts.clear('errors');
    this.utilAlerts.create({
      message:
        'Não encontramos mais este cadastro.</p><p>Se você já o continuou em outro aparelho, volte ao login para ver o que falta.',
      okButton: { label: 'Voltar ao login', action: () => this.navCtrl.setRoot(screens.Login01LoginPage) },
      cancelButton: { label: 'Fechar' },
    });
  }
}
