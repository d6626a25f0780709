import type { ApiCtrl } from '@core/api-ctrl';
import type { CustomerPlan } from '@core/endpoints/plan';
import { Events } from '@core/events';
import { PageLife } from '@core/page-life';
import { memoryStore } from '@core/testing/recorder';
import type { Storage } from '@native/storage';
import { Fees, partnerFees, planFees } from './fees';

const rule = (transactionType: string, taxValue: number, taxValueType = 'value') => ({
  transactionType,
  minimumValue: 1,
  maximumValue: 500,
  taxValue,
  taxValueType,
});

describe('fees', () => {
  it.each([
    [rule('pix-transfer', 1.5), 'tax-pix-transfer', 'R$\u00a01,50'],
    [rule('bank-transfer', 8), 'tax-external-transfer', 'R$\u00a08,00'],
    [rule('card-cash-in', 3), 'tax-cash-in', '3,00%'],
    [rule('cashback-redemption', 2, 'percent'), 'tax-cashback-redemption', '2,00%'],
    [rule('cashback-redemption', 2), 'tax-cashback-redemption', 'R$\u00a02,00'],
  ])("shows the partner's fee for $transactionType", (entry, name, text) => {
    const fees = partnerFees([{ name: 'tax-cash-in', value: '9' }], [entry]);
    expect(fees).toMatchObject({ [name]: text, [`${entry.transactionType}-max`]: 500 });
  });

  it('leaves out the fees and bounds that the server does not send', () => {
    const parameters = [
      { name: 'tax-payment', value: 1.5 },
      { name: 'tax-qr-code', value: null },
      { name: 'support-text', value: 'Fale conosco' },
    ];
    const { maximumValue: _, ...unbounded } = { ...rule('pix-transfer', 1), taxValue: null };
    expect(partnerFees(parameters, [unbounded])).toEqual({ 'tax-payment': 'R$\u00a01,50', 'pix-transfer-min': 1 });
  });

  const planAfter = (used: number) =>
    ({
      planTransactionType: [
        { __transactionType__: { transactionType: 'pix-transfer' }, transactionLimit: 10, taxValue: 0 },
        { __transactionType__: { transactionType: 'bank-transfer' }, transactionLimit: 10, taxValue: 5 },
      ],
      transactionsCustomer: { transactionCount: [{ transactionType: 'pix-transfer', transactionRequested: used }] },
    }) as unknown as CustomerPlan;

  it.each([
    [10, 'R$\u00a00,00'],
    [11, undefined],
  ])('a plan that includes 10 operations sets this fee after %i: %s', (used, text) => {
    expect(planFees(planAfter(used))['tax-pix-transfer']).toBe(text);
    expect(planFees(planAfter(used))['tax-external-transfer']).toBe('R$\u00a05,00');
  });

  it.each([
    ['real', 'R$\u00a02,00'],
    ['percent', '2,00%'],
  ])("shows the plan's fee for a transfer coupon in reais or as a percentage: %s", (taxValueType, text) => {
    const entry = { __transactionType__: { transactionType: 'ticket-transfer' }, transactionLimit: 5, taxValue: 2 };
    const plan = { planTransactionType: [{ ...entry, taxValueType }] } as unknown as CustomerPlan;
    expect(planFees(plan)).toEqual({ 'tax-ticket-transfer': text });
  });

  it("returns the plan's fee until its operations are used up, and then the partner's", async () => {
    let used = 10;
    const answers: Record<string, () => unknown> = {
      'payment:GetTaxes': () => [],
      'payment:GetTaxes_v2': () => [rule('pix-transfer', 1.5)],
      'plan:GetPlanData': () => planAfter(used++),
    };
    const c = vi.fn<(call: string) => Promise<object>>(async (call) => ({ status: 'success', data: answers[call]() }));
    const apiCtrl = { c };
    const storage = memoryStore({ 'general:data:user_info': { id: 'customer-1' } });
    const fees = new Fees(apiCtrl as unknown as ApiCtrl, new PageLife(), storage as unknown as Storage, new Events());
    expect((await fees.ofCustomer())?.['tax-pix-transfer']).toBe('R$\u00a00,00');
    expect((await fees.ofCustomer())?.['tax-pix-transfer']).toBe('R$\u00a01,50');
    // While the plan is unknown, the fee may be the plan's or the partner's.
    c.mockResolvedValueOnce({ status: 'error', uncertain: true });
    expect(await fees.ofCustomer()).toBeUndefined();
  });
});
