import * as z from 'zod';
import { checkPassword } from '../access.ts';
import { DAY, localDay } from '../dates.ts';
import { amount, sixDigits } from '../fields.ts';
import { toCents, toReais } from '../ledger.ts';
import type { On } from '../operation.ts';
import type { Kind, Partner } from '../partners.ts';
import { Refusal } from '../refusal.ts';
import { checkLimits, dailyMaximumOf, usageOf } from '../tariffs.ts';

/** The customer's plan and payment limits. */
export function plan(on: On) {
  on('GET plan/customer/:id', {}, ({ state, partner, customer, params }) => {
    if (params.id !== customer.id) throw new Refusal(404, 'Customer not found');
    const usage = partner.tariffs.map(({ kind }) => ({ transactionType: kind, ...usageOf(state, customer, kind) }));
    return {
      plan: { name: 'Plano Essencial', description: 'As transações do dia a dia, com tarifa reduzida.' },
      planTransactionType: partner.tariffs.map(({ kind, name, fee, perMonth, planFee, dailyMaximum, isOff }) => ({
        __transactionType__: { id: idOf(partner, kind), name, transactionType: kind, active: !isOff },
        transactionLimit: perMonth,
        dailyMaximumValue: toReais(dailyMaximum),
        taxValue: toReais(planFee),
        taxValueType: typeof fee === 'number' ? 'real' : 'percent',
      })),
      transactionsCustomer: {
        dateTerm: `${localDay(state.now())}T00:00:00.000Z`,
        transactionCount: usage.map(({ transactionType, numberThisMonth }) => ({
          transactionType,
          transactionRequested: numberThisMonth,
        })),
        // In cents, unlike the other amounts.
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

  on(
    'GET plan/transaction/limit-customized/:transactionTypeId/customer/:customerId',
    {},
    ({ state, partner, customer, params }) => {
      if (params.customerId !== customer.id) throw new Refusal(404, 'Customer not found');
      const { kind } = tariffById(partner, Number(params.transactionTypeId));
      return { dailyMaximumValue: toReais(dailyMaximumOf(state, customer, kind)) };
    },
  );

  on(
    'POST plan/transaction/limit-customized',
    { body: { dailyMaximumValue: amount, transactionTypeId: z.number(), ...signed } },
    ({ state, partner, customer, user, body }) => {
      checkPassword(state, user, body.password);
      if (body.customerId !== customer.id) throw new Refusal(404, 'Customer not found');
      const { kind, dailyMaximum } = tariffById(partner, body.transactionTypeId);
      const cents = toCents(body.dailyMaximumValue);
      if (cents > dailyMaximum) throw new Refusal(400, "Above the plan's maximum");
      customer.dailyMaximums[kind] = cents;
      return {};
    },
  );

  on(
    'POST plan/transaction/limit-request',
    {
      body: {
        // The Pix limits page sends a daily maximum, the general limits page a maximum.
        dailyMaximumValue: amount.optional(),
        maximumValue: amount.optional(),
        description: z.string(),
        transactionTypeCostId: z.union([z.number(), z.string().regex(/^\d+$/).transform(Number)]),
        ...signed,
      },
    },
    ({ state, partner, customer, user, body }) => {
      checkPassword(state, user, body.password);
      const { dailyMaximumValue, maximumValue, description } = body;
      const { kind } = tariffById(partner, body.transactionTypeCostId);
      const value = dailyMaximumValue ?? maximumValue;
      if (body.customerId !== customer.id || value === undefined) throw new Refusal(400, 'Nothing to ask for');

      const earlier = state.limitRequests.findLast((request) => request.customer === customer && request.kind === kind);
      const days = earlier ? (state.now() - earlier.at) / DAY : Infinity;
      if (days < Number(partner.parameters['request-limit-time-sla'])) {
        throw new Refusal(406, 'There is already a requested pending transaction limit');
      }
      if (days < Number(partner.parameters['request-limit-interval'])) throw new Refusal(406, 'Requested recently');
      state.limitRequests.push({ customer, kind, amount: toCents(value), description, at: state.now() });
      return {};
    },
  );
}

/** Identifies the customer in every change to a limit. */
const signed = { customerId: z.string(), password: sixDigits };

const idOf = ({ tariffs }: Partner, kind: Kind) => tariffs.findIndex((tariff) => tariff.kind === kind) + 1;

function tariffById({ tariffs }: Partner, id: number) {
  const tariff = tariffs[id - 1];
  if (!tariff) throw new Refusal(404, 'Transaction type not found');
  return tariff;
}
