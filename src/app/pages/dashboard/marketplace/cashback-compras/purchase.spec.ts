import { amountsOf, cashbackOf, type PurchaseMerchantInfo } from './purchase';

const rule = { cashbackRuleId: 'rule', percentCashback: 10, minimumAmount: 50 };

it.each([
  ['below the minimum', rule, 49.99, 0],
  ['from the minimum on', rule, 50, 5],
  ['rounded down', { ...rule, minimumAmount: null }, 12.34, 1.23],
  ['half a cent rounded up', { ...rule, minimumAmount: 0 }, 12.35, 1.24],
  ['a percentage with a floating-point error', { ...rule, minimumAmount: 0, percentCashback: 4.1 }, 15, 0.62],
  ['above a million', rule, 1_234_567.8, 123_456.78],
  ['of nothing', { ...rule, minimumAmount: 0 }, 0, 0],
  ['without a rule', { ...rule, cashbackRuleId: null }, 100, 0],
  ['without a percentage', { cashbackRuleId: 'rule' }, 100, 0],
])('calculates cashback: %s', (_, offer, total, cashback) => expect(cashbackOf(offer, total)).toBe(cashback));

it.each([
  ['balance', 20, { balance: 20, cashback: 0, external: 80 }],
  ['balance', 99.9, { balance: 99.9, cashback: 0, external: 0.1 }],
  ['cashback', 100, { balance: 0, cashback: 100, external: 0 }],
  ['cashback', 0, { balance: 0, cashback: 0, external: 100 }],
  // A part typed for another payment method is ignored.
  ['external', 20, { balance: 0, cashback: 0, external: 100 }],
] as const)('splits R$ 100,00 paid by %s, with a part of %d', (paymentWay, part, amounts) => {
  const marketplaceInfo = {} as PurchaseMerchantInfo;
  expect(amountsOf({ marketplaceInfo, total: 100, paymentWay, part })).toEqual({ total: 100, ...amounts });
});
