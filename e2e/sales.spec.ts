import type { Page } from '@playwright/test';
import { balanceOf } from '../sandbox/ledger.ts';
import type { Sandbox } from '../sandbox/sandbox.ts';
import { expect, test as base } from './fixtures.ts';
import { button, tap } from './actions.ts';
import { PASSWORD, type Sent, sendsOnce } from './sent-once.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

const test = base.extend<Sent>({
  page: async ({ page, sandbox }, use) => {
    sandbox.state.partners[0].menu = [
      [
        { title: 'Comprar', key: 'buy-transfer' },
        { title: 'Vender', key: 'sell-transfer' },
      ],
    ];
    await holdSoftToken(page, sandbox.who('Quésia'));
    await signIn(page, sandbox.who('Quésia'));
    await use(page);
  },
  sent: async ({ sandbox }, use) => {
    const decided = () => sandbox.state.sales.filter(({ decision }) => decision).length;
    const before = decided();
    await use(() => decided() - before);
  },
});

async function openList(page: Page) {
  await tap(page, 'Vender');
  await tap(page, 'Aprovações de Vendas');
}

/** The balances of the buyer and the merchant, then the buyer's cashback, in cents. */
function balances({ state, who }: Sandbox) {
  const [xavier, quesia] = [who('Xavier').customer, who('Quésia').customer];
  return [balanceOf(state, xavier), balanceOf(state, quesia), balanceOf(state, xavier, 'cashback')];
}

sendsOnce(test, {
  title: 'the approval of a sale',
  call: 'POST transfers/buy-sell/approved',
  label: 'Senha de 6 dígitos numéricos',
  open: async (page) => {
    await openList(page);
    await page.getByRole('button', { name: 'Aprovar: Compra de Xavier' }).first().click();
    await page.getByLabel('Confirmo que recebi o pagamento de R$ 80,00 pela compra de Xavier Pontes Lira').check();
  },
  confirm: 'Confirmar',
  done: 'Aprovações Pendentes',
  refusalMessage: 'Você não possui saldo suficiente.',
});

test('lets a merchant approve or refuse a sale, and pays the merchant only on approval', async ({ page, sandbox }) => {
  const before = balances(sandbox);
  await openList(page);
  const first = page.locator('.list > div').first();
  for (const line of ['Valor Total: R$ 120,00', 'Valor pago pelo APP: R$ 40,00', 'A receber do cliente: R$ 80,00']) {
    await expect(first).toContainText(line);
  }
  await page.getByRole('button', { name: 'Aprovar: Compra de Xavier' }).first().click();
  await page.getByLabel('Senha de 6 dígitos numéricos').fill(PASSWORD);
  await tap(page, 'Confirmar');
  await expect(page.getByText('Para prosseguir, você deve confirmar que recebeu')).toBeVisible();
  expect(balances(sandbox)).toEqual(before);
  await page.getByLabel('Confirmo que recebi').check();
  await tap(page, 'Confirmar');
  await expect(page.locator('.list > div')).toHaveCount(1);
  // R$ 40,00 less the fee (1%) and the buyer's cashback (10%) of R$ 120,00.
  expect(balances(sandbox)).toEqual([before[0], before[1] + 26_80, before[2] + 12_00]);

  await button(page, /^Reprovar/).click();
  await page.getByLabel('Senha de 6 dígitos numéricos').fill(PASSWORD);
  await tap(page, 'Confirmar');
  await expect(page.getByText('Sua empresa não tem nenhuma aprovação pendente.')).toBeVisible();
  await tap(page, 'Voltar');
  await expect(button(page, 'Minhas Vendas')).toBeVisible();
  // The two sales that still wait belong to another merchant, Wagner.
  expect(sandbox.state.sales.filter(({ status }) => status === 'waiting-approve')).toHaveLength(2);
});

test('asks for no confirmation of payment when a purchase was paid in the app', async ({ page, sandbox }) => {
  sandbox.state.sales.find(
    ({ status, merchant }) => status === 'waiting-approve' && merchant === sandbox.who('Quésia').customer,
  )!.otherwise = 0;
  await openList(page);
  await page.getByRole('button', { name: 'Aprovar: Compra de Xavier' }).first().click();
  await expect(page.getByText('Você está aprovando a compra de Xavier Pontes Lira.')).toBeVisible();
  await expect(page.getByRole('checkbox')).toHaveCount(0);
  await page.getByLabel('Senha de 6 dígitos numéricos').fill(PASSWORD);
  await tap(page, 'Confirmar');
  await expect(page.locator('.list > div')).toHaveCount(1);
});

test('leads to the list of pending sales when the response to an approval is lost', async ({ page, sandbox }) => {
  await openList(page);
  await page.getByRole('button', { name: 'Aprovar: Compra de Xavier' }).first().click();
  await page.getByLabel('Senha de 6 dígitos numéricos').fill(PASSWORD);
  await page.getByLabel('Confirmo que recebi').check();
  sandbox.failNext('POST transfers/buy-sell/approved', { answer: 'cut', done: true });
  await tap(page, 'Confirmar');
  await tap(page, 'Ver aprovações');
  await expect(page.locator('.list > div')).toHaveCount(1);
  await tap(page, 'Voltar');
  await expect(button(page, 'Minhas Vendas')).toBeVisible();
});

test('completes a purchase between a buyer and a merchant on two phones', async ({ page, browser, sandbox }) => {
  const before = balances(sandbox);
  const buyer = await (await browser.newContext()).newPage();
  await buyer.addInitScript(() => localStorage.setItem('CapacitorStorage.intro:status:hide', 'true'));
  await holdSoftToken(buyer, sandbox.who('Xavier'));
  await signIn(buyer, sandbox.who('Xavier'));
  await tap(buyer, 'Comprar');
  await tap(buyer, 'Pagar com Orvane');
  await tap(buyer, 'Não mostrar novamente');
  await buyer.getByLabel('CPF/CNPJ do Parceiro').check();
  await buyer.getByLabel('CPF/CNPJ', { exact: true }).fill(sandbox.who('Quésia').user.cpf);
  await tap(buyer, 'Continuar');
  await buyer.getByLabel('Valor da compra').fill('20000');
  await tap(buyer, 'Continuar');
  await buyer.getByLabel('Usar saldo em conta').check();
  await tap(buyer, 'Continuar');
  await expect(buyer.getByLabel('Valor a pagar com saldo')).toHaveValue('200,00');
  await buyer.getByLabel('Valor a pagar com saldo').fill('15000');
  await tap(buyer, 'Continuar');
  await expect(buyer.getByText('R$ 50,00')).toBeVisible();
  await tap(buyer, 'Continuar');
  await buyer.getByLabel('Senha de 6 dígitos numéricos').fill(PASSWORD);
  await tap(buyer, 'Continuar');
  await expect(buyer.getByText('Tudo certo!')).toBeVisible();
  expect(balances(sandbox)).toEqual([before[0] - 150_00, before[1], before[2]]);

  await openList(page);
  await page.getByRole('button', { name: 'Aprovar: Compra de Xavier' }).last().click();
  await page.getByLabel('Confirmo que recebi o pagamento de R$ 50,00').check();
  await page.getByLabel('Senha de 6 dígitos numéricos').fill(PASSWORD);
  await tap(page, 'Confirmar');
  await expect(page.locator('.list > div')).toHaveCount(2);
  expect(balances(sandbox)).toEqual([before[0] - 150_00, before[1] + 128_00, before[2] + 20_00]);

  await tap(buyer, 'Ver Minhas Compras');
  await expect(buyer.getByRole('button', { name: 'Quésia' }).first()).toContainText('R$ 20,00');
});
