import * as z from 'zod';
import { checkPassword } from '../../access.ts';
import { now, sixDigits } from '../../fields.ts';
import type { On } from '../../operation.ts';
import { approveSale, refuseSale, saleRecord, waitingSales } from './sales.ts';

/** Lets merchants approve or refuse each sale. */
export function approvals(on: On) {
  on('GET transfers/buy-sell/sales-list-for-approval', {}, ({ state, customer }) =>
    waitingSales(state, customer).map(saleRecord),
  );

  for (const [decision, decide] of [
    ['approved', approveSale],
    ['refused', refuseSale],
  ] as const) {
    on(
      `POST transfers/buy-sell/${decision}`,
      { code: true, body: { password: sixDigits, buySellId: z.string(), now } },
      ({ state, customer, user, body }) => {
        checkPassword(state, user, body.password);
        decide(state, { customer, user }, body.buySellId);
      },
    );
  }
}
