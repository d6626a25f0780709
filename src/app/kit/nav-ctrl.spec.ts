import { TestBed } from '@angular/core/testing';
import { PageLeft } from '@core/page-life';
import { UtilAlerts } from '@core/util-alerts';
import { NavCtrl, type PageRef } from './nav-ctrl';

class List {}
class Filter {
  readonly answer = (_month: string) => undefined;
}
const list: PageRef = async () => List;
const filter: PageRef<Filter> = async () => Filter;

describe('NavCtrl.ask', () => {
  async function open() {
    const navCtrl = TestBed.inject(NavCtrl);
    const nav = document.createElement('div');
    navCtrl.attach(Object.assign(nav, { push: vi.fn(), pop: vi.fn(), setRoot: vi.fn() }) as never);
    await navCtrl.setRoot(list);
    const answer = navCtrl.ask(filter);
    await vi.waitFor(() => expect(navCtrl.isOn(filter)).toBe(true));
    await navCtrl.settled();
    return { navCtrl, answer };
  }

  it('returns the answer of the opened page once the asking page is on top again', async () => {
    const { navCtrl, answer } = await open();
    await navCtrl.answer('março');
    expect(await answer).toBe('março');
    expect(navCtrl.isOn(list)).toBe(true);
  });

  it('returns undefined when the customer goes back, and fails when the asking page is closed', async () => {
    const { navCtrl, answer } = await open();
    await navCtrl.pop();
    expect(await answer).toBeUndefined();
    const again = navCtrl.ask(filter);
    const end = expect(again).rejects.toThrow(PageLeft);
    await vi.waitFor(() => expect(navCtrl.isOn(filter)).toBe(true));
    await navCtrl.settled();
    await navCtrl.setRoot(filter);
    await end;
  });
});

it('ignores a double tap, but not the button of an alert tapped while a page is still opening', async () => {
  // The test environment has no modal dialogs.
  Object.assign(HTMLDialogElement.prototype, { showModal: () => undefined, close: () => undefined });
  const navCtrl = TestBed.inject(NavCtrl);
  const push = vi.fn(() => new Promise((resolve) => setTimeout(resolve, 50)));
  navCtrl.attach(Object.assign(document.createElement('div'), { push, setRoot: vi.fn() }) as never);
  await navCtrl.setRoot(list);
  void navCtrl.push(filter);
  await vi.waitFor(() => expect(push).toHaveBeenCalledOnce());
  await navCtrl.push(filter);
  expect(push).toHaveBeenCalledOnce();
  const okButton = { label: 'Habilitar Token', action: () => navCtrl.push(list) };
  TestBed.inject(UtilAlerts).create({ message: 'Você precisa habilitar o seu Token.', okButton });
  document.getElementById('dashboardOk')!.click();
  await vi.waitFor(() => expect(push).toHaveBeenCalledTimes(2));
  expect(navCtrl.isOn(list)).toBe(true);
});
