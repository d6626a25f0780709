import type { ApiResult } from '@core/api-types';
import { Loading } from '@core/loading';
import { PageLife } from '@core/page-life';
import { memoryStore } from '@core/testing/recorder';
import type { AlertOptions, UtilAlerts } from '@core/util-alerts';
import { GENERIC_ERROR, type UtilToasts } from '@core/util-toasts';
import type { Storage } from '@native/storage';
import { Busy } from './busy';
import type { NavCtrl } from './nav-ctrl';
import { Once } from './once';

const PAID: ApiResult<string> = { status: 'success', data: 'receipt' };
const LOST: ApiResult<string> = {
  status: 'error',
  errorType: 'unidentified',
  errorMessage: GENERIC_ERROR,
  uncertain: true,
};
const REFUSED: ApiResult<string> = { status: 'error', errorType: 'not_enough_funds', errorMessage: 'Sem saldo' };

function setup(...answers: ApiResult<string>[]) {
  const alerts: AlertOptions[] = [];
  const toasts = vi.fn();
  const clear = vi.fn();
  const open = vi.fn();
  const proof = { where: 'o seu extrato', label: 'Ver extrato', open };
  const life = new PageLife();
  const loading = new Loading(life);
  const storage = memoryStore();
  const signIn = (cpf: string) => storage.set('general:data:user_info', { cpf });
  /** The app as it is after a start. */
  const start = () =>
    new Once(
      new Busy(life, loading, { clear: () => undefined } as UtilToasts),
      { settled: async () => undefined } as NavCtrl,
      storage as unknown as Storage,
      { create: (options: AlertOptions) => alerts.push(options) } as unknown as UtilAlerts,
      { create: toasts, clear } as unknown as UtilToasts,
    );
  const once = start();
  const send = vi.fn(async () => answers.shift()!);
  const pay = (page: object, name = 'ana 10', app = once) => app.send(page, { name, proof, send });
  return { once, start, signIn, storage, alerts, toasts, clear, open, loading, send, pay };
}

describe('Once', () => {
  it('sends once for a double tap, and never again from a page that has paid', async () => {
    const { pay, send, loading } = setup(PAID, PAID);
    const page = {};
    expect(await Promise.all([pay(page), pay(page)])).toEqual(['receipt', undefined]);
    expect(await pay(page)).toBeUndefined();
    expect(send).toHaveBeenCalledOnce();
    expect(loading.active()).toBe(false);
  });

  it('lets a refused payment be tried again', async () => {
    const { pay, alerts } = setup(REFUSED, PAID);
    const page = {};
    expect(await pay(page)).toBeUndefined();
    expect(await pay(page)).toBe('receipt');
    expect(alerts).toEqual([]);
  });

  it('asks before it repeats a payment whose answer was lost, also from a new page', async () => {
    const { pay, send, alerts, clear, open } = setup(LOST, PAID);
    expect(await pay({})).toBeUndefined();
    expect(alerts[0].message).toContain('confira o seu extrato');
    expect(clear).toHaveBeenCalledTimes(2); // the second time for the API client's "something went wrong"

    const second = pay({});
    await vi.waitFor(() => expect(alerts).toHaveLength(2));
    alerts[1].okButton.action();
    expect(await second).toBeUndefined();
    expect(open).toHaveBeenCalledOnce();
    expect(send).toHaveBeenCalledOnce();

    const third = pay({});
    await vi.waitFor(() => expect(alerts).toHaveLength(3));
    alerts[2].cancelButton?.action?.(); // also what the phone's back button means
    expect(await third).toBeUndefined();
    expect(send).toHaveBeenCalledOnce();

    const fourth = pay({});
    await vi.waitFor(() => expect(alerts).toHaveLength(4));
    alerts[3].otherButton?.action();
    expect(await fourth).toBe('receipt');
  });

  it('leaves the word to the server that has the payment under way, and asks all the same', async () => {
    const { pay, alerts } = setup({ ...LOST, errorMessage: 'Confirmaremos em instantes.' }, PAID);
    await pay({});
    expect(alerts).toEqual([]);
    void pay({});
    await vi.waitFor(() => expect(alerts[0]?.message).toContain('Você já enviou esta operação'));
  });

  it('sends nothing when the page that follows cannot be loaded', async () => {
    const { once, send } = setup(PAID);
    const next = () => Promise.reject(new Error('offline'));
    const proof = { where: '', label: '', open: () => undefined };
    await expect(once.send({}, { name: 'ana 10', proof, next, send })).rejects.toThrow('offline');
    expect(send).not.toHaveBeenCalled();
  });

  it('does not ask about another payment, nor another customer, nor the next day', async () => {
    vi.useFakeTimers({ toFake: ['Date'] });
    const { pay, signIn, storage, alerts } = setup(LOST, PAID, PAID, PAID);
    await signIn('1');
    await pay({});
    expect(await pay({}, 'rui 10')).toBe('receipt');
    await signIn('2');
    expect(await pay({})).toBe('receipt');
    await signIn('1');
    vi.advanceTimersByTime(24 * 60 * 60 * 1000);
    expect(await pay({})).toBe('receipt');
    expect(alerts).toHaveLength(1);
    expect(JSON.stringify([...storage.items])).not.toContain('ana');
    vi.useRealTimers();
  });

  it('asks also when the app was closed before the answer came, and after a later try was refused', async () => {
    const { start, pay, send, alerts } = setup(REFUSED);
    send.mockImplementationOnce(() => new Promise(() => undefined));
    void pay({});
    await vi.waitFor(() => expect(send).toHaveBeenCalledOnce());

    const again = pay({}, undefined, start());
    await vi.waitFor(() => expect(alerts).toHaveLength(1));
    alerts[0].otherButton?.action();
    expect(await again).toBeUndefined();

    void pay({}, undefined, start());
    await vi.waitFor(() => expect(alerts).toHaveLength(2));
    expect(send).toHaveBeenCalledTimes(2);
  });

  it('says so when nothing was sent for want of a soft token', async () => {
    const { pay, toasts } = setup({ status: 'error', errorType: 'serverError' });
    await pay({});
    expect(toasts).toHaveBeenCalledWith('serverError');
  });
});
