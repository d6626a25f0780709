import type { Page } from '@playwright/test';
import { type Purse, balanceOf, moveMoney } from '../sandbox/ledger.ts';
import { expect, test as base } from './fixtures.ts';
import { button, goBack, tap } from './actions.ts';
import { PASSWORD, type Sent, sendsOnce } from './sent-once.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

interface Fixtures extends Sent {
  /** Whether the partner sets its own minimum and fee for redemptions. */
  hasOwnTerms: boolean;
  /** Ana's balances on the server, in cents. */
  balances: () => { money: number; cashback: number };
}

/** Opens the cashback menu as Ana. `sent` counts her cashback orders. */
const test = base.extend<Fixtures>({
  hasOwnTerms: [false, { option: true }],
  sent: async ({ page, sandbox, hasOwnTerms }, use) => {
    if (hasOwnTerms) sandbox.state.partners[0].features.push('corvento-cashback');
    const ana = sandbox.who('Ana');
    await holdSoftToken(page, ana);
    await signIn(page, ana);
    await tap(page, 'Consultas');
    await tap(page, /Cash-back/);
    await expect(button(page, 'Comprar Cashback')).toBeVisible();
    const count = () =>
      sandbox.state.orders.filter(({ payer, kind }) => payer === ana.customer && kind.includes('cashback')).length;
    await use(count);
  },
  balances: async ({ sandbox }, use) => {
    const { customer } = sandbox.who('Ana');
    const of = (purse: Purse) => balanceOf(sandbox.state, customer, purse);
    await use(() => ({ money: of('account'), cashback: of('cashback') }));
  },
});

const fill = (page: Page, label: string, digits: string) => page.getByLabel(label).fill(digits);

async function buy(page: Page, digits = '5000') {
  await tap(page, 'Comprar Cashback');
  await fill(page, 'Digite o valor a ser convertido em cashback', digits);
  await tap(page, 'Continuar');
}

async function redeem(page: Page, digits = '5000') {
  await tap(page, 'Resgatar Cashback');
  await fill(page, 'Valor de cashback a ser resgatado', digits);
  await tap(page, 'Continuar');
}

async function withdraw(page: Page, digits = '5000') {
  await tap(page, 'Resgatar Cashback');
  await fill(page, 'Digite o valor a ser resgatado', digits);
  await tap(page, 'Confirmar');
}

const refusalMessage = 'Você não possui saldo suficiente.';
const password = 'Senha de 6 dígitos numéricos';

sendsOnce(test, {
  title: 'a purchase of cashback',
  call: 'POST transfers/cashback-transfers',
  open: buy,
  confirm: 'Continuar',
  done: 'Seu pagamento foi efetuado com sucesso!',
  label: password,
  refusalMessage,
  pagesLeft: 3,
});

sendsOnce(test, {
  title: 'a withdrawal',
  call: 'POST transfers/withdraw-cashback',
  open: withdraw,
  confirm: 'Confirmar',
  done: 'Resgate de Cash-Back realizado!',
  refusalMessage,
  pagesLeft: 3,
});

test('shares the receipt of a purchase, and goes back to the same menu page', async ({ page, balances, sent }) => {
  const before = balances();
  await buy(page, '854076');
  await expect(page.locator('.toast-error')).toContainText('não haver saldo suficiente em conta');
  await fill(page, 'Digite o valor a ser convertido em cashback', '2550');
  await tap(page, 'Continuar');
  await fill(page, password, PASSWORD);
  await tap(page, 'Continuar');
  await tap(page, 'compartilhar comprovante');
  await expect(page.locator('.toast-success')).toHaveText('PDF gerado com sucesso!');
  await tap(page, 'Voltar para o menu');
  await expect(button(page, 'Comprar Cashback')).toBeVisible();
  await expect(page.locator('ion-nav > .ion-page')).toHaveCount(3);
  expect(balances()).toEqual({ money: before.money - 25_50, cashback: before.cashback + 25_50 });
  expect(sent()).toBe(1);
});

test('withdraws all cashback from the balance page, and then shows the new balance', async ({
  page,
  balances,
  sent,
}) => {
  const before = balances();
  await tap(page, 'Saldo');
  await expect(page.getByText('R$ 125,30')).toBeVisible();
  await tap(page, 'Resgatar agora!');
  await tap(page, 'aqui');
  await fill(page, 'Digite sua senha', PASSWORD);
  await tap(page, 'Confirmar');
  const receipt = page.locator('receipt');
  for (const text of ['Ana Ribeiro Campos', '111.111.001-87', 'R$ 125,30']) {
    await expect(receipt.getByText(text)).toBeVisible();
  }
  await tap(page, 'Voltar');
  await expect(page.locator('balance-amount')).toContainText('R$ 0,00');
  await tap(page, 'Resgatar agora!');
  await expect(page.getByRole('alertdialog')).toContainText('o saldo deve ser igual ou superior a R$ 50,00');
  expect(balances()).toEqual({ money: before.money + 125_30, cashback: 0 });
  expect(sent()).toBe(1);
});

