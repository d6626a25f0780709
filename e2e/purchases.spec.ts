import type { Page } from '@playwright/test';
import { balanceOf } from '../sandbox/ledger.ts';
import type { Sale } from '../sandbox/areas/shops/sales.ts';
import { localDay } from '../sandbox/dates.ts';
import { expect, test as base } from './fixtures.ts';
import { button, choose, failure, goBack, tap } from './actions.ts';
import { PASSWORD, type Sent, sendsOnce } from './sent-once.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

const SCANNED_CODE = 'The camera sees this, and a test says whose code it is.';
base.use({
  cameraShows: { text: SCANNED_CODE, format: 'QRCode' },
  permissions: ['geolocation', 'clipboard-read', 'clipboard-write'],
});

/** Starts on the menu for buyers, signed in as Xavier with a soft token. `sent` counts his purchases. */
const test = base.extend<Sent>({
  sent: [
    async ({ page, sandbox }, use) => {
      const { state } = sandbox;
      const xavier = sandbox.who('Xavier');
      state.partners[0].menu = [[{ title: 'Comprar', key: 'buy-transfer' }]];
      await holdSoftToken(page, xavier);
      await signIn(page, xavier);
      await tap(page, 'Comprar');
      const before = state.sales.length;
      await use(() => state.sales.length - before);
    },
    { auto: true },
  ],
});

const QUESIA = '11111103100';
const total = (page: Page) => page.getByLabel('Valor da compra');
const part = (page: Page) => page.getByLabel('Valor a pagar com saldo');
const summary = (page: Page) => page.locator('cashback-compras-resumo-compra');

/** Finds a shop by CPF or CNPJ, and stops on the page that asks for the total. */
async function findShop(page: Page, document: string) {
  await tap(page, 'Pagar com Orvane');
  await tap(page, 'Não mostrar novamente');
  await typeDocument(page, document);
}

async function typeDocument(page: Page, document: string) {
  await page.getByLabel('CPF/CNPJ do Parceiro').check();
  await page.getByLabel('CPF/CNPJ', { exact: true }).fill(document);
  await tap(page, 'Continuar');
}

async function scan(page: Page) {
  await tap(page, 'Pagar com Orvane');
  await expect(page.getByText('Aqui você ganha cashback na hora!')).toBeVisible();
  await tap(page, 'Pagar com Orvane');
  await tap(page, 'Ler QRCode');
}

/** Types the total, and chooses how it is paid. */
async function pay(page: Page, cents: string, way: string | RegExp) {
  await total(page).fill(cents);
  await tap(page, 'Continuar');
  await page.getByLabel(way).check();
  await tap(page, 'Continuar');
}

async function confirm(page: Page) {
  await expect(summary(page)).toBeVisible();
  await tap(page, 'Continuar');
  await page.getByLabel('Senha de 6 dígitos numéricos').fill(PASSWORD);
  await tap(page, 'Continuar');
  await expect(page.getByText('Tudo certo!')).toBeVisible();
}

sendsOnce(test, {
  title: 'a purchase',
  call: 'POST transfers/buy-sell',
  open: async (page) => {
    await findShop(page, QUESIA);
    await pay(page, '12000', 'Usar saldo em conta');
    await expect(part(page)).toHaveValue('120,00');
    await tap(page, 'Continuar');
    await expect(summary(page)).toBeVisible();
    await tap(page, 'Continuar');
  },
  confirm: 'Continuar',
  done: 'Tudo certo!',
  refusalMessage: 'Você não possui saldo suficiente.',
  label: 'Senha de 6 dígitos numéricos',
  pagesLeft: 2,
});

