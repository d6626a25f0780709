import type { Answer } from './answer';
import type { ApiFailure, ApiResult, ErrorList, Method, Period, RequestError, RequestOptions } from './api-types';
import { clock } from './clock';
import { PageLeft } from './page-life';
import { GENERIC_ERROR } from './util-toasts';

/** What an endpoint needs from the API client. */
export interface EndpointClient {
  readonly partnerID: string;
  readonly subUserToken: string;
  r(path: string, options: RequestOptions): Promise<unknown>;
  get__sessionToken(): Promise<string | false>;
  stoken__retrieve(displayToasts: boolean): Promise<string | ApiFailure>;
  check__passwordStatus(): Promise<boolean>;
}

type WithCode = (code: string) => object;

export interface Action {
  method?: Method;
  /** Null if the `path` template has rejected a value: nothing is sent then. */
  path: string | null;
  query?: Record<string, unknown>;
  /** A function receives the current soft-token code; without one, nothing is sent. */
  body?: object | WithCode;
  /** What the response must contain; if it does not, the outcome is unknown. */
  answer?: unknown;
  errors?: ErrorList;
  /** `session` (the default) sends the partner and the session token, `partner` only the partner, `none` neither. */
  auth?: 'session' | 'partner' | 'none';
  /** Refused on this phone while the password is blocked. */
  gate?: boolean;
  /** Sends no content type. */
  untyped?: boolean;
}

/** One area of the platform's server; `ApiCtrl` creates a new instance for each call. */
export abstract class Endpoint {
  params?: Record<string, unknown>;
  /** Applies to this call only. */
  displayToasts = true;

  constructor(protected readonly ctrl: EndpointClient) {}

  /** The usual way to send an action: the response becomes `data`. */
  protected send<T = unknown>(action: Action & Answer<T>): Promise<ApiResult<T>> {
    return this.request<T>(action);
  }

  /** For the few actions that resolve with the response itself. */
  protected async reply<T extends object = object>(
    action: Action & Answer<T>,
  ): Promise<(T & { status?: 'success' }) | ApiFailure> {
    const result = await this.send<T>(action);
    return result.status === 'success' ? result.data : result;
  }

  /** For the few actions that resolve without data. */
  protected async done(action: Action): Promise<{ status: 'success' } | ApiFailure> {
    const result = await this.send(action);
    return result.status === 'success' ? { status: 'success' } : result;
  }

  /** Like `send`, with the server's details of a refusal in `errorData`, for the caller to explain. */
  protected attempt<T = unknown>(action: Action & Answer<T>): Promise<ApiResult<T>> {
    return this.request<T>(action, true);
  }

  private async request<T>(action: Action, details = false): Promise<ApiResult<T>> {
    const { method = 'GET', auth = 'session', answer, body, errors, query } = action;
    if (action.gate && !(await this.ctrl.check__passwordStatus())) {
      return { status: 'error', errorType: 'password_is_blocked' };
    }
    const session = auth === 'session' ? await this.ctrl.get__sessionToken() : '';
    if (session === false) return { status: 'error', errorType: 'serverError', errorMessage: GENERIC_ERROR };
    const code = typeof body === 'function' ? await this.ctrl.stoken__retrieve(this.displayToasts) : '';
    if (typeof code !== 'string') return code;

    const requestHeaders: Record<string, string> = action.untyped ? {} : { 'Content-Type': 'application/json' };
    if (auth !== 'none') requestHeaders['partner'] = this.ctrl.partnerID;
    if (auth === 'session') requestHeaders['authorization'] = session;
    try {
      const data = await this.ctrl.r(action.path ?? '', {
        method,
        requestHeaders,
        requestData: typeof body === 'function' ? (body as WithCode)(code) : body,
        requestParams: query,
        answer,
        errorList: errors,
        details,
        displayToasts: this.displayToasts,
      });
      return { status: 'success', data: data as T };
    } catch (error) {
      if (error instanceof PageLeft) throw error;
      return { status: 'error', ...(error as RequestError) };
    }
  }
}

/** Adds the soft-token code and the time to a copy of the argument: the caller's object never holds the code. */
export const withToken =
  (arg: object) =>
  (token: string): object => ({ ...arg, token, now: new Date().toISOString() });

const DAY = 24 * 60 * 60_000;
const dayAt = (time: number, minutesWest = 0) => new Date(time - minutesWest * 60_000).toISOString().slice(0, 10);

/**
 * Picks the dates for a query from a record that may hold more. The dates are days in the phone's time zone. While the
 * server's date differs, in Manaus before midnight or in Lisbon after it, a period that includes today is extended to
 * cover the latest payments.
 */
export function period({ startDate, endDate }: Period) {
  const here = dayAt(Date.now(), new Date().getTimezoneOffset());
  const there = dayAt(clock.now(), 180);
  return {
    startDate: startDate === here && there < here ? there : startDate,
    endDate: endDate >= here && there > here ? dayAt(Date.parse(endDate) + DAY) : endDate,
  };
}
