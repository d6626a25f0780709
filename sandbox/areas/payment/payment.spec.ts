import { isValidBoleto } from '@brazilian-utils/brazilian-utils/is-valid-boleto';
import { expect, it } from 'vitest';
import { barcodeOf, digitableLine } from '../../digitable-line.ts';
import { balanceOf } from '../../ledger.ts';
import { setUp } from '../../testing.ts';

const password = '135790';

interface Found {
  digitableLine: string;
  dueDate: string | null;
  beneficiaryName: string;
  message: string;
}

async function setUpBills(name = 'Ana') {
  const all = setUp();
  const { state, who } = all.sandbox;
  const send = await all.withToken(name);
  const line = (use: string) => state.bills.find((bill) => bill.use === use)!.digitableLine;
  const find = (text: string) => send<Found>(`GET payment/get-bill-by-digitableline/${text}`);
  const order = ({ digitableLine, dueDate, beneficiaryName }: Found, amount: number) => ({
    password,
    amount,
    summary: '-',
    beneficiaryName,
    infoBoleto: { digitableLine, dueDate },
  });
  const pay = async (text: string, amount: number) =>
    (await send('POST payment/pay/ticket', order((await find(text)).data, amount))).status;
  const balance = (other = name) => balanceOf(state, who(other).customer);
  return { ...all, state, who, send, line, find, order, pay, balance };
}

it('has a bill of every kind, each with a valid digitable line', async () => {
  const { state, line, find } = await setUpBills();
  expect(state.bills.filter(({ digitableLine }) => !isValidBoleto(digitableLine))).toEqual([]);
  for (const [use, bill] of Object.entries({
    plain: { value: 380, nominalValue: 380, updatedValue: null, totalRebateValue: 0, partialPayment: null },
    'with a discount': { value: 108, nominalValue: 120, updatedValue: null, totalRebateValue: 12 },
    'overdue, with interest and fine': { value: 650, nominalValue: 650, updatedValue: 664.98, totalRebateValue: 0 },
    'may be paid in part': { value: 2480.9, partialPayment: { minValue: 310.5, maxValue: 2480.9 } },
    'without a value': { value: null, nominalValue: 0, updatedValue: null, partialPayment: null },
    'without a due date': { value: 95, dueDate: null },
    'utility bill': { value: 187.34, bankName: '' },
    'already paid': { message: 'Billet has been paid' },
    'unknown to the banks': { message: 'Billet not registered or already paid' },
  })) {
    const { data } = await find(line(use));
    expect(data, use).toMatchObject(bill);
    if (data.digitableLine) expect((await find(barcodeOf(line(use)))).data).toEqual(data);
  }
});

it('accepts only an amount that the bill allows, and only one payment', async () => {
  const { state, line, pay, balance, find } = await setUpBills();
  const before = balance();
  const part = line('may be paid in part');
  expect([await pay(part, 310.49), await pay(part, 2480.91), await pay(line('plain'), 379)]).toEqual([400, 400, 400]);
  expect([await pay(part, 310.5), await pay(line('with a discount'), 108)]).toEqual([200, 200]);
  expect(balance()).toBe(before - 418_50);
  const paidElsewhere = state.boletos.filter(({ status }) => status !== 'pending');
  for (const { digitableLine } of [{ digitableLine: part }, ...paidElsewhere])
    expect((await find(digitableLine)).data.message).toBe('Billet has been paid');
});

it('pays a scheduled bill on the next business day, unless it was canceled', async () => {
  const { clock, state, line, send, find, order, pay, balance, as } = await setUpBills('Vera');
  const before = balance();
  clock.now = Date.parse('2026-03-13T18:01:00-03:00');
  const today = { dueDate: '2026-03-13' };
  expect(
    (await send('POST payment/pay/ticket/getScheduleDate', { ...today, token: undefined, now: undefined })).status,
  ).toBe(412);
  const plain = (await find(line('plain'))).data;
  expect([await pay(line('plain'), 380), await pay(line('utility bill'), 187.34)]).toEqual([200, 200]);
  expect((await send('POST payment/pay/ticket', order(plain, 380))).status).toBe(422);
  expect(balance()).toBe(before);

  const list = 'GET payment/customer-payments?startDate=2026-03-13&endDate=2026-03-14';
  const { scheduledPayments } = (await send<{ scheduledPayments: { id: string }[] }>(list)).data;
  const vera = await as('Vera');
  const cancel = async () =>
    (await vera(`PATCH payment/cancel-payment-schedule/${scheduledPayments[0].id}`, {})).status;
  expect([scheduledPayments.length, await cancel(), await cancel()]).toEqual([2, 200, 404]);
  clock.now = Date.parse('2026-03-16T08:00:00-03:00');
  expect(await (await as('Vera'))(list)).toMatchObject({ status: 200 });
  expect(balance()).toBe(before - 187_34);
  expect(state.orders.filter(({ payer }) => payer.fullname.startsWith('Vera')).map(({ status }) => status)).toEqual([
    'canceled',
    'paid',
  ]);
});

it("pays an invited user's bill only after the holder accepts it, and only once", async () => {
  const { sandbox, line, find, order, as, send, balance } = await setUpBills('Paulo');
  const before = balance();
  const sergio = await as('Sérgio');
  const wish = { ...order((await find(line('plain'))).data, 380), now: new Date().toISOString(), token: '000000' };
  const { id } = (await sergio('POST payment/pay/ticket', wish)).data;
  expect(balance()).toBe(before);
  expect((await sergio('GET payment/requests')).text).toContain(id);
  const decision = { value: 'accepted', approvalDate: String(Date.now()), now: undefined };
  const approve = async () => (await send(`PUT payment/approval/requests/${id}`, decision)).status;
  expect([await approve(), await approve()]).toEqual([200, 404]);
  expect(balance()).toBe(before - 380_00);
  const approvals = await sergio('GET payment/get/payment/requests');
  expect(approvals.text).toContain(id);
  expect(sandbox.mistakes).toEqual([]);
});

it("credits the issuer of a paid boleto, and lists the payment in both customers' statements", async () => {
  const { state, who, pay, balance, as } = await setUpBills();
  const { customer: owner } = who('Carla');
  const boleto = { dueDate: '2026-03-20', amount: 80_00 };
  const line = digitableLine(boleto);
  const rest = {
    id: 'boleto-1',
    type: 'billing',
    status: 'pending',
    payer: 'Ana',
    payerDocument: '11111100187',
  } as const;
  state.boletos.push({ ...boleto, ...rest, owner, issuedAt: state.now(), digitableLine: line });
  const [ana, carla] = [balance(), balance('Carla')];
  expect(await pay(line, 80)).toBe(200);
  expect([balance(), balance('Carla'), state.boletos.at(-1)!.status]).toEqual([ana - 80_00, carla + 80_00, 'paid']);
  for (const [name, other] of [
    ['Ana', 'Carla Moreira Dias'],
    ['Carla', 'Ana Ribeiro Campos'],
  ]) {
    const { text } = await (await as(name))('GET statement/account?startDate=2026-03-10&endDate=2026-03-10');
    expect(text).toContain(other);
  }
});
