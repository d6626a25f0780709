import type { Id } from '@core/api-types';
import type { LifeInsuranceProposalRequest, MagAddon, MagOffer } from '@core/endpoints/customs';
import type { PickedOption } from '@kit/forms/pick-list';
import { screens } from '@screens';

/** The customer data on which the offers depend. */
interface LifeQuote {
  occupation: string;
  occupationDesc: string;
  /** Monthly, in reais. */
  income: number;
}
interface LifePlan {
  offer: MagOffer;
  /** The add-ons that the customer has switched off. */
  declined: readonly Id[];
}
interface HealthAnswer {
  statement: string;
  answer: boolean;
  /** The follow-up questions shown after a yes, with their answers. Two may have the same wording. */
  details: readonly { description: string; text: string }[];
}
export type Beneficiary = NonNullable<LifeInsuranceProposalRequest['benefits']>[number];

/**
 * The customer's answers so far in the life insurance flow. Its pages share this one record and write to it, so that
 * going back loses nothing. Only these pages hold it: once they are closed, the data is gone from memory.
 */
export interface LifeInsurance {
  customerData: LifeQuote;
  planData?: LifePlan;
  dps: readonly HealthAnswer[];
  /** As typed, in centimetres and kilograms. */
  height: string;
  weight: string;
  /** Empty when the legal heirs get the money. */
  benefits?: readonly Beneficiary[];
  work?: { occupation_category: PickedOption; company: string };
  documentation?: LifeInsuranceProposalRequest['documentation'];
  paymentDay?: string;
}

export interface LifeParams {
  life: LifeInsurance;
}

export const newLife = (): LifeInsurance => ({
  customerData: { occupation: '', occupationDesc: '', income: 0 },
  dps: [],
  height: '',
  weight: '',
});

/** The price depends on occupation and income: a change drops the plan. A new occupation also drops the employer. */
export function setQuote(life: LifeInsurance, customerData: LifeQuote) {
  const { occupation, income } = life.customerData;
  const isSameWork = occupation === customerData.occupation;
  if (!isSameWork) life.work = undefined;
  if (!isSameWork || income !== customerData.income) life.planData = undefined;
  life.customerData = customerData;
}

/** Stores the offer at its current price. If it was already chosen, its add-ons stay as they were. */
export function setOffer(life: LifeInsurance, offer: MagOffer) {
  const { planData } = life;
  life.planData = { offer, declined: planData?.offer.productId === offer.productId ? planData.declined : [] };
}

const addonsOf = ({ offer, declined }: LifePlan): MagAddon[] =>
  (offer.addonAssistances ?? []).filter(({ productId }) => !declined.includes(productId));

/** The monthly price of the offer and its chosen add-ons, in reais. */
export const priceOf = (plan: LifePlan) =>
  [plan.offer, ...addonsOf(plan)].reduce((cents, { serviceValue }) => cents + Math.round(serviceValue * 100), 0) / 100;

/** Whether the offer or a chosen add-on requires beneficiaries, or a health declaration. */
export const requires = (plan: LifePlan, need: 'benefitsRequired' | 'DPSRequired') =>
  [plan.offer, ...addonsOf(plan).flatMap(({ coverages }) => coverages)].some((part) => part[need]);

/** The proposal for the insurer, with only the data that the chosen plan requires. */
export function proposalOf(life: LifeInsurance, customerId: string): LifeInsuranceProposalRequest {
  // Nothing that the plan requires is missing: the last page can only be reached through the others.
  const { customerData, planData, dps, height, weight, benefits, work, documentation, paymentDay } =
    life as Required<LifeInsurance>;
  return {
    customerId,
    occupationId: customerData.occupation,
    occupationCategoryId: work.occupation_category.value,
    proposalModelCode: planData.offer.proposalModelCode,
    companyName: work.company,
    income: customerData.income,
    productIds: [planData.offer, ...addonsOf(planData)].map(({ productId }) => productId),
    paymentDueDay: paymentDay,
    documentation,
    ...(requires(planData, 'DPSRequired') && {
      declarations: {
        dps: [
          {
            weight: Number(weight.replace(',', '.')),
            height: Number(height) / 100,
            questions: dps.map(({ statement, answer, details }) => ({
              statement,
              answer,
              ...(details.length && {
                observations: details.map(({ description, text }) => `${description} : ${text}, `).join(''),
              }),
            })),
          },
        ],
      },
    }),
    ...(requires(planData, 'benefitsRequired') && benefits.length && { benefits: [...benefits] }),
  };
}

/**
 * The pages to close once the proposal is sent: the flow, so that it isn't sent again, and the list of proposals, which
 * lacks the new one.
 */
export const FLOW = [
  screens.DashboardSegurosSeguroSaudeMeusSegurosPage,
  screens.DashboardSegurosLandingPagePage,
  screens.DashboardSegurosMagSeguro01CotacaoInicioPage,
  screens.DashboardSegurosMagSeguro01CotacaoPlanosPage,
  screens.DashboardSegurosMagSeguro01CotacaoPropostaPage,
  screens.DashboardSegurosMagSeguro01CotacaoDeclaracaoSaudePage,
  screens.DashboardSegurosMagSeguro03ContratacaoBenficiariosPage,
  screens.DashboardSegurosMagSeguro03ContratacaoDadosPessoaisPage,
  screens.DashboardSegurosMagSeguro02ContratacaoDadosPage,
  screens.DashboardSegurosMagSeguro02ContratacaoConfirmacaoPage,
];
