import { expect, it } from 'vitest';
import { balanceOf } from '../../ledger.ts';
import { setUp } from '../../testing.ts';

async function setUpCodes() {
  const { sandbox, as, withToken } = setUp();
  const send = await withToken('Ana');
  const { walletId } = sandbox.who('Carla').customer;
  const pay = async (hash: string, amount: number) => {
    const order = { password: '135790', saveContact: false, description: '', isQrCode: true, walletId };
    return (await send('POST transfers/internal', { ...order, hash, amount })).status;
  };
  return { sandbox, send, pay, create: await as('Carla') };
}

it('accepts one payment of a code with an amount, and only of that amount', async () => {
  const { sandbox, send, pay, create } = await setUpCodes();
  const { hash } = (await create('POST userdata/qr-code-payment/common', { amount: 18.9 })).data;
  const read = async () => (await send(`GET userdata/qr-code-payment/${hash}`)).data;
  expect(await read()).toMatchObject({ customerId: sandbox.who('Carla').customer.id, amount: 18.9, status: 'pending' });
  const before = balanceOf(sandbox.state, sandbox.who('Ana').customer);
  expect([await pay(hash, 18), await pay(hash, 18.9), await pay(hash, 18.9)]).toEqual([422, 200, 422]);
  expect(await read()).toMatchObject({ status: 'paid' });
  expect(balanceOf(sandbox.state, sandbox.who('Ana').customer)).toBe(before - 18_90);
});

it('accepts any number of payments of a code without an amount, and none of an unknown code', async () => {
  const { pay, create } = await setUpCodes();
  const { hash } = (await create('POST userdata/qr-code-payment/common', { amount: 0 })).data;
  expect([await pay(hash, 5), await pay(hash, 7), await pay('nobody', 7)]).toEqual([200, 200, 404]);
});
