import { expect, it } from 'vitest';
import { balanceOf } from '../../ledger.ts';
import { setUp } from '../../testing.ts';

const password = '135790';
const request = {
  zipcode: '01310100',
  street: 'Avenida Paulista',
  number: '1000',
  complement: '',
  district: 'Bela Vista',
  city: 'São Paulo',
  state: 'SP',
  productId: 'card-1',
  holderName: 'Iara D Reis',
  fees: { requestCard: 0, withdraw: 0, purchase: 0 },
  password,
};

it('requests, activates, blocks and unblocks a card, and charges its fee once', async () => {
  const { sandbox, withToken } = setUp();
  const { customer } = sandbox.who('Iara');
  const send = await withToken('Iara');
  const statusOf = async (operation: string, body: object) => (await send(`POST userdata/${operation}`, body)).status;
  expect(await statusOf('request-card', { ...request, password: '000000' })).toBe(401);
  expect(await statusOf('request-card', { ...request, productId: undefined })).toBe(404);
  expect(await statusOf('request-card', request)).toBe(200);
  expect(balanceOf(sandbox.state, customer)).toBe(150_00 - 19_90);

  const { data } = await send<{ cards: Record<string, string>[] }>(`GET userdata/get-customer/${customer.id}`);
  const [card] = data.cards;
  expect(Object.keys(card)).toEqual(['id', 'cardOrigin', 'status', 'lastFourDigits']);
  const change = { cardId: card.id, last4Digits: card.lastFourDigits, password };
  for (const [operation, body, status, becomes] of [
    ['block', change, 400, 'pending'],
    ['active', { ...change, last4Digits: '12', cardPassword: '1234' }, 404, 'pending'],
    ['active', { ...change, cardPassword: '1234' }, 200, 'active'],
    ['active', { ...change, cardPassword: '1234' }, 424, 'active'],
    ['unblock', change, 400, 'active'],
    ['block', change, 200, 'blocked'],
    ['block', change, 400, 'blocked'],
    ['unblock', change, 200, 'active'],
  ] as const) {
    expect([operation, await statusOf(`card/${operation}`, body)]).toEqual([operation, status]);
    expect(customer.cards[0].status).toBe(becomes);
  }
  expect(sandbox.mistakes).toEqual([]);
});

it('refuses a card to a customer who cannot pay its fee', async () => {
  const { sandbox, withToken } = setUp();
  const send = await withToken('Bruno');
  expect((await send('POST userdata/request-card', request)).status).toBe(412);
  expect(sandbox.who('Bruno').customer.cards).toEqual([]);
});
