import type { ApiFailure, ApiResult } from '@core/api-types';
import { Loading } from '@core/loading';
import { PageLife, PageVisit } from '@core/page-life';
import { memoryStore } from '@core/testing/recorder';
import type { AlertOptions, UtilAlerts } from '@core/util-alerts';
import { GENERIC_ERROR, type UtilToasts } from '@core/util-toasts';
import type { Storage } from '@native/storage';
import { Busy } from './busy';
import { dayjs } from './dates';
import { periodFault } from './lists/period-fields';
import type { NavCtrl } from './nav-ctrl';
import { Once, daysSince, payment } from './once';

type Reply = ApiResult<string> | undefined;
const PAID: Reply = { status: 'success', data: 'receipt' };
const failed = (failure: Partial<ApiFailure>): Reply => ({ status: 'error', ...failure });
const LOST = failed({ errorType: 'unidentified', errorMessage: GENERIC_ERROR, uncertain: true });
const REFUSED = failed({ errorType: 'not_enough_funds', errorMessage: 'Sem saldo.' });
const ABOVE_LIMIT = failed({ errorData: { transactionType: 'bank-transfer', aboveMaxValue: true } });

function setup(...answers: Reply[]) {
  const alerts: AlertOptions[] = [];
  const toasts = vi.fn();
  const clear = vi.fn();
  const open = vi.fn();
  const proof = { where: 'o seu extrato', label: 'Ver extrato', open };
  const life = new PageLife();
  const loading = new Loading(life);
  const storage = memoryStore();
  const signIn = (cpf: string) => storage.set('general:data:user_info', { cpf });
  /** Simulates a start of the app. */
  const start = () =>
    new Once(
      new Busy(life, loading, { clear: () => undefined } as UtilToasts),
      life,
      { settled: async () => undefined } as NavCtrl,
      storage as unknown as Storage,
      { create: (options: AlertOptions) => alerts.push(options) } as unknown as UtilAlerts,
      { create: toasts, clear } as unknown as UtilToasts,
    );
  const once = start();
  const send = vi.fn(async () => answers.shift());
  const pay = async (page: object = {}, name = 'ana 10', app = once) =>
    (await app.send(page, { name, proof, send }))?.data;
  /** Waits for alert number `count`, and taps one of its buttons. */
  const answer = async (count: number, button: 'okButton' | 'otherButton' | 'cancelButton') => {
    await vi.waitFor(() => expect(alerts).toHaveLength(count));
    alerts.at(-1)![button]?.action?.();
  };
  return { once, start, signIn, storage, alerts, toasts, clear, open, life, loading, send, pay, answer };
}

