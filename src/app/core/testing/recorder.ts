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
/** What the recorder answers a soft-token check with, and so the code that an action sends. */
const SECRET = 'JBSWY3DPEHPK3PXP';

/** A key-value store in memory; serves as the secure one too. */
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
  /** "POST pix/dict/keys", below the server's address. */
  request: string;
  headers: Record<string, string>;
  body: unknown;
}

/**
 * An API client with a signed-in customer whose soft token works, in front of a server that answers `reply`
 * and writes down what it was sent. Soft-token checks always pass, and stand in a list of their own.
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

/** A refusal as the server words it. */
export const refusal = (statusCode: number, message?: string, data?: unknown): HttpReply => ({
  status: statusCode,
  data: JSON.stringify({ statusCode, message, data }),
});
