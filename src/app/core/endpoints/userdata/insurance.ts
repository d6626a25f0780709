import { Endpoint } from '../../endpoint';

/** A brand or a model, with its key at the insurer. */
export interface InsuranceOption {
  description: string;
  ebaoCode: string;
}
export interface Insurance {
  device: {
    Make: string;
    Model: string;
    IMEI: string;
    AdditionalInformation?: string | string[];
    /** In reais. */
    MarketValue: number;
  };
}
export interface CellphoneInsurancePolicy {
  id: string;
  /** "active", "paid", "pending", "cancelled", "inactive" */
  status?: string | null;
  device: { equipment: { brand: string; model: string; imei: string } };
  /** In reais. */
  amount: number;
  /** When the customer joined. */
  accessionDate: string;
  paymentDate?: string;
  paymentType?: string;
}

/** Insurance for cellphones. */
export class InsuranceActions extends Endpoint {
  /** The brands that can be insured. */
  action__GetBrandsList() {
    return this.send<InsuranceOption[]>({ path: 'userdata/insurance/get-brands', untyped: true });
  }

  /** The customer's insurances of the earlier kind. */
  action__GetInsurances() {
    return this.send<Insurance[]>({ path: 'userdata/insurance/get-insurance', untyped: true });
  }

  /** The customer's policies. */
  action__GetCellphoneInsurances() {
    return this.send<CellphoneInsurancePolicy[]>({ path: 'userdata/insurance/get-insurances', untyped: true });
  }
}
