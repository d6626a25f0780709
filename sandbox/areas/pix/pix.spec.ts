import { decodeQR } from 'qr/decode.js';
import sharp from 'sharp';
import { describe, expect, it } from 'vitest';
import { balanceOf } from '../../ledger.ts';
import { type KeyInfo, pixOrder as order, setUp } from '../../testing.ts';

interface Decoded {
  brCodeData: {
    type: string;
    decodedData: { value?: number; reference: string; payload?: { txid: string; valor: Record<string, string> } };
  };
  keyData: KeyInfo;
}

const PASSWORD = '135790';
const TRANSFER = 'POST pix/transfer/v2';

async function setUpPix(name = 'Ana') {
  const all = setUp();
  const { state, who } = all.sandbox;
  const send = await all.withToken(name);
  const find = async (key: string) => (await send<KeyInfo>('POST pix/dict/keys', { key })).data;
  const balances = (...names: string[]) => names.map((other) => balanceOf(state, who(other).customer));
  return { ...all, state, who, send, find, balances };
}

it("pays by key, and lists the Pix in both customers' statements", async () => {
  const { sandbox, who, send, find, balances, withToken } = await setUpPix();
  const info = await find(who('Carla').user.cpf);
  expect(info.accountHolder).toEqual({ name: 'Carla Moreira Dias', taxId: '11111100349', taxIdMask: '***.111.003-**' });
  const { data } = await send(TRANSFER, order(info, { amount: 40.5, description: '<i>Bolo</i>' }));
  expect(balances('Ana', 'Carla')).toEqual([8_540_75 - 40_50, 310_00 + 40_50]);

  const today = '?startDate=2026-03-10&endDate=2026-03-10';
  interface Statement {
    transactions: Record<string, string | number>[];
  }
  for (const [name, type, other, way, balance] of [
    ['Ana', 'debit', 'receiver_name', 'transfer to wallet', 8500.25],
    ['Carla', 'credit', 'payer_name', 'transfer from wallet', 350.5],
  ] as const) {
    const person = await withToken(name);
    const pix = (await person<Statement>(`GET statement/account/pix${today}`)).data.transactions.at(-1)!;
    const partner = name === 'Ana' ? 'Carla Moreira Dias' : 'Ana Ribeiro Campos';
    expect(pix).toMatchObject({ id: data.id, amount: 40.5, pix_transaction_type: type, [other]: partner });
    const [, row] = (await person<Statement>(`GET statement/account${today}`)).data.transactions;
    expect(row).toMatchObject({
      amount: 40.5,
      correspondentName: `Pix - ${partner}`,
      walletMovementType: way,
      balance,
    });
    const voucher = await person(`GET pix/generate-voucher/${data.id}`);
    expect(voucher.data.url).toMatch(/^data:application\/pdf/);
    expect(who(name).customer.notifications[0]).toMatchObject({ read: false, description: '<i>Bolo</i>' });
  }
  const stranger = await withToken('Bruno');
  expect((await stranger(`GET pix/generate-voucher/${data.id}`)).status).toBe(404);
  expect(sandbox.mistakes).toEqual([]);
});

it.each([
  ['a wrong password', '11111100349', { amount: 1 }, { password: '000000' }, 401, 'Password Invalid. (1)'],
  ['the placeholder of invited users', '11111100349', { amount: 1 }, { token: '000000' }, 401, 'Invalid 2FA token'],
  ['more than the balance', '11111100349', { amount: 4_000 }, {}, 412, 'Not enough funds.'],
  ['more than the maximum', '11111100349', { amount: 5_000.01 }, {}, 412, 'Value of transfer is over threshold.'],
  ['a key of the payer', '11111100268', { amount: 1 }, {}, 400, 'Não foi possível enviar seu PIX'],
  [
    'a key that the other bank refuses',
    'recusa@example.com',
    { amount: 1 },
    {},
    400,
    'Não foi possível enviar seu PIX',
  ],
])('refuses %s and moves nothing', async (_, key, transfer, change, status, message) => {
  const { state, who, send, find } = await setUpPix('Bruno');
  const { customer } = who('Bruno');
  state.pixKeys.push({ key: customer.cpf, key_type: 'CPF', created_at: '', owner: customer });
  const movements = state.movements.length;
  const answer = await send(TRANSFER, { ...order(await find(key), transfer), ...change });
  expect(answer).toMatchObject({ status, data: { message } });
  expect(state.movements).toHaveLength(movements);
  expect(state.pixRequests).toHaveLength(1); // the seeded one
});

