import { isValidBoleto, isValidCnpj, isValidCpf } from '@brazilian-utils/brazilian-utils';
import { Secret, TOTP } from 'otpauth';
import { describe, expect, it } from 'vitest';
import { balanceOf, moveMoney } from './ledger.ts';
import { SEEDS } from './seeds.ts';
import { feeOf } from './tariffs.ts';
import { setUp } from './testing.ts';

describe('password', () => {
  it('is blocked by the fourth wrong attempt since the last right one', async () => {
    const { signIn } = setUp();
    const answers = [];
    for (const password of ['000000', '000000', '135790', '000000', '000000', '000000', '000000', '135790']) {
      const { status, data } = await signIn('Ana', password);
      answers.push(status === 200 ? 'in' : `${status} ${data.message}`);
    }
    expect(answers).toEqual([
      '401 Password Invalid. (1)',
      '401 Password Invalid. (2)',
      'in',
      '401 Password Invalid. (1)',
      '401 Password Invalid. (2)',
      '401 Password Invalid. (3)',
      '401 Max number of tries exceeded.',
      '401 Max number of tries exceeded.', // the right one comes too late
    ]);
  });

  it('can be replaced with the codes from e-mail and SMS, after a delay', async () => {
    const { sandbox, clock, send, signIn } = setUp();
    const { user } = sandbox.who('Ana');
    user.wrongPasswords = 4;
    const identity = { cnpj: user.cpf, birthDate: '1990-05-10', motherName: 'maria da silva' };
    const change = { cnpj: user.cpf, localization: 'unknown', selfie: 'AAAA', password: '246801' };

    const stranger = { ...identity, motherName: 'Joana' };
    expect((await send('Ana', 'POST userdata/sendcode-requestpassword/email', stranger)).status).toBe(400);
    for (const channel of ['email', 'sms']) {
      expect((await send('Ana', 'POST userdata/request-password-change', change)).status).toBe(400);
      await send('Ana', `POST userdata/sendcode-requestpassword/${channel}`, identity);
      const userCode = sandbox.state.outbox.at(-1)!.text.match(/\d{6}/)![0];
      const answer = await send('Ana', 'POST userdata/validatecode/password-request', { cnpj: user.cpf, userCode });
      expect(answer.status).toBe(200);
    }
    expect((await send('Ana', 'POST userdata/request-password-change', change)).status).toBe(200);
    expect((await signIn('Ana', '246801')).status).toBe(401);
    clock.now += 60_000;
    expect((await signIn('Ana', '246801')).status).toBe(200);
  });

  it('must be chosen by an invited user before signing in', async () => {
    const { sandbox, send, signIn } = setUp();
    expect((await signIn('Tânia')).status).toBe(428);
    const choice = {
      cpf: sandbox.who('Tânia').user.cpf,
      password: '135790',
      newPassword: '246801',
      birthDate: '1992-01-31T03:00:00.000Z', // midnight in Brazil
      securityAnswer: 'Rex',
      securityQuestion: 'Nome do cachorro',
    };
    expect((await send('Tânia', 'POST userdata/define-first-pj-password', choice)).status).toBe(200);
    expect(await signIn('Tânia', '246801')).toMatchObject({ status: 200, data: { firstLogin: true } });
    expect(sandbox.who('Tânia').user.birthdate).toBe('1992-01-31');
  });
});

