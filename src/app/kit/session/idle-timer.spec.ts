import type { ApiCtrl } from '@core/api-ctrl';
import { Events } from '@core/events';
import { Loading } from '@core/loading';
import { PageLife } from '@core/page-life';
import type { NavCtrl } from '../nav-ctrl';
import { IdleTimer } from './idle-timer';

const MINUTE = 60_000;

function setup(answer: unknown) {
  const events = new Events();
  const idle = vi.fn();
  events.subscribe('user:idle', idle);
  const stack = { length: 1 };
  const navCtrl = { length: () => stack.length } as unknown as NavCtrl;
  const loading = new Loading(new PageLife());
  const timer = new IdleTimer({ c: async () => answer } as unknown as ApiCtrl, events, loading, navCtrl);
  return { timer, idle, stack, loading };
}
const minutes = (value: string) => ({ status: 'success', data: [{ name: 'idle-time', value }] });

describe('IdleTimer', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it.each([
    ['10', 10],
    ['soon', 6],
    ['', 6],
  ])('ends a session after the "%s" minutes that the server sets, or else after six', async (value, expected) => {
    const { timer, idle } = setup(minutes(value));
    timer.start();
    await vi.advanceTimersByTimeAsync(expected * MINUTE - 1000);
    expect(idle).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(2000);
    expect(idle).toHaveBeenCalledOnce();
  });

  it('restarts when the length of the page stack changes, and runs once for two sign-ins', async () => {
    const { timer, idle, stack } = setup({ status: 'error' });
    timer.start();
    timer.start();
    await vi.advanceTimersByTimeAsync(5 * MINUTE);
    stack.length = 2;
    await vi.advanceTimersByTimeAsync(5 * MINUTE);
    expect(idle).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(2 * MINUTE);
    expect(idle).toHaveBeenCalledOnce();
  });

  it('waits for running work, and leaves a minute to read its outcome', async () => {
    const { timer, idle, loading } = setup(minutes('6'));
    timer.start();
    for (const pause of [1, 3.9]) {
      await vi.advanceTimersByTimeAsync(pause * MINUTE);
      const done = loading.open();
      await vi.advanceTimersByTimeAsync(MINUTE);
      done();
    }
    await vi.advanceTimersByTimeAsync(MINUTE - 2000);
    expect(idle).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(4000);
    expect(idle).toHaveBeenCalledOnce();
  });

  it.each([
    ['even if a response is still pending', 'open', 1],
    ['unless a payment is still pending', 'hold', 0],
  ] as const)('ends a session during which the phone was asleep, %s', async (_, wait, times) => {
    let answer!: (limit: unknown) => void;
    const { timer, idle, loading } = setup(new Promise((resolve) => (answer = resolve)));
    timer.start();
    await vi.advanceTimersByTimeAsync(MINUTE);
    loading[wait]();
    vi.setSystemTime(Date.now() + 60 * MINUTE);
    answer(minutes('6'));
    await vi.advanceTimersByTimeAsync(1000);
    expect(idle).toHaveBeenCalledTimes(times);
  });

  it('does nothing once stopped', async () => {
    const { timer, idle } = setup(minutes('1'));
    timer.start();
    timer.stop();
    await vi.advanceTimersByTimeAsync(5 * MINUTE);
    expect(idle).not.toHaveBeenCalled();
  });
});