it('refuses a Pix whose receiver or amount has changed since the look-up', async () => {
  const { sandbox, state, send, find, balances } = await setUpPix('Bruno');
  const before = balances('Bruno', 'Carla');
  const { text: textContent } = state.sampleCodes.find(({ use }) => use === 'a charge with interest')!;
  const { keyData, brCodeData } = (await send<Decoded>('POST pix/brcode/decode', { textContent })).data;
  const { txid, valor } = brCodeData.decodedData.payload!;
  const charge = { amount: valor.final, initiationForm: 'QRDN', receiverReconciliationIdentifier: txid };
  const byKey = order(await find('11111100349'), { amount: 1 });
  const refused = { data: { message: 'Não foi possível enviar seu PIX' } };

  state.charges.find((other) => other.txid === txid)!.amount += 1;
  expect(await send(TRANSFER, order(keyData, charge))).toMatchObject(refused);
  state.pixKeys.find(({ key }) => key === '11111100349')!.owner = state.customers[0];
  expect(await send(TRANSFER, byKey)).toMatchObject(refused);
  expect(balances('Bruno', 'Carla')).toEqual(before);
  expect(sandbox.mistakes).toEqual([]);
});

it('refuses a Pix above the daily limit that the customer has set', async () => {
  const { who, as, send, find, balances } = await setUpPix();
  const ana = await as('Ana');
  const { id: customerId } = who('Ana').customer;
  const plan = JSON.parse((await ana(`GET plan/customer/${customerId}`)).text) as {
    planTransactionType: { __transactionType__: { id: number; transactionType: string } }[];
  };
  const { id } = plan.planTransactionType
    .map(({ __transactionType__: type }) => type)
    .find(({ transactionType }) => transactionType === 'pix-transfer')!;
  const limit = { dailyMaximumValue: 100, customerId, password: PASSWORD, transactionTypeId: id };
  expect((await ana('POST plan/transaction/limit-customized', { ...limit, dailyMaximumValue: 5_001 })).status).toBe(
    400,
  );
  expect((await ana('POST plan/transaction/limit-customized', limit)).status).toBe(200);

  const carla = await find('11111100349');
  expect((await send(TRANSFER, order(carla, { amount: 60 }))).status).toBe(200);
  expect((await send(TRANSFER, order(carla, { amount: 40.01 }))).data.message).toContain('daily limit');
  expect((await send(TRANSFER, order(carla, { amount: 40 }))).status).toBe(200);
  expect(balances('Ana')).toEqual([8_440_75]);
});

