import { TestBed } from '@angular/core/testing';
import { ApiCtrl } from '@core/api-ctrl';
import { type AlertOptions, UtilAlerts } from '@core/util-alerts';
import { Gates } from './gates';
import { Fees } from './money/fees';

const holiday = { status: 'success', data: true };
const workday = { status: 'success', data: false };
const unknown = { status: 'error' };

describe('Gates.hours', () => {
  // The phone is abroad, but the banks keep Brasília time.
  beforeEach(() => vi.stubEnv('TZ', 'Europe/Lisbon'));
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllEnvs();
  });

  it.each([
    ['2026-10-01T18:00', workday, ''], // the last minute, on a Thursday
    ['2026-10-01T18:01', workday, 'O horário para realização de pagamentos é das 08:00h às 18:00h.'],
    ['2026-10-03T10:00', workday, 'O horário para realização de pagamentos'], // a Saturday
    ['2026-10-04T10:00', workday, 'O horário para realização de pagamentos'], // a Sunday
    ['2026-10-12T10:00', holiday, 'Hoje é feriado e não há horário para pagamentos.'],
    ['2026-10-12T22:00', holiday, 'Hoje é feriado'], // already the next day in UTC
    ['2026-10-12T10:00', unknown, ''],
  ])('knows at %s whether the banks take payments, given the holiday check %j', async (now, answer, text) => {
    vi.useFakeTimers({ now: new Date(`${now}-03:00`), toFake: ['Date'] });
    const alerts: AlertOptions[] = [];
    const c = vi.fn(() => Promise.resolve(answer));
    const hours = { 'payment-starting-time': '08:00', 'payment-ending-time': '18:00' };
    TestBed.configureTestingModule({
      providers: [
        { provide: ApiCtrl, useValue: { c } },
        { provide: Fees, useValue: { hours: () => Promise.resolve(hours) } },
        { provide: UtilAlerts, useValue: { create: (alert: AlertOptions) => alerts.push(alert) } },
      ],
    });
    const result = TestBed.inject(Gates).hours('payment');
    if (text) {
      await vi.waitFor(() => expect(alerts).toHaveLength(1), 10_000);
      expect(alerts[0].message).toContain(text);
      alerts[0].okButton.action?.();
    }
    expect(await result).toBe(text ? 'schedule' : 'now');
    expect(c).toHaveBeenCalledWith('userdata:CheckForHoliday', { date: now.slice(0, 10) }, expect.anything());
  });
});
