import type {
  InsuranceCoverage,
  InsuranceIssueRequest,
  InsuranceQuoteRequest,
} from '@core/endpoints/userdata/insurance';
import { amountOf } from '@kit/forms/rules';
import { screens } from '@screens';

/** The phone as the customer has described it, and what its insurance costs. */
export interface CellphoneQuote {
  cellphoneData: InsuranceQuoteRequest & { imei: string };
  insuranceInfo: { simpleCoverage: InsuranceCoverage; completeCoverage: InsuranceCoverage };
}

/** What the password sends off; prices are texts, as the insurer writes them. */
export interface CellphoneChoice {
  requestData: Omit<InsuranceIssueRequest, 'amount'>;
  chosenValue: string;
}

export const issueRequest = ({ requestData, chosenValue }: CellphoneChoice): InsuranceIssueRequest => ({
  ...requestData,
  amount: amountOf(chosenValue).toFixed(2),
});

/** Leaves the stack with the contract, so that none is sent again. */
export const FLOW = [
  screens.DashboardSegurosSeguroCelularPage,
  screens.DashboardSegurosSeguroCelular01DadosPage,
  screens.Dashboard__Seguros__SeguroCelular_02_OpcoesPage,
  screens.DashboardSegurosSeguroCelular03SenhaPage,
];
