import * as z from 'zod';
import { amount, day, text } from '../../fields.ts';
import { toReais } from '../../ledger.ts';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';
import type { Customer, State } from '../../state.ts';
import { CATEGORIES, OCCUPATIONS, STATEMENTS, offersFor, questionsOf } from './offers.ts';

const occupationId = z.string().refine((id) => OCCUPATIONS.has(Number(id)), 'is no occupation');

const documentation = {
  number: z.string().regex(/^\d{1,15}$/),
  issuingAgency: z.string().regex(/^[A-Za-z]+$/),
  federateUnit: z.string().regex(/^[A-Za-z]{2}$/),
  emitionDate: z.iso.datetime(),
};
const KINSHIP = [
  'AVO',
  'COMPANHEIRO',
  'CONJUGE',
  'FILHO',
  'IRMAO',
  'MAE',
  'NENHUM',
  'NETO',
  'PAI',
  'SOBRINHO',
  'TIO',
  'ENTEADO',
  'PRIMO',
] as const;

const proposal = {
  customerId: text,
  occupationId,
  occupationCategoryId: z.string().refine((id) => CATEGORIES.has(Number(id)), 'is no category'),
  proposalModelCode: text,
  companyName: text,
  income: amount,
  productIds: z.array(z.number()).min(1),
  paymentDueDay: z.string().regex(/^([1-9]|[12]\d|3[01])$/),
  documentation: z.strictObject(documentation),
  declarations: z
    .strictObject({
      dps: z.tuple([
        z.strictObject({
          weight: z.number().positive(),
          /** Metres. */
          height: z.number().min(0.5).max(2.6),
          questions: z.array(
            z.strictObject({ statement: text, answer: z.boolean(), observations: z.string().optional() }),
          ),
        }),
      ]),
    })
    .optional(),
  benefits: z
    .array(
      z.strictObject({
        fullName: text,
        birthdate: day,
        degreeOfKinship: z.enum(KINSHIP),
        shareValue: z.number().min(1).max(100).multipleOf(0.01),
      }),
    )
    .min(1)
    .max(5)
    .optional(),
};
type ProposalBody = z.output<z.ZodObject<typeof proposal>>;

const STATUSES = ['Em análise', 'Em Processamento', 'Implantada'] as const;
/** How long a proposal stays in one status: days in real life. */
const STEP = 60_000;

/** A life insurance that a customer has applied for. */
export interface LifeProposal {
  customer: Customer;
  magProposalId: number;
  productTitle: string;
  createdAt: number;
  /** The monthly price in reais. */
  serviceValue: number;
  /** A fixed status. Without it, the status advances with time. */
  status?: string;
  /** The request as it was sent. Seeded proposals have none. */
  body?: ProposalBody;
}

/** Life insurance. The platform passes these requests on to an insurer. */
export function life(on: On) {
  on('GET customs/mag/occupation', {}, () => ({
    occupations: [...OCCUPATIONS].map(([id, description]) => ({ id, description })),
  }));
  on('GET customs/mag/occupation-category', {}, () => ({
    occupationCategories: [...CATEGORIES].map(([id, name]) => ({ id, name })),
  }));

  on(
    'POST customs/mag/simulate-offer',
    { body: { occupationId, income: z.string().regex(/^\d+(\.\d{1,2})?$/) } },
    ({ body }) => ({ offers: offersFor(body.occupationId, Number(body.income)) }),
  );

  on('GET customs/mag/questionnaire/:proposalModelCode', {}, ({ params }) => {
    const questions = questionsOf(params.proposalModelCode);
    if (!questions) throw new Refusal(404, 'Questionnaire not found');
    return { questions };
  });

  on('GET customs/mag/customers-documentation/:userId', {}, ({ state, customer, params }) => {
    const known = params.userId === customer.id && documentationOf(state, customer);
    if (!known) throw new Refusal(404, 'Documentation not found');
    return {
      customerDocumentation: {
        rg: Number(known.number),
        rgIssuingAgency: known.issuingAgency,
        rgFederativeUnit: known.federateUnit,
        rgEmitionDate: known.emitionDate,
      },
    };
  });

  on('POST customs/mag/proposal', { body: proposal }, ({ state, customer, body }) => {
    if (body.customerId !== customer.id) throw new Refusal(403, 'Not your own proposal');
    const offer = offersFor(body.occupationId, body.income).find(({ productId }) => productId === body.productIds[0]);
    const addons = body.productIds.slice(1).map((id) => {
      const addon = offer?.addonAssistances?.find(({ productId }) => productId === id);
      if (!addon) throw new Refusal(422, `Product ${id} is not on offer`);
      return addon;
    });
    if (offer?.proposalModelCode !== body.proposalModelCode) throw new Refusal(422, 'Not on offer');
    if (new Set(body.productIds).size < body.productIds.length) throw new Refusal(422, 'A product comes twice');

    const parts = [offer, ...addons.flatMap(({ coverages }) => coverages)];
    const answered = body.declarations?.dps[0].questions.map(({ statement }) => statement).join('\n');
    if (answered !== (parts.some(({ DPSRequired }) => DPSRequired) ? STATEMENTS.join('\n') : undefined))
      throw new Refusal(422, 'The declaration of health is missing, or not asked for');
    if (body.benefits) {
      if (!parts.some(({ benefitsRequired }) => benefitsRequired)) throw new Refusal(422, 'No beneficiaries asked for');
      const total = body.benefits.reduce((sum, { shareValue }) => sum + Math.round(shareValue * 100), 0);
      if (total !== 100_00) throw new Refusal(422, `The shares come to ${total / 100}%`);
    }

    state.lifeProposals.push({
      customer,
      magProposalId: nextId(state),
      productTitle: offer.title,
      createdAt: state.now(),
      serviceValue: toReais(
        [offer, ...addons].reduce((sum, { serviceValue }) => sum + Math.round(serviceValue * 100), 0),
      ),
      body,
    });
    return { proposal: recordOf(state, state.lifeProposals.at(-1)!) };
  });

  on('GET customs/mag/proposal', {}, ({ state, customer }) => ({
    proposals: state.lifeProposals.filter((each) => each.customer === customer).map((each) => recordOf(state, each)),
  }));
}

export const nextId = ({ lifeProposals }: State) => 7_004_100 + lifeProposals.length;

/** The identity document from the customer's first proposal, which the insurer keeps. */
const documentationOf = ({ lifeProposals }: State, customer: Customer) =>
  lifeProposals.find((each) => each.customer === customer && each.body)?.body?.documentation;

const recordOf = ({ now }: State, { createdAt, status, magProposalId, productTitle, serviceValue }: LifeProposal) => ({
  magProposalId,
  productTitle,
  serviceValue,
  createdAt: new Date(createdAt).toISOString(),
  status: status ?? STATUSES[Math.min(Math.floor((now() - createdAt) / STEP), STATUSES.length - 1)],
});
