import { expect, it } from 'vitest';
import { balanceOf } from '../ledger.ts';
import { setUp } from '../testing.ts';
import type { CreditCard } from './creditcard.ts';

const HOUR = 60 * 60_000;
const card = {
  number: '5555555555554444',
  holderName: 'BRUNO T LIMA',
  expirationMonth: '12',
  expirationYear: '2029',
  securityCode: '123',
  master: true,
};

/** Signs a customer in and registers a first card, which is still to be confirmed. */
async function register(name = 'Bruno') {
  const all = setUp();
  const send = await all.withToken(name);
  const register = (body = {}) => send('POST creditcard/register', ({ token }: never) => ({ ...card, token, ...body }));
  const { cardId } = (await register()).data;
  const { state, who } = all.sandbox;
  const [, reais, cents] = /R\$\s(\d),(\d\d)/.exec(state.outbox.at(-1)!.text)!;
  const value = Number(`${reais}.${cents}`);
  const confirm = async (wrong = 0) =>
    (await send('PUT creditcard/confirm', { cardId, value: Math.round((value + wrong) * 100) / 100 })).status;
  const list = async () => (await send<CreditCard[]>('GET creditcard/list')).data;
  return { ...all, state, who, send, register, cardId, confirm, list };
}

it('activates a card once its holder confirms the amount charged to it, and never stores its number', async () => {
  const { state, register: again, confirm, list } = await register();
  expect(await list()).toMatchObject([{ status: 'pending', master: true, cardBrand: 'mastercard' }]);
  expect(await confirm(0.01)).toBe(400);
  expect(await confirm()).toBe(200);
  expect(await confirm()).toBe(412);
  expect(await list()).toMatchObject([{ status: 'active', lastDigits: '4444' }]);
  expect((await again()).status).toBe(400);
  expect(JSON.stringify([state.customers.map(({ creditCards }) => creditCards), state.outbox])).not.toMatch(
    /5{8}|123"/,
  );
});

it('refuses to confirm a card after three wrong amounts, or after twelve hours', async () => {
  const { confirm, clock } = await register();
  for (const status of [400, 400, 400, 403]) expect(await confirm(0.01)).toBe(status);
  clock.now += 12 * HOUR + 1;
  expect(await confirm()).toBe(412);
});

it('has a single main card, which cannot be removed', async () => {
  const { send, register: add, cardId, confirm, list } = await register();
  await confirm();
  const { data } = await add({ number: '4111111111111111', master: false });
  expect((await send('PUT creditcard/master', { cardId: data.cardId })).status).toBe(412); // not confirmed yet
  expect((await send('PATCH creditcard/remove', { cardId })).status).toBe(412);
  expect((await send('PATCH creditcard/remove', data)).status).toBe(200);
  expect(await list()).toMatchObject([{ id: cardId, master: true }]);
});

it('credits a released charge, less the fee, to the cardholder or to another customer', async () => {
  const { state, who, clock, send, cardId, confirm } = await register();
  await confirm();
  const order = { password: '135790', cardId, amount: 100, description: 'Teste' };
  const balance = (name: string) => balanceOf(state, who(name).customer);
  const carla = balance('Carla');
  const charge = async (body = {}) => await send('POST creditcard/cash-in', { ...order, ...body });
  expect((await charge()).data).toEqual({ amount: 100, tariffValue: 0, amountToBeCredited: 100 });
  await charge({ split: { documentNumber: who('Carla').user.cpf } });
  expect((await charge({ amount: 9.99 })).status).toBe(400);
  expect((await charge({ amount: 300.01 })).status).toBe(412);
  expect([balance('Bruno'), balance('Carla')]).toEqual([0, carla]);
  clock.now += HOUR;
  await send('GET userdata/balance');
  expect([balance('Bruno'), balance('Carla')]).toEqual([100_00, carla + 100_00]);
  // Once the plan's transactions for the month are used up, the partner's fee applies.
  await charge();
  await charge();
  expect((await charge()).data).toMatchObject({ tariffValue: 3.5, amountToBeCredited: 96.5 });
});

it("does not let an invited user charge a company's card", async () => {
  const { send, cardId, confirm } = await register('Renata');
  await confirm();
  const order = { password: '135790', cardId, amount: 100, description: 'Teste' };
  expect((await send('POST creditcard/cash-in', order)).status).toBe(403);
});
