import { describeArea } from '../testing/catalogue';

const INCREASE = {
  transactionTypeCostId: 3,
  maximumValue: 5000,
  description: 'Compra de um carro',
  customerId: 'customer-1',
  password: '135790',
};
const DAILY = { dailyMaximumValue: 500, customerId: 'customer-1', password: '135790', transactionTypeId: 3 };

describeArea('plan', {
  requests: {
    GetPlanData: [{ clientId: 'customer-1' }, 'GET plan/customer/customer-1'],
    GetCurrentDailyMaximumValue: [
      { transactionTypeId: 3, customerId: 'customer-1' },
      'GET plan/transaction/limit-customized/3/customer/customer-1',
    ],
    CalculateTransactionTaxes: [
      { transaction: 'pix-transfer', clientId: 'customer-1' },
      'POST plan/tax/pix-transfer/customer/customer-1',
    ],
    CustomizeDailyLimit: [DAILY, 'POST plan/transaction/limit-customized', DAILY],
    LimitRequest: [
      { formData: INCREASE, errorMessageParams: { sla_time: 5, request_interval: 30 } },
      'POST plan/transaction/limit-request',
      INCREASE,
    ],
  },
  refusals: [
    ['LimitRequest', 401, 'Password Invalid. (1)', 'Unauthorized', 'Senha inválida.'],
    [
      'LimitRequest',
      406,
      'There is already a requested pending transaction limit',
      'waiting_request',
      'Já existe uma solicitação de limite em análise, por favor aguarde o tempo do SLA de 5 dias.',
    ],
    [
      'LimitRequest',
      406,
      'other',
      'wait_range_days',
      'Encontramos uma solicitação de aumento de limite feita em menos de 30 dias, agurde esse período para realizar uma nova solicitação.',
    ],
  ],
});
