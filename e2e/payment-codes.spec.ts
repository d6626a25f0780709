import type { Page } from '@playwright/test';
import { balanceOf, moveMoney } from '../sandbox/ledger.ts';
import { expect, test as base } from './fixtures.ts';
import { button, failure, tap } from './actions.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

const TRANSFER = 'POST transfers/internal';
const SCANNED_CODE = 'The camera sees this, and each test says whose code it is.';
base.use({ cameraShows: { text: SCANNED_CODE, format: 'QRCode' } });

interface Bank {
  /** What Ana has spent since the test began, in cents. */
  spent: () => number;
  /** Puts one of the sandbox's codes in front of the camera. */
  show: (use: string) => void;
}

/** Starts on the page that scans codes, signed in as Ana with a soft token. */
const test = base.extend<{ bank: Bank }>({
  bank: async ({ page, sandbox }, use) => {
    const ana = sandbox.who('Ana');
    await holdSoftToken(page, ana);
    await signIn(page, ana);
    await tap(page, 'Pagar Contas');
    await tap(page, 'Pagar com QRCode');
    await expect(page.getByText('Pagamento por QRCode')).toBeVisible();
    const before = balanceOf(sandbox.state, ana.customer);
    const spent = () => before - balanceOf(sandbox.state, ana.customer);
    const { paymentCodes } = sandbox.state;
    const show = (what: string) => {
      for (const code of paymentCodes) if (code.hash === SCANNED_CODE) code.hash = 'not filmed';
      paymentCodes.find((code) => code.use === what)!.hash = SCANNED_CODE;
    };
    await use({ spent, show });
  },
});

const receipt = (page: Page) => page.getByText('Pagamento efetuado com sucesso!');

async function typePassword(page: Page) {
  await tap(page, 'Confirmar Pagamento');
  await page.getByLabel('Digite sua senha').fill('135790');
}

test('pays a code with a fixed amount, and refuses to pay it again', async ({ page, bank }) => {
  bank.show('R$ 18,90');
  await tap(page, 'Continuar');
  await expect(page.getByText('Carla Moreira Dias')).toBeVisible();
  await expect(page.getByLabel('Valor a pagar')).toHaveValue('R$ 18,90');
  await expect(page.getByLabel('Valor a pagar')).not.toBeEditable();
  await page.getByLabel('Descrição').fill('Café');
  await typePassword(page);
  await tap(page, 'Confirmar Pagamento');

  await expect(receipt(page)).toBeVisible();
  const rows = page.locator('receipt');
  for (const text of ['R$ 18,90', 'Carla Moreira Dias', 'Café']) await expect(rows).toContainText(text);
  expect(bank.spent()).toBe(18_90);
  await tap(page, 'Efetuar novo pagamento');
  await tap(page, 'Pagar com QRCode');
  await tap(page, 'Continuar');
  await expect(page.getByRole('alertdialog')).toContainText('Ops, esse QrCode já foi pago.');
  expect(bank.spent()).toBe(18_90);
});

test("lets the payer of a company's code choose the amount within the limits, and shares the receipt", async ({
  page,
  sandbox,
  bank,
}) => {
  bank.show('by a company');
  await tap(page, 'Continuar');
  await expect(page.getByText('Oficina Boreal Ltda')).toBeVisible();
  const amount = page.getByLabel('Digite o valor a pagar');
  await tap(page, 'Confirmar Pagamento');
  await expect(failure(page)).toContainText('verifique os seguintes dados: Valor');
  const { dailyMaximums } = sandbox.who('Ana').customer;
  dailyMaximums['billet-billing'] = 50_00;
  await amount.fill('5001');
  await tap(page, 'Confirmar Pagamento');
  await expect(page.getByRole('alertdialog')).toContainText('ultrapassou o limite');
  await tap(page, 'Entendi');
  await expect(page.getByText('Pagamento por QRCode')).toBeVisible();

  await tap(page, 'Continuar');
  await amount.fill('4250');
  await typePassword(page);
  await tap(page, 'Confirmar Pagamento');
  await expect(receipt(page)).toBeVisible();
  expect(bank.spent()).toBe(42_50);
  await tap(page, 'Gerar PDF');
  await expect(page.getByText('PDF gerado com sucesso!')).toBeVisible();
  await expect(button(page, 'Pagar Contas')).toBeVisible();
});

