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

/** The insurance to take out once the password is confirmed. Prices are texts, as the insurer writes them. */
export interface CellphoneChoice {
  requestData: Omit<InsuranceIssueRequest, 'amount'>;
  chosenValue: string;
}

export const issueRequest = ({ requestData, chosenValue }: CellphoneChoice): InsuranceIssueRequest => ({
  ...requestData,
  amount: amountOf(chosenValue).toFixed(2),
});

/** The pages to close once the insurance is taken out, so that it can't be taken out again. */
export const FLOW = [
  screens.DashboardSegurosSeguroCelularPage,
  screens.DashboardSegurosSeguroCelular01DadosPage,
  screens.Dashboard__Seguros__SeguroCelular_02_OpcoesPage,
  screens.DashboardSegurosSeguroCelular03SenhaPage,
];
