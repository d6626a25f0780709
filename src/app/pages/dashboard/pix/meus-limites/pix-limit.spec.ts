import type { CustomerPlan } from '@core/endpoints/plan';
import { figuresOf } from './pix-limit';

const planWith = (kinds: string[], sent: [kind: string, cents: number][]) =>
  ({
    planTransactionType: kinds.map((transactionType, id) => ({
      __transactionType__: { id, transactionType },
      dailyMaximumValue: 5000,
    })),
    transactionsCustomer: {
      transactionDailyCount: { transactions: sent.map(([transactionType, amount]) => ({ transactionType, amount })) },
    },
  }) as CustomerPlan;

describe('the Pix limit', () => {
  const kinds = ['bank-transfer', 'pix-transfer'];
  it.each([
    ['nothing sent today', planWith(kinds, [['bank-transfer', 100_00]]), 1000, [0, 0, 1000, 100]],
    ['a part of it sent today', planWith(kinds, [['pix-transfer', 250_50]]), 1000, [250.5, 25.05, 749.5, 74.95]],
    ['lowered below what was sent', planWith(kinds, [['pix-transfer', 800_00]]), 100, [800, 100, 0, 0]],
    ['lowered to nothing', planWith(kinds, [['pix-transfer', 800_00]]), 0, [800, 0, 0, 0]],
    ['no Pix in the plan', planWith([], []), 0, [0, 0, 0, 0]],
  ])('shows what is used and left: %s', (_, plan, limit, figures) => {
    const { amountUsed, amountUsedPercent, amountLeft, amountLeftPercent } = figuresOf(plan, limit);
    expect([amountUsed, amountUsedPercent, amountLeft, amountLeftPercent]).toEqual(figures);
  });

  it('can be lowered even if the plan has no maximum', () => {
    const plan = planWith(['pix-transfer'], []);
    plan.planTransactionType[0].dailyMaximumValue = null;
    expect(figuresOf(plan, 1000).dailyMaximumValue).toBe(1000);
  });
});
