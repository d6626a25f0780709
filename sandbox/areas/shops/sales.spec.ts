import { expect, it } from 'vitest';
import { balanceOf, toReais } from '../../ledger.ts';
import { setUp } from '../../testing.ts';
import { approveSale, refuseSale } from './sales.ts';

async function setUpShop() {
  const { sandbox, withToken } = setUp();
  const { state, who } = sandbox;
  const [xavier, quesia] = [who('Xavier').customer, who('Quésia').customer];
  const send = await withToken('Xavier');
  const offer = (await send<Record<string, never>>(`GET userdata/marketplace/customer-document/${quesia.cpf}`)).data;
  /** The buyer's balance, the merchant's balance and the buyer's cashback, in reais. */
  const purses = () =>
    [balanceOf(state, xavier), balanceOf(state, quesia), balanceOf(state, xavier, 'cashback')].map(toReais);
  const start = purses();
  return {
    sandbox,
    state,
    send,
    quesia: who('Quésia'),
    moved: () => purses().map((reais, index) => Math.round((reais - start[index]) * 100) / 100),
    buy: (wish: object) =>
      send('POST transfers/buy-sell', {
        password: '135790',
        amount: 100,
        cashbackAmount: 10,
        amountPaidCurrentAccount: 0,
        amountPaidCashback: 0,
        amountPaidOtherWays: 0,
        marketplaceId: quesia.marketplace!.id,
        cashbackRuleId: offer.cashbackRuleId,
        customerReceiverId: quesia.id,
        hash: '',
        ...wish,
      }),
  };
}

it.each([
  ['account', { amountPaidCurrentAccount: 30, amountPaidOtherWays: 70 }, [-30, 0, 0], [-30, 19, 10]],
  ['cashback', { amountPaidCashback: 20, amountPaidOtherWays: 80 }, [0, 0, -20], [0, 9, -10]],
  ['other ways', { amountPaidOtherWays: 100 }, [0, 0, 0], [0, -11, 10]],
])('allows one decision on a payment by %s, and keeps it pending until then', async (_, parts, waiting, approved) => {
  const { state, moved, buy, quesia } = await setUpShop();
  const [first, second] = [(await buy(parts)).data.id, (await buy(parts)).data.id];
  expect(moved()).toEqual(waiting.map((amount) => 2 * amount));
  refuseSale(state, quesia, first);
  expect(moved()).toEqual(waiting);
  approveSale(state, quesia, second);
  expect(moved()).toEqual(approved);
  expect(() => approveSale(state, quesia, first)).toThrow('Sale not found');
  expect(() => refuseSale(state, quesia, second)).toThrow('Sale not found');
  expect(moved()).toEqual(approved);
});

it.each([
  ['parts that do not add up to the total', { amountPaidCurrentAccount: 30, amountPaidOtherWays: 60 }, 400],
  ['more than the balance', { amount: 2000, cashbackAmount: 200, amountPaidCurrentAccount: 2000 }, 412],
  ['a cashback that differs from the rule', { amountPaidOtherWays: 100, cashbackAmount: 11 }, 422],
  ['an outdated rule', { amountPaidOtherWays: 100, cashbackRuleId: 'rule-old' }, 422],
  ['an unknown code', { amountPaidOtherWays: 100, hash: 'nobody' }, 404],
])('refuses a purchase with %s', async (_, wish, status) => {
  const { buy, moved, state } = await setUpShop();
  const { length } = state.sales;
  expect((await buy(wish)).status).toBe(status);
  expect([moved(), state.sales.length]).toEqual([[0, 0, 0], length]);
});

it('lists past purchases by period and way of payment, and counts them in the balances', async () => {
  const { sandbox, send } = await setUpShop();
  const period = 'startDate=2026-03-01&endDate=2026-03-10';
  const ids = async (filter = '') =>
    (await send<{ status: string }[]>(`GET transfers/buy-sell/statement-buy?${period}${filter}`)).data.length;
  expect([await ids(), await ids('&paymentWay=account'), await ids('&paymentWay=other-ways')]).toEqual([7, 1, 2]);
  expect(balanceOf(sandbox.state, sandbox.who('Xavier').customer)).toBe(980_00);
  expect(balanceOf(sandbox.state, sandbox.who('Quésia').customer)).toBe(750_00);
  expect(balanceOf(sandbox.state, sandbox.who('Xavier').customer, 'cashback')).toBe(60_00);
});
