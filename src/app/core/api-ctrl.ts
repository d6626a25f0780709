import { Injectable } from '@angular/core';
import { Http } from '@native/http';
import { deviceToken } from '@native/push';
import { SecureStore } from '@native/secure-store';
import { Storage } from '@native/storage';
import { matchesExample } from './answer';
import {
  QUIET,
  type ApiFailure,
  type AuthSecretEntry,
  type CallOptions,
  type ErrorEntry,
  type ErrorList,
  type PartnerTaxes,
  type RequestError,
  type RequestOptions,
  type TokenCheck,
  type WorkingTime,
} from './api-types';
import type { EndpointClient } from './endpoint';
import { endpoints, type Areas, type CallKey, type EndpointOf } from './endpoints';
import { CustomerRecord } from './customer-record';
import { EnvCtrl } from './env-ctrl';
import { mapError, type FailedReply } from './error-mapping';
import { Events } from './events';
import { Loading } from './loading';
import { offerReload } from './lost-code';
import { html } from './markup';
import { PageLife, type PageVisit } from './page-life';
import { SoftToken, whyUnknown } from './soft-token';
import { UtilAlerts } from './util-alerts';
import { UtilToasts } from './util-toasts';

type ActionOf<K> = K extends `${infer A extends keyof Areas}:${infer N}`
  ? `action__${N}` extends keyof EndpointOf<A>
    ? EndpointOf<A>[`action__${N}`] extends (this: infer T, ...args: infer P) => infer R
      ? { args: CallArgs<P, CallOptionsOf<T>>; result: Awaited<R> }
      : never
    : never
  : never;
/** An action that declares `params` on its `this` cannot be called without them. */
type CallOptionsOf<T> = T extends { params: infer Q }
  ? [options: CallOptions & { params: Q }]
  : [options?: CallOptions];
/** The action's argument, then the options of the call. */
type CallArgs<P extends unknown[], O extends unknown[]> = P extends []
  ? [argument?: undefined, ...options: O]
  : P extends [infer A]
    ? [argument: A, ...options: O]
    : [argument?: P[0], ...options: O];
type ResultOf<K extends CallKey> = ActionOf<K>['result'];

/** Enough for a slow payment on a bad connection. After it, the outcome is reported as unknown. */
const TIMEOUT = 60_000;

/** The app's only client of the platform's server. */
@Injectable({ providedIn: 'root' })
export class ApiCtrl implements EndpointClient {
  readonly eps = endpoints;
  readonly testerCPF: string;
  readonly baseURL: string;
  readonly partnerID: string;
  readonly subUserToken: string;
  readonly envType: 0 | 1;
  readonly envAppCnpj: boolean;

  /** For `stoken__register_authSecret`, which nothing calls yet; `birthDate` begins with "DD/MM/YYYY". */
  readonly registerData = { email: '', birthDate: '', securityAnswer: '' };
  partnerTaxes?: PartnerTaxes;
  workingTime?: WorkingTime;
  readonly softToken: SoftToken;
  /** Set in the client of a single call: the calling page, and the page or session that the response is for. */
  private callingPage?: PageVisit;
  private visit?: PageVisit;

  constructor(
    private readonly life: PageLife,
    private readonly loading: Loading,
    private readonly storage: Storage,
    private readonly secureStore: SecureStore,
    private readonly http: Http,
    private readonly events: Events,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
    private readonly envCtrl: EnvCtrl,
    private readonly customerRecord: CustomerRecord,
  ) {
    this.testerCPF = envCtrl.testerCPF;
    this.baseURL = envCtrl.baseURL;
    this.partnerID = envCtrl.partnerID;
    this.subUserToken = envCtrl.subUserToken;
    this.envType = envCtrl.envType;
    this.envAppCnpj = envCtrl.envAppCnpj;
    this.softToken = new SoftToken(storage, secureStore, envCtrl.envAppCnpj);
  }

