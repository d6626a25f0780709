import { expect, it } from 'vitest';
import { balanceOf, moveMoney } from '../../ledger.ts';
import { setUp } from '../../testing.ts';

async function setUpPayments() {
  const { sandbox, withToken } = setUp();
  const { state, who } = sandbox;
  const [ana, davi, carla] = ['Ana', 'Davi', 'Carla'].map((name) => who(name).customer);
  const gift = { kind: 'wallet-to-cashback', amount: 500_00, from: { name: 'Saldo inicial' } } as const;
  moveMoney(state, { ...gift, to: { customer: davi, purse: 'cashback' } });
  const phones = { ana: await withToken('Ana'), davi: await withToken('Davi') };
  const body = { saveContact: false, isQrCode: true, description: '', password: '135790', customerId: carla.id };
  const pay = async (phone: keyof typeof phones, order: object) =>
    phones[phone]('POST transfers/cashback-payment-to-wallet', { ...body, ...order });
  const hashOf = (what: string) =>
    state.paymentCodes.find(({ use, receiver }) => use === what && receiver === carla)!.hash;
  return { sandbox, state, ana, davi, carla, phones, pay, hashOf };
}

it('accepts only one payment of a code, from any customer, with cashback or money', async () => {
  const { state, ana, carla, phones, pay, hashOf } = await setUpPayments();
  const before = [balanceOf(state, ana, 'cashback'), balanceOf(state, ana), balanceOf(state, carla)];
  const order = { amount: 18.9, hash: hashOf('R$ 18,90') };
  const tries = await Promise.all([pay('ana', order), pay('davi', order), pay('ana', order)]);
  expect(tries.map(({ status }) => status).sort()).toEqual([200, 401, 401]);
  expect(tries.find(({ status }) => status === 401)!.data.message).toBe('Payment already made.');
  const { walletId } = carla;
  const { status } = await phones.davi('POST transfers/internal', {
    ...{ ...order, walletId, password: '135790', saveContact: false, isQrCode: true },
  });
  expect(status).toBe(422);
  const after = [balanceOf(state, ana, 'cashback'), balanceOf(state, ana), balanceOf(state, carla)];
  expect(after).toEqual([before[0] - 18_90, before[1], before[2] + 18_90]);
});

it('informs both customers of a payment, and gives the payer a receipt', async () => {
  const { sandbox, carla, phones, pay, hashOf } = await setUpPayments();
  const { data } = await pay('ana', { amount: 7, hash: hashOf('the payer chooses the amount') });
  const today = 'startDate=2026-03-10&endDate=2026-03-10';
  const statement = (await phones.ana(`GET statement/account/cashback?${today}`)).data.transactions;
  expect(statement).toContainEqual(expect.objectContaining({ correspondentName: 'Carla Moreira Dias', amount: 7 }));
  expect((await phones.ana(`GET transfers/cashback-payment/generate-voucher/${data.id}`)).status).toBe(200);
  expect(carla.notifications[0].text).toMatch(/^Você recebeu .+ de Ana Ribeiro Campos/);
  expect(sandbox.state.movements.at(-1)).toMatchObject({ customer: carla, purse: 'account', amount: 7_00 });
});

it('refuses payments that differ from the code, exceed the balance, or go to oneself or another partner', async () => {
  const { sandbox, ana, phones, pay, hashOf } = await setUpPayments();
  const sale = { amount: 60, hash: hashOf('a sale, to be paid with cashback') };
  const told = { externalId: 'sale-1', salesSecurity: 'sale-security', customerDocument: '11111100349' };
  const statuses = [];
  for (const order of [
    { amount: 18, hash: hashOf('R$ 18,90') },
    { ...sale },
    { ...sale, ...told, externalId: 'sale-2' },
    { amount: 5, customerId: sandbox.who('Ulisses').customer.id },
    { amount: 5, customerId: ana.id },
    { amount: 125.31 },
    { amount: 0 },
    { ...sale, ...told },
  ]) {
    statuses.push((await pay('ana', order)).status);
  }
  expect(statuses).toEqual([422, 422, 422, 404, 404, 412, 412, 200]);
  const ask = async (name: string) =>
    (await phones.ana(`GET userdata/validate-same-partner-and-arrangement/${sandbox.who(name).customer.id}`)).status;
  expect([await ask('Carla'), await ask('Ulisses'), await ask('Vera')]).toEqual([200, 406, 406]);
});