test('finds a shop by document or code, and says so when there is none', async ({ page, sandbox, sent }) => {
  await tap(page, 'Pagar com Orvane');
  await expect(page.getByText('Aqui você ganha cashback na hora!')).toBeVisible();
  await tap(page, 'Não mostrar novamente');
  await tap(page, 'Continuar');
  await expect(failure(page)).toContainText('Identificação do parceiro');

  await page.getByLabel('Código Copia e Cola').check();
  await tap(page, 'Continuar');
  await expect(failure(page)).toHaveText('Para prosseguir, insira um documento ou código Copia e Cola.');
  await page.evaluate(() => navigator.clipboard.writeText('no code'));
  await tap(page, 'Colar código');
  await tap(page, 'Continuar');
  await expect(failure(page)).toHaveText('Lojista não encontrado.');
  await expect(page.getByLabel('Código', { exact: true })).toHaveValue('no code');
  // A lost connection says nothing about the shop.
  sandbox.failNext('GET userdata/marketplace/hash-qr-code/:hash', { answer: 'cut' });
  await tap(page, 'Continuar');
  await expect(failure(page)).toHaveText('Não foi possível consultar este dado. Por favor, tente novamente.');
  // Bruno has no shop.
  await typeDocument(page, '11111100268');
  await expect(failure(page)).toHaveText('Lojista não encontrado.');

  // The shop of this company gives no cashback.
  await typeDocument(page, '99999992000170');
  await expect(page.getByRole('heading', { name: 'Oficina Boreal' })).toBeVisible();
  await expect(page.getByText('Esse Marketplace não oferece Cashback.')).toBeVisible();
  await pay(page, '8000', /Pagar tudo no parceiro/);
  await expect(summary(page)).toContainText(/Valor a pagar ao parceiro\s*R\$\s80,00/);
  await expect(summary(page)).toContainText('99.999.992/0001-70');
  await expect(summary(page)).not.toContainText('Cashback');
  await confirm(page);
  expect(sandbox.state.sales.at(-1)).toMatchObject({ account: 0, cashbackUsed: 0, otherwise: 80_00, cashback: 0 });
  expect(sent()).toBe(1);

  // The button leads back to the menu, and the intro stays hidden.
  await tap(page, 'Voltar para o menu');
  await tap(page, 'Pagar com Orvane');
  await expect(page.getByText('Identifique o lojista parceiro')).toBeVisible();
});

test("takes the total from a merchant's code, which can be paid only once", async ({ page, sandbox }) => {
  const quesia = sandbox.who('Quésia').customer;
  const code = sandbox.state.paymentCodes.find(({ receiver, amount }) => receiver === quesia && amount === 60_00)!;
  Object.assign(code, { hash: SCANNED_CODE, amount: 80_05 });
  await scan(page);
  await expect(total(page)).toHaveValue('R$ 80,05');
  await expect(total(page)).not.toBeEditable();
  await expect(page.getByText('Você irá ganhar R$ 8,01 de cashback com essa compra')).toBeVisible();
  await tap(page, 'Continuar');
  await page.getByLabel('Usar saldo de cashback').check();
  await tap(page, 'Continuar');
  await expect(part(page)).toHaveValue('60,00');
  await tap(page, 'Continuar');
  await expect(summary(page)).toContainText(
    /Valor pago de cashback\s*R\$\s60,00\s*Valor a pagar ao parceiro\s*R\$\s20,05/,
  );
  await confirm(page);
  expect(sandbox.state.sales.at(-1)).toMatchObject({ cashbackUsed: 60_00, otherwise: 20_05, cashback: 8_01, code });

  await tap(page, 'Voltar para o menu');
  await scan(page);
  await expect(failure(page)).toHaveText('Lojista não encontrado.');
});

test('limits what is paid in the app to the total and the balance, and keeps the input', async ({ page, sandbox }) => {
  const tooMuch = page.getByText('O valor a ser pago não pode ser maior que R$ 980,00.');
  const rest = page.getByText('O restante será pago ao parceiro');
  await findShop(page, QUESIA);
  await total(page).fill('4999');
  await expect(page.getByText('Mínimo para ganhar cashback: R$ 50,00')).toBeVisible();
  await pay(page, '100030', 'Usar saldo em conta');
  await expect(part(page)).toHaveValue('980,00');
  await expect(rest).toBeVisible();
  await part(page).fill('98001');
  await expect(tooMuch).toBeVisible();
  await expect(button(page, 'Continuar')).toBeDisabled();
  await part(page).fill('10010');
  await tap(page, 'Continuar');
  await expect(summary(page)).toContainText(/Valor a pagar ao parceiro\s*R\$\s900,20/);

  // Going back to the total and forward again keeps every value.
  await goBack(page, 3);
  await expect(total(page)).toHaveValue('1.000,30');
  await tap(page, 'Continuar');
  await expect(page.getByLabel('Usar saldo em conta')).toBeChecked();
  await tap(page, 'Continuar');
  await expect(part(page)).toHaveValue('100,10');

  // Another total discards the amount that was to be paid from the balance.
  await goBack(page, 2);
  sandbox.failNext('GET userdata/balance', { answer: { status: 500 } });
  sandbox.failNext('GET userdata/balance', { answer: { status: 500 } });
  await pay(page, '5030', 'Usar saldo em conta');
  await expect(button(page, 'Continuar')).toBeEnabled();
  await expect(part(page)).toHaveValue('');
  await part(page).fill('5031');
  await expect(page.getByText('não pode ser maior que R$ 50,30.')).toBeVisible();
  await part(page).fill('5010');
  await tap(page, 'Continuar');
  await confirm(page);
  expect(sandbox.state.sales.at(-1)).toMatchObject({ account: 50_10, otherwise: 20, cashback: 5_03 });
});