describe('Once', () => {
  it('sends once for a double tap, and never again from a page that has paid', async () => {
    const { pay, send, loading } = setup(PAID, PAID);
    const page = {};
    expect(await Promise.all([pay(page), pay(page), pay({})])).toEqual(['receipt', undefined, undefined]);
    expect(await pay(page)).toBeUndefined();
    expect(send).toHaveBeenCalledOnce();
    expect(loading.active()).toBe(false);
    expect(await pay()).toBe('receipt'); // a new page is a new payment
  });

  it('does not block other operations of the same page', async () => {
    const { pay, send } = setup(PAID, PAID, LOST, LOST);
    const page = {};
    expect(await Promise.all([pay(page, 'request 1'), pay(page, 'request 2')])).toEqual(['receipt', 'receipt']);
    await Promise.all([pay(page, 'request 1'), pay(page, 'request 2')]); // both stay accepted
    await Promise.all([pay(page, 'request 3'), pay(page, 'request 4')]);
    void pay({}, 'request 3');
    void pay({}, 'request 4');
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(send).toHaveBeenCalledTimes(4);
  });

  it.each<[what: string, answer: Reply, first: string, second: string]>([
    ['a refusal', REFUSED, '', 'Esta nova tentativa não foi concluída. Sem saldo.'],
    ['a refusal without a message', failed({}), 'serverError', 'Esta nova tentativa não foi concluída.'],
    [
      'a limit',
      ABOVE_LIMIT,
      'O valor da TED ultrapassou o limite',
      'Esta nova tentativa não foi concluída. O valor da',
    ],
    // These have already been shown to the customer.
    ['a wrong password', failed({ errorType: 'wrong_password' }), '', ''],
    ['a blocked password', failed({ errorType: 'password_is_blocked' }), '', ''],
    ['a refusal that the page has shown itself', undefined, '', ''],
  ])('handles %s without reporting an earlier attempt of unknown outcome as failed', async (_, reply, ...texts) => {
    for (const [wasLost, text] of texts.entries()) {
      const { pay, answer, alerts, toasts, send } = setup(...(wasLost ? [LOST] : []), reply, PAID);
      const page = {};
      if (wasLost) await pay(page);
      const again = pay(page);
      if (wasLost) await answer(2, 'otherButton');
      expect(await again).toBeUndefined();
      const told = [
        ...(toasts.mock.calls.flat() as string[]),
        ...alerts.slice(wasLost && 2).map(({ message }) => message),
      ];
      expect(told).toHaveLength(text ? 1 : 0);
      expect(told.join()).toContain(text);

      alerts.length = 0;
      const last = pay(page);
      if (wasLost) await answer(1, 'otherButton'); // the first outcome is still unknown
      expect(await last).toBe('receipt');
      expect(send).toHaveBeenCalledTimes(wasLost ? 3 : 2);
    }
  });

  it.each([
    ['a lost response', LOST, 'Ainda não recebemos a confirmação desta operação'],
    [
      'a payment still in progress on the server',
      failed({ errorMessage: 'Em <instantes>.', uncertain: 'under-way' }),
      'Em &lt;instantes&gt;.',
    ],
    ['a server error', failed({ errorMessage: 'Sem proposta.', uncertain: true }), 'Ainda não recebemos'],
  ])('asks before sending again after %s, even from a new page', async (_, reply, text) => {
    const { pay, send, alerts, clear, open, answer } = setup(reply, PAID);
    expect(await pay()).toBeUndefined();
    expect(alerts[0].message).toContain(text);
    expect(alerts[0].message).toContain('confira o seu extrato');
    expect(clear).toHaveBeenCalledTimes(2); // the second time for the API client's error toast

    const second = pay();
    await answer(2, 'okButton');
    expect(await second).toBeUndefined();
    expect(open).toHaveBeenCalledOnce();

    const third = pay();
    await answer(3, 'cancelButton'); // the phone's back button does the same
    expect(await third).toBeUndefined();
    expect(send).toHaveBeenCalledOnce();

    const fourth = pay();
    await answer(4, 'otherButton');
    expect(await fourth).toBe('receipt');
    expect(await pay()).toBeUndefined(); // settled: sent without a question
    expect(send).toHaveBeenCalledTimes(3);
  });

  it('asks once for a double tap', async () => {
    const { pay, send, alerts, answer } = setup(LOST, PAID, PAID);
    const page = {};
    await pay(page);
    const taps = [pay(page), pay(page)];
    await answer(2, 'otherButton');
    expect(await Promise.all(taps)).toEqual(['receipt', undefined]);
    expect([alerts.length, send.mock.calls.length]).toEqual([2, 2]);
  });

  it('sends nothing if the next page cannot be loaded, and then allows another attempt', async () => {
    const { once, pay, send, loading } = setup(PAID);
    const next = () => Promise.reject(new Error('offline'));
    const page = {};
    await expect(once.send(page, { name: 'ana 10', proof: { where: '' }, next, send })).rejects.toThrow('offline');
    expect(send).not.toHaveBeenCalled();
    expect(loading.holds()).toBe(false);
    expect(await pay(page)).toBe('receipt');
  });

  it('still asks weeks later, but not for another payment or another customer', async () => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 2, 5, 14, 32) });
    const { pay, signIn, storage, alerts, open, answer } = setup(LOST, PAID, PAID, REFUSED, PAID);
    await signIn('1');
    await pay();
    const [id] = Object.keys((await storage.get('general:data:unsettled_operations')) as object);
    expect(JSON.stringify([...storage.items]) + atob(id)).not.toContain('ana');
    expect(await pay({}, 'rui 10')).toBe('receipt');
    await signIn('2');
    expect(await pay()).toBe('receipt');
    await signIn('1');
    vi.setSystemTime(new Date(2027, 3, 5));
    const refused = pay();
    await answer(2, 'otherButton');
    expect(await refused).toBeUndefined();
    const later = pay();
    await answer(4, 'otherButton');
    expect(alerts[3].message).toContain('em 05/03 às 14:32');
    alerts[2].okButton.action!();
    expect(open).toHaveBeenCalledExactlyOnceWith(new Date(2027, 2, 5, 14, 32).getTime());
    expect(await later).toBe('receipt');
    vi.useRealTimers();
  });

  it.each([
    [30, 'em 05/03 às 14:32 e em 04/04 às 14:32', 0],
    [400, 'em 08/04 às 14:32', 400],
  ])('opens a list of attempts %i days apart, or of the later one if no list shows both', async (days, text, from) => {
    const first = dayjs(new Date(2027, 2, 5, 14, 32));
    vi.useFakeTimers({ toFake: ['Date'], now: first.valueOf() });
    const { pay, storage, alerts, open, answer } = setup(LOST, LOST);
    await pay();
    // As earlier versions of the app stored it.
    const [[id]] = Object.entries((await storage.get('general:data:unsettled_operations')) as object);
    await storage.set('general:data:unsettled_operations', { [id]: first.valueOf() });
    vi.setSystemTime(first.add(days, 'day').valueOf());
    const second = pay();
    await answer(2, 'otherButton');
    await second;
    void pay();
    await answer(4, 'okButton');
    expect(alerts[3].message).toContain(`operação ${text}, e`);
    alerts[2].okButton.action!(); // the alert after the second lost response leads there too
    expect(open.mock.calls.map(([at]) => dayjs(at as number).diff(first, 'day'))).toEqual([from, from]);
    vi.useRealTimers();
  });

  it('offers no list if an attempt that was sent another way would be missing from it', async () => {
    const { once, pay, open, alerts, answer } = setup(LOST, LOST);
    await pay();
    const proof = { where: ['o seu extrato PIX', 'os seus agendamentos'], label: 'Ver extrato', open };
    const other = once.send({}, { name: 'ana 10', proof, send: async () => LOST });
    await answer(2, 'okButton'); // without a list, this button sends again
    await other;
    const third = pay();
    await answer(4, 'okButton');
    await third;
    void pay();
    await answer(6, 'cancelButton');
    const both = 'o seu extrato, o seu extrato PIX e os seus agendamentos';
    expect(alerts.map(({ message }) => /onfira (.+?)[.:]/.exec(message)![1])).toEqual([
      'o seu extrato',
      'o seu extrato',
      both,
      both,
      both,
      both,
    ]);
    alerts[2].okButton.action!();
    expect(open).not.toHaveBeenCalled();
  });

  it('keeps the users of a company apart in personal operations, but not in payments', async () => {
    const { once, storage, alerts, answer } = setup();
    const send = (isOwn: boolean, reply: Reply) =>
      once.send({}, { name: 'question', isOwn, proof: { where: '' }, send: async () => reply });
    const signIn = (cpf: string) => storage.set('general:data:user_info', { cpf, cnpj: '99999991000125' });
    await signIn('1');
    await send(true, LOST);
    await send(false, LOST);
    await signIn('2');
    expect(await send(true, PAID)).toEqual(PAID);
    expect(alerts).toHaveLength(2);
    void send(false, PAID);
    await answer(3, 'cancelButton');
  });

  it('asks before repeating a payment if the app was closed or the session ended before the response', async () => {
    const { start, pay, send, life, answer } = setup(PAID, PAID);
    for (const [asked, restart] of [true, false].entries()) {
      send.mockImplementationOnce(() => new Promise(() => undefined));
      void pay({}, `ana ${asked}`);
      await vi.waitFor(() => expect(send).toHaveBeenCalledTimes(asked * 2 + 1));
      life.top.end();
      life.show(new PageVisit());
      const again = pay({}, `ana ${asked}`, restart ? start() : undefined);
      await answer(asked + 1, 'otherButton');
      expect(await again).toBe('receipt');
    }
  });

  it('asks before repeating a payment that was accepted in the background and never seen by the customer', async () => {
    document.body.innerHTML = '<ion-nav><dialog></dialog><main class="ion-page"></main></ion-nav>';
    const use = (place: string, how = 'pointerdown') =>
      document.querySelector(place)!.dispatchEvent(new Event(how, { bubbles: true }));
    const hidden = vi.spyOn(document, 'hidden', 'get');
    const { pay, life, answer } = setup(PAID, PAID, PAID, PAID, PAID);
    const payUnseen = async () => {
      hidden.mockReturnValue(true);
      expect(await pay()).toBe('receipt');
      hidden.mockReturnValue(false);
    };
    await payUnseen();
    use('main');
    await payUnseen();
    use('main', 'keydown');
    await payUnseen();
    use('dialog'); // the alert that the session has ended
    life.endSession();
    use('main');
    const again = pay();
    await answer(1, 'otherButton');
    expect(await again).toBe('receipt');
    expect(await pay()).toBe('receipt');
    hidden.mockRestore();
  });

  it('keeps only the latest 50 operations', async () => {
    const { pay, storage, answer } = setup(...Array.from({ length: 60 }, () => LOST));
    for (let count = 0; count < 60; count++) await pay({}, `ana ${count}`);
    expect(Object.keys((await storage.get('general:data:unsettled_operations')) as object)).toHaveLength(50);
    void pay({}, 'ana 58');
    await answer(61, 'cancelButton');
  });

  it('identifies a payment by its receiver and amount, however they are written', () => {
    expect(payment('529.982.247-25', '10.00')).toBe(payment('52998224725', 10));
    expect(payment('12.ABC.345/01DE-35', 10)).not.toBe(payment('12.ABC.345/01DF-35', 10));
    expect(payment('52998224725', 10)).not.toBe(payment('52998224725', 10.01));
  });

  it.each([0, 9, 90, 91, 400])('lists what was sent %i days ago, in a period that filters allow', (days) => {
    const sentAt = dayjs().subtract(days, 'day');
    const { startDate, endDate } = daysSince(sentAt.valueOf());
    expect(periodFault({ startDate: dayjs(startDate), endDate: dayjs(endDate) }, 92)).toBeUndefined();
    expect(startDate < sentAt.format('YYYY-MM-DD') && sentAt.format('YYYY-MM-DD') < endDate).toBe(true);
  });
});