describe('soft token', () => {
  const answers = { email: 'ana@example.com', birthDate: '1990-05-10', securityAnswer: 'Azul ', deviceId: 'phone' };
  const codeAt = (secret: string, timestamp: number) =>
    new TOTP({ secret: Secret.fromBase32(secret) }).generate({ timestamp });

  it('accepts only the current code of the phone enrolled last', async () => {
    const { clock, as } = setUp();
    const ana = await as('Ana');
    expect((await ana('POST 2fa/register', { ...answers, securityAnswer: 'verde' })).status).toBe(401);
    const { sharedsecret: old } = (await ana('POST 2fa/register', answers)).data;
    const { sharedsecret } = (await ana('POST 2fa/register', answers)).data;

    for (const [secret, seconds, isValid] of [
      [sharedsecret, 0, true],
      [sharedsecret, -30, true], // typed in at the last second
      [sharedsecret, -300, false],
      [old, 0, false],
    ] as const) {
      const { data } = await ana(`GET 2fa/verifyValidity/${codeAt(secret, clock.now + seconds * 1000)}`);
      expect(data).toEqual({ isValid, now: clock.now });
    }
  });

  it('protects the operations that ask for a code', async () => {
    const { sandbox, clock, as } = setUp();
    const ana = await as('Ana');
    const now = new Date(clock.now).toISOString();
    const keys = (token: string) => ana('POST pix/dict/all-keys', { token, now });
    expect(await keys('123456')).toMatchObject({
      status: 412,
      data: { message: '2FA is not activated for this user' },
    });
    const { sharedsecret } = (await ana('POST 2fa/register', answers)).data;
    expect((await keys(codeAt(sharedsecret, clock.now - 600_000))).status).toBe(401);
    expect(JSON.parse((await keys(codeAt(sharedsecret, clock.now))).text)).toHaveLength(2);
    expect(sandbox.mistakes).toEqual([]);
  });
});

describe('a wrong request', () => {
  const ticket = { type: 'Senha', description: 'Ajuda' };
  it.each<[string, string, object | undefined, Record<string, string>, number, string]>([
    ['unknown partner', 'GET userdata/balance', undefined, { partner: 'x' }, 400, 'header partner is x'],
    ['no session', 'GET userdata/balance', undefined, { authorization: '' }, 400, 'header authorization is missing'],
    ['a session too many', 'GET userdata/features/active', undefined, {}, 400, 'header authorization is one too many'],
    ['unknown query', 'GET userdata/balance?at=1', undefined, {}, 400, 'query: Unrecognized key: "at"'],
    ['missing field', 'POST userdata/support-ticket', { type: 'Senha' }, {}, 400, 'body.description: Invalid input'],
    ['extra field', 'POST userdata/support-ticket', { ...ticket, id: 1 }, {}, 400, 'body: Unrecognized key: "id"'],
    [
      'wrong type',
      'POST userdata/support-ticket',
      ticket,
      { 'content-type': 'text/plain' },
      400,
      'content-type is text',
    ],
    ['unknown operation', 'POST userdata/nothing', ticket, {}, 501, 'the sandbox does not serve this yet'],
  ])('is refused and reported: %s', async (_, request, body, headers, status, mistake) => {
    const { sandbox, lines, as } = setUp();
    const answer = await (await as('Ana'))(request, body, headers);
    expect(answer.status).toBe(status);
    expect(answer.data.message).toContain(mistake);
    expect(sandbox.mistakes).toEqual([answer.data.message]);
    expect(lines).toEqual([`✖ ${answer.data.message}`]);
  });

  it('never shows a password on the console', async () => {
    const { sandbox, lines, send } = setUp();
    await send('Ana', 'POST userdata/login', { cpf: '1', password: '13579x' });
    expect(sandbox.mistakes).toHaveLength(1);
    expect(lines.join()).not.toContain('13579x');
  });
});

describe('a simulated failure', () => {
  const ISSUE = 'POST boleto/create';
  const order = { type: 'deposit', message: '-', due_date: '2026-03-20', amount: 50 };

  it.each([
    ['an error, nothing done', { answer: { status: 500 } }, 500, 0],
    ['half a response, nothing done', { answer: 'half' }, 200, 0],
    ['half a response, done', { answer: 'half', done: true }, 200, 1],
    ['an HTML page, done', { answer: 'markup', done: true }, 200, 1],
    ['an error, done', { answer: { status: 503, message: 'Busy' }, done: true }, 503, 1],
    ['a delay', { delay: 5 }, 200, 1],
  ] as const)('affects only one request: %s', async (_, failure, status, issued) => {
    const { sandbox, as } = setUp();
    const ana = await as('Ana');
    const before = sandbox.state.boletos.length;
    sandbox.failNext(ISSUE, failure);
    expect((await ana(ISSUE, order)).status).toBe(status);
    expect(sandbox.state.boletos).toHaveLength(before + issued);
    const next = await ana(ISSUE, order);
    expect(isValidBoleto(next.data.digitableLine)).toBe(true);
    expect(sandbox.state.boletos).toHaveLength(before + issued + 1);
  });

  it('cuts the connection before or after the operation, in direct calls and over the network', async () => {
    const { sandbox, as, signIn } = setUp();
    const { url, close } = await sandbox.listen();
    const before = sandbox.state.boletos.length;
    const send = async () =>
      fetch(`${url}/api/boleto/create`, {
        method: 'POST',
        headers: {
          'content-type': 'application/json',
          partner: sandbox.who('Ana').customer.partnerId,
          authorization: (await signIn('Ana')).data.token,
        },
        body: JSON.stringify(order),
      });
    sandbox.failNext(ISSUE, { answer: 'cut', done: true });
    await expect(send()).rejects.toThrow();
    expect(sandbox.state.boletos).toHaveLength(before + 1);
    expect((await send()).status).toBe(200);
    await close();

    sandbox.failNext(ISSUE, { answer: 'cut' });
    await expect((await as('Ana'))(ISSUE, order)).rejects.toThrow();
    expect(sandbox.state.boletos).toHaveLength(before + 2);
  });

  it('is only possible for operations that exist', () => {
    expect(() => setUp().sandbox.failNext('POST boleto/creat', {})).toThrow('does not know');
  });
});

