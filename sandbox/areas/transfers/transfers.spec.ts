import { expect, it } from 'vitest';
import { newCustomer } from '../../accounts.ts';
import { balanceOf } from '../../ledger.ts';
import { setUp } from '../../testing.ts';

const HOUR = 60 * 60_000;
const password = '135790';
const bank = {
  beneficiaryDocument: '11111102554',
  beneficiaryName: 'Lúcia Prado Sá',
  number: '341',
  accountType: 0,
  branch: '42',
  account: '102554',
  accountDigit: '7',
  name: 'Itaú Unibanco S.A.',
};
const ted = { password, saveContact: false, summary: 'transferencia', amount: 100, description: 'Aluguel', bank };

async function setUpTransfers(name: string) {
  const all = setUp();
  const { state, who } = all.sandbox;
  const balance = (other = name) => balanceOf(state, who(other).customer);
  return { ...all, state, who, balance, send: await all.withToken(name) };
}

it('transfers money to customers of the same arrangement, including those of another partner', async () => {
  const { sandbox, who, balance, send } = await setUpTransfers('Ana');
  const [ana, carla] = [balance(), balance('Carla')];
  const order = { password, amount: 40.5, description: 'Bolo', saveContact: false };
  const { data } = await send('POST transfers/internal', { ...order, walletId: who('Carla').customer.walletId });
  expect([balance(), balance('Carla')]).toEqual([ana - 40_50, carla + 40_50]);
  expect((await send(`GET transfers/internal/generate-voucher/${data.id}`)).data.url).toMatch(/^data:application\/pdf/);
  for (const [name, status] of [
    ['Vera', 404],
    ['Hugo', 400],
    ['Ana', 404],
    ['Ulisses', 200],
  ] as const) {
    const { walletId } = who(name).customer;
    expect([name, (await send('POST transfers/internal', { ...order, walletId })).status]).toEqual([name, status]);
  }
  expect(sandbox.mistakes).toEqual([]);
});

it.each([
  ['in working hours', '2026-03-10T12:00:00-03:00', undefined],
  ['after hours', '2026-03-10T17:01:00-03:00', '2026-03-11T08:00:00-03:00'],
  ['before hours', '2026-03-10T07:59:00-03:00', '2026-03-10T08:00:00-03:00'],
  ['on Friday evening', '2026-03-13T20:00:00-03:00', '2026-03-16T08:00:00-03:00'],
  ['on a holiday before a weekend', '2026-05-01T12:00:00-03:00', '2026-05-04T08:00:00-03:00'],
])('pays a TED ordered %s as soon as transfers are open, and lists it if it was scheduled', async (_, now, paidAt) => {
  const { state, clock, balance, withToken } = await setUpTransfers('Vera');
  clock.now = Date.parse(now);
  const send = await withToken('Vera');
  const before = balance();
  const { data } = await send('POST transfers/external', ted);
  expect(!!data.id).toBe(!paidAt);
  if (paidAt) {
    expect(balance()).toBe(before);
    clock.now = Date.parse(paidAt) - 1;
    await send('GET userdata/balance');
    expect(balance()).toBe(before);
    clock.now += 60_001;
    await send('GET userdata/balance');
  }
  expect(balance()).toBe(before - 103_50);
  expect(state.orders.at(-1)!.status).toBe('paid');
  const schedules = await send('GET transfers/customer-external-transfers?startDate=2026-03-01&endDate=2026-06-01');
  expect(schedules.data.paidTransfers).toHaveLength(paidAt ? 1 : 0);
});

it('never pays a canceled TED, and refuses an identical TED on the same day', async () => {
  const { state, clock, balance, send, as } = await setUpTransfers('Vera');
  const before = balance();
  expect((await send('POST transfers/external', ted)).status).toBe(200);
  expect(await send('POST transfers/external', ted)).toMatchObject({ status: 400 });

  clock.now += 8 * HOUR;
  await send('POST transfers/external', { ...ted, amount: 7 });
  const { id } = state.orders.at(-1)!;
  const cancel = async () =>
    (await (await as('Vera'))(`PATCH transfers/cancel-external-transfer-schedule/${id}`, {})).status;
  expect([await cancel(), await cancel()]).toEqual([200, 404]);
  clock.now += 24 * HOUR;
  await send('GET userdata/balance');
  expect(balance()).toBe(before - 103_50);
});

it("holds an invited user's TED until the holder approves it, and pays it once", async () => {
  const { sandbox, state, balance, as, withToken } = await setUpTransfers('Paulo');
  const before = balance('Paulo');
  const asked = { ...ted, token: '000000', now: new Date().toISOString() };
  const [sergio, paulo] = [await as('Sérgio'), await withToken('Paulo')];
  const { id } = (await sergio('POST transfers/external', asked)).data;
  expect(balance('Paulo')).toBe(before);
  expect((await sergio('GET transfers/requests/external')).text).toContain(id);

  const approve = async () =>
    (
      await paulo(`PUT transfers/approval/requests/external/${id}`, {
        value: 'accepted',
        approvalDate: String(Date.now()),
      })
    ).status;
  expect([await approve(), await approve()]).toEqual([200, 404]);
  expect([balance('Paulo'), state.orders.at(-1)!.status]).toEqual([before - 103_50, 'paid']);
  expect(sandbox.mistakes).toEqual([]);
});

