import type { HttpReply, HttpRequest } from '@native/http';
import type { SecureStore } from '@native/secure-store';
import type { Storage } from '@native/storage';
import { ApiCtrl } from '../api-ctrl';
import { CustomerRecord } from '../customer-record';
import { EnvCtrl } from '../env-ctrl';
import { Events } from '../events';
import { Loading } from '../loading';
import { PageLife } from '../page-life';
import type { AlertOptions, UtilAlerts } from '../util-alerts';
import type { ToastType, UtilToasts } from '../util-toasts';

export const SESSION = 'session-token';
/** The customer's soft-token secret, from which the codes in requests are made. */
const SECRET = 'JBSWY3DPEHPK3PXP';

/** An in-memory key-value store, which also stands in for the secure one. */
export function memoryStore(values: Record<string, unknown> = {}) {
  const items = new Map(Object.entries(values));
  return {
    items,
    get: (key: string) => Promise.resolve(structuredClone(items.get(key) ?? null)),
    set: (key: string, value: unknown) => Promise.resolve(void items.set(key, structuredClone(value))),
    remove: (key: string) => Promise.resolve(void items.delete(key)),
    change: (key: string, edit: (value: never) => unknown) => void items.set(key, edit(items.get(key) as never)),
  };
}

interface Sent {
  /** Method and path, without the server's address: "POST pix/dict/keys". */
  request: string;
  headers: Record<string, string>;
  body: unknown;
}

/**
 * An API client with a signed-in customer whose soft token works, and a server that answers `reply` and records the
 * requests in `sent`. Soft-token checks always succeed, and are recorded in `checks`.
 */
export function recorder(reply: HttpReply | Error | (() => Promise<HttpReply>) = { status: 200, data: '{}' }) {
  const storage = memoryStore({
    'general:data:session_token': SESSION,
    'general:data:user_info': { id: 'customer-1', cpf: '52998224725', cnpj: '11222333000181' },
  });
  const secureStore = memoryStore({ 'general:data:auth_secret': [{ id: '52998224725', token: SECRET }] });
  const sent: Sent[] = [];
  const checks: Sent[] = [];
  const toasts: { type: ToastType; message?: string }[] = [];
  const alerts: AlertOptions[] = [];
  const http = {
    request({ url, method, headers = {}, body }: HttpRequest): Promise<HttpReply> {
      const isCheck = url.includes('/2fa/verifyValidity/');
      (isCheck ? checks : sent).push({
        request: `${method} ${url.replace('/api/', '')}`,
        headers,
        body: body === undefined ? undefined : (JSON.parse(body) as unknown),
      });
      if (isCheck) return Promise.resolve({ status: 200, data: JSON.stringify({ isValid: true, now: Date.now() }) });
      if (typeof reply === 'function') return reply();
      return reply instanceof Error ? Promise.reject(reply) : Promise.resolve(reply);
    },
  };
  const env = new EnvCtrl();
  const events = new Events();
  const life = new PageLife();
  const apiCtrl = new ApiCtrl(
    life,
    new Loading(life),
    storage as unknown as Storage,
    secureStore as unknown as SecureStore,
    http,
    events,
    { create: (options: AlertOptions) => alerts.push(options) } as unknown as UtilAlerts,
    {
      create: (type: ToastType) => Promise.resolve(toasts.push({ type })),
      say: (type: ToastType, message: string) => Promise.resolve(toasts.push({ type, message })),
      clear: () => toasts.splice(0),
    } as unknown as UtilToasts,
    env,
    new CustomerRecord(storage as unknown as Storage),
  );
  return { apiCtrl, life, storage, secureStore, events, env, sent, checks, toasts, alerts };
}

/** A refusal in the server's format. */
export const refusal = (statusCode: number, message?: string, data?: unknown): HttpReply => ({
  status: statusCode,
  data: JSON.stringify({ statusCode, message, data }),
});
