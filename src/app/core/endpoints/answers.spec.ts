import type { ApiResult } from '../api-types';
import type { CallKey } from '.';
import { recorder } from '../testing/recorder';

/** Suits every action below: values for paths, and the type of a cashback transfer. */
const argument = { id: '1', cnpj: '1', type: 'cashback-redemption' };

async function answered(key: CallKey, answer: unknown) {
  const { apiCtrl } = recorder({ status: 200, data: JSON.stringify(answer) });
  return (await (apiCtrl as unknown as { c(key: string, argument: object): Promise<unknown> }).c(
    key,
    argument,
  )) as ApiResult;
}

describe('a response', () => {
  it.each<[string, CallKey, unknown]>([
    ['an institution without a description', 'userdata:GetInstitutionsList', [{ id: 1, __customer__: { id: 2 } }]],
    ['an invited user without permissions', 'userdata:InvitePJUser', { id: 1 }],
    ['a removed user without permissions', 'userdata:GetUsers', [{ id: 1, deleted: true, permissions: null }]],
    ['a parameter that is no fee', 'payment:GetTaxes', [{ name: 'tax-free', value: 'sim' }]],
    ['a kind of payment without bounds', 'payment:GetTaxes_v2', [{ transactionType: 'x', maximumValue: null }]],
    ['no company', 'signup:Company_GetName', {}],
    ['a TED for the next business day', 'transfers:External', {}],
    ['a TED that waits for approval', 'transfers:ExternalSub', {}],
    ['a withdrawal without an id, which has no receipt', 'transfers:WithdrawCashback', { amount: 50 }],
    ['a purchase without an id, which no page needs', 'transfers:CreateBuySellTransfer', {}],
    ['a redemption without an id, which no page needs', 'transfers:CashbackTransfers', {}],
    ['a code without its picture', 'pix:CreateStaticBRCode', { textContent: '0002' }],
  ])('may be %s', async (_, key, answer) => expect(await answered(key, answer)).toMatchObject({ status: 'success' }));

  it.each<[string, CallKey, unknown]>([
    [
      'a statement with a payment of unknown amount',
      'statement:GetStatement',
      { transactions: [{ date: '2026-03-01' }] },
    ],
    ['a payroll without amounts', 'transfers:GetPayrollList', [{ id: 1, records: [{ id: 2, customerName: 'Ana' }] }]],
    ['a request without an id to decide on', 'pix:GetPIXTransfersRequests', [{ amount: 40 }]],
    ['a question that asks nothing', 'creditcard:GetSecurityQuestions', { questions: { secretQuestion: null } }],
    ['a cashback rule without texts', 'userdata:GetActivesCashbackRules', [{ id: 1, display: null }]],
    ['a balance without an amount', 'userdata:GetAccountBalance', {}],
    ['a withdrawal without any data', 'transfers:WithdrawCashback', {}],
    ['a coupon without any data', 'customs:UserTicketTransfer', {}],
  ])('counts as broken when it is %s', async (_, key, answer) => {
    expect(await answered(key, answer)).toMatchObject({ status: 'error', uncertain: true });
  });

  it.each<[CallKey, unknown]>([
    ['statement:GetStatement', { transactions: [{ date: '2026-03-01', amount: '40.00', balance: '7.00' }] }],
    ['payment:GetPaymentRequests', [{ id: 1, amount: '40.00', infoBoletoDigitableLine: '8' }]],
    [
      'transfers:GetPayrollList',
      [{ id: 1, records: [{ id: 2, customerName: 'Ana', destinationDocument: '1', amount: '40.00' }] }],
    ],
    ['transfers:GetCashbackMinWithdrawAmount', { minWithdrawAmount: '40.00' }],
    ['userdata:GetAccountBalance', { balance: '40.00', cashbackBalance: '7.00' }],
  ])('to %s may state amounts as text, which become numbers', async (key, answer) => {
    const text = JSON.stringify(await answered(key, answer));
    expect(text).toContain(':40');
    expect(text).not.toContain('.00');
  });
});