test('says why a code cannot be paid, and stays on the page for another attempt', async ({ page, sandbox, bank }) => {
  await tap(page, 'Continuar');
  await expect(failure(page)).toHaveText('QRCode não encontrado com o código informado.');
  for (const [use, message] of [
    ['already paid', 'Ops, esse QrCode já foi pago.'],
    ['a sale, to be paid with cashback', 'Ops, QrCode incompatível para essa transação.'],
  ]) {
    bank.show(use);
    await tap(page, 'Continuar');
    await expect(page.getByRole('alertdialog')).toContainText(message);
    await tap(page, 'Entendi');
  }
  bank.show('R$ 18,90');
  for (const [answer, message] of [
    [{ status: 404 }, 'O código informado não consta no nosso sistema.'],
    ['cut', 'Não foi possível consultar este dado. Por favor, tente novamente.'],
  ] as const) {
    sandbox.failNext('GET userdata/get-customer/:id', { answer });
    await tap(page, 'Continuar');
    await expect(page.getByRole('alertdialog')).toContainText(message);
    await tap(page, 'Entendi');
  }
  await expect(page.getByText('Pagamento por QRCode')).toBeVisible();
  expect(bank.spent()).toBe(0);
});

test.describe('sends money once', () => {
  test.beforeEach(async ({ page, bank }) => {
    bank.show('the payer chooses the amount');
    await tap(page, 'Continuar');
    await page.getByLabel('Digite o valor a pagar').fill('2500');
    await typePassword(page);
  });

  test('on a double tap, and leaves no way back to the form', async ({ page, bank }) => {
    await button(page, 'Confirmar Pagamento').dblclick();
    await expect(receipt(page)).toBeVisible();
    await tap(page, 'Voltar');
    await expect(button(page, 'Pagar com QRCode')).toBeVisible();
    await expect(page.getByLabel('Digite sua senha')).toHaveCount(0);
    expect(bank.spent()).toBe(25_00);
  });

  test('when the response is late and the payment has no record yet', async ({ page, sandbox, bank }) => {
    sandbox.failNext(TRANSFER, { done: true, delay: 2500 });
    sandbox.failNext('GET payment/getPaidBillById/:id', { answer: { status: 404 } });
    await tap(page, 'Confirmar Pagamento');
    await expect(page.getByRole('status', { name: 'Carregando' })).toBeVisible();
    await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
    await button(page, 'Confirmar Pagamento').click({ force: true });
    await expect(receipt(page)).toBeVisible();
    expect(await failure(page).count()).toBe(0);
    expect(bank.spent()).toBe(25_00);
  });

  for (const [name, lost] of Object.entries({
    broken: { answer: 'half' },
    'that never comes': { answer: 'cut' },
    'with a server error': { answer: { status: 500 } },
  } as const)) {
    test(`when the outcome is unknown (response ${name})`, async ({ page, sandbox, bank }) => {
      sandbox.failNext(TRANSFER, { ...lost, done: true });
      await tap(page, 'Confirmar Pagamento');
      await expect(page.getByText('Ainda não recebemos a confirmação desta operação')).toBeVisible();
      expect(await failure(page).count()).toBe(0);
      await tap(page, 'Fechar');
      await tap(page, 'Confirmar Pagamento');
      await expect(page.getByText('Você já enviou esta operação')).toBeVisible();
      await expect(receipt(page)).toHaveCount(0);
      expect(bank.spent()).toBe(25_00);
    });
  }

  test('after a wrong password and an insufficient balance', async ({ page, sandbox, bank }) => {
    const password = page.getByLabel('Digite sua senha');
    await password.fill('000000');
    await tap(page, 'Confirmar Pagamento');
    await expect(failure(page)).toHaveText('Senha incorreta. Tente novamente.');
    await password.fill('135790');
    const { customer } = sandbox.who('Ana');
    const away = { kind: 'internal-transfer', amount: balanceOf(sandbox.state, customer) } as const;
    moveMoney(sandbox.state, { ...away, from: { customer }, to: { name: 'Carla' } });
    await tap(page, 'Confirmar Pagamento');
    await expect(failure(page)).toHaveText('Você não possui saldo suficiente.');
    moveMoney(sandbox.state, { ...away, from: { name: 'Carla' }, to: { customer } });
    await tap(page, 'Confirmar Pagamento');
    await expect(receipt(page)).toBeVisible();
    expect(bank.spent()).toBe(25_00);
  });
});
