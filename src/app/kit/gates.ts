import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET, SILENT, type TokenCheck } from '@core/api-types';
import type { AccountBalance, TransactionKind } from '@core/endpoints/userdata';
import { EnvCtrl } from '@core/env-ctrl';
import { html } from '@core/markup';
import { PageLife } from '@core/page-life';
import { SESSION_OVER, whyUnknown } from '@core/soft-token';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { Busy } from './busy';
import { bankTime, formatDate, isInRange } from './dates';
import { accountDocument, loginDocument } from './documents';
import { type LimitRefusal, limitMessage } from './money/limit-message';
import { Fees } from './money/fees';
import { NavCtrl } from './nav-ctrl';
import { SubUser } from './session/sub-user';
import { reais } from './text';

interface SoftTokenGate {
  /** Begins with "Você precisa habilitar o seu Token para…". */
  message: string;
  /** Whether the edition's tester may pass without a soft token; true by default. */
  testerPasses?: boolean;
  /** Whether "Voltar" only closes the alert or also leaves the page. */
  back?: 'close' | 'leave';
  /** Where the soft-token page opens: above the services hub as the new root, or above the current page. */
  enable?: 'hub' | 'push';
  /** A check that the page has already started. It is repeated if it came to no result. */
  check?: Promise<TokenCheck>;
}

export interface Permission {
  anyOf: readonly string[];
  /** What the user wants to do; completes "Você não tem permissão para…". */
  purpose: string;
}

/** Operations that depend on the banks' hours, as the alerts name them: on holidays, after hours, and to schedule. */
const BANK_HOURS = {
  payment: ['pagamentos', 'pagamentos', 'do pagamento'],
  'external-transfer': ['envios de dinheiro', 'transferências', 'da transferência'],
};

/** Whether the check came to no result. */
const isUnknown = ({ isValid, now }: TokenCheck) => !isValid && now === false;

/** Conditions that a customer must meet to go on. A closed gate itself tells the customer why. */
@Injectable({ providedIn: 'root' })
export class Gates {
  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly envCtrl: EnvCtrl,
    private readonly fees: Fees,
    private readonly life: PageLife,
    private readonly navCtrl: NavCtrl,
    private readonly storage: Storage,
    private readonly subUser: SubUser,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  async softToken({
    message,
    testerPasses = true,
    back = 'close',
    enable = 'hub',
    check,
  }: SoftTokenGate): Promise<boolean> {
    let state = await check;
    if (!state || isUnknown(state)) state = await this.apiCtrl.stoken__verifyTokenValidity();
    if (state.isValid || (testerPasses && (await this.isTester()))) return true;
    const leave = back === 'leave' ? this.navCtrl.leaving() : undefined;
    if (isUnknown(state)) {
      // For an ended session, the check has shown a toast about a wrong password.
      this.utilToasts.clear('errors');
      // A customer who has a soft token must not be sent to enrol another one.
      this.utilAlerts.create({
        message: whyUnknown(state).join('</p><p>'),
        okButton: { label: 'Entendi', action: leave },
      });
      return false;
    }
    const page = screens.DashboardServicosToken00InicioPage;
    this.utilAlerts.create({
      message,
      okButton: {
        label: 'Habilitar Token',
        action: () =>
          enable === 'push' ? this.navCtrl.push(page) : this.navCtrl.rootThenPush(screens.DashboardServicosPage, page),
      },
      cancelButton: { label: 'Voltar', action: leave },
    });
    return false;
  }

  /** Whether the customer's documents are complete; undefined when the server does not say. */
  async documentsState({ displayToasts = false } = {}): Promise<boolean | undefined> {
    const user = await this.storage.get('general:data:user_info');
    if (!user) return undefined;
    const result = await this.apiCtrl.c(
      'signup:UserSignup_CheckSignupStage',
      { document: accountDocument(user) },
      { showLoader: false, displayToasts },
    );
    const stages = result.status === 'success' ? result.data?.attributtes : undefined;
    return stages && stages.completedUserSignupDocuments === true;
  }

