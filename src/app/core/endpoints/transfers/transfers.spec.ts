import { edition } from '../../edition';
import { CODE, describeArea, NOW } from '../../testing/catalogue';
import { recorder, refusal } from '../../testing/recorder';
import type { TedTransferRequest } from '.';

const signed = { token: CODE, now: NOW };
const password = '123456';
const dates = { startDate: '2026-03-01', endDate: '2026-03-31' };
const query = 'startDate=2026-03-01&endDate=2026-03-31';

const internal = { amount: 12.5, walletId: 'w1', saveContact: false, password };
const ted: TedTransferRequest = {
  saveContact: false,
  summary: 'transferencia',
  amount: 100,
  bank: {
    beneficiaryDocument: '52998224725',
    beneficiaryName: 'Ana Souza',
    number: '001',
    accountType: 0,
    branch: '1234',
    account: '56789',
    accountDigit: '0',
    name: 'Banco do Brasil',
  },
  description: '',
  password,
};
const sms = { document: '52998224725', name: 'Ana', phone: '11987654321', amount: 5, saveContact: true, password };
const decision = { value: 'refused', approvalDate: '1772366400000', refuseReason: 'No description provided' };
const item = { requestId: '7', value: 'accepted', approvalDate: '2026-03-01 00:00:00', approveCustomerId: 'c1' };
const payroll = { payrollId: 'p1', payrollRecordsIds: ['r1', 'r2'], status: 'accepted' };
const withdrawal = { amount: 50, now: '2026-03-01', password };
const payment = {
  amount: 5,
  customerId: 'c2',
  saveContact: false,
  isQrCode: true,
  description: '',
  hash: 'h',
  password,
};
const movement = { amount: 5, customerSourceId: 'c1', customerReceiverId: 'c1', type: 'wallet-to-cashback' };
const purchase = { amount: 30, amountPaidCurrentAccount: 30, marketplaceId: 4, hash: '', password };
const answer = { password, buySellId: 'b1' };

const ABOVE_BALANCE = 'O valor da transferência + tarifa é superior ao seu saldo.';
const NO_FUNDS = 'Você não possui saldo suficiente.';
const ZERO = 'It is not possible to perform a transfer with zero value.';
const ZERO_TEXT = 'Não é possível realizar uma transferência com valor zero.';
const CHECK_DATA = 'Por favor, verifique os dados informados e tente novamente.';
const SAME_TED = 'It is not possible to do transactions with the same amount for the same person in the same day';
const UNTYPED = [undefined, 'session untyped'] as const;