it('lets an invited user cancel a scheduled TED only with the permission to send one', async () => {
  const { state, as } = await setUpTransfers('Paulo');
  const order = state.orders.find(({ ted, status }) => ted && status === 'requested')!;
  Object.assign(order, { status: 'scheduled', day: '2099-01-01' });
  const cancel = async (name: string) =>
    (await (await as(name))(`PATCH transfers/cancel-external-transfer-schedule/${order.id}`, {})).status;
  expect([await cancel('Sérgio'), await cancel('Vitória')]).toEqual([403, 200]);
});

it('returns an SMS transfer once, unless the receiver opens an account within two days', async () => {
  const { state, clock, balance, send } = await setUpTransfers('Ana');
  const before = balance();
  const sms = {
    password,
    document: '11111102554',
    name: 'Lúcia',
    phone: '11988887777',
    amount: 50,
    saveContact: false,
  };
  await send('POST transfers/sms', { ...sms, now: undefined });
  expect(balance()).toBe(before - 50_00);
  for (const hours of [49, 49]) {
    clock.now += hours * HOUR;
    await send('GET userdata/balance');
    expect(balance()).toBe(before);
  }

  await send('POST transfers/sms', { ...sms, now: undefined });
  const lucia = newCustomer(state.partners[0], sms.document, sms.name);
  state.customers.push(lucia);
  for (const hours of [1, 49]) {
    clock.now += hours * HOUR;
    await send('GET userdata/balance');
    expect([balance(), balanceOf(state, lucia)]).toEqual([before - 50_00, 50_00]);
  }
});

it('accepts or refuses several internal transfers in one request, all of them or none', async () => {
  const { sandbox, state, balance, send, withToken } = await setUpTransfers('Paulo');
  const order = state.orders.find(({ kind, status }) => kind === 'internal-transfer' && status === 'requested')!;
  const others = ['large', 'unwanted'].map((id) => ({ ...order, id }));
  others[0].amount = balance();
  state.orders.push(...others);
  const decide = async (by: typeof send, decisions: Record<string, 'accepted' | 'refused'>) => {
    const common = { approvalDate: '2026-03-10 00:00:00', approveCustomerId: 'paulo' };
    const data = Object.entries(decisions).map(([requestId, value]) => ({ ...common, requestId, value }));
    return (await by('PUT transfers/approval-internal-transfer-request', (credentials) => ({ credentials, data })))
      .status;
  };
  const before = balance();
  expect(await decide(await withToken('Sérgio'), { [order.id]: 'accepted' })).toBe(403);
  expect(await decide(send, { [order.id]: 'accepted', large: 'accepted' })).toBe(404);
  expect(await decide(send, { [order.id]: 'accepted', unknown: 'refused' })).toBe(404);
  expect([balance(), order.status]).toEqual([before, 'requested']);

  const good = { [order.id]: 'accepted', unwanted: 'refused' } as const;
  expect([await decide(send, good), await decide(send, good)]).toEqual([200, 404]);
  expect(balance()).toBe(before - order.amount);
  expect([order, ...others].map(({ status }) => status)).toEqual(['paid', 'requested', 'refused']);
  expect(sandbox.mistakes).toEqual([]);
});

it('applies changed permissions at once, and lets only the holder change them', async () => {
  const { who, balance, send, withToken } = await setUpTransfers('Paulo');
  const renata = await withToken('Renata');
  const { id } = who('Renata').user.permissions.find(({ name }) => name === 'ted')!;
  const change = async (by: typeof send, value: boolean) =>
    (await by(`PUT userdata/updatePermission/${id}`, () => ({ value }))).status;
  const before = balance();
  expect(await change(send, false)).toBe(200);
  expect((await renata('POST transfers/external', ted)).status).toBe(403);
  expect(await change(renata, true)).toBe(403);
  expect(balance()).toBe(before);
  expect(await change(send, true)).toBe(200);
  expect((await renata('POST transfers/external', ted)).status).toBe(200);
});

it('refuses transfers by invited users who may only ask for them', async () => {
  const { who, balance, withToken } = await setUpTransfers('Paulo');
  const sergio = await withToken('Sérgio');
  const before = balance();
  const { walletId } = who('Ulisses').customer;
  const receiver = { document: '11111102554', name: 'Lúcia Prado Sá', phone: '11988880000' };
  const order = { password, amount: 10, saveContact: false };
  for (const [request, body] of [
    ['POST transfers/external', ted],
    ['POST transfers/internal', { ...order, walletId }],
    ['POST transfers/sms', { ...order, ...receiver, now: undefined }],
  ] as const) {
    expect([request, (await sergio(request, body)).status]).toEqual([request, 403]);
  }
  expect(balance()).toBe(before);
});
