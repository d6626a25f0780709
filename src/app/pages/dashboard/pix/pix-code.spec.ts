import type { ApiCtrl } from '@core/api-ctrl';
import type { BRCodeDecodedData, DecodedBRCode, PixChargePayload, PixKeyInfo } from '@core/endpoints/pix';
import type { UtilToasts } from '@core/util-toasts';
import { chargeAmount, chargeRows, codeTerms, PixCodes, receiverRows, fixedAmount } from './pix-code';

const receiver = {
  key: 'ana@example.com',
  accountHolder: { name: 'Ana Campos', taxId: '', taxIdMask: '***.982.247-**' },
  accountAdditionalInformation: {},
} as PixKeyInfo;
const charge = (valor: Partial<PixChargePayload['valor']>, rest?: Partial<PixChargePayload>): PixChargePayload => ({
  valor: { original: '100.00', ...valor },
  calendario: { criacao: '2027-03-05T15:00:00Z' },
  ...rest,
});
const [SHORT, LONG] = ['x'.repeat(25), 'x'.repeat(26)];

describe('a Pix code', () => {
  it.each<[string, boolean, Partial<BRCodeDecodedData>, string | undefined]>([
    ['its own reference', false, { reference: 'MESA12', payload: charge({}, { txid: LONG }) }, 'MESA12'],
    [
      'the number of its charge, when it has no reference',
      false,
      { reference: '***', payload: charge({}, { txid: SHORT }) },
      SHORT,
    ],
    ['nothing', false, { reference: '***' }, undefined],
    ['the number of its charge', true, { reference: 'MESA12', payload: charge({}, { txid: LONG }) }, LONG],
    [
      'its reference, when the number of its charge is too short',
      true,
      { reference: 'MESA12', payload: charge({}, { txid: SHORT }) },
      'MESA12',
    ],
    [
      'nothing, when the number of its charge is too short and it has no reference',
      true,
      { reference: '***', payload: charge({}, { txid: SHORT }) },
      undefined,
    ],
  ])('identifies its payment by %s (dynamic: %s)', (_, isDynamic, code, reconciliationId) => {
    const terms = codeTerms({ merchantName: '', ...code }, receiver, isDynamic);
    expect(terms).toEqual({ receiver, initiation: isDynamic ? 'QRDN' : 'QRES', reconciliationId });
  });

  it.each([
    [{ final: '101.25' }, '101.25'],
    [{}, '100.00'],
    [{ final: '' }, '100.00'],
    [{ final: 0 }, '100.00'],
  ])('with %j in a charge of 100.00 costs %s', (valor, amount) => expect(chargeAmount(charge(valor))).toBe(amount));

  it('leaves the amount to the payer if it is zero', () => {
    expect(fixedAmount(0)).toBeUndefined();
    expect(fixedAmount('0.00', undefined, '12.50')).toBe('12.50');
  });

  it('shows only the details that its charge has', () => {
    const shown = chargeRows(charge({ juros: 0, multa: '2.40' })).filter(({ value }) => value !== undefined);
    expect(shown.map(({ label, value }) => `${label} ${value}`)).toEqual([
      'Valor Original 100,00',
      'Valor 100,00',
      'Data 05/03/2027',
      'Multa 2,40',
    ]);
  });

  it('cannot hide who gets the money behind another name', () => {
    const names = (name: string) =>
      receiverRows(name, receiver)
        .slice(0, 2)
        .map(({ value }) => value);
    expect(names('Companhia de Luz')).toEqual(['Companhia de Luz', 'Ana Campos']);
    expect(names('Ana Campos')).toEqual(['Ana Campos', undefined]);
  });

  it.each<[string, unknown, boolean]>([
    ['a static code', { brCodeData: { decodedData: {} }, keyData: receiver }, true],
    ['a charge', { brCodeData: { type: 'DYNAMIC', decodedData: { payload: charge({}) } }, keyData: receiver }, true],
    [
      'a charge without amounts',
      { brCodeData: { type: 'DYNAMIC', decodedData: { payload: { valor: {} } } }, keyData: receiver },
      false,
    ],
    [
      'a charge whose amount is empty',
      { brCodeData: { type: 'DYNAMIC', decodedData: { payload: { valor: { original: null } } } }, keyData: receiver },
      false,
    ],
    [
      'a dynamic code without its charge',
      { brCodeData: { type: 'DYNAMIC', decodedData: {} }, keyData: receiver },
      false,
    ],
  ])('is accepted, or refused with a single message: %s', async (_, data, isPayable) => {
    const create = vi.fn();
    const apiCtrl = { c: async () => ({ status: 'success', data }) } as unknown as ApiCtrl;
    const code = await new PixCodes(apiCtrl, { create, say: create } as unknown as UtilToasts).decode('…');
    expect(code).toBe(isPayable ? (data as DecodedBRCode) : undefined);
    expect(create).toHaveBeenCalledTimes(isPayable ? 0 : 1);
  });
});
