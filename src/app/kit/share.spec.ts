import type { ApiFailure, Voucher } from '@core/api-types';
import { Loading } from '@core/loading';
import { PageLeft, PageLife, PageVisit } from '@core/page-life';
import type { AlertOptions, UtilAlerts } from '@core/util-alerts';
import type { UtilToasts } from '@core/util-toasts';
import type { Clipboard } from '@native/clipboard';
import { Busy } from './busy';
import type { NavCtrl } from './nav-ctrl';
import { Share } from './share';

describe('Share', () => {
  function sheet(outcome: () => Promise<boolean>, copy = () => Promise.resolve()) {
    const prepare = vi.fn(() => Promise.resolve(share));
    const toasts: string[] = [];
    const alerts: AlertOptions[] = [];
    const share = vi.fn(outcome);
    const popToRoot = vi.fn(() => Promise.resolve());
    const life = new PageLife();
    const loading = new Loading(life);
    const service = new Share(
      { prepare },
      { copy } as unknown as Clipboard,
      new Busy(life, loading, { clear: () => undefined } as UtilToasts),
      life,
      { popToRoot } as unknown as NavCtrl,
      { create: (options: AlertOptions) => alerts.push(options) } as unknown as UtilAlerts,
      { say: (type: string) => toasts.push(type) } as unknown as UtilToasts,
    );
    return { service, prepare, share, popToRoot, toasts, alerts, loading, life };
  }
  type Phone = ReturnType<typeof sheet>;
  const voucher = () => Promise.resolve({ status: 'success' as const, data: { url: 'https://example.com/a.pdf' } });
  const missing = () => Promise.resolve({ status: 'success' as const, data: {} as Voucher });
  const unsafe = () => Promise.resolve({ status: 'success' as const, data: { url: 'http://example.com/a.pdf' } });
  const refused = (): Promise<ApiFailure> => Promise.resolve({ status: 'error' });

  it.each([
    ['shared', voucher, () => Promise.resolve(true), ['success'], 1],
    ['not shared in the end', voucher, () => Promise.resolve(false), [], 0],
    ['impossible to share', voucher, () => Promise.reject(new Error('no sheet')), ['error'], 0],
    ['missing in the answer', missing, () => Promise.resolve(true), ['error'], 0],
    ['at an unsafe address', unsafe, () => Promise.resolve(true), ['error'], 0],
    ['refused by the server', refused, () => Promise.resolve(true), [], 0],
  ])('shows the right toast for a document that is %s', async (_, url, outcome, toasts, left) => {
    const phone = sheet(outcome);
    await phone.service.document({ url, done: 'Pronto', failed: 'Ops', then: 'root' });
    expect(phone.toasts).toEqual(toasts);
    expect(phone.popToRoot).toHaveBeenCalledTimes(left);
    expect(phone.loading.active()).toBe(false);
  });

  it('asks first, and shares nothing before the answer', async () => {
    const phone = sheet(() => Promise.resolve(true));
    await phone.service.document({ url: 'https://example.com/a.pdf', ask: 'Deseja baixar o PDF?' });
    expect(phone.share).not.toHaveBeenCalled();
    await phone.alerts[0].okButton.action?.();
    expect(phone.prepare).toHaveBeenCalledWith('', '', 'https://example.com/a.pdf');
    expect(phone.share).toHaveBeenCalledOnce();
  });

  it.each([
    ['comes', (phone: Phone) => Promise.resolve(phone.share)],
    ['is lost', () => Promise.reject(new Error('no connection'))],
  ])('does nothing when a document %s after its page was left, and shares that of the next page', async (_, late) => {
    const phone = sheet(() => Promise.resolve(true));
    let answer!: () => void;
    phone.prepare.mockReturnValueOnce(new Promise<void>((resolve) => (answer = resolve)).then(() => late(phone)));
    const left = phone.life.top;
    const shared = phone.service.document({ url: 'https://example.com/a.pdf', then: 'root' });
    phone.life.show(new PageVisit());
    answer();
    await phone.service.document({ url: 'https://example.com/b.pdf' });
    expect([phone.share.mock.calls.length, phone.toasts]).toEqual([1, ['success']]);
    left.end();
    await expect(shared).rejects.toThrow(PageLeft);
    expect([phone.share.mock.calls.length, phone.toasts]).toEqual([1, ['success']]);
    expect(phone.popToRoot).not.toHaveBeenCalled();
  });

  it('shows no toast if a text could not be copied', async () => {
    const phone = sheet(
      () => Promise.resolve(true),
      () => Promise.reject(new Error('denied')),
    );
    await phone.service.copy('texto', 'Copiado!');
    expect(phone.toasts).toEqual([]);
  });
});
