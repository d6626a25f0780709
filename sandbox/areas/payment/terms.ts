import { toReais } from '../../ledger.ts';
import type { On } from '../../operation.ts';

/** Fees and working hours. */
export function terms(on: On) {
  on('GET payment/taxes', {}, ({ partner }) => rows(partner.taxes));

  on('GET payment/v2/taxes', {}, ({ partner }) =>
    partner.tariffs.map(({ kind, minimum, maximum, fee }) => ({
      transactionType: kind,
      minimumValue: toReais(minimum),
      maximumValue: toReais(maximum),
      ...taxValue(fee),
    })),
  );

  on('GET payment/working-time', {}, ({ partner }) => rows(partner.workingTime));
}

const rows = (record: Record<string, unknown>) => Object.entries(record).map(([name, value]) => ({ name, value }));

const taxValue = (fee: number | string) =>
  typeof fee === 'number'
    ? { taxValue: toReais(fee), taxValueType: 'real' }
    : { taxValue: Number.parseFloat(fee), taxValueType: 'percent' };
