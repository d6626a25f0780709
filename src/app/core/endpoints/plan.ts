import type { Id } from '../api-types';
import { Endpoint } from '../endpoint';
import { path } from '../path';

/** What the customer may do each month and day, at what fee, and what they have used of it. */
export interface CustomerPlan {
  plan?: { name: string; description: string } | null;
  planTransactionType: {
    /** `transactionType` is the kind, such as "pix-transfer". */
    __transactionType__: { id: Id; name: string; transactionType: string; active: boolean };
    /** Operations a month without a fee. */
    transactionLimit: number;
    /** In reais. */
    dailyMaximumValue?: number | null;
    /** None where the plan leaves it to the partner. */
    taxValue?: number | null;
    /** "percent", or else `taxValue` is in reais. */
    taxValueType: string;
  }[];
  transactionsCustomer: {
    /** A day in the month of the counts. */
    dateTerm: string;
    transactionCount: { transactionType: string; transactionRequested: number }[];
    /** Sent today, in cents. */
    transactionDailyCount?: { transactions: { transactionType: string; amount: number }[] } | null;
  };
}

interface CustomDailyLimit {
  /** In reais. */
  dailyMaximumValue: number;
  customerId: string;
  password: string;
  transactionTypeId: Id;
}

/** The Pix limits ask for a daily maximum, the general ones for a maximum; both in reais. */
export type WantedLimit = {
  transactionTypeCostId: Id;
  description: string;
} & ({ maximumValue: number } | { dailyMaximumValue: number });
type LimitIncreaseRequest = WantedLimit & { customerId: string; password: string };

export class PlanEndpoint extends Endpoint {
  /** The customer's plan and its use. */
  action__GetPlanData(arg: { clientId: string }) {
    return this.send<CustomerPlan>({
      path: path`plan/customer/${arg.clientId}`,
      answer: {
        planTransactionType: [
          {
            __transactionType__: { id: '', transactionType: '' },
            transactionLimit: 0,
            'dailyMaximumValue?': 0,
            'taxValue?': 0,
          },
        ],
        transactionsCustomer: {
          transactionCount: [{ transactionRequested: 0 }],
          'transactionDailyCount?': { transactions: [{ amount: 0 }] },
        },
      },
    });
  }

  /** The daily maximum that the customer has chosen for a kind of transaction. */
  action__GetCurrentDailyMaximumValue(arg: { transactionTypeId: Id; customerId: string }) {
    return this.send<{ dailyMaximumValue: number }>({
      path: path`plan/transaction/limit-customized/${arg.transactionTypeId}/customer/${arg.customerId}`,
      answer: { dailyMaximumValue: 0 },
    });
  }

  /** The fee of a transaction. */
  action__CalculateTransactionTaxes(arg: { transaction: string; clientId: string }) {
    return this.send({ method: 'POST', path: path`plan/tax/${arg.transaction}/customer/${arg.clientId}` });
  }

  /** Sets a daily maximum within the plan's own. */
  action__CustomizeDailyLimit(arg: CustomDailyLimit) {
    return this.send({ method: 'POST', path: 'plan/transaction/limit-customized', body: arg });
  }

  /** Asks for a higher limit than the plan allows; the days only go into the messages of a refusal. */
  action__LimitRequest(arg: {
    formData: LimitIncreaseRequest;
    errorMessageParams: { sla_time: number | string; request_interval: number | string };
  }) {
    const { sla_time, request_interval } = arg.errorMessageParams;
    return this.send({
      method: 'POST',
      path: 'plan/transaction/limit-request',
      body: arg.formData,
      errors: {
        0: {
          errorMessage:
            'Ainda não recebemos a confirmação da sua solicitação. Envie novamente para saber se ela já está em análise.',
        },
        401: { errorType: 'Unauthorized', errorMessage: 'Senha inválida.' },
        406: (message) =>
          message === 'There is already a requested pending transaction limit'
            ? {
                errorType: 'waiting_request',
                errorMessage: `Já existe uma solicitação de limite em análise, por favor aguarde o tempo do SLA de ${sla_time} dias.`,
              }
            : {
                errorType: 'wait_range_days',
                errorMessage: `Encontramos uma solicitação de aumento de limite feita em menos de ${request_interval} dias, agurde esse período para realizar uma nova solicitação.`,
              },
      },
    });
  }
}
