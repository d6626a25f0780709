import { randomUUID } from 'node:crypto';
import * as z from 'zod';
import { amount, day, picture, text } from '../../fields.ts';
import { balanceOf, moveMoney, toCents } from '../../ledger.ts';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';
import type { Customer, State } from '../../state.ts';
import type { InsuredDevice } from './earlier.ts';
import { PHONES, imei, isPhone, newPolicy, offersFor, type PhonePolicy } from './phones.ts';

/** A customer's phone insurances, and the proposals that are not paid yet. */
export interface PhoneInsurance {
  policies: PhonePolicy[];
  /** By ticket, as they were sent. */
  proposals: Map<string, unknown>;
  earlier: InsuredDevice[];
}

/** The covered share of a phone's value, in reais. It is not rounded to whole cents. */
const covered = z.number().nonnegative();
const proposal = {
  cellphoneBrand: text,
  cellphoneModel: text,
  cellphoneValue: covered,
  cellphoneImei: imei,
  effectiveDate: day,
  /** The day of the month in this date is the customer's payment day. */
  expiryDate: day,
  moreThanYear: z.boolean(),
  coverages: z.strictObject({ code: text, value: amount }),
  campaignId: z.literal(8),
  address: z.strictObject({
    zipCode: z.string().regex(/^\d{8}$/),
    street: text,
    number: text,
    city: text,
    state: text,
    district: text,
    complement: text.optional(),
  }),
  cellphoneFront: picture.optional(),
  cellphoneBack: picture.optional(),
};
type Proposal = z.output<z.ZodObject<typeof proposal>>;

/** Insurance for phones: quotes, proposals, policies. */
export function phoneInsurance(on: On) {
  on('GET userdata/insurance/get-brands', {}, () =>
    PHONES.map(({ description, ebaoCode }) => ({ description, ebaoCode })),
  );
  on('POST userdata/insurance/get-models', { body: { brandId: z.string() } }, ({ body }) => {
    const brand = PHONES.find(({ ebaoCode }) => ebaoCode === body.brandId);
    if (!brand) throw new Refusal(404, 'Brand not found');
    return brand.models.map((description, index) => ({ description, ebaoCode: `${brand.ebaoCode}${index + 1}` }));
  });

  on(
    'POST userdata/insurance/policy-quote',
    { body: { equipment: z.strictObject({ brand: text, model: text, estimatedValue: covered }) } },
    ({ body: { equipment } }) => {
      const offers = isPhone(equipment.brand, equipment.model) ? offersFor(equipment.estimatedValue) : [];
      if (!offers.length) throw new Refusal(500, 'No offer for this equipment');
      return offers;
    },
  );

  on('POST userdata/insurance/proposal', { body: proposal }, ({ state, customer, body }) => {
    check(state, customer, body);
    const ticket = randomUUID();
    customer.phoneInsurance.proposals.set(ticket, body);
    return { ticket };
  });
  on(
    'POST userdata/insurance/perform-insurance',
    { body: { ...proposal, proposal: text } },
    ({ state, customer, body: { proposal: ticket, ...body } }) => {
      const { policies, proposals } = customer.phoneInsurance;
      if (JSON.stringify(proposals.get(ticket)) !== JSON.stringify(body)) throw new Refusal(400, 'Proposal not found');
      check(state, customer, body);
      const price = toCents(body.coverages.value);
      moveMoney(state, { kind: 'phone-insurance', amount: price, from: { customer }, to: { name: 'Seguro celular' } });
      proposals.delete(ticket);
      const { cellphoneBrand: brand, cellphoneModel: model, cellphoneImei, coverages, expiryDate } = body;
      policies.push(
        newPolicy(state.now(), {
          device: { equipment: { brand, model, imei: cellphoneImei.replaceAll('-', '') } },
          amount: coverages.value,
          paymentDate: expiryDate,
        }),
      );
    },
  );

  on('GET userdata/insurance/get-insurances', {}, ({ customer }) =>
    customer.phoneInsurance.policies.map(({ reason: _, ...policy }) => policy),
  );
  on(
    'POST userdata/insurance/cancel-policy',
    { body: { proposalTicket: text, policyId: text, reason: z.string().min(1) } },
    ({ customer, body }) => {
      const policy = customer.phoneInsurance.policies.find(({ id }) => id === body.policyId);
      if (!policy || body.proposalTicket !== policy.id) throw new Refusal(400, 'Policy not found');
      if (policy.status === 'cancelled') throw new Refusal(400, 'Policy already cancelled');
      // Consultants review the request before the policy is cancelled.
      Object.assign(policy, { status: 'pending', reason: body.reason });
    },
  );
}

/** Refuses a price not quoted for this phone, missing or needless photos, and an insufficient balance. */
function check(state: State, customer: Customer, body: Proposal) {
  const { cellphoneBrand, cellphoneModel, cellphoneValue, coverages, cellphoneFront, cellphoneBack } = body;
  const offer = offersFor(cellphoneValue).find(
    ({ code, value }) => code === coverages.code && value === coverages.value,
  );
  if (!isPhone(cellphoneBrand, cellphoneModel) || !offer) throw new Refusal(400, 'Coverage not quoted');
  const isComplete = offer.name === 'ROBBERY';
  if (isComplete !== !!cellphoneFront || isComplete !== !!cellphoneBack) {
    throw new Refusal(400, 'failed to upload cellphone photos');
  }
  if (balanceOf(state, customer) < toCents(offer.value)) {
    throw new Refusal(400, 'Insuficient founds in wallet for insurance');
  }
}
