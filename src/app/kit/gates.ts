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
  /** Begins "Você precisa habilitar o seu Token para…". */
  message: string;
  /** The edition's tester needs no soft token here; true unless said otherwise. */
  testerPasses?: boolean;
  /** What "Voltar" does. */
  back?: 'close' | 'leave';
  /** Whether the services hub becomes the root below the soft-token page. */
  enable?: 'hub' | 'push';
  /** A check that the page has already started; one that failed is made again. */
  check?: Promise<TokenCheck>;
}

export interface Permission {
  anyOf: readonly string[];
  /** What the user wants to do: "Você não tem permissão para…". */
  purpose: string;
}

/** What the banks only take on working days, as the alert names it: the operations, and the one to schedule. */
const BANK_HOURS = {
  payment: ['pagamentos', 'pagamentos', 'do pagamento'],
  'external-transfer': ['envios de dinheiro', 'transferências', 'da transferência'],
};

/** The server has not answered. */
const isUnknown = ({ isValid, now }: TokenCheck) => !isValid && now === false;

/** What has to be in place before a customer may go on. Each answers true, or has told the customer why not. */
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
      // The check has called an ended session a wrong password.
      this.utilToasts.clear('errors');
      // Who has a soft token must not be sent to enrol another one.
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

  /** Closed only when the documents are known to be missing: the server decides in the end. `state` is from before. */
  async documents({
    state,
    ok = 'close',
  }: {
    state: Promise<boolean | undefined>;
    ok?: 'close' | 'leave';
  }): Promise<boolean> {
    if ((await state) !== false || (await this.isTester())) return true;
    // The approval comes by e-mail, and the customer goes on where they were.
    if (await this.documentsState()) return true;
    this.tellPending({ ok: ok === 'leave' ? this.navCtrl.leaving() : undefined });
    return false;
  }

  /** How the account stands. The approval may come while somebody is signed in, so that only the server knows of it. */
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
   * Asks the server whether the customer's limits allow the transaction; a refusal leaves the page. Silent, no other
   * failure is told.
   */
  async limit({ kind, amount, silent }: { kind: TransactionKind; amount: number; silent?: boolean }): Promise<boolean> {
    const user = await this.storage.get('general:data:user_info');
    if (!user) return false;
    const result = await this.apiCtrl.c(
      'userdata:CheckUserIsAboveTransactionLimits',
      { transaction: kind, customerId: user.id, requestData: { amount } },
      silent ? SILENT : QUIET,
    );
    if (result.status === 'success') return true;
    if (result.errorType === 'no_limits') this.tellLimit({ transactionType: kind, ...result.errorData });
    else if (!silent && !result.errorMessage) void this.utilToasts.create('serverError');
    return false;
  }

  /** Says which limit a transaction would pass, and leaves the page. */
  tellLimit(refusal: LimitRefusal) {
    // The API client may have told it already, in fewer words.
    this.utilToasts.clear('errors');
    this.utilAlerts.create({
      message: limitMessage(refusal),
      okButton: { label: 'Entendi', action: this.navCtrl.leaving() },
    });
  }

  /**
   * Whether the banks take it now; else the customer may schedule it for the next working day, and is not asked again
   * who has `agreed` to that. Call it outside `Busy.run`, for it may wait for their answer: before the way to an
   * operation begins, and once more before it is sent.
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

  /** Closed to the users whom a company has invited to its account. */
  holder(): boolean {
    if (!this.envCtrl.isSubUser) return true;
    void this.utilToasts.say('tip', 'Funcionalidade disponível somente para a administração da conta.', 6000);
    return false;
  }

  /** Closed to invited users to whom the company has given none of these permissions. */
  async permission({ anyOf, purpose }: Permission): Promise<boolean> {
    if (!this.envCtrl.isSubUser) return true;
    const isGranted = () => anyOf.some((name) => this.envCtrl.permissions.includes(name));
    if (isGranted()) return true;
    // Whoever was refused has asked the administration since, and tries again as soon as it has said yes.
    if ((await this.subUser.reload()) === undefined) return false;
    if (isGranted()) return true;
    const message = `Você não tem permissão para ${purpose}. Solicite acesso a administração.`;
    void this.utilToasts.say('tip', message, 6000);
    return false;
  }

  /** The keys of a company's account are registered by its holder. */
  keyRegistration(): boolean {
    if (!this.envCtrl.isSubUser) return true;
    const message =
      'Você não tem permissão para cadastrar chaves. Por favor, entre em contato com a administração de sua conta CNPJ e solicite o cadastro.';
    void this.utilToasts.say('tip', message, 6000);
    return false;
  }

  /** Money moves by Pix only where the account has a key of its own. */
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

  /** Cards are there for customers whose partner offers one; while that is not known, for those who have one. */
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

  /** The balances; when they cannot be had, an alert says so and leaves the page (on the last page it only closes). */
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

  /** Tests a Pix amount against the partner's bounds, both of which are allowed; a bound that is not set, or 0, refuses nothing. */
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

  /** An empty setting matches nobody, nor does a customer who is not known yet. */
  async isTester(): Promise<boolean> {
    const user = await this.storage.get('general:data:user_info');
    return !!this.apiCtrl.testerCPF && !!user && loginDocument(user) === this.apiCtrl.testerCPF;
  }
}