  /** Closed only if documents are known to be missing: the server has the last word. `state` is an earlier result. */
  async documents({
    state,
    ok = 'close',
  }: {
    state: Promise<boolean | undefined>;
    ok?: 'close' | 'leave';
  }): Promise<boolean> {
    if ((await state) !== false || (await this.isTester())) return true;
    // Asks again: the approval may have come by e-mail while the customer stayed here.
    if (await this.documentsState()) return true;
    this.tellPending({ ok: ok === 'leave' ? this.navCtrl.leaving() : undefined });
    return false;
  }

  /** The account's status. Asks the server unless it is active: the approval may have come since the sign-in. */
  async status(): Promise<string | undefined> {
    const user = await this.storage.get('general:data:user_info');
    if (!user || user.status === 'active') return user?.status;
    const result = await this.apiCtrl.c('userdata:GetUserById', { userID: user.id }, SILENT);
    return result.status === 'success' ? result.data.status : user.status;
  }

  /** Says that the account is still being approved. */
  tellPending({ ok, cancel }: { ok?: () => unknown; cancel?: string } = {}) {
    this.utilAlerts.create({
      message:
        'Sua conta ainda está em processo de aprovação, você será comunicado por email quando sua adesão for aprovada!',
      okButton: { label: 'Ok', action: ok },
      cancelButton: cancel ? { label: cancel } : undefined,
    });
  }

  /**
   * Asks the server whether the customer's limits allow the transaction. A refusal is shown in an alert that leaves the
   * page, any other failure in a toast.
   */
  async limit({ kind, amount }: { kind: TransactionKind; amount: number }): Promise<boolean> {
    const user = await this.storage.get('general:data:user_info');
    if (!user) return false;
    const result = await this.apiCtrl.c(
      'userdata:CheckUserIsAboveTransactionLimits',
      { transaction: kind, customerId: user.id, requestData: { amount } },
      QUIET,
    );
    if (result.status === 'success') return true;
    if (result.errorType === 'no_limits') this.tellLimit({ transactionType: kind, ...result.errorData });
    else if (!result.errorMessage) void this.utilToasts.create('serverError');
    return false;
  }

  /** Shows which limit the transaction exceeds, and leaves the page. */
  tellLimit(refusal: LimitRefusal) {
    // The API client may already have shown a shorter toast about it.
    this.utilToasts.clear('errors');
    this.utilAlerts.create({
      message: limitMessage(refusal),
      okButton: { label: 'Entendi', action: this.navCtrl.leaving() },
    });
  }

  /**
   * Whether the banks take the operation now. If not, asks whether to schedule it for the next working day, unless the
   * customer has `agreed` to that before. Call it before the operation's first page and again before sending, outside
   * `Busy.run`, because it may wait for the customer.
   */
  async hours(kind: keyof typeof BANK_HOURS, { agreed = false } = {}): Promise<'now' | 'schedule' | 'no'> {
    const today = { date: formatDate('YMD', bankTime()) };
    const answers = await this.busy.run(this, () =>
      this.life.here(Promise.all([this.fees.hours(), this.apiCtrl.c('userdata:CheckForHoliday', today, SILENT)])),
    );
    if (!answers) return 'no'; // a second tap, while the first is under way
    const [hours, holiday] = answers;
    const [start, end] = [hours[`${kind}-starting-time`], hours[`${kind}-ending-time`]];
    // Whether it is a holiday may stay unknown: the server decides in the end.
    const isHoliday = holiday.status === 'success' && holiday.data;
    if (!isHoliday && isInRange({ date: bankTime(), weekday: [1, 5], time: [start, end] })) return 'now';
    if (agreed) return 'schedule';
    const [onHolidays, atHours, scheduled] = BANK_HOURS[kind];
    const reason = isHoliday
      ? `Hoje é feriado e não há horário para ${onHolidays}.`
      : html`O horário para realização de ${atHours} é das ${start}h às ${end}h.`;
    return new Promise((resolve) =>
      this.utilAlerts.create({
        message: `${reason}</p><p>Você deseja programar a realização automática ${scheduled} para o próximo dia útil?`,
        okButton: { label: 'Programar', action: () => resolve('schedule') },
        cancelButton: { label: 'Não', action: () => resolve('no') },
      }),
    );
  }

  /** Closed to the invited users of a company's account. */
  holder(): boolean {
    if (!this.envCtrl.isSubUser) return true;
    void this.utilToasts.say('tip', 'Funcionalidade disponível somente para a administração da conta.', 6000);
    return false;
  }

