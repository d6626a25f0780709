import { randomUUID } from 'node:crypto';
import * as z from 'zod';
import { digitableLine } from '../../digitable-line.ts';
import { documentUrl } from '../../document.ts';
import { amount, day, text } from '../../fields.ts';
import { formatMoney, moveMoney, toCents } from '../../ledger.ts';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';
import { imei } from './phones.ts';

/** A phone with the earlier kind of insurance. */
export interface InsuredDevice {
  Make: string;
  Model: string;
  IMEI: string;
  AdditionalInformation: string;
  /** In reais. */
  MarketValue: number;
}

const phone = { brand: text, model: text, additionalInformation: z.string(), marketValue: amount.positive() };

/** "1.234,56" */
const money = (cents: number) => formatMoney(cents).replace(/^R\$\s/, '');

/** Monthly prices in cents, by package. */
const pricesFor = (marketValue: number) => ({
  simple: Math.round(marketValue * 0.8),
  complete: Math.round(marketValue * 1.5),
});

/** The earlier kind of phone insurance: the customer describes the phone, and there is no proposal. */
export function earlierPhoneInsurance(on: On) {
  on('POST userdata/insurance/request-quote', { body: phone }, ({ body }) => {
    const prices = pricesFor(body.marketValue);
    const coverage = (id: keyof typeof prices) => ({
      id,
      valueByMonth: money(prices[id]),
      valueByYear: money(prices[id] * 12),
    });
    return { simpleCoverage: coverage('simple'), completeCoverage: coverage('complete') };
  });

  on(
    'POST userdata/insurance/perform-issue',
    {
      body: {
        ...phone,
        imei,
        chosenPackage: z.enum(['simple', 'complete']),
        amount: z.string().regex(/^\d+\.\d{2}$/),
      },
    },
    ({ state, customer, body }) => {
      const price = pricesFor(body.marketValue)[body.chosenPackage];
      if (toCents(Number(body.amount)) !== price) throw new Refusal(400, 'Wrong price');
      moveMoney(state, { kind: 'phone-insurance', amount: price, from: { customer }, to: { name: 'Seguro celular' } });
      customer.phoneInsurance.earlier.push({
        Make: body.brand,
        Model: body.model,
        IMEI: body.imei,
        AdditionalInformation: body.additionalInformation,
        MarketValue: body.marketValue,
      });
    },
  );
  on('GET userdata/insurance/get-insurance', {}, ({ customer }) =>
    customer.phoneInsurance.earlier.map((device) => ({ device })),
  );

  on(
    'POST boleto/insurance-create',
    {
      body: {
        type: z.literal('billing'),
        skipPdf: z.literal(false),
        message: text,
        due_date: day,
        amount: amount.positive(),
        investmentId: text,
      },
    },
    ({ body }) => {
      const cents = toCents(body.amount);
      const line = digitableLine({ dueDate: body.due_date, amount: cents });
      const billet = documentUrl('Boleto', body.message, `Vencimento: ${body.due_date}`, formatMoney(cents), line);
      return { id: randomUUID(), digitableLine: line, billet };
    },
  );
}
