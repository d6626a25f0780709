import { randomInt } from 'node:crypto';
import * as z from 'zod';
import { localDay } from '../../dates.ts';
import { toCents } from '../../ledger.ts';

/** Phone brands with their models and the insurer's codes. */
export const PHONES = [
  { description: 'Aurora', ebaoCode: '101', models: ['Aurora 5', 'Aurora 5 Pro', 'Aurora Mini'] },
  { description: 'Kumo', ebaoCode: '102', models: ['Kumo One', 'Kumo Fold'] },
  { description: 'Tucano', ebaoCode: '103', models: ['Tucano X', 'Tucano X Plus', 'Tucano Lite'] },
];

/** The number that identifies a phone, with its hyphens. */
export const imei = z.string().regex(/^\d{2}-\d{6}-\d{6}-\d{1,2}$/);

export const isPhone = (brand: string, model: string) =>
  PHONES.some(({ description, models }) => description === brand && models.includes(model));

/** Cents. Nothing above this value is insured. */
const MAXIMUM = 15_000_00;

/** The offers for the covered part of a phone's value, in reais; none for zero or above the maximum. */
export function offersFor(coveredValue: number) {
  const value = toCents(coveredValue);
  if (!value || value > MAXIMUM) return [];
  const price = (share: number) => Math.round(value * share) / 100;
  return [
    { name: 'THEFT', code: 'RF-01', value: price(0.009) },
    { name: 'ROBBERY', code: 'RFQ-02', value: price(0.0165), valueByYear: price(0.0165 * 11) },
  ];
}

export interface PhonePolicy {
  id: string;
  status: 'active' | 'paid' | 'pending' | 'cancelled' | 'inactive' | null;
  device: { equipment: { brand: string; model: string; imei: string } };
  /** The monthly price in reais. */
  amount: number;
  /** "YYYY-MM-DD", like `paymentDate`. */
  accessionDate: string;
  paymentDate: string;
  paymentType: 'debit' | 'billet';
  /** Why the customer wants to cancel the policy. */
  reason?: string;
}

export const newPolicy = (now: number, policy: Partial<PhonePolicy> = {}): PhonePolicy => ({
  id: String(randomInt(10_000_000, 100_000_000)),
  status: 'active',
  device: { equipment: { brand: 'Aurora', model: 'Aurora 5', imei: '351234067890121' } },
  amount: 33,
  accessionDate: localDay(now),
  paymentDate: localDay(now),
  paymentType: 'debit',
  ...policy,
});
