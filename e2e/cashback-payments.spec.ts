import type { Page } from '@playwright/test';
import { balanceOf, moveMoney } from '../sandbox/ledger.ts';
import { clientsOf } from '../sandbox/testing.ts';
import { expect, test as base } from './fixtures.ts';
import { alert, button, failure, tap } from './actions.ts';
import { PASSWORD, type Sent, sendsOnce } from './sent-once.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

const SCANNED_CODE = 'The camera sees this, and each test says whose code it is.';
const LOOK_UP = 'GET userdata/qr-code-payment/:hash';
const DONE = 'Seu pagamento foi efetuado com sucesso!';
base.use({ cameraShows: { text: SCANNED_CODE, format: 'QRCode' } });

interface Bank {
  /** The cashback that Ana has spent since the test began, in cents. */
  spent: () => number;
  /** Puts one of the sandbox's payment codes in front of the camera, by its `use`. */
  show: (use: string) => void;
}

/** Opens the cashback menu as Ana, who has a soft token. The camera sees a code that leaves the amount to her. */
const test = base.extend<{ bank: Bank } & Sent>({
  bank: async ({ page, sandbox }, use) => {
    const ana = sandbox.who('Ana');
    const show = (what: string) => {
      const { paymentCodes } = sandbox.state;
      for (const code of paymentCodes) if (code.hash === SCANNED_CODE) code.hash = 'not filmed';
      paymentCodes.find((code) => code.use === what)!.hash = SCANNED_CODE;
    };
    show('the payer chooses the amount');
    await holdSoftToken(page, ana);
    await signIn(page, ana);
    await tap(page, 'Consultas');
    await tap(page, /Cash-back/);
    await expect(button(page, 'Pagar com Cashback')).toBeVisible();
    const balance = () => balanceOf(sandbox.state, ana.customer, 'cashback');
    const before = balance();
    await use({ spent: () => before - balance(), show });
  },
  sent: async ({ bank: _, sandbox }, use) => {
    const before = sandbox.state.orders.length;
    await use(() => sandbox.state.orders.length - before);
  },
});

const code = (page: Page) => page.getByLabel('Código');
const confirmation = (page: Page) => page.getByRole('heading', { name: 'Dados da Transação' });

async function openCodeField(page: Page) {
  await tap(page, 'Pagar com Cashback');
  await tap(page, 'Cole o código do QRCode');
}

/** Accepts the confirmation and types the password. */
async function pay(page: Page) {
  await tap(page, 'Continuar');
  await page.getByLabel('Senha de 6 dígitos numéricos').fill(PASSWORD);
  await tap(page, 'Continuar');
}

sendsOnce(test, {
  title: 'a payment with cashback',
  call: 'POST transfers/cashback-payment-to-wallet',
  open: async (page) => {
    await openCodeField(page);
    await code(page).fill(SCANNED_CODE);
    await page.getByLabel('Digite o valor a pagar').fill('2500');
    await tap(page, 'Continuar');
  },
  confirm: 'Continuar',
  done: DONE,
  label: 'Senha de 6 dígitos numéricos',
  refusalMessage: 'Você não possui saldo suficiente.',
  pagesLeft: 3,
});

sendsOnce(test, {
  title: 'a transfer of cashback',
  call: 'POST transfers/cashback-transfers',
  open: async (page) => {
    await tap(page, 'Transferir Cashback');
    await page.getByLabel('CPF do destinatário').fill('11111100349');
    await page.getByLabel('Valor de cashback a ser transferido').fill('2500');
    await tap(page, 'Continuar');
    await expect(confirmation(page)).toBeVisible();
    await tap(page, 'Continuar');
  },
  confirm: 'Transferir',
  done: DONE,
  label: 'Senha com 6 dígitos numéricos',
  refusalMessage: 'Você não possui saldo suficiente.',
  pagesLeft: 3,
});

test('pays a scanned code once, with the amount that it names, and returns to the menu', async ({
  page,
  sandbox,
  bank,
}) => {
  bank.show('R$ 18,90');
  // Cashback can be spent even if the account has no money.
  const { customer } = sandbox.who('Ana');
  const amount = balanceOf(sandbox.state, customer);
  moveMoney(sandbox.state, { kind: 'internal-transfer', amount, from: { customer }, to: { name: 'Carla' } });
  await tap(page, 'Pagar com Cashback');
  await tap(page, 'Continuar');
  await expect(page.getByLabel('Valor a pagar')).toHaveValue('R$ 18,90');
  await expect(page.getByLabel('Valor a pagar')).not.toBeEditable();
  for (const text of ['Orvane Pagamentos', 'Carla Moreira Dias', '111.111.003-49', 'Ana Ribeiro Campos']) {
    await expect(page.getByText(text).last()).toBeVisible();
  }
  await pay(page);
  await expect(page.getByText(DONE)).toBeVisible();
  expect(bank.spent()).toBe(18_90);
  await tap(page, 'compartilhar comprovante');
  await expect(page.getByText('PDF gerado com sucesso!')).toBeVisible();
  await tap(page, 'Voltar para o menu');

  await tap(page, 'Pagar com Cashback');
  await tap(page, 'Continuar');
  await expect(alert(page)).toContainText('O QRCode já foi pago.');
  await tap(page, 'Entendi');
  await expect(button(page, 'Transferir Cashback')).toBeVisible();
  expect(bank.spent()).toBe(18_90);
});