describe("an invited user's Pix", () => {
  const decide = { value: 'accepted', approvalDate: '1773154800000', now: undefined };

  it('waits for the holder to accept it if the user may only ask, and is then paid once', async () => {
    const { state, send, find, balances, withToken } = await setUpPix('Sérgio');
    state.pixRequests = [];
    const before = balances('Paulo', 'Ulisses');
    const ulisses = await find('99999992000170');
    for (const amount of [200, 300]) {
      const answer = await send(TRANSFER, { ...order(ulisses, { amount }), token: '000000' });
      expect(answer.data.message).toContain('saved successfully');
    }
    expect(balances('Paulo', 'Ulisses')).toEqual(before);

    const holder = await withToken('Paulo');
    const [one, two] = (await holder<{ id: string; amount: number }[]>('GET pix/requests/pix')).data;
    expect([one.amount, two.amount]).toEqual([200, 300]);
    const path = (id: string) => `PUT pix/approval/requests/pix/${id}`;
    expect((await send(path(one.id), decide)).status).toBe(403);
    expect((await holder(path(one.id), decide)).status).toBe(200);
    expect((await holder(path(one.id), decide)).status).toBe(404);
    expect((await holder(path(two.id), { ...decide, value: 'refused' })).status).toBe(200);
    expect(balances('Paulo', 'Ulisses')).toEqual([before[0] - 200_99, before[1] + 200_00]);
  });

  it('needs a valid code if the user may pay: the placeholder for requests is refused', async () => {
    const { state, send, find, balances } = await setUpPix('Renata');
    const [before] = balances('Ulisses');
    const request = order(await find('99999992000170'), { amount: 10 });
    expect((await send(TRANSFER, { ...request, token: '000000' })).status).toBe(422);
    expect([state.pixRequests.length, ...balances('Ulisses')]).toEqual([1, before]);
    expect((await send(TRANSFER, request)).status).toBe(200);
    expect(balances('Ulisses')).toEqual([before + 10_00]);
  });
});

describe('a Pix code', () => {
  /** CRC-16/CCITT-FALSE over everything before the sum itself. */
  function checksum(text: string) {
    let crc = 0xffff;
    for (const byte of Buffer.from(text.slice(0, -4))) {
      crc ^= byte << 8;
      for (let bit = 0; bit < 8; bit++) crc = ((crc << 1) ^ (crc & 0x8000 ? 0x1021 : 0)) & 0xffff;
    }
    return crc.toString(16).toUpperCase().padStart(4, '0');
  }

  it('is a picture that another customer can scan and pay', async () => {
    const { sandbox, send, withToken, balances } = await setUpPix();
    const carla = await withToken('Carla');
    interface Code {
      textContent: string;
      generatedImage: { imageContent: string };
    }
    const { data: code } = await carla<Code>('POST pix/brcode/static', { key: '11111100349', amount: 12.3 });
    expect(code.textContent.slice(-4)).toBe(checksum(code.textContent));
    const { data, info } = await sharp(Buffer.from(code.generatedImage.imageContent, 'base64'))
      .ensureAlpha()
      .raw()
      .toBuffer({ resolveWithObject: true });
    expect(decodeQR({ ...info, data })).toBe(code.textContent);

    const decoded = (await send<Decoded>('POST pix/brcode/decode', { textContent: code.textContent })).data;
    expect(decoded.brCodeData.decodedData).toMatchObject({ value: 12.3, reference: '***' });
    const payment = order(decoded.keyData, { amount: 12.3, initiationForm: 'QRES' });
    expect((await send<{ data: object }>(TRANSFER, payment)).data.data).toHaveProperty('endToEndId');
    expect(balances('Carla')).toEqual([322_30]);
    expect(sandbox.mistakes).toEqual([]);

    const other = order(decoded.keyData, { amount: 1, initiationForm: 'QRES' });
    expect((await send(TRANSFER, other)).data.message).toContain('amount: not what the look-up gave');
  });

  it('for a charge includes the interest, and can be paid only once', async () => {
    const { state, send, balances } = await setUpPix();
    const { text: textContent } = state.sampleCodes.find(({ use }) => use === 'a charge with interest')!;
    expect(textContent.slice(-4)).toBe(checksum(textContent));
    const decoded = (await send<Decoded>('POST pix/brcode/decode', { textContent })).data;
    const { txid, valor } = decoded.brCodeData.decodedData.payload!;
    expect(valor).toEqual({ original: '120.00', final: '121.25', juros: '1.25' });

    const terms = { amount: valor.final, initiationForm: 'QRDN', receiverReconciliationIdentifier: txid };
    expect((await send(TRANSFER, order(decoded.keyData, terms))).status).toBe(200);
    expect((await send(TRANSFER, order(decoded.keyData, terms))).status).toBe(400);
    expect((await send('POST pix/brcode/decode', { textContent })).status).toBe(400);
    expect(balances('Carla')).toEqual([431_25]);
  });
});

