import type { Id } from '@core/api-types';
import type { LifeInsuranceProposalRequest, MagAddon, MagOffer } from '@core/endpoints/customs';
import type { PickedOption } from '@kit/forms/pick-list';
import { screens } from '@screens';

/** What the offers are made for. */
interface LifeQuote {
  occupation: string;
  occupationDesc: string;
  /** A month, in reais. */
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
  /** What was asked after a yes; two of them may have the same words. */
  details: readonly { description: string; text: string }[];
}
export type Beneficiary = NonNullable<LifeInsuranceProposalRequest['benefits']>[number];

/**
 * What the customer has said on the way to a life insurance. The flow's pages hand on this one record and write their
 * part into it, so that an answer is still there for who goes back and comes again. Only they hold it: it leaves the
 * memory with them.
 */
export interface LifeInsurance {
  customerData: LifeQuote;
  planData?: LifePlan;
  dps: readonly HealthAnswer[];
  /** As typed, in centimetres and kilograms. */
  height: string;
  weight: string;
  /** None of them: the legal heirs. */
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

/** A price for another occupation or income counts no more, and an employer goes with the occupation. */
export function setQuote(life: LifeInsurance, customerData: LifeQuote) {
  const { occupation, income } = life.customerData;
  const isSameWork = occupation === customerData.occupation;
  if (!isSameWork) life.work = undefined;
  if (!isSameWork || income !== customerData.income) life.planData = undefined;
  life.customerData = customerData;
}

/** Takes the offer as it is now; who has chosen it before finds the add-ons as they were. */
export function setOffer(life: LifeInsurance, offer: MagOffer) {
  const { planData } = life;
  life.planData = { offer, declined: planData?.offer.productId === offer.productId ? planData.declined : [] };
}

const addonsOf = ({ offer, declined }: LifePlan): MagAddon[] =>
  (offer.addonAssistances ?? []).filter(({ productId }) => !declined.includes(productId));

/** What the offer and its chosen add-ons cost a month, in reais. */
export const priceOf = (plan: LifePlan) =>
  [plan.offer, ...addonsOf(plan)].reduce((cents, { serviceValue }) => cents + Math.round(serviceValue * 100), 0) / 100;

/** Whether the offer or a chosen add-on asks for beneficiaries, or for a declaration of health. */
export const requires = (plan: LifePlan, need: 'benefitsRequired' | 'DPSRequired') =>
  [plan.offer, ...addonsOf(plan).flatMap(({ coverages }) => coverages)].some((part) => part[need]);

/** What goes to the insurer: of the record only what the chosen plan asks for. */
export function proposalOf(life: LifeInsurance, customerId: string): LifeInsuranceProposalRequest {
  // Nobody comes to the last page without having filled those before it.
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

/** Leaves the stack with the proposal, so that none is sent again; the list of insurances too, which lacks the new one. */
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