describeArea('transfers', {
  requests: {
    GetTransfer: [{ transferType: 'internal', transferId: '1' }, 'GET transfers/internal/get-transfer/1'],
    GetTransfers: [
      { transferType: 'smsTransfer', ...dates },
      `GET transfers/smsTransfer/get-transfers?${query}`,
      ...UNTYPED,
    ],
    GenerateVoucher: [{ transferType: 'sms', transferId: '1' }, 'GET transfers/sms/generate-voucher/1', ...UNTYPED],
    GenerateVoucherV2: [
      { transferType: 'buy-sell-transfer', transferId: '1' },
      'GET transfers/buy-sell-transfer/generate-voucher/1',
      ...UNTYPED,
    ],
    GetScheduleTransfers: [{ scheduleType: 'todos', ...dates }, `GET transfers/customer-external-transfers?${query}`],
    cancelExternalTransferSchedule: [{ id: '9' }, 'PATCH transfers/cancel-external-transfer-schedule/9', {}],
    Internal: [internal, 'POST transfers/internal', { ...internal, ...signed }],
    External: [ted, 'POST transfers/external', { ...ted, ...signed }],
    ExternalSub: [ted, 'POST transfers/external', { ...ted, token: edition.subUserToken, now: NOW }],
    Sms: [sms, 'POST transfers/sms', { ...sms, token: CODE }],
    GetExternalTransfersRequests: [undefined, 'GET transfers/requests/external'],
    RequestApproval: [
      { requestId: '7', requestData: decision },
      'PUT transfers/approval/requests/external/7',
      { ...decision, ...signed },
    ],
    GetTransferRequestApprovals: [{ transferType: 'external' }, 'GET transfers/get/requests/external'],
    getInternalTransfers: [{ type: 'payroll' }, 'GET transfers/requests/payroll', ...UNTYPED],
    ApproveInternalRequests: [
      { requestData: [item] },
      'PUT transfers/approval-internal-transfer-request',
      { credentials: signed, data: [item] },
    ],
    GetPayrollList: [{ status: 'waiting' }, 'POST transfers/payroll', { status: 'waiting' }],
    ApprovePayroll: [payroll, 'PUT transfers/approval-payroll', { ...payroll, credentials: signed }],
    GetAmountsReceivedByRecommendation: [
      undefined,
      'GET transfers/cashback/amounts-received-by-recommendation',
      ...UNTYPED,
    ],
    GetMyIndicationsCashback: [
      { ...dates, order: 'fullname-asc', name: undefined, filterCustom: true },
      `GET transfers/cashback/my-indications?order=fullname-asc&${query}`,
      ...UNTYPED,
    ],
    GetCashbackMinWithdrawAmount: [undefined, 'GET transfers/cashback-min-withdraw-amount'],
    WithdrawCashback: [withdrawal, 'POST transfers/withdraw-cashback', { ...withdrawal, token: CODE }],
    PaymentWithCashback: [payment, 'POST transfers/cashback-payment-to-wallet', { ...payment, ...signed }],
    CashbackTransfers: [movement, 'POST transfers/cashback-transfers', movement],
    TransferCashbackToCashBack: [movement, 'POST transfers/cashback-transfers', movement],
    GetCashbackValue: [{ amount: 5 }, 'POST transfers/cashback-transaction-value', { amount: 5 }],
    GetCashbackTransactionValue: [{ amount: 5 }, 'POST transfers/cashback-transaction-value', { amount: 5 }],
    CreateBuySellTransfer: [purchase, 'POST transfers/buy-sell', { ...purchase, ...signed }],
    ApproveBuySellTransfer: [answer, 'POST transfers/buy-sell/approved', { ...answer, ...signed }],
    RefuseBuySellTransfer: [answer, 'POST transfers/buy-sell/refused', { ...answer, ...signed }],
    GetSalesListForApproval: [undefined, 'GET transfers/buy-sell/sales-list-for-approval', ...UNTYPED],
    GetSalesListExtract: [
      { ...dates, paymentWay: 'both', isCustom: true },
      `GET transfers/buy-sell/statement-sell?${query}`,
      ...UNTYPED,
    ],
    GetBuyListExtract: [
      { ...dates, paymentWay: 'account' },
      `GET transfers/buy-sell/statement-buy?${query}&paymentWay=account`,
      ...UNTYPED,
    ],
    GetPurchasesListExtract: [
      { ...dates, paymentWay: 'both', isCustom: true },
      `GET transfers/buy-sell/statement-buy?${query}`,
      ...UNTYPED,
    ],
  },
  gated: [
    'Internal',
    'External',
    'ExternalSub',
    'Sms',
    'WithdrawCashback',
    'PaymentWithCashback',
    'ApproveBuySellTransfer',
    'RefuseBuySellTransfer',
    'CreateBuySellTransfer',
    'ApproveInternalRequests',
  ],
  refusals: [
    ['Internal', 401, undefined, 'wrong_password', false],
    ['Internal', 412, 'Not enough funds.', 'not_enough_funds', NO_FUNDS],
    ['Internal', 412, ZERO, 'zero_value', ZERO_TEXT],
    ['External', 400, SAME_TED, 'bad_ted_request', false],
    ['External', 400, 'other', 'bad_request', CHECK_DATA],
    ['External', 401, undefined, 'wrong_password', false],
    ['External', 412, undefined, 'not_enough_funds', ABOVE_BALANCE],
    [
      'External',
      412,
      'Value of transfer is over threshold.',
      'insufficient_funds',
      'O valor da transferência excede o seu limite.',
    ],
    ['External', 424, undefined, 'failed_dependency', ABOVE_BALANCE],
    ['ExternalSub', 400, SAME_TED, 'bad_ted_request', false],
    ['Sms', 401, undefined, 'wrong_password', false],
    ['ApproveInternalRequests', 401, undefined, 'wrong_password', false],
    ['ApproveInternalRequests', 404, 'not enought balance.', 'not_enough_funds', NO_FUNDS],
    ['ApproveInternalRequests', 404, ZERO, 'zero_value', ZERO_TEXT],
    [
      'ApprovePayroll',
      404,
      'not enought balance.',
      'not_enough_funds',
      'Você não possui saldo suficente para aprovar os registros selecionados.',
    ],
    [
      'GetMyIndicationsCashback',
      404,
      'Affiliate not found.',
      'affiliate_not_found',
      'Ops, você ainda não tem código de afiliação.',
    ],
    ['GetAmountsReceivedByRecommendation', 404, 'Affiliate not found.', 'affiliate_not_found', expect.anything()],
    ['WithdrawCashback', 401, undefined, 'wrong_password', false],
    [
      'PaymentWithCashback',
      404,
      'Destination customer not found.',
      'destination_customer_not_found',
      'Ops, não conseguimos processar esta operação, usuário não cadastrado.',
    ],
    [
      'PaymentWithCashback',
      404,
      'Destination account not found.',
      'destination_account_not_found',
      'Ops, não conseguimos processar esta operação, usuário não possui conta.',
    ],
    [
      'PaymentWithCashback',
      404,
      'Transaction type not found in customer plan.',
      'transaction_not_found',
      'Ops, não conseguimos processar esta operação, tipo de transação não configurada.',
    ],
    [
      'PaymentWithCashback',
      401,
      'Payment already made.',
      'payment_already_made',
      'Ops, não conseguimos processar esta operação, pagamento já realizado.',
    ],
    [
      'PaymentWithCashback',
      401,
      'Invalid 2FA token',
      'invalid_2fa_token',
      'Ops, seu token 2FA está inválido. Tente novamente, caso persista, entre em contato com o administrador.',
    ],
    ['PaymentWithCashback', 401, 'Password Invalid. (2)', 'wrong_password', false],
    [
      'PaymentWithCashback',
      412,
      ZERO,
      'transfer_with_invalid_value',
      'Ops, não conseguimos processar esta operação, valor inválido.',
    ],
    // If this counted as a wrong password, repeated attempts without enough money would block the password.
    ['PaymentWithCashback', 412, 'Not enough funds.', 'not_enough_funds', NO_FUNDS],
    [
      'CashbackTransfers',
      400,
      undefined,
      'min_withdraw_amount',
      'O valor a ser resgatado deve ser maior que o valor mínimo.',
    ],
    ['TransferCashbackToCashBack', 400, undefined, 'bad_request', CHECK_DATA],
    ['ApproveBuySellTransfer', 401, undefined, 'wrong_password', false],
    ['RefuseBuySellTransfer', 401, undefined, 'wrong_password', false],
  ],
});

describe('transfer actions', () => {
  it('returns the limit that forbids a TED', async () => {
    const limit = { transactionType: 'external-transfer', aboveMaxValue: true };
    const { apiCtrl } = recorder(refusal(409, undefined, limit));
    expect(await apiCtrl.c('transfers:External', ted)).toEqual({ status: 'error', errorData: limit });
  });

  it('lets an invited user without a soft token request a TED, but not cancel a scheduled one', async () => {
    const { apiCtrl, secureStore, sent } = recorder({ status: 200, data: '{"id":"1"}' });
    await secureStore.remove('general:data:auth_secret');
    expect(await apiCtrl.c('transfers:ExternalSub', ted)).toMatchObject({ status: 'success' });
    expect(await apiCtrl.c('transfers:cancelExternalTransferSchedule', { id: '9' })).toMatchObject({
      status: 'error',
      errorType: 'serverError',
    });
    expect(sent).toHaveLength(1);
  });

  it('returns only the status when a scheduled TED is cancelled', async () => {
    const { apiCtrl } = recorder();
    expect(await apiCtrl.c('transfers:cancelExternalTransferSchedule', { id: '9' })).toEqual({ status: 'success' });
  });
});