describe('a Pix key', () => {
  const CREATE = 'POST pix/v2/dict/keys/create';
  const create = (change: object) => ({ password: PASSWORD, reason: 'USER_REQUESTED', ...change });
  type Keys = { key: string; status: string }[];

  it('for a phone number requires the code sent to that number, and then leads to the account', async () => {
    const { state, send, withToken, find } = await setUpPix('Bruno');
    const key = { key: '+5511977776666', keyType: 'PHONE' };
    expect((await send(CREATE, create({ ...key, pixToken: 'ABCDEF' }))).status).toBe(400);
    await send('POST pix/dict/token', { ...key, now: undefined });
    expect((await send('POST pix/dict/pending', { now: undefined })).data).toMatchObject({ keyData: key });
    const pixToken = state.outbox.at(-1)!.text.match(/[0-9A-F]{6}/)![0];
    expect((await send<Keys>(CREATE, create({ ...key, pixToken }))).data[0].status).toBe('ACTIVE');
    expect((await send('POST pix/dict/pending', { now: undefined })).data).toEqual({ hasPendingProcess: false });
    expect((await find('+5511977776666')).accountHolder.name).toBe('Bruno Teixeira Lima');

    const ana = await withToken('Ana');
    expect((await ana(CREATE, create({ key: '11111100187', keyType: 'CPF' }))).status).toBe(409);
    expect((await send(CREATE, create({ key: '11111100187', keyType: 'CPF' }))).status).toBe(400);
  });

  it('moves here from another bank step by step', async () => {
    const { clock, send, find } = await setUpPix('Davi');
    const key = '11111100420';
    const status = async () => (await send<Keys>('POST pix/dict/all-keys')).data[0]?.status;
    expect((await find(key)).pspName).toBe('Banco Horizonte S.A.');
    await send(CREATE, create({ key, keyType: 'CPF' }));
    expect(await status()).toBe('PENDING_PORTABILITY_CONFIRMATION');
    const claim = { key, password: PASSWORD };
    await send('POST pix/dict/keys/create-portability-request', { ...claim, claim: true });
    expect(await status()).toBe('PENDING_PORTABILITY_DICT');
    expect((await send('POST pix/dict/keys/cancel-portability-request', claim)).status).toBe(424);
    clock.now += 10_000;
    expect(await status()).toBe('AWAITING_RETURN_PSP_DONOR');
    expect((await find(key)).pspName).toBe('Banco Horizonte S.A.');
    clock.now += 50_000;
    expect(await status()).toBe('ACTIVE');
    expect((await find(key)).pspName).toBe('Orvane Pagamentos');
  });

  it.each([
    [true, 'Banco Horizonte S.A.', ['ACTIVE']],
    [false, 'Orvane Pagamentos', ['ACTIVE', 'ACTIVE']],
  ])('that another bank claims moves there only if the customer agrees: %s', async (agrees, bank, left) => {
    const { send, find } = await setUpPix();
    const statuses = async () => (await send<Keys>('POST pix/dict/all-keys')).data.map(({ status }) => status);
    expect(await statuses()).toEqual(['ACTIVE', 'USER_CONFIRMATION_PENDING_PORTABILITY']);
    const key = 'ana@example.com';
    const answer = { key, password: PASSWORD, portabilityConfirmed: agrees };
    await send('POST pix/dict/keys/portability-response', answer);
    expect(await statuses()).toEqual(left);
    expect((await find(key)).pspName).toBe(bank);
  });

  it('cannot be guessed: after too many unknown keys, look-ups are refused until the next day', async () => {
    const { clock, send } = await setUpPix();
    const message = async (key: string) => (await send('POST pix/dict/keys', { key })).data.message;
    for (let index = 0; index < 20; index++) expect(await message(`nobody${index}@example.com`)).toBe('Http Exception');
    expect(await message('11111100349')).toBe('Error when get Key Info');
    clock.now += 24 * 60 * 60_000;
    expect(await message('11111100349')).toBeUndefined();
  });
});
