import { TestBed } from '@angular/core/testing';
import { ApiCtrl } from '@core/api-ctrl';
import { Fees } from '@kit/money/fees';
import { NavCtrl } from '@kit/nav-ctrl';
import { Scanner } from '@kit/scanner';
import { DashboardPagarContasPage } from './pagar-contas.page';

const UTILITY_BARS = '83620000001873439041491997232868553407818732';
const UTILITY_LINE = '836200000013873439041492199723286852534078187323';
const BOLETO_BARS = '99895139100000380006113374850648480392023420';
const MISREAD_BARS = BOLETO_BARS.replace(/0$/, '1');
const BOLETO_LINE = '99896113317485064848103920234204513910000038000';
const bill = { digitableLine: BOLETO_LINE };

it.each<[what: string, text: string, toldOrAsked: string[], opened?: object]>([
  ["a utility bill's bars", UTILITY_BARS, [], { digitableLine: UTILITY_BARS, isSchedule: true }],
  ["a boleto's bars", BOLETO_BARS, [BOLETO_LINE], { paymentData: bill, isSchedule: true }],
  ["a boleto's bars wrongly", MISREAD_BARS, [], { localClipboard: MISREAD_BARS, isSchedule: true }],
  ['a line of 47 digits', BOLETO_LINE, [BOLETO_LINE], { paymentData: bill, isSchedule: true }],
  ['a line of 48 digits', UTILITY_LINE, [UTILITY_LINE], { paymentData: bill, isSchedule: true }],
  ['a wrong digit', BOLETO_LINE.replace(/0$/, '1'), []],
  ['a digit too many', `${BOLETO_LINE}0`, []],
  ["a utility bill's bars with letters", UTILITY_BARS.replace('1873', 'ABCD'), []],
  ['a line among letters', `boleto ${BOLETO_LINE}`, []],
  ['an address', 'https://example.com/../../userdata/login?with=44digits', []],
])('opens the right page, or none, when the camera reads %s', async (_, text, asked, opened) => {
  document.body.replaceChildren();
  const lookUps: string[] = [];
  const c = (call: string, { digitableLine }: { digitableLine: string }) => {
    if (call === 'payment:GetBillByDigitableLine') lookUps.push(digitableLine);
    return Promise.resolve({ status: 'success', data: bill });
  };
  const push = vi.fn(() => Promise.resolve());
  TestBed.configureTestingModule({
    providers: [
      DashboardPagarContasPage,
      { provide: ApiCtrl, useValue: { c, stoken__verifyTokenValidity: () => Promise.resolve({ isValid: true }) } },
      { provide: Fees, useValue: { hours: () => Promise.resolve({}) } },
      { provide: NavCtrl, useValue: { push } },
      { provide: Scanner, useValue: { read: () => Promise.resolve(text) } },
    ],
  });
  await TestBed.inject(DashboardPagarContasPage).scanBarcode(true);
  expect(lookUps).toEqual(asked);
  if (opened) expect(push).toHaveBeenCalledExactlyOnceWith(expect.anything(), opened);
  else expect(push).not.toHaveBeenCalled();
  const toasts = [...document.querySelectorAll('.toast')].map(({ textContent }) => textContent.trim());
  expect(toasts).toHaveLength(opened && text !== MISREAD_BARS ? 0 : 1);
});