  /**
   * Calls an operation by area and action: `c('pix:GetKeyInfo', { key })`. Resolves whatever the server answers, but
   * only while the calling page is on top; once that page is closed, fails with `PageLeft`.
   */
  async c<K extends CallKey>(key: K, ...args: ActionOf<K>['args']): Promise<ResultOf<K>> {
    const [argument, options = {}] = args as [unknown, CallOptions?];
    const { showLoader = true, displayToasts = true, forSession, params } = options;
    const [area, action] = key.split(':');
    // A nested call, such as the soft-token check, belongs to the same page.
    const client = Object.create(this) as ApiCtrl;
    client.callingPage ??= this.life.top;
    client.visit ??= forSession ? this.life.session : client.callingPage;
    const done = showLoader ? this.loading.open() : undefined;
    try {
      const load = Object.hasOwn(this.eps, area) ? this.eps[area as keyof Areas] : undefined;
      if (!load) throw new Error('invalid_endpoint');
      const Area = await load().catch(() => void offerReload(this.utilAlerts, this.utilToasts));
      // A browser loads an area's code on its first call. Without a connection, that call fails like any other.
      if (!Area) return await client.unsent(displayToasts);
      const endpoint = new Area(client);
      endpoint.params = params;
      endpoint.displayToasts = displayToasts;
      const run = (endpoint as unknown as Record<string, unknown>)[`action__${action}`];
      if (typeof run !== 'function') throw new Error('invalid_action');
      return (await run.call(endpoint, argument)) as ResultOf<K>;
    } finally {
      done?.();
    }
  }

  /** Reports a call that could not be sent, and returns its failure. */
  private async unsent(displayToasts: boolean, why?: ErrorEntry): Promise<ApiFailure> {
    if (this.visit) await this.life.turnOf(this.visit);
    const failure: ApiFailure = { status: 'error' };
    const note = (error: RequestError) => Object.assign(failure, error);
    this.handle__error({ status: 0, text: '', unsent: true }, why && { 0: why }, note, displayToasts);
    return failure;
  }

  /** Sends an endpoint's request; rejects with a `RequestError`. */
  async r(path: string, options: RequestOptions = {}): Promise<unknown> {
    const { method = 'GET', requestData = {}, requestParams, answer, errorList, displayToasts, details } = options;
    const requestHeaders = options.requestHeaders ?? { 'Content-Type': 'application/json' };
    const hasBody = method !== 'GET' && method !== 'DELETE';
    const query = queryText({ ...requestParams, ...(hasBody ? {} : requestData) });

    // The path is empty if one of its values was missing, or would have led to another path.
    let failure: FailedReply = { status: path ? 0 : 400, text: '' };
    if (path) {
      const request = {
        url: `${this.baseURL}/${path}${query && '?'}${query}`,
        method,
        headers: requestHeaders,
        body: hasBody ? JSON.stringify(requestData) : undefined,
        timeout: TIMEOUT,
      };
      // Without a response, the status stays 0.
      const response = await this.http.request(request).catch(() => undefined);
      if (this.visit) await this.life.turnOf(this.visit);
      if (response) {
        const { status, data } = response;
        const reply = status >= 200 && status < 300 ? readReply(data) : undefined;
        if (reply !== undefined && !isFault(reply) && (answer === undefined || matchesExample(reply, answer)))
          return reply;
        // A malformed success response is not trusted to explain its own failure.
        const refusal = status < 300 ? {} : (data ?? '');
        failure = { status, text: typeof refusal === 'string' ? refusal : JSON.stringify(refusal), details };
      }
    }
    return new Promise((_, reject) => this.handle__error(failure, errorList, reject, displayToasts));
  }

  async get__sessionToken(): Promise<string | false> {
    const token = await this.storage.get('general:data:session_token');
    if (!token) void this.utilToasts.create('serverError');
    return token || false;
  }

  handle__error(
    failure: FailedReply,
    errorList: ErrorList | undefined,
    reject: (error: RequestError) => void,
    displayToasts = true,
  ) {
    const error = mapError(failure, errorList, this.envAppCnpj);
    if (error.errorType === 'wrong_password') {
      this.handleWrongPassword(this.handleWrongPasswordMessage(failure.text));
    } else if (error.errorMessage && displayToasts && (!this.callingPage || this.callingPage === this.life.top)) {
      void this.utilToasts.say('error', html`${error.errorMessage}`);
    }
    reject(error);
  }

  /** How many wrong passwords the server has counted. */
  handleWrongPasswordMessage(text: string): number {
    const count = text.split('Password Invalid. (')[1];
    if (count !== undefined) return Number.parseInt(count[0], 10);
    return text.includes('Max number of tries exceeded.') ? 4 : 1;
  }

  handleWrongPassword(count: number) {
    const toast = (message: string) => this.utilToasts.say('error', message);
    if (count === 1) void toast('Senha incorreta. Tente novamente.');
    if (count === 2) void toast('Senha incorreta. Sua senha pode ser bloqueada.');
    if (count === 3) {
      this.utilAlerts.create({
        message: 'Senha incorreta.</p><p>Sua senha será bloqueada na próxima tentativa errada.',
        okButton: { label: 'Entendi' },
      });
    }
    if (count === 4) {
      void this.blockPassword();
      this.utilAlerts.create({
        message: 'Sua senha foi bloqueada!<br><br>Para desbloquear, será nescessário redefinir sua senha.',
        okButton: { label: 'Redefinir Senha', action: () => this.events.publish('user:maxTriesWrongPassword') },
      });
    }
  }

