import { TestBed } from '@angular/core/testing';
import { ApiCtrl } from '@core/api-ctrl';
import { Loading } from '@core/loading';
import { PageLife, PageVisit } from '@core/page-life';
import { recorder, refusal } from '@core/testing/recorder';
import { ViewBalanceComponent } from './view-balance.component';

describe('view-balance', () => {
  beforeEach(() => vi.stubGlobal('matchMedia', () => ({ matches: true })));
  afterEach(() => vi.unstubAllGlobals());

  async function card(reply: Parameters<typeof recorder>[0]) {
    const { apiCtrl, sent } = recorder(reply);
    TestBed.configureTestingModule({ providers: [{ provide: ApiCtrl, useValue: apiCtrl }] });
    const fixture = TestBed.createComponent(ViewBalanceComponent);
    await fixture.whenStable();
    const button = (fixture.nativeElement as HTMLElement).querySelector('button')!;
    const tap = async () => {
      button.click();
      await vi.waitFor(() => expect(fixture.componentInstance.loading()).toBe(false), 10_000);
      await fixture.whenStable();
    };
    return { fixture, button, tap, sent };
  }
  const balances = { status: 200, data: { balance: 1234.5, cashbackBalance: 7 } };

  it('loads the balance each time it is shown, not when it is hidden, and once for a double tap', async () => {
    const { button, tap, sent } = await card(balances);
    button.click();
    await tap();
    expect(button.className).toBe('show');
    expect(button.querySelector('.balance-value')?.textContent).toContain('1.234,50');
    const said = button.parentElement!.querySelector('[role=status]')!;
    expect(said.textContent).toBe('Saldo: R$\u00a01.234,50');
    await tap();
    expect(button.className + said.textContent).toBe('');
    expect(sent).toHaveLength(1);
    await tap();
    expect(sent).toHaveLength(2);
  });

  it('hides the balance, even one still loading, when the customer opens another page or app', async () => {
    const { fixture, button, tap } = await card(balances);
    const life = TestBed.inject(PageLife);
    const { top } = life;
    const toPage = async () => {
      life.show(new PageVisit());
      await fixture.whenStable();
      life.show(top);
    };
    const toApp = () => document.dispatchEvent(new Event('visibilitychange'));
    for (const leave of [toPage, toApp]) {
      await tap();
      await leave();
      await fixture.whenStable();
      expect(button.className).toBe('');
      button.click();
      await leave();
      await vi.waitFor(() => expect(fixture.componentInstance.loading()).toBe(false));
      await fixture.whenStable();
      expect(button.className).toBe('');
    }
  });

  it('hides the outdated balance when a payment is sent from the same page', async () => {
    const { fixture, button, tap } = await card(balances);
    await tap();
    const done = TestBed.inject(Loading).hold();
    await fixture.whenStable();
    done();
    await fixture.whenStable();
    expect(button.className).toBe('');
  });

  it('leaves out the cashback line when the server sends no cashback balance', async () => {
    const { fixture, button, tap } = await card({ status: 200, data: { balance: 1 } });
    fixture.componentRef.setInput('cashback', 'true');
    await tap();
    expect(button.className).toBe('show');
    expect(button.querySelector('.cashback-value')).toBeNull();
  });

  it('invites the customer to tap again when the balance fails to load', async () => {
    const { button, tap } = await card(refusal(500));
    await tap();
    expect(button.className).toBe('');
  });

  it('keeps the cashback line once it is turned on', async () => {
    const { fixture, button } = await card(balances);
    const line = async (cashback: string) => {
      fixture.componentRef.setInput('cashback', cashback);
      await fixture.whenStable();
      return button.querySelector('.cashback-value') !== null;
    };
    expect([await line('false'), await line('true'), await line('false')]).toEqual([false, true, true]);
  });
});
