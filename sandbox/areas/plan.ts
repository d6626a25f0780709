import { localDay } from '../dates.ts';
import { amount } from '../fields.ts';
import { toCents, toReais } from '../ledger.ts';
import type { On } from '../operation.ts';
import type { Kind } from '../partners.ts';
import { Refusal } from '../refusal.ts';
import { checkLimits, usageOf } from '../tariffs.ts';

/** The customer's plan, and the limits of what may be paid. */
export function plan(on: On) {
  on('GET plan/customer/:id', {}, ({ state, partner, customer, params }) => {
    if (params.id !== customer.id) throw new Refusal(404, 'Customer not found');
    const usage = partner.tariffs.map(({ kind }) => ({ transactionType: kind, ...usageOf(state, customer, kind) }));
    return {
      plan: { name: 'Plano Essencial', description: 'As transações do dia a dia, com tarifa reduzida.' },
      planTransactionType: partner.tariffs.map(({ kind, name, fee, perMonth, planFee, dailyMaximum }) => ({
        __transactionType__: { id: kind, name, transactionType: kind, active: true },
        transactionLimit: perMonth,
        dailyMaximumValue: toReais(dailyMaximum),
        taxValue: toReais(planFee),
        taxValueType: typeof fee === 'number' ? 'real' : 'percent',
      })),
      transactionsCustomer: {
        dateTerm: localDay(state.now()),
        transactionCount: usage.map(({ transactionType, numberThisMonth }) => ({
          transactionType,
          transactionRequested: numberThisMonth,
        })),
        // Cents, unlike everything else.
        transactionDailyCount: {
          transactions: usage.map(({ transactionType, today }) => ({ transactionType, amount: today })),
        },
      },
    };
  });

  on(
    'POST userdata/transaction/:kind/customer/:customerId/limits',
    { body: { amount } },
    ({ state, partner, customer, params, body }) => {
      const isKnown = partner.tariffs.some(({ kind }) => kind === params.kind);
      if (!isKnown || params.customerId !== customer.id) throw new Refusal(404, 'Not found');
      checkLimits(state, customer, params.kind as Kind, toCents(body.amount));
      return {};
    },
  );
}