  /** Closed to invited users who have none of these permissions. */
  async permission({ anyOf, purpose }: Permission): Promise<boolean> {
    if (!this.envCtrl.isSubUser) return true;
    const isGranted = () => anyOf.some((name) => this.envCtrl.permissions.includes(name));
    if (isGranted()) return true;
    // The company may have granted one since: users who were refused ask for it and then try again.
    if ((await this.subUser.reload()) === undefined) return false;
    if (isGranted()) return true;
    const message = `Você não tem permissão para ${purpose}. Solicite acesso a administração.`;
    void this.utilToasts.say('tip', message, 6000);
    return false;
  }

  /** Closed to invited users: only the holder registers the Pix keys of a company's account. */
  keyRegistration(): boolean {
    if (!this.envCtrl.isSubUser) return true;
    const message =
      'Você não tem permissão para cadastrar chaves. Por favor, entre em contato com a administração de sua conta CNPJ e solicite o cadastro.';
    void this.utilToasts.say('tip', message, 6000);
    return false;
  }

  /** Closed while the account has no Pix key of its own; offers to register one. */
  async pixKey(message: string): Promise<boolean> {
    const result = await this.apiCtrl.c('pix:GetDictKeys');
    if (result.status === 'error') return false;
    if (result.data.length) return true;
    if (!this.keyRegistration()) return false;
    this.utilAlerts.create({
      message,
      okButton: {
        label: 'Cadastrar Chave',
        action: () => this.navCtrl.push(screens.DashboardPixGerenciamentoChaves01IntroPage),
      },
      cancelButton: { label: 'Voltar' },
    });
    return false;
  }

  /** Closed if the partner offers no card. While that is unknown, open only to customers who have one. */
  async cardProduct(): Promise<boolean> {
    const user = await this.storage.get('general:data:user_info');
    const hasCard = !!user?.cards?.some(({ cardOrigin }) => cardOrigin === 'internal');
    const result = await this.apiCtrl.c('userdata:RequestCardProductInfo', undefined, hasCard ? SILENT : QUIET);
    if (result.status === 'error') return hasCard;
    if (result.data.id) return true;
    void this.utilToasts.say(
      'tip',
      'Em breve, a solicitação de cartão estará disponível. Por favor, tente de novo posteriormente.',
      6000,
    );
    return false;
  }

  /** The balances. If they cannot be loaded, an alert says so and leaves the page, unless it is the only page. */
  async balance(): Promise<AccountBalance | undefined> {
    const result = await this.apiCtrl.c('userdata:GetAccountBalance', undefined, SILENT);
    if (result.status === 'success') return result.data;
    const why =
      result.errorType === 'unauthorized'
        ? SESSION_OVER
        : [
            'Não foi possível carregar o seu saldo.',
            'Por favor, verifique a sua conexão com a internet e tente novamente.',
          ];
    this.utilAlerts.create({
      message: why.join('</p><p>'),
      okButton: { label: 'Entendi', action: this.navCtrl.leaving() },
    });
    return undefined;
  }

  /** Checks a Pix amount against the partner's minimum and maximum, both inclusive; 0 or no value sets no bound. */
  async pixBounds(kind: 'pix-transfer' | 'pix-credit', amount: number): Promise<boolean> {
    const taxes = await this.fees.get();
    if (!taxes) {
      void this.utilToasts.create('serverError');
      return false;
    }
    const [min, max] = [Number(taxes[`${kind}-min`] ?? 0), Number(taxes[`${kind}-max`] ?? 0)];
    if (amount >= min && (!max || amount <= max)) return true;
    const bounds = max ? `entre ${reais(min)} e ${reais(max)}` : `de no mínimo ${reais(min)}`;
    void this.utilToasts.say('error', `O valor do pix deve ser ${bounds}`);
    return false;
  }

  /** Whether the edition's tester is signed in; false if the edition names none. */
  async isTester(): Promise<boolean> {
    const user = await this.storage.get('general:data:user_info');
    return !!this.apiCtrl.testerCPF && !!user && loginDocument(user) === this.apiCtrl.testerCPF;
  }
}
