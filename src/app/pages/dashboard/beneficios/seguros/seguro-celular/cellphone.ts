import type { CellphoneInsuranceOffer, CellphoneInsuranceProposalRequest } from '@core/endpoints/userdata/insurance';
import { dayjs } from '@kit/dates';
import { screens } from '@screens';

export type Plan = 'simple' | 'complete';

/**
 * The customer's answers so far in the phone insurance flow. Its pages share this one record and write to it as the
 * customer types, so that going back loses nothing. Only these pages hold it: once they are closed, the data is gone
 * from memory.
 */
export interface CellphoneData {
  brand: string;
  model: string;
  /** The phone's value in reais, and the share of it to cover, in percent. */
  phoneValue?: number;
  insurancePercent: number;
  /** The covered value in reais, not rounded: the offers are made for exactly this value. */
  estimatedValue: number;
  completeOption?: CellphoneInsuranceOffer;
  simpleOption?: CellphoneInsuranceOffer;
  plan: Plan;
  /** The chosen offer, with both prices in reais. */
  coverages?: { code: string; value: number; valueByYear: number; translatedDescription: string };
  /** Digits only. */
  cellphoneNumber?: string;
  moreThanYear?: boolean;
  /** With its hyphens. */
  imei: string;
  /** In Base64, without a "data:" prefix. */
  photos: { front?: string; back?: string };
  /** The billing address. */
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

/** Keeps all answers for the same phone. For another one, only the billing address and the payment day stay. */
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

/** Replaces the offers, and drops the one chosen before: its price no longer holds. */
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

/** The proposal for the insurer. */
export function proposalOf(data: CellphoneData): CellphoneInsuranceProposalRequest {
  // Nothing is missing: the last page can only be reached through the others.
  const { coverages, moreThanYear, plan, userData, dueDay, ...phone } = data as Required<CellphoneData>;
  // Photos may remain from before the customer chose the simple protection, which needs none.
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

/** The pages to close once the insurance is taken out, so that it can't be taken out again. */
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