test('offers only the remaining cashback after a withdrawal with a lost response', async ({ page, sandbox, sent }) => {
  const alert = page.getByRole('alertdialog');
  await tap(page, 'Saldo');
  await tap(page, 'Resgatar agora!');
  await tap(page, 'aqui');
  await fill(page, 'Digite sua senha', PASSWORD);
  sandbox.failNext('POST transfers/withdraw-cashback', { answer: 'cut', done: true });
  await tap(page, 'Confirmar');
  await alert.getByRole('button', { name: 'Fechar' }).click();
  await tap(page, 'Alterar valor');
  await expect(page.getByText('R$ 0,00')).toBeVisible();
  await tap(page, 'aqui');
  await expect(alert).toContainText('o saldo deve ser igual ou superior a R$ 50,00');
  await alert.getByRole('button', { name: 'Entendi' }).click();
  await expect(button(page, 'aqui')).toBeVisible();
  expect(sent()).toBe(1);
});

test('updates the balance on the page when it is too low for a withdrawal', async ({ page, sandbox, sent }) => {
  await tap(page, 'Saldo');
  await expect(page.getByText('R$ 125,30')).toBeVisible();
  const from = { customer: sandbox.who('Ana').customer, purse: 'cashback' } as const;
  moveMoney(sandbox.state, { kind: 'cashback-payment', amount: 100_00, from, to: { name: 'Padaria do Zé' } });
  await tap(page, 'Resgatar agora!');
  await tap(page, 'Entendi');
  await expect(page.getByText('R$ 25,30')).toBeVisible();
  expect(sent()).toBe(0);
});

test.describe('with the partner’s own redemption terms', () => {
  test.use({ hasOwnTerms: true });

  test('applies the partner’s minimum and fee', async ({ page, sandbox, balances, sent }) => {
    const before = balances();
    const tariff = sandbox.state.partners[0].tariffs.find(({ kind }) => kind === 'cashback-redemption')!;
    Object.assign(tariff, { minimum: 125_31, perMonth: -1 });
    const alert = page.getByRole('alertdialog');
    await tap(page, 'Resgatar Cashback');
    await expect(alert).toContainText('o saldo deve ser igual ou superior a R$ 125,31');
    await alert.getByRole('button', { name: 'Cancelar' }).click();

    tariff.minimum = 20_00;
    await redeem(page, '1999');
    await expect(alert).toContainText('O valor a ser resgatado deve ser maior que R$ 20,00');
    await alert.getByRole('button', { name: 'Entendi' }).click();
    await expect(page.getByText('Valor mínimo: R$ 20,00')).toBeVisible();
    await expect(page.getByText('Tarifa de Resgate: 2,00%')).toBeVisible();
    await fill(page, 'Valor de cashback a ser resgatado', '2000');
    await tap(page, 'Continuar');
    await fill(page, password, PASSWORD);
    await tap(page, 'Continuar');
    await expect(page.getByRole('heading', { name: 'O valor foi convertido e já está na sua conta!' })).toBeVisible();
    await tap(page, 'Voltar para o menu');
    await expect(page.locator('ion-nav > .ion-page')).toHaveCount(3);
    expect(balances()).toEqual({ money: before.money + 20_00, cashback: before.cashback - 20_40 });
    expect(sent()).toBe(1);
  });

  test('hides a minimum that cannot be loaded, and lets the customer go on', async ({ page, sandbox, sent }) => {
    const failing = () => sandbox.failNext('GET transfers/cashback-min-withdraw-amount', { answer: { status: 500 } });
    failing();
    failing();
    await redeem(page);
    await expect(page.getByLabel(password)).toBeVisible();
    await tap(page, 'Voltar');
    await expect(page.getByText('Tarifa de Resgate:')).toBeVisible();
    await expect(page.getByText('Valor mínimo')).toHaveCount(0);
    expect(sent()).toBe(0);
  });

  test('does not mistake a redemption for a repeated purchase of the same amount', async ({ page, sandbox, sent }) => {
    sandbox.failNext('POST transfers/cashback-transfers', { answer: 'cut', done: true });
    await buy(page);
    await fill(page, password, PASSWORD);
    await tap(page, 'Continuar');
    await page.getByRole('alertdialog').getByRole('button', { name: 'Fechar' }).click();
    await goBack(page, 2);
    await redeem(page);
    await fill(page, password, PASSWORD);
    await tap(page, 'Continuar');
    await expect(page.getByRole('heading', { name: 'O valor foi convertido e já está na sua conta!' })).toBeVisible();
    expect(sent()).toBe(2);
  });
});
