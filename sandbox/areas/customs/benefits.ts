import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';
import { who, type State } from '../../state.ts';

/** A customer's discount at the pharmacies. */
export interface PharmacyBenefit {
  status: 'active' | 'inactive';
  identificationNumber: string;
  activationDate: string;
}
export interface DentalPlan {
  planName: string;
  benefitCardNumber: string;
  status: string;
  /** Empty until the plan has begun. */
  activateDate: string;
}

/** Pharmacy discounts and dental plans. */
export function benefits(on: On) {
  on('GET customs/drogasil/info-benefit/:customerId', {}, ({ customer }) => {
    if (!customer.pharmacyBenefit) throw new Refusal(404, 'Benefit not found');
    return customer.pharmacyBenefit;
  });
  on('GET customs/odontoprev/customer/:customerId', {}, ({ customer }) => {
    if (!customer.dentalPlan) throw new Refusal(404, 'Plan not found');
    return { userPlanInfo: customer.dentalPlan };
  });
  on('GET customs/validatepartner/:provider', {}, ({ partner, params }) => {
    if (!partner.benefitProviders.includes(params.provider)) throw new Refusal(403, 'Benefit not available');
    return { status: 'success' };
  });
}

export function seedBenefits(state: State) {
  const plan = { planName: 'Integral', status: 'Ativo', activateDate: '2024-04-05T00:00:00.000Z' };
  who(state, 'Ana').customer.pharmacyBenefit = {
    status: 'active',
    identificationNumber: '70012345',
    activationDate: '2024-03-01T02:30:00.000Z',
  };
  who(state, 'Ana').customer.dentalPlan = { ...plan, benefitCardNumber: '100200300' };
  who(state, 'Carla').customer.dentalPlan = {
    ...plan,
    benefitCardNumber: '100200301',
    status: 'Em análise',
    activateDate: '',
  };
}
