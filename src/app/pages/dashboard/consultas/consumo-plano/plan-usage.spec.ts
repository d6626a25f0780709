import type { CustomerPlan } from '@core/endpoints/plan';
import { usageOf } from './plan-usage';

it.each([
  ['bank-transfer', 'TED', 10, [12], ['TED', '10', 'TED restante:', '0', 'TED excedente:', '2']],
  ['billet-deposit', 'Boleto', 10, [4, 6], ['Boleto', '10', 'Boletos restantes:', '0', 'Boletos excedentes:', '-']],
  ['gift', 'Vale', 1500, [3], ['Vale', '1.500', 'Vales restantes:', '1.497', 'Vales excedentes:', '-']],
])('shows what is left of %s (%s): %i a month, %j made', (transactionType, name, transactionLimit, made, texts) => {
  const transactionCount = made.map((transactionRequested) => ({ transactionType, transactionRequested }));
  const [usage] = usageOf({
    planTransactionType: [{ __transactionType__: { name, transactionType }, transactionLimit }],
    transactionsCustomer: {
      transactionCount: [...transactionCount, { transactionType: 'x', transactionRequested: 9 }],
    },
  } as CustomerPlan);
  expect([usage.name, ...usage.rows.flatMap(({ label, value }) => [label, value])]).toEqual(
    texts.toSpliced(1, 0, 'Carência do Plano:'),
  );
});
