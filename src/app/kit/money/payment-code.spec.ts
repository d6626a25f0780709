import { TestBed } from '@angular/core/testing';
import { ApiCtrl } from '@core/api-ctrl';
import { PaymentCodes, isQRCodeDynamic, isUuid } from './payment-code';

const id = '3f2504e0-4f89-11d3-9a0c-0305e82c3301';
const lookUp = 'userdata:GetQrCodePaymentByHash';

it.each([
  [id, {}, { destinationToken: id }],
  [` ${id}`, { customerId: id }, { destinationToken: id, hash: ` ${id}`, isPaid: false }],
  ['a', { customerId: id, amount: 0, status: 'paid' }, { destinationToken: id, hash: 'a', isPaid: true }],
  ['a', { customerId: id, amount: 5 }, { destinationToken: id, hash: 'a', isPaid: false, amount: 5 }],
  ['a', { customerId: id, amount: -5 }, { destinationToken: id, hash: 'a', isPaid: false }],
])('reads the code %j, for which the server has %j', async (text, data, code) => {
  const c = vi.fn(() => Promise.resolve({ status: 'success', data }));
  TestBed.configureTestingModule({ providers: [{ provide: ApiCtrl, useValue: { c } }] });
  expect(await TestBed.inject(PaymentCodes).readPaymentCode(text)).toEqual(code);
  expect(c.mock.calls).toEqual(text === id ? [] : [[lookUp, text, undefined]]);
});

it.each([
  ['company-99999992000170-------------------', 'userdata:GetUserByCnpj', { userLogin: '99999992000170' }],
  [id, 'userdata:GetUserById', { userID: id }],
  ['99999992000170', 'userdata:GetUserById', { userID: '99999992000170' }],
])('finds the payee of %j', async (token, call, argument) => {
  const c = vi.fn(() => Promise.resolve({ status: 'error' }));
  TestBed.configureTestingModule({ providers: [{ provide: ApiCtrl, useValue: { c } }] });
  expect(await TestBed.inject(PaymentCodes).findPayee(token)).toEqual({ status: 'error' });
  expect(c).toHaveBeenCalledWith(call, argument, expect.anything());
});

it('identifies a payee without documents by the wallet', async () => {
  const data = { id, fullname: 'Bruno Reis', walletId: 'w-9' };
  const c = () => Promise.resolve({ status: 'success', data });
  TestBed.configureTestingModule({ providers: [{ provide: ApiCtrl, useValue: { c } }] });
  const payee = { name: 'Bruno Reis', document: 'w-9', walletId: 'w-9' };
  expect(await TestBed.inject(PaymentCodes).findPayee(id)).toEqual({ status: 'success', data: payee });
});

it.each([
  ['3F2504E0-4F89-11D3-9A0C-0305E82C3301', true],
  ['3f2504e0-4f89-11d3-9a0c-0305e82c3301 ', false],
  ['3f2504e04f8911d39a0c0305e82c3301', false],
])('isUuid(%j) is %s', (text, valid) => expect(isUuid(text)).toBe(valid));

it.each([
  [{}, true],
  [{ salesSecurity: undefined }, false],
  [{ amount: 0 }, false],
  [{ externalId: '' }, false],
])('a code with %j is dynamic: %s', (fields, dynamic) => {
  const code = { customerDocument: '52998224725', amount: 10, salesSecurity: '', externalId: 'sale-1' };
  expect(isQRCodeDynamic({ ...code, ...fields })).toBe(dynamic);
});