test('charges nothing for a code that somebody else has paid meanwhile', async ({ page, sandbox, bank }) => {
  bank.show('R$ 18,90');
  await openCodeField(page);
  await code(page).fill(SCANNED_CODE);
  await expect(confirmation(page)).toBeVisible();
  const order = { password: PASSWORD, isQrCode: true, saveContact: false, hash: SCANNED_CODE, amount: 18.9 };
  const send = await clientsOf(sandbox).withToken('Iara');
  const { customer: iara } = sandbox.who('Iara');
  moveMoney(sandbox.state, {
    ...{ kind: 'internal-transfer', amount: 50_00 },
    ...{ from: { name: 'Saldo inicial' }, to: { customer: iara } },
  });
  const { walletId } = sandbox.who('Carla').customer;
  expect((await send('POST transfers/internal', { ...order, walletId })).status).toBe(200);
  await pay(page);
  await expect(failure(page)).toHaveText('Ops, não conseguimos processar esta operação, pagamento já realizado.');
  expect(bank.spent()).toBe(0);
});

test('sends the details of a sale with its payment, and finds a company by its CNPJ', async ({ page, bank }) => {
  await openCodeField(page);
  for (const [use, name, amount] of [
    ['a sale, to be paid with cashback', 'Carla Moreira Dias', 60_00],
    ['by a company of the same partner', 'Abrigo Patinhas', 25_00],
  ] as const) {
    bank.show(use);
    await code(page).fill('');
    await code(page).fill(SCANNED_CODE);
    await expect(page.getByText(name)).toBeVisible();
    if (amount === 25_00) await page.getByLabel('Digite o valor a pagar').fill('2500');
    await pay(page);
    await expect(page.getByText(DONE)).toBeVisible();
    await tap(page, 'Voltar para o menu');
    await openCodeField(page);
  }
  expect(bank.spent()).toBe(85_00);
});

test('opens the payment only for the code that is in the field, and opens it only once', async ({
  page,
  sandbox,
  bank: _,
}) => {
  await openCodeField(page);
  const asked: string[] = [];
  page.on('request', (request) => request.url().includes('qr-code-payment') && asked.push(request.url()));
  // The beginning of the code is a valid code too, and its response arrives last.
  const { paymentCodes } = sandbox.state;
  paymentCodes.push({ ...paymentCodes.find(({ hash }) => hash === SCANNED_CODE)!, hash: 'The camera' });
  sandbox.failNext(LOOK_UP, { delay: 1500 });
  await code(page).fill('The camera');
  await code(page).press('Enter');
  // On an iPhone the keyboard would cover the message that may follow.
  await expect(code(page)).not.toBeFocused();
  await expect(page.getByRole('status', { name: 'Carregando' })).toBeVisible();
  await code(page).fill('../../balance');
  await expect(failure(page)).toHaveText('QRCode não encontrado com o código informado.');
  await expect(confirmation(page)).toHaveCount(0);

  await code(page).fill('..');
  await code(page).press('Enter');
  await code(page).fill('');
  await code(page).fill(SCANNED_CODE);
  expect(await failure(page).count()).toBe(0);
  await expect(confirmation(page)).toBeVisible();
  await expect(page.locator('page-dashboard-consultas-cashback-pagar-confirmacao')).toHaveCount(1);
  await tap(page, 'Voltar');
  await expect(code(page)).toHaveValue(SCANNED_CODE);
  await page.waitForTimeout(2000); // longer than the field waits for more typing
  await expect(confirmation(page)).toHaveCount(0);
  expect(asked.map((url) => url.split('/').pop())).toEqual([
    'The%20camera',
    '..%2F..%2Fbalance',
    encodeURIComponent(SCANNED_CODE),
  ]);
});

test('explains why a receiver cannot get cashback, and closes the confirmation', async ({ page, sandbox, bank }) => {
  await tap(page, 'Pagar com Cashback');
  const own = sandbox.state.paymentCodes.find(({ use }) => use === 'the payer chooses the amount')!;
  const carla = own.receiver;
  own.receiver = sandbox.who('Ana').customer;
  await tap(page, 'Continuar');
  await expect(failure(page)).toHaveText('Não é possível pagar cashback para você mesmo.');
  await expect(confirmation(page)).toHaveCount(0);

  bank.show('by a company');
  await tap(page, 'Continuar');
  await expect(failure(page)).toContainText('Não localizamos este cliente em nossa base!');
  await expect(confirmation(page)).toHaveCount(0);

  own.receiver = carla;
  bank.show('the payer chooses the amount');
  sandbox.failNext('GET userdata/get-customer/:id', { answer: { status: 404 } });
  await tap(page, 'Continuar');
  await expect(alert(page)).toContainText('Usuário recebedor não encontrado.');
  await tap(page, 'Entendi');
  await expect(button(page, 'Cole o código do QRCode')).toBeVisible();
  await expect(confirmation(page)).toHaveCount(0);
  sandbox.failNext('GET userdata/get-customer/:id', { answer: { status: 500 } });
  await tap(page, 'Continuar');
  await expect(alert(page)).toContainText('Não foi possível consultar este dado.');
});

