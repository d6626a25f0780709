import type { TaxParameter } from '@core/endpoints/payment';
import type { CustomerPlan } from '@core/endpoints/plan';
import { partnerFees, planFees } from './fees';

const rule = (transactionType: string, taxValue: number, taxValueType = 'value') => ({
  transactionType,
  minimumValue: 1,
  maximumValue: 500,
  taxValue,
  taxValueType,
});

describe('fees', () => {
  it.each([
    [rule('pix-transfer', 1.5), 'tax-pix-transfer', 'R$ 1,50'],
    [rule('bank-transfer', 8), 'tax-external-transfer', 'R$ 8,00'],
    [rule('card-cash-in', 3), 'tax-cash-in', '3,00%'],
    [rule('cashback-redemption', 2, 'percent'), 'tax-cashback-redemption', '2,00%'],
    [rule('cashback-redemption', 2), 'tax-cashback-redemption', 'R$ 2,00'],
  ])("shows the partner's fee for $transactionType", (entry, name, text) => {
    const fees = partnerFees([{ name: 'tax-cash-in', value: '9' } as unknown as TaxParameter], [entry]);
    expect(fees).toMatchObject({ [name]: text, [`${entry.transactionType}-max`]: 500 });
  });

  it.each([
    [10, 'R$ 0,00'],
    [11, undefined],
  ])("takes the plan's fee after %i of 10 operations: %s", (used, text) => {
    const plan = {
      planTransactionType: [
        { __transactionType__: { transactionType: 'pix-transfer' }, transactionLimit: 10, taxValue: 0 },
        { __transactionType__: { transactionType: 'bank-transfer' }, transactionLimit: 10, taxValue: 5 },
      ],
      transactionsCustomer: { transactionCount: [{ transactionType: 'pix-transfer', transactionRequested: used }] },
    } as unknown as CustomerPlan;
    expect(planFees(plan)['tax-pix-transfer']).toBe(text);
    expect(planFees(plan)['tax-external-transfer']).toBe('R$ 5,00');
  });
});
