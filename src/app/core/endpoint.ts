import type { Answer } from './answer';
import type { ApiFailure, ApiResult, ErrorList, Method, Period, RequestError, RequestOptions } from './api-types';
import { clock } from './clock';
import { PageLeft } from './page-life';
import { GENERIC_ERROR } from './util-toasts';

/** What an endpoint needs of the API client. */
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
  /** From the `path` template: null is refused before anything is sent. */
  path: string | null;
  query?: Record<string, unknown>;
  /** A function gets the current soft-token code, and nothing is sent without one. */
  body?: object | WithCode;
  /** What the reply must hold; any other is a broken answer, whose outcome nobody knows. */
  answer?: unknown;
  errors?: ErrorList;
  /** `session` by default; `partner` names only the partner, `none` nobody. */
  auth?: 'session' | 'partner' | 'none';
  /** Refused on this phone while the password is blocked. */
  gate?: boolean;
  /** A read that names no content type. */
  untyped?: boolean;
}

/** One area of the platform's server; `ApiCtrl` makes a fresh one for each call. */
export abstract class Endpoint {
  params?: Record<string, unknown>;
  /** Belongs to this call: another call's failure shows its own toast. */
  displayToasts = true;

  constructor(protected readonly ctrl: EndpointClient) {}

  /** The common form of an action: the reply becomes `data`. */
  protected send<T = unknown>(action: Action & Answer<T>): Promise<ApiResult<T>> {
    return this.request<T>(action);
  }

  /** For the few actions whose success is the server's reply itself. */
  protected async reply<T extends object = object>(
    action: Action & Answer<T>,
  ): Promise<(T & { status?: 'success' }) | ApiFailure> {
    const result = await this.send<T>(action);
    return result.status === 'success' ? result.data : result;
  }

  /** For the few actions whose success says nothing more. */
  protected async done(action: Action): Promise<{ status: 'success' } | ApiFailure> {
    const result = await this.send(action);
    return result.status === 'success' ? { status: 'success' } : result;
  }

  /** Like `send`, with the server's details of a refusal in `errorData`, for the caller to word. */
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

/** The argument with the soft-token code, in a record of its own: the caller's never holds the code. */
export const withToken =
  (arg: object) =>
  (token: string): object => ({ ...arg, token, now: new Date().toISOString() });

const DAY = 24 * 60 * 60_000;
const dayAt = (time: number, minutesWest = 0) => new Date(time - minutesWest * 60_000).toISOString().slice(0, 10);

/**
 * The query of a period: callers hand over records that hold more. Their days are the phone's. Where today is another day
 * for the server, in Manaus before midnight or in Lisbon after it, what has just been paid belongs to today all the same.
 */
export function period({ startDate, endDate }: Period) {
  const here = dayAt(Date.now(), new Date().getTimezoneOffset());
  const there = dayAt(clock.now(), 180);
  return {
    startDate: startDate === here && there < here ? there : startDate,
    endDate: endDate >= here && there > here ? dayAt(Date.parse(endDate) + DAY) : endDate,
  };
}
