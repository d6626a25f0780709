import type { On } from '../operation.ts';

export interface CreditCard {
  id: string;
  status: 'pending' | 'active';
  lastDigits: string;
  master: boolean;
  holderName: string;
  cardBrand: string;
}

/** Outside credit cards that put money in. */
export function creditcard(on: On) {
  on('GET creditcard/list', {}, ({ customer }) => customer.creditCards);
}
