import { CODE, describeArea } from '../testing/catalogue';
import { recorder } from '../testing/recorder';
import type { PayTicketRequest } from './payment';

const PERIOD = { startDate: '2024-05-01', endDate: '2024-05-31', scheduleType: 'todos' };
const LINE = '00190500954014481606906809350314337370000000100';
const BILL: PayTicketRequest = {
  password: '135790',
  amount: 1,
  summary: '-',
  beneficiaryName: 'Companhia de Luz',
  infoBoleto: { digitableLine: LINE, dueDate: null },
  now: '2024-05-10T12:00:00.000Z',
};
const DECISION = { value: 'accepted', approvalDate: '1715342400000', approveCustomerId: 'customer-1' };

describeArea('payment', {
  requests: {
    GetPaidBillById: [{ paymentId: 'p1' }, 'GET payment/getPaidBillById/p1'],
    GetBillByDigitableLine: [
      { digitableLine: ' 00190.50095 40144.816069\t06809.350314 3 37370000000-100' },
      `GET payment/get-bill-by-digitableline/${LINE}`,
    ],
    GenerateVoucher: [{ paymentId: 'p1' }, 'GET payment/generate-voucher/p1', undefined, 'session untyped'],
    GetPaidBills: [PERIOD, 'GET payment/getPaidBills?startDate=2024-05-01&endDate=2024-05-31'],
    GetTaxes: [undefined, 'GET payment/taxes'],
    GetTaxes_v2: [undefined, 'GET payment/v2/taxes'],
    GetWorkingTime: [undefined, 'GET payment/working-time'],
    GetPaymentRequests: [undefined, 'GET payment/requests', undefined, 'session untyped'],
    GetPaymentRequestApprovals: [undefined, 'GET payment/get/payment/requests'],
    GetSchedulePayments: [PERIOD, 'GET payment/customer-payments?startDate=2024-05-01&endDate=2024-05-31'],
    PayTicket: [BILL, 'POST payment/pay/ticket', { ...BILL, token: CODE }],
    PayTicketSub: [BILL, 'POST payment/pay/ticket', { ...BILL, token: recorder().env.subUserToken }],
    GetScheduleDate: [{ dueDate: null }, 'POST payment/pay/ticket/getScheduleDate', { dueDate: null }],
    RequestApproval: [
      { requestId: 'r1', requestData: DECISION },
      'PUT payment/approval/requests/r1',
      { ...DECISION, token: CODE },
    ],
    cancelPaymentSchedule: [{ id: 's1' }, 'PATCH payment/cancel-payment-schedule/s1'],
  },
  refusals: [
    [
      'GetBillByDigitableLine',
      422,
      'The billet appears on the bills paid list.',
      'paid_bill',
      'O boleto aparece na lista como pago.',
    ],
    [
      'GetBillByDigitableLine',
      422,
      'The billet is already registered.',
      'registered_bill',
      'O boleto já está registrado.',
    ],
    [
      'GetBillByDigitableLine',
      422,
      'Billet has been paid',
      'validation_error',
      'Identificamos que este boleto já foi pago.',
    ],
    ['GetBillByDigitableLine', 999, undefined, 'bill_not_found', 'Boleto não encontrado.'],
    ['PayTicket', 400, 'Payment failed.', 'payment_error', 'Ocorreu um erro ao processar o pagamento.'],
    ['PayTicket', 400, 'other', 'bad_request', 'Por favor, verifique os dados informados e tente novamente.'],
    ['PayTicketSub', 401, 'Password Invalid. (2)', 'wrong_password', false],
    ['PayTicket', 412, undefined, 'insufficient_funds', 'Você não possui saldo suficiente.'],
    [
      'PayTicket',
      412,
      'The transaction value is above the transactions daily limit.',
      'no_limits',
      'O valor da transação excede o limite diário.',
    ],
    ['PayTicket', 424, undefined, 'failed_dependency', 'O valor da transferência + tarifa é superior ao seu saldo.'],
    [
      'GetScheduleDate',
      412,
      undefined,
      'not_able_to_schedule',
      'Não é possivel dar seguimento a esta ação. A data de vencimento deste boleto é inferior a data de pagamento.',
    ],
  ],
  gated: ['PayTicket', 'PayTicketSub', 'GetScheduleDate'],
});

describe('a phone without a soft token', () => {
  const client = async () => {
    const it = recorder({ status: 200, data: '{"id":"p1"}' });
    await it.secureStore.remove('general:data:auth_secret');
    return it;
  };

  it('lets an invited user submit a bill for approval', async () => {
    const { apiCtrl } = await client();
    expect(await apiCtrl.c('payment:PayTicketSub', BILL)).toEqual({ status: 'success', data: { id: 'p1' } });
  });

  it('neither pays a bill nor cancels a scheduled one', async () => {
    const { apiCtrl, sent } = await client();
    const refused = { status: 'error', errorType: 'serverError' };
    expect(await apiCtrl.c('payment:PayTicket', BILL)).toMatchObject(refused);
    expect(await apiCtrl.c('payment:cancelPaymentSchedule', { id: 's1' })).toMatchObject(refused);
    expect(sent).toEqual([]);
  });
});

it('returns only the status when a scheduled payment is cancelled', async () => {
  const { apiCtrl } = recorder({ status: 200, data: '{"id":"s1"}' });
  expect(await apiCtrl.c('payment:cancelPaymentSchedule', { id: 's1' })).toEqual({ status: 'success' });
});
