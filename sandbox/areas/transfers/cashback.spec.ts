import { expect, it } from 'vitest';
import { balanceOf } from '../../ledger.ts';
import { setUp } from '../../testing.ts';

async function setUpCashback(name: string) {
  const { sandbox, as } = setUp();
  const { state } = sandbox;
  const { customer } = sandbox.who(name);
  const request = await as(name);
  const move = (type: string, amount: number, to = customer) =>
    request('POST transfers/cashback-transfers', {
      amount,
      customerSourceId: customer.id,
      customerReceiverId: to.id,
      type,
    });
  const purses = (one = customer) => [balanceOf(state, one), balanceOf(state, one, 'cashback')];
  const tariff = (kind: string) =>
    state.partners.find(({ id }) => id === customer.partnerId)!.tariffs.find((one) => one.kind === kind)!;
  return { sandbox, customer, request, move, purses, tariff };
}

it('buys cashback, redeems it and gives it to another customer, with receipts', async () => {
  const { sandbox, request, move, purses } = await setUpCashback('Vera');
  const { customer: wagner } = sandbox.who('Wagner');
  const [[money, cashback], [, his]] = [purses(), purses(wagner)];

  const bought = JSON.parse((await move('wallet-to-cashback', 25)).text) as { movimentDebit: { id: string } };
  expect(purses()).toEqual([money - 25_00, cashback + 25_00]);
  await move('cashback-redemption', 10);
  expect(purses()).toEqual([money - 15_00, cashback + 15_00]);
  await move('cashback-to-cashback', 0.5, wagner);
  expect([purses(), purses(wagner)]).toEqual([[money - 15_00, cashback + 14_50], expect.arrayContaining([his + 50])]);

  const receipt = (type: string) => request(`GET transfers/${type}/generate-voucher/${bought.movimentDebit.id}`);
  expect((await receipt('wallet-to-cashback')).data.url).toMatch(/^data:application\/pdf/);
  expect((await receipt('cashback-to-cashback')).status).toBe(404);
});

it('refuses amounts beyond a limit, and charges the fee on top of the amount', async () => {
  const { sandbox, move, purses, tariff } = await setUpCashback('Vera');
  const { customer: ana } = sandbox.who('Ana');
  const before = purses();
  Object.assign(tariff('wallet-to-cashback'), { dailyMaximum: 100_00 });
  Object.assign(tariff('cashback-redemption'), { minimum: 20_00, perMonth: -1, fee: '2%' });
  for (const [answer, status] of [
    [move('cashback-redemption', 19.99), 400],
    [move('cashback-redemption', 80), 412], // enough for the amount, not for the fee
    [move('wallet-to-cashback', 100.01), 412],
    [move('cashback-to-cashback', 5, ana), 406],
  ] as const) {
    expect((await answer).status).toBe(status);
  }
  expect(purses()).toEqual(before);
  expect((await move('cashback-redemption', 50)).status).toBe(200);
  expect(purses()).toEqual([before[0] + 50_00, before[1] - 51_00]);
});
