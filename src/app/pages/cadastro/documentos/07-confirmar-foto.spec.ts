import { TestBed } from '@angular/core/testing';
import { ApiCtrl } from '@core/api-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { NavCtrl } from '@kit/nav-ctrl';
import { Position } from '@kit/position';
import { Cadastro07ConfirmarFotoPage } from './07-confirmar-foto.page';

it('stops sending selfies after the server has judged eight, and says what to do', async () => {
  const c = vi.fn();
  const create = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: ApiCtrl, useValue: { c } },
      { provide: NavCtrl, useValue: {} },
      { provide: UtilToasts, useValue: { create, clear: () => undefined } },
      { provide: Position, useValue: { get: () => Promise.resolve(undefined) } },
    ],
  });
  const page = TestBed.createComponent(Cadastro07ConfirmarFotoPage);
  page.componentRef.setInput('navParams', { userID: '1', documentImages: { selfie: '' } });
  const sent = async (answer: object) => {
    c.mockClear().mockResolvedValue(answer);
    for (let press = 0; press < 9; press++) await page.componentInstance.action__finish();
    return c.mock.calls.length;
  };
  expect(await sent({ status: 'error' })).toBe(9); // no connection
  expect(await sent({ status: 'success' })).toBe(9); // but no position
  expect(create).not.toHaveBeenCalled();
  expect(await sent({ status: 'error', errorType: 'validation_error', errorMessage: 'Tire nova foto!' })).toBe(8);
  const message = expect.stringContaining('feche o aplicativo') as string;
  expect(create).toHaveBeenCalledExactlyOnceWith('error', { message });
});
