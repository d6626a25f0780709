import type { On } from '../operation.ts';

/** Outside credit cards that put money in. */
export function creditcard(on: On) {
  on('GET creditcard/list', {}, ({ customer }) => customer.creditCards);
}
