import type { ApiResult } from '../core/api-types';
import { Loading } from '../core/loading';
import type { AlertOptions, UtilAlerts } from '../core/util-alerts';
import { GENERIC_ERROR, type UtilToasts } from '../core/util-toasts';
import { Busy } from './busy';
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
  const loading = new Loading();
  const once = new Once(
    new Busy(loading),
    { create: (options: AlertOptions) => alerts.push(options) } as unknown as UtilAlerts,
    { create: toasts, clear } as unknown as UtilToasts,
  );
  const send = vi.fn(async () => answers.shift()!);
  const pay = (page: object, name = 'ana 10') => once.send(page, { name, proof, send });
  return { once, alerts, toasts, clear, open, loading, send, pay };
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
    alerts[1].okButton.action();
    expect(await second).toBeUndefined();
    expect(open).toHaveBeenCalledOnce();
    expect(send).toHaveBeenCalledOnce();

    const third = pay({});
    alerts[2].cancelButton?.action?.(); // also what the phone's back button means
    expect(await third).toBeUndefined();
    expect(send).toHaveBeenCalledOnce();

    const fourth = pay({});
    alerts[3].otherButton?.action();
    expect(await fourth).toBe('receipt');
  });

  it('leaves the word to the server that has the payment under way, and asks all the same', async () => {
    const { pay, alerts } = setup({ ...LOST, errorMessage: 'Confirmaremos em instantes.' }, PAID);
    await pay({});
    expect(alerts).toEqual([]);
    void pay({});
    expect(alerts[0].message).toContain('Você já enviou esta operação');
  });

  it('sends nothing when the page that follows cannot be loaded', async () => {
    const { once, send } = setup(PAID);
    const next = () => Promise.reject(new Error('offline'));
    const proof = { where: '', label: '', open: () => undefined };
    await expect(once.send({}, { name: 'ana 10', proof, next, send })).rejects.toThrow('offline');
    expect(send).not.toHaveBeenCalled();
  });

  it('does not ask about another payment, nor the next customer', async () => {
    const { once, pay, alerts } = setup(LOST, PAID, PAID);
    await pay({});
    expect(await pay({}, 'rui 10')).toBe('receipt');
    once.forget();
    expect(await pay({})).toBe('receipt');
    expect(alerts).toHaveLength(1);
  });

  it('says so when nothing was sent for want of a soft token', async () => {
    const { pay, toasts } = setup({ status: 'error', errorType: 'serverError' });
    await pay({});
    expect(toasts).toHaveBeenCalledWith('serverError');
  });
});
