import type { Id } from '../api-types';
import { Endpoint } from '../endpoint';
import { path } from '../path';

/** The customer's monthly and daily limits, the fees, and how much of each limit is used. */
export interface CustomerPlan {
  plan?: { name: string; description: string } | null;
  planTransactionType: {
    /** `transactionType` is the kind, such as "pix-transfer". */
    __transactionType__: { id: Id; name: string; transactionType: string; active: boolean };
    /** Transactions per month at the plan's own fee. */
    transactionLimit: number;
    /** In reais. */
    dailyMaximumValue?: number | null;
    /** Missing when the partner's fee applies. */
    taxValue?: number | null;
    /** "percent", or else `taxValue` is in reais. */
    taxValueType: string;
  }[];
  transactionsCustomer: {
    /** A day in the month that `transactionCount` covers. */
    dateTerm: string;
    transactionCount: { transactionType: string; transactionRequested: number }[];
    /** The amounts sent today, in cents. */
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

/** A requested limit, in reais: `dailyMaximumValue` for Pix, `maximumValue` for all other transactions. */
export type WantedLimit = {
  transactionTypeCostId: Id;
  description: string;
} & ({ maximumValue: number } | { dailyMaximumValue: number });
type LimitIncreaseRequest = WantedLimit & { customerId: string; password: string };

export class PlanEndpoint extends Endpoint {
  /** The customer's plan and how much of it is used. */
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

  /** Sets the customer's own daily maximum, which cannot exceed the plan's. */
  action__CustomizeDailyLimit(arg: CustomDailyLimit) {
    return this.send({ method: 'POST', path: 'plan/transaction/limit-customized', body: arg });
  }

  /** Requests a higher limit than the plan allows. `errorMessageParams` only fills in the messages of a refusal. */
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