test('lets a customer without a balance pay only at the shop', async ({ page, sandbox }) => {
  sandbox.state.movements = [];
  await findShop(page, QUESIA);
  await total(page).fill('5000');
  sandbox.failNext('GET userdata/balance', { delay: 1500 });
  await tap(page, 'Continuar');
  await page.getByLabel('Usar saldo em conta').check();
  await expect(button(page, 'Continuar')).toBeEnabled();
  // The balance turns out to be empty.
  await expect(page.getByLabel('Usar saldo em conta')).toBeDisabled();
  await expect(page.getByLabel('Usar saldo de cashback')).toBeDisabled();
  await expect(button(page, 'Continuar')).toBeDisabled();
  await page.getByLabel(/Pagar tudo no parceiro/).check();
  await tap(page, 'Continuar');
  await confirm(page);
  expect(balanceOf(sandbox.state, sandbox.who('Xavier').customer)).toBe(0);
});

test('limits the amount to the current balance when money was spent in the meantime', async ({ page, sandbox }) => {
  await findShop(page, QUESIA);
  await pay(page, '5000', 'Usar saldo em conta');
  await expect(part(page)).toHaveValue('50,00');
  await tap(page, 'Continuar');
  await expect(summary(page)).toBeVisible();
  await tap(page, 'Continuar');
  sandbox.state.movements = [];
  await page.getByLabel('Senha de 6 dígitos numéricos').fill(PASSWORD);
  await tap(page, 'Continuar');
  await expect(failure(page)).toHaveText('Você não possui saldo suficiente.');
  await goBack(page, 2);
  await expect(page.getByText('O valor a ser pago não pode ser maior que R$ 0,00.')).toBeVisible();
  await expect(button(page, 'Continuar')).toBeDisabled();
});

test('lists purchases by day, filters them, and shows the receipt of each', async ({ page, sandbox }) => {
  const list = page.locator('page-dashboard-cashback-compras-minhas-compras').last();
  await tap(page, 'Minhas Compras');
  await tap(page, 'Mês');
  const row = (status: Sale['status']) => {
    const { account, cashbackUsed, otherwise } = sandbox.state.sales.find(
      (sale) => sale.status === status && sale.buyer === sandbox.who('Xavier').customer,
    )!;
    const amount = ((account + cashbackUsed + otherwise) / 100).toFixed(2).replace('.', ',');
    return list.getByRole('button', { name: `R$ ${amount}` });
  };
  await expect(list.locator('period-day button')).toHaveCount(7);
  await expect(row('approved')).toContainText('Cashback: R$ 18,20');
  await expect(row('waiting-approve')).toContainText('Aguardando Aprovação');
  await expect(row('refused')).toContainText('Recusado');
  await expect(row('refused')).not.toContainText('Cashback');

  await row('refused').click();
  const receipt = page.locator('page-dashboard-cashback-compras-minhas-compras-detalhe');
  await expect(receipt).toContainText(
    /Status\s*Recusado\s*Valor Total\s*R\$\s245,00\s*Valor Pago pelo APP\s*R\$\s100,00/,
  );
  await expect(receipt).toContainText('111.111.031-00');
  await expect(receipt.getByRole('img')).toHaveCount(0); // the logo is decoration
  await expect(receipt.locator('img')).toBeVisible();
  await goBack(page);

  await tap(page, 'Filtrar');
  await choose(page, 'Orvane e Outras Formas');
  await tap(page, 'Filtrar');
  await expect(list.locator('period-day button')).toHaveCount(4);
  const day = localDay(sandbox.state.now()).split('-').reverse().join('/');
  await expect(list).toContainText(`- ${day}`);
  await tap(page, 'Semana');
  await expect(list.locator('period-day button')).toHaveCount(6);
  await expect(list).toContainText('Últimos 7 dias');
});