it('moves money once for each call, and not at all when the balance is too low', () => {
  const { state, who } = setUp().sandbox;
  const [ana, bruno] = [who('Ana').customer, who('Bruno').customer];
  const pay = (amount: number) =>
    moveMoney(state, { kind: 'pix-transfer', amount, fee: 1_00, from: { customer: ana }, to: { customer: bruno } });
  pay(100_10);
  pay(100_10);
  expect([balanceOf(state, ana), balanceOf(state, bruno)]).toEqual([8_540_75 - 202_20, 200_20]);
  const lines = state.movements.length;
  expect(() => pay(8_338_55)).toThrow('Not enough funds.'); // enough for the amount, not for the fee
  expect(state.movements).toHaveLength(lines);
});

it('checks the balance and the daily limit, and charges more beyond the plan', async () => {
  const { sandbox, clock, as } = setUp();
  const { state, who } = sandbox;
  const [{ customer }, to] = [who('Ana'), { name: 'Outro banco' }];
  const ana = await as('Ana');
  const check = async (kind: string, amount: number) =>
    (await ana(`POST userdata/transaction/${kind}/customer/${customer.id}/limits`, { amount })).status;

  clock.now = Date.parse('2026-03-10T23:50:00-03:00');
  moveMoney(state, { kind: 'pix-transfer', amount: 4_900_00, from: { customer }, to });
  expect(await check('pix-transfer', 100)).toBe(200);
  expect(await check('pix-transfer', 100.01)).toBe(412);
  expect(await check('internal-transfer', 3640.76)).toBe(401); // one cent more than is left
  clock.now += 20 * 60_000; // the next day in Brazil
  expect(await check('pix-transfer', 100.01)).toBe(200);

  const fees = Array.from({ length: 6 }, () => {
    const { customer: carla } = who('Carla');
    const fee = feeOf(state, carla, 'bank-transfer', 10_00);
    moveMoney(state, { kind: 'bank-transfer', amount: 10_00, fee, from: { customer: carla }, to });
    return fee;
  });
  expect(fees).toEqual([3_50, 3_50, 3_50, 3_50, 3_50, 8_90]);
});

it('refuses a new request for a higher limit while one is pending or recent', async () => {
  const { sandbox, clock, as } = setUp();
  const ana = await as('Ana');
  const request = {
    dailyMaximumValue: 9000.5,
    description: '',
    transactionTypeCostId: 10,
    customerId: sandbox.who('Ana').customer.id,
    password: '135790',
  };
  const ask = async () => (await ana('POST plan/transaction/limit-request', request)).data.message;
  expect(await ask()).toBeUndefined();
  expect(await ask()).toBe('There is already a requested pending transaction limit');
  clock.now += 6 * 24 * 60 * 60_000;
  expect(await ask()).toBe('Requested recently');
  clock.now += 30 * 24 * 60 * 60_000;
  expect(await ask()).toBeUndefined();
});

it('has customers with valid CPFs and CNPJs', () => {
  for (const { cpf, company } of Object.values(SEEDS).flat()) {
    expect([cpf, isValidCpf(cpf)]).toEqual([cpf, true]);
    if (company) expect([company.cnpj, isValidCnpj(company.cnpj)]).toEqual([company.cnpj, true]);
  }
});
