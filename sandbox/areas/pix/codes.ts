import * as z from 'zod';
import { amount, now } from '../../fields.ts';
import { toCents } from '../../ledger.ts';
import type { On } from '../../operation.ts';
import { chargeCode, decode, staticCode, withPicture } from './br-codes.ts';
import { keysOf, type PixKey } from './directory.ts';
import { Refusal } from '../../refusal.ts';
import type { Customer, State } from '../../state.ts';

/** Creates codes for receiving a Pix, and reads codes to pay. */
export function pixCodes(on: On) {
  on(
    'POST pix/brcode/static',
    {
      code: true,
      body: {
        now,
        key: z.string(),
        description: z.string().min(1).max(100).optional(),
        amount: amount.positive().optional(),
      },
    },
    ({ state, customer, body }) => {
      const { description, amount } = body;
      const key = ownKey(state, customer, body.key);
      return withPicture(staticCode(state, key, { description, amount: amount && toCents(amount) }));
    },
  );

  on(
    'POST pix/brcode/dynamic/v2',
    {
      code: true,
      body: {
        now,
        data: z.strictObject({
          key: z.string(),
          payerRequestInformation: z.literal('request some information'),
          dynamicQRCodeType: z.literal('IMMEDIATE'),
          immediate: z.strictObject({
            paymentValue: z.strictObject({ documentValue: amount }),
            payerInformation: z.strictObject({ cpfCnpj: z.string().regex(/^(\d{11}|\d{14}|)$/), name: z.string() }),
          }),
          additionalInformation: z.array(z.strictObject({ content: z.string().min(1) })).max(1),
        }),
      },
    },
    async ({ state, customer, body: { data } }) => {
      const { cpfCnpj, name } = data.immediate.payerInformation;
      const { text, charge } = chargeCode(state, {
        key: ownKey(state, customer, data.key),
        amount: toCents(data.immediate.paymentValue.documentValue),
        debtor: cpfCnpj ? { name, document: cpfCnpj } : undefined,
        information: data.additionalInformation[0]?.content,
      });
      return { data: await withPicture(text), itemId: charge.txid };
    },
  );

  on('POST pix/brcode/decode', { code: true, body: { now, textContent: z.string() } }, ({ state, customer, body }) =>
    decode(state, customer, body.textContent.trim()),
  );
}

function ownKey(state: State, customer: Customer, text: string): PixKey {
  const found = keysOf(state).find(({ key, owner, claim }) => key === text && [owner, claim?.by].includes(customer));
  if (!found) throw new Refusal(404, 'Key not found');
  return found;
}
