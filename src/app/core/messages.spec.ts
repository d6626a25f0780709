import { TestBed } from '@angular/core/testing';
import { Storage } from '@native/storage';
import { html } from './markup';
import { memoryStore } from './testing/recorder';
import { UtilAlerts } from './util-alerts';
import { UtilToasts } from './util-toasts';

const ok = { label: 'Entendi' };
const alerts = () => document.querySelectorAll('.alert');

describe('alerts and toasts', () => {
  beforeEach(() => {
    document.body.replaceChildren();
    // The test environment lacks these methods.
    Object.assign(HTMLDialogElement.prototype, {
      showModal(this: HTMLDialogElement) {
        this.open = true;
      },
      close(this: HTMLDialogElement) {
        this.open = false;
        this.dispatchEvent(new Event('close'));
      },
    });
    vi.useFakeTimers();
    TestBed.configureTestingModule({ providers: [{ provide: Storage, useValue: memoryStore() }] });
    vi.stubGlobal('fetch', async () => new Response('<svg xmlns="http://www.w3.org/2000/svg"/>'));
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  it('shows one alert at a time, and an alert marked "first" before all others', () => {
    const utilAlerts = TestBed.inject(UtilAlerts);
    const shown = () => [...document.querySelectorAll('.alert[open] p')].map((p) => p.textContent);
    utilAlerts.create({ message: 'um', okButton: ok });
    const second = utilAlerts.create({ message: 'dois</p><p>três', okButton: ok });
    expect(second.isConnected).toBe(true); // callers may change it before it shows
    expect(shown()).toEqual(['um']);
    utilAlerts.create({ message: 'fim', okButton: ok, first: true });
    const seen = [];
    for (let count = 0; count < 3; count++) {
      seen.push(...shown());
      document.querySelector<HTMLElement>('.alert[open] #dashboardOk')!.click();
    }
    expect(seen).toEqual(['fim', 'um', 'dois', 'três']);
    expect(utilAlerts.isOpen()).toBe(false);
  });

  it('takes the focus from the page below', () => {
    const field = document.body.appendChild(document.createElement('input'));
    field.focus();
    TestBed.inject(UtilAlerts).create({ message: 'um', okButton: ok });
    expect(document.activeElement).toBe(alerts()[0]);
  });

  it('handles a double tap once, and keeps the alert that it opens', () => {
    const utilAlerts = TestBed.inject(UtilAlerts);
    const action = vi.fn(() => utilAlerts.create({ message: 'depois', okButton: ok }));
    utilAlerts.create({ message: 'antes', okButton: { label: 'Pagar', action } });
    const button = document.getElementById('dashboardOk')!;
    button.click();
    button.click();
    vi.advanceTimersByTime(600);
    expect(action).toHaveBeenCalledOnce();
    expect(document.querySelector('.message')?.textContent).toBe('depois');
  });

  it.each([
    ['a value put into our text', html`Olá, ${'<img src=x onerror=alert(1)>'}`, 'Olá, <img src=x onerror=alert(1)>'],
    ['a script', 'Oi<script>alert(1)</script>', 'Oi'],
    ['a picture from elsewhere', 'Oi<img src="https://elsewhere.example/x.png">', 'Oi'],
  ])('is safe from %s', (_, message, text) => {
    TestBed.inject(UtilAlerts).create({ message, okButton: ok });
    const shown = document.querySelector('.message')!;
    expect(shown.textContent).toBe(text);
    expect(shown.querySelector('img, script, [onerror]')).toBeNull();
  });

  it('ignores the options of a generic error, and shows no toast without a message', async () => {
    const utilToasts = TestBed.inject(UtilToasts);
    expect(await utilToasts.create('error', {})).toBe(false);
    await utilToasts.create('serverError', { message: 'outro', timeout: 1000 });
    expect(document.querySelector('.toast')?.textContent).toContain('Ops! Algo deu errado.');
    await vi.advanceTimersByTimeAsync(5900);
    expect(document.querySelector('.toast.show')).not.toBeNull();
    await vi.advanceTimersByTimeAsync(700);
    expect(document.querySelector('.toast')).toBeNull();
  });

  it('shows a toast even if its icon cannot be loaded', async () => {
    vi.stubGlobal('fetch', () => Promise.reject(new Error('offline')));
    expect(await TestBed.inject(UtilToasts).create('warning', { message: 'Atenção' })).not.toBe(false);
  });

  it('keeps a toast that appears in the background until the customer has come back and seen it', async () => {
    const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
    await TestBed.inject(UtilToasts).say('error', 'Transação não autorizada.');
    vi.advanceTimersByTime(60_000);
    const toast = document.querySelector('.toast');
    expect(toast).not.toBeNull();
    hidden.mockReturnValue(false);
    document.dispatchEvent(new Event('visibilitychange'));
    vi.advanceTimersByTime(3900);
    expect(toast!.isConnected).toBe(true);
    vi.advanceTimersByTime(1000);
    expect(toast!.isConnected).toBe(false);
    hidden.mockRestore();
  });

  it('puts an alert above an earlier toast whose icon is still loading', async () => {
    void TestBed.inject(UtilToasts).create('error', { message: 'antes' });
    TestBed.inject(UtilAlerts).create({ message: 'depois', okButton: ok });
    await vi.advanceTimersByTimeAsync(50);
    expect(document.querySelector('.toast ~ .alert')).not.toBeNull();
  });

  it('shows a tip only once', async () => {
    const utilToasts = TestBed.inject(UtilToasts);
    for (let time = 0; time < 2; time++) {
      utilToasts.oto('download_billet_pdf');
      await vi.advanceTimersByTimeAsync(50);
    }
    expect(document.querySelectorAll('.toast')).toHaveLength(1);
    expect(() => utilToasts.oto('other')).toThrow('invalid_oto_key');
  });
});