test('refuses a payment above the cashback balance or the limit', async ({ page, sandbox, bank }) => {
  await tap(page, 'Pagar com Cashback');
  await tap(page, 'Continuar');
  await page.getByLabel('Digite o valor a pagar').fill('12531');
  await tap(page, 'Continuar');
  await expect(failure(page)).toContainText('não haver saldo suficiente em conta');
  sandbox.who('Ana').customer.dailyMaximums['cashback-payment'] = 10_00;
  await page.getByLabel('Digite o valor a pagar').fill('1001');
  await tap(page, 'Continuar');
  await expect(alert(page)).toContainText('O valor do pagamento por cashback ultrapassou o limite');
  await tap(page, 'Entendi');
  await expect(button(page, 'Cole o código do QRCode')).toBeVisible();
  expect(bank.spent()).toBe(0);
});

test('transfers cashback only to another customer of the same partner', async ({ page, sandbox, bank }) => {
  await tap(page, 'Transferir Cashback');
  const cpf = page.getByLabel('CPF do destinatário');
  await expect(button(page, 'Continuar')).toBeDisabled();
  await page.getByLabel('Valor de cashback a ser transferido').fill('2530');
  await cpf.fill('1111110034');
  await expect(button(page, 'Continuar')).toBeDisabled();
  for (const [document, message] of [
    ['11111100187', 'Não é possível transferir cashback para você mesmo.'],
    ['52998224725', 'Não localizamos este cliente em nossa base! Confira seus dados e tente novamente!'],
    // A customer of another partner.
    ['11111102120', 'Não localizamos este cliente em nossa base! Confira seus dados e tente novamente!'],
  ]) {
    await cpf.fill(document);
    await tap(page, 'Continuar');
    await expect(failure(page)).toHaveText(message);
  }
  await cpf.fill('11111100349');
  await tap(page, 'Continuar');
  for (const text of ['R$ 25,30', 'Carla Moreira Dias', '111.111.003-49', '111.111.001-87']) {
    await expect(page.getByText(text)).toBeVisible();
  }
  await tap(page, 'Continuar');
  await page.getByLabel('Senha com 6 dígitos numéricos').fill(PASSWORD);
  await tap(page, 'Transferir');
  await expect(page.getByText(DONE)).toBeVisible();
  await tap(page, 'Compartilhar Comprovante');
  await expect(page.getByText('PDF gerado com sucesso!')).toBeVisible();
  const { customer: carla } = sandbox.who('Carla');
  expect([bank.spent(), balanceOf(sandbox.state, carla, 'cashback')]).toEqual([25_30, 25_30]);
  await tap(page, 'Voltar para Menu');
  await expect(button(page, 'Transferir Cashback')).toBeVisible();
});

base.describe("a company's cashback", () => {
  base.use({ business: true });

  for (const [name, may] of [
    ['Sérgio', []],
    ['Vitória', ['Resgatar Cashback', 'Transferir Cashback', 'Comprar Cashback']],
  ] as const) {
    base(`can be moved only in the ways that ${name}'s permissions allow`, async ({ page, sandbox }) => {
      const user = sandbox.who(name);
      await holdSoftToken(page, user);
      await signIn(page, user);
      await tap(page, 'Consultas');
      await tap(page, /Cash-back/);
      const refusal = page.getByText('Solicite acesso a administração.');
      for (const entry of ['Resgatar Cashback', 'Transferir Cashback', 'Comprar Cashback', 'Pagar com Cashback']) {
        await tap(page, entry);
        if ((may as readonly string[]).includes(entry)) {
          await expect(button(page, 'Pagar com Cashback')).toBeHidden();
          await tap(page, 'Voltar');
        } else {
          await refusal.click();
          await expect(refusal).toHaveCount(0);
        }
      }
      await tap(page, 'Saldo');
      await tap(page, 'Resgatar agora!');
      await expect(may.length ? button(page, 'aqui') : refusal).toBeVisible();
    });
  }

  base('pays another company, and shows both company names', async ({ page, sandbox }) => {
    const paulo = sandbox.who('Paulo');
    const { hash } = sandbox.state.paymentCodes.find(({ use }) => use === 'by a company')!;
    await holdSoftToken(page, paulo);
    await signIn(page, paulo);
    await tap(page, 'Consultas');
    await tap(page, /Cash-back/);
    await openCodeField(page);
    await code(page).fill(hash);
    for (const text of ['Oficina Boreal Ltda', '99.999.992/0001-70', 'Padaria Aurora Ltda', '99.999.991/0001-25']) {
      await expect(page.getByText(text)).toBeVisible();
    }
    await page.getByLabel('Digite o valor a pagar').fill('4000');
    await pay(page);
    await expect(page.getByText(DONE)).toBeVisible();
    expect(balanceOf(sandbox.state, paulo.customer, 'cashback')).toBe(210_00);
  });
});
