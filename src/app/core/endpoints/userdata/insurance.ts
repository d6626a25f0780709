import type { Example } from '../../answer';
import type { ErrorList } from '../../api-types';
import { Endpoint } from '../../endpoint';
import { byMessage } from '../../error-mapping';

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
  device?: { equipment?: { brand?: string | null; model?: string | null; imei?: string | null } | null } | null;
  /** In reais. */
  amount: number;
  /** When the customer took out the policy. */
  accessionDate?: string | null;
  paymentDate?: string;
  paymentType?: string;
}
/** What the customer enters about a phone to get a quote. Amounts are in reais. */
export interface InsuranceQuoteRequest {
  brand: string;
  model: string;
  additionalInformation: string;
  marketValue: number;
}
export interface InsuranceCoverage {
  id: string;
  /** Prices as text without "R$", such as "1.012,90". */
  valueByMonth: string;
  valueByYear: string;
}
export interface InsuranceIssueRequest extends InsuranceQuoteRequest {
  imei: string;
  /** The id of the chosen coverage. */
  chosenPackage: string;
  /** The monthly price, with a decimal point. */
  amount: string;
}
export interface CellphoneInsuranceOffer {
  /** "ROBBERY" is the complete protection. Any other name is the simple one. */
  name: string;
  code: string;
  /** The monthly price. */
  value: number;
  valueByYear?: number | null;
  ebaoCode?: string;
  information?: unknown;
}
export interface CellphoneInsuranceProposalRequest {
  cellphoneBrand: string;
  cellphoneModel: string;
  cellphoneValue: number;
  cellphoneImei: string;
  /** "YYYY-MM-DD", like `expiryDate`. */
  effectiveDate: string;
  expiryDate: string;
  moreThanYear: boolean;
  coverages: { code: string; value: number };
  campaignId: number;
  address: {
    zipCode: string;
    street: string;
    number: string;
    city: string;
    state: string;
    district: string;
    complement?: string;
  };
  /** Photos as Base64 without a "data:" prefix. */
  cellphoneFront?: string;
  cellphoneBack?: string;
}

const technicalErrors = (where: string) => {
  const errorMessage = `Desculpe, ocorreu uma falha técnica ${where} do seguro 88i. Por favor tente novamente!`;
  return { 400: { errorType: 'bad_request', errorMessage }, 401: { errorType: 'access_denied', errorMessage } };
};
const QUOTE_ERRORS = technicalErrors('na simulação');
const POLICY_ERRORS: ErrorList = {
  400: byMessage(
    {
      'Customer not found': { ...QUOTE_ERRORS[400], errorType: 'user_not_found' },
      'failed to load customer balance': {
        errorType: 'balance_failed',
        errorMessage:
          'Não foi possível carregar o seu saldo. Por favor, verifique a sua conexão com a internet e tente novamente.',
      },
      'Insuficient founds in wallet for insurance': {
        errorType: 'insufficient_funds',
        errorMessage: 'Você não possui saldo suficiente para ativar seu seguro.',
      },
      'failed to upload cellphone photos': {
        errorType: 'photos_error',
        errorMessage: 'Ocorreu um erro na validação de suas fotos. Por favor, reinicie o processo e tente novamente.',
      },
    },
    QUOTE_ERRORS[400],
  ),
  401: QUOTE_ERRORS[401],
  500: {
    errorType: 'validation',
    errorMessage: 'No momento, não temos nenhuma proposta para os dados inseridos!',
  },
};

const COVERAGE = { id: '', valueByMonth: '', valueByYear: '' } satisfies Example<InsuranceCoverage>;

/** Phone insurance: an older product and the current one. */
export class InsuranceActions extends Endpoint {
  /** The brands that can be insured. */
  action__GetBrandsList() {
    return this.send<InsuranceOption[]>({
      path: 'userdata/insurance/get-brands',
      answer: [{ description: '', ebaoCode: '' }],
      untyped: true,
    });
  }

  /** The customer's policies of the older product. */
  action__GetInsurances() {
    return this.send<Insurance[]>({
      path: 'userdata/insurance/get-insurance',
      answer: [{ device: { MarketValue: 0 } }],
      untyped: true,
    });
  }

  /** The customer's policies of the current product. */
  action__GetCellphoneInsurances() {
    return this.send<CellphoneInsurancePolicy[]>({
      path: 'userdata/insurance/get-insurances',
      answer: [{ id: '', amount: 0 }],
      untyped: true,
    });
  }

  /** The models of a brand that can be insured. */
  action__GetModelsList(brandId: string) {
    return this.send<InsuranceOption[]>({
      method: 'POST',
      path: 'userdata/insurance/get-models',
      answer: [{ description: '', ebaoCode: '' }],
      body: { brandId },
    });
  }

  /** The prices of the older product for a phone. */
  action__RequestInsuranceQuote(arg: InsuranceQuoteRequest) {
    return this.send<{ simpleCoverage: InsuranceCoverage; completeCoverage: InsuranceCoverage }>({
      method: 'POST',
      path: 'userdata/insurance/request-quote',
      answer: { simpleCoverage: COVERAGE, completeCoverage: COVERAGE },
      body: arg,
      errors: QUOTE_ERRORS,
    });
  }

  /** Takes out a policy of the older product. */
  action__IssueCellphoneInsurance(arg: InsuranceIssueRequest) {
    return this.send({ method: 'POST', path: 'userdata/insurance/perform-issue', body: arg, errors: QUOTE_ERRORS });
  }

  /** The offers of the current product for a phone. */
  action__CellphoneInsurancePolicyQuote(arg: { equipment: { model: string; brand: string; estimatedValue: number } }) {
    return this.send<CellphoneInsuranceOffer[]>({
      method: 'POST',
      path: 'userdata/insurance/policy-quote',
      answer: [{ name: '', code: '', value: 0, 'valueByYear?': 0 }],
      body: arg,
      errors: POLICY_ERRORS,
    });
  }

  /** Sends the insurer a proposal: all data about the phone and its owner. */
  action__IssueCellphoneInsuranceProposal(arg: CellphoneInsuranceProposalRequest) {
    return this.send<{ ticket: string }>({
      method: 'POST',
      path: 'userdata/insurance/proposal',
      answer: { ticket: '' },
      body: arg,
      errors: POLICY_ERRORS,
    });
  }

  /** Takes out the proposed insurance. `proposal` is the proposal's ticket. */
  action__PerformCellphoneInsurance(arg: CellphoneInsuranceProposalRequest & { proposal: string }) {
    return this.send({
      method: 'POST',
      path: 'userdata/insurance/perform-insurance',
      body: arg,
      errors: POLICY_ERRORS,
    });
  }

  /** Asks the insurer to cancel a policy. */
  action__CellphoneInsuranceCancelPolicy(arg: { proposalTicket: string; policyId: string; reason: string }) {
    return this.send({
      method: 'POST',
      path: 'userdata/insurance/cancel-policy',
      body: arg,
      errors: technicalErrors('no cancelamento'),
    });
  }
}
