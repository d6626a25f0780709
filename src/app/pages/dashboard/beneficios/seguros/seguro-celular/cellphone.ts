import type { CellphoneInsuranceOffer, CellphoneInsuranceProposalRequest } from '@core/endpoints/userdata/insurance';
import { dayjs } from '@kit/dates';
import { screens } from '@screens';

export type Plan = 'simple' | 'complete';

/**
 * What the customer has said on the way to a phone insurance. The flow's pages hand on this one record and write their
 * part into it, also what is typed and not sent yet, so that an answer is still there for who goes back and comes
 * again. Only they hold it: it leaves the memory with them.
 */
export interface CellphoneData {
  brand: string;
  model: string;
  /** What the phone is worth, in reais, and which part of that is covered, in percent. */
  phoneValue?: number;
  insurancePercent: number;
  /** What is covered, in reais and not rounded: the offers are made for this value. */
  estimatedValue: number;
  completeOption?: CellphoneInsuranceOffer;
  simpleOption?: CellphoneInsuranceOffer;
  plan: Plan;
  /** The chosen offer, with both prices in reais. */
  coverages?: { code: string; value: number; valueByYear: number; translatedDescription: string };
  /** Digits. */
  cellphoneNumber?: string;
  moreThanYear?: boolean;
  /** With its hyphens. */
  imei: string;
  /** Bare base64 texts. */
  photos: { front?: string; back?: string };
  /** Where the customer gets bills. */
  userData?: {
    zipcode: string;
    addressline1: string;
    addressNumber: string;
    addressline2: string;
    neighbourhood: string;
    city: string;
    state: string;
  };
  /** The day of the month on which the customer pays, as typed. */
  dueDay: string;
}

export interface CellphoneParams {
  cellphoneData: CellphoneData;
}

/** Of another phone nothing is known but where its owner lives, and when they pay. */
export function phoneOf(brand: string, model: string, earlier?: CellphoneData): CellphoneData {
  if (earlier?.brand === brand && earlier.model === model) return earlier;
  return {
    brand,
    model,
    insurancePercent: 100,
    estimatedValue: 0,
    plan: 'complete',
    imei: '',
    photos: {},
    userData: earlier?.userData,
    dueDay: earlier?.dueDay ?? '',
  };
}

/** The part of a phone's value that is covered, both in reais. */
export const coveredValue = (phoneValue: number, percent: number) =>
  (Math.round(phoneValue * 100) * percent) / 100 / 100;

/** An earlier offer was made for another value, and its price counts no more. */
export function setOffers(data: CellphoneData, estimatedValue: number, offers: readonly CellphoneInsuranceOffer[]) {
  data.estimatedValue = estimatedValue;
  data.completeOption = offers.findLast(({ name }) => name === 'ROBBERY');
  data.simpleOption = offers.findLast(({ name }) => name !== 'ROBBERY');
  data.coverages = undefined;
}

const DESCRIPTIONS = {
  complete: 'Roubo, furto qualificado, quebra, líquido e oxidação.',
  simple: 'Furto e roubo.',
};

export function setPlan(data: CellphoneData, plan: Plan, offer: CellphoneInsuranceOffer) {
  const { code, value, valueByYear } = offer;
  data.plan = plan;
  data.coverages = {
    code,
    value,
    valueByYear: valueByYear || (Math.round(value * 100) * 12) / 100,
    translatedDescription: DESCRIPTIONS[plan],
  };
}

/** What goes to the insurer. */
export function proposalOf(data: CellphoneData): CellphoneInsuranceProposalRequest {
  // Nobody comes to the last page without having filled those before it.
  const { coverages, moreThanYear, plan, userData, dueDay, ...phone } = data as Required<CellphoneData>;
  // Taken before the customer chose the simple protection, which asks for none.
  const photos = plan === 'complete' ? phone.photos : {};
  const today = dayjs();
  return {
    cellphoneBrand: phone.brand,
    cellphoneModel: phone.model,
    cellphoneValue: phone.estimatedValue,
    cellphoneImei: phone.imei,
    effectiveDate: today.format('YYYY-MM-DD'),
    expiryDate: today.date(Number(dueDay)).format('YYYY-MM-DD'),
    moreThanYear,
    coverages: { code: coverages.code, value: coverages.value },
    campaignId: 8,
    address: {
      zipCode: userData.zipcode,
      street: userData.addressline1,
      number: userData.addressNumber,
      city: userData.city,
      state: userData.state,
      district: userData.neighbourhood,
      ...(userData.addressline2 && { complement: userData.addressline2 }),
    },
    ...(photos.front && { cellphoneFront: photos.front }),
    ...(photos.back && { cellphoneBack: photos.back }),
  };
}

/** Leaves the stack with the contract, so that none is sent again. */
export const FLOW = [
  screens.ContratarSeguroCelular__01_DetalhesAparelhoPage,
  screens.DashboardSegurosSeguroCelular02ValorEstimadoPage,
  screens.DashboardSegurosSeguroCelular03PlanoPage,
  screens.DashboardSegurosSeguroCelular04ImeiPage,
  screens.DashboardSegurosSeguroCelular05FotosAparelhoPage,
  screens.DashboardSegurosSeguroCelular06DadosUsuarioPage,
  screens.DashboardSegurosSeguroCelular07PropostaPage,
  screens.DashboardSegurosSeguroCelular08AutorizacaoPage,
];
