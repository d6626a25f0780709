import { PageLeft, PageLife, PageVisit } from '@core/page-life';
import type { AlertOptions, UtilAlerts } from '@core/util-alerts';
import type { UtilToasts } from '@core/util-toasts';
import { Position } from './position';

describe('Position', () => {
  const denied = new Error('denied');
  const here = { latitude: -25.43, longitude: -49.27 };

  function phone(answers: (typeof here | Error)[], settings = () => Promise.resolve()) {
    const alerts: AlertOptions[] = [];
    const toasts: unknown[] = [];
    const getCurrentPosition = vi.fn(() => {
      const answer = answers.shift()!;
      return answer instanceof Error ? Promise.reject(answer) : Promise.resolve(answer);
    });
    const life = new PageLife();
    const position = new Position(
      { getCurrentPosition },
      { switchToSettings: settings },
      life,
      { create: (options: AlertOptions) => alerts.push(options) } as unknown as UtilAlerts,
      { say: (_: string, message: string) => toasts.push(message) } as unknown as UtilToasts,
    );
    return { life, position, alerts, toasts, getCurrentPosition };
  }

  it('shows no alert after a refusal if the page has no message for it', async () => {
    const { position, alerts } = phone([denied]);
    expect(await position.get({})).toBeUndefined();
    expect(alerts).toEqual([]);
  });

  it('does not wait until the customer answers the alert', async () => {
    const { position, alerts } = phone([denied]);
    expect(await position.get({ alert: 'Precisamos saber.' })).toBeUndefined();
    expect(alerts).toHaveLength(1);
  });

  it.each([here, denied])('shows no alert on another page, whatever the phone answers', async (answer) => {
    const { life, position, alerts } = phone([answer]);
    const left = position.get({ alert: 'Precisamos saber.' });
    life.top.end();
    life.show(new PageVisit());
    await expect(left).rejects.toThrow(PageLeft);
    expect(alerts).toEqual([]);
  });

  it('asks for the position again after the customer has been to the settings', async () => {
    const { position, alerts } = phone([denied, here]);
    const answer = position.get({ alert: 'Precisamos saber.', retryOnReturn: true });
    await vi.waitFor(() => expect(alerts).toHaveLength(1));
    alerts[0].okButton.action?.();
    expect(await answer).toEqual({ lat: -25.43, lng: -49.27 });
  });

  it('shows a toast if the settings cannot be opened', async () => {
    const { position, alerts, toasts, getCurrentPosition } = phone([denied], () => Promise.reject(denied));
    const answer = position.get({ alert: 'Precisamos saber.', retryOnReturn: true });
    await vi.waitFor(() => expect(alerts).toHaveLength(1));
    alerts[0].okButton.action?.();
    expect(await answer).toBeUndefined();
    expect(toasts).toHaveLength(1);
    expect(getCurrentPosition).toHaveBeenCalledOnce();
  });
});