  /** Skipped while nobody is signed in here: another browser window may hold somebody else's session. */
  private async blockPassword() {
    if (!(await this.storage.get('general:data:session_token'))) return;
    await this.storage.set('general:status:password_is_blocked', true);
  }

  /** Whether the password can be used on this phone. If it is blocked, an alert tells the customer. */
  async check__passwordStatus(): Promise<boolean> {
    if (!(await this.storage.get('general:status:password_is_blocked'))) return true;
    await new Promise((resolve) => setTimeout(resolve, 500));
    const { attendance_email: email } = this.envCtrl;
    this.utilAlerts.create({
      message:
        'Sua senha está bloqueada!<br><br>Para desbloquear, entre em contato com o atendimento, informando seu nome' +
        `${this.envAppCnpj ? ', CNPJ' : ''} e CPF:<br><br>` +
        html`<a href="mailto:${email}">${email}</a>`,
      okButton: { label: 'Entendi' },
    });
    return false;
  }

  /** Asks the server whether the customer's soft token works on this phone. */
  stoken__verifyTokenValidity(): Promise<TokenCheck> {
    return this.softToken.check((authToken) => this.c('2fa:VerifyValidity', { authToken }, QUIET));
  }

  /** Returns the current soft-token code. Without one, a toast explains why. */
  async stoken__retrieve(displayToasts = true): Promise<string | ApiFailure> {
    const check = await this.stoken__verifyTokenValidity();
    if (check.isValid && check.token) return check.token;
    // If the session has expired, the check has already shown a toast about a wrong password.
    this.utilToasts.clear('errors');
    const errorMessage =
      check.now === false
        ? whyUnknown(check).join(' ')
        : 'Para realizar esta operação, você precisa habilitar o seu Token neste aparelho.';
    return this.unsent(displayToasts, { errorType: 'serverError', errorMessage });
  }

  /** Registers the soft token with `registerData`; null when that is not possible. */
  async stoken__register_authSecret(): Promise<AuthSecretEntry[] | null> {
    const deviceId = await this.setup__firebasePushNotification();
    const { email, birthDate, securityAnswer } = this.registerData;
    if (!securityAnswer) return null;
    const result = await this.c(
      '2fa:Register',
      { email, birthDate: birthDate.split(' ')[0].split('/').reverse().join('-'), securityAnswer, deviceId },
      QUIET,
    );
    return result.status === 'error' ? null : this.stoken__keepSecret(result.sharedsecret);
  }

  /** Stores a new soft-token secret on this phone; null when nobody is signed in. */
  async stoken__keepSecret(secret: string): Promise<AuthSecretEntry[] | null> {
    const user = await this.storage.get('general:data:user_info');
    if (!user) return null;
    this.customerRecord.change({ hasTwoFactorSecret: true });
    return this.softToken.add({ id: this.softToken.id(user), token: secret });
  }

  /** The phone's public IP address; null when no lookup service returns it. */
  async getIp(family: 'v4' | 'v6', position = 0, attempts = 1): Promise<{ data: string } | null> {
    try {
      const { status, data } = await this.http.request({
        url: this.envCtrl.ipLookup[family][position],
        method: 'GET',
        timeout: 5000,
      });
      if (status === 200) return { data: String(data) };
    } catch {
      // The other service may answer.
    }
    return attempts > 0 ? this.getIp(family, 1 - position, attempts - 1) : null;
  }

  /** The push token of this phone; fails when the push service gives none. */
  setup__firebasePushNotification(): Promise<string> {
    return deviceToken(this.secureStore);
  }
}

function queryText(values: Record<string, unknown>): string {
  return Object.entries(values)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(String(value))}`)
    .join('&');
}

/** An error code in the body means a failure, even if the HTTP status says success. */
const isFault = (reply: unknown) => Number((reply as { statusCode?: unknown }).statusCode) >= 400;

/** Parses a response; empty and plain texts mean success. Undefined if it is cut off or is a web page. */
function readReply(data: unknown): unknown {
  if (typeof data !== 'string') return data === null ? { status: 'success' } : data;
  try {
    return (JSON.parse(data) as unknown) ?? { status: 'success' };
  } catch {
    return /^\s*[<{[]/.test(data) ? undefined : { status: 'success' };
  }
}
