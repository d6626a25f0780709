import type { Page } from '@playwright/test';
import { balanceOf } from '../sandbox/ledger.ts';
import type { Sandbox } from '../sandbox/sandbox.ts';
import { clientsOf } from '../sandbox/testing.ts';
import { expect, test } from './fixtures.ts';
import { button, tap } from './actions.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

const ISSUE = 'POST boleto/create';
test.use({
  startsAt: '2026-03-10T20:30:00-03:00', // too late in the evening for a boleto that is due the same day
  permissions: ['geolocation', 'clipboard-read', 'clipboard-write'],
});

async function openDeposits(page: Page, { who }: Sandbox, name = 'Ana') {
  await holdSoftToken(page, who(name));
  await signIn(page, who(name));
  await tap(page, 'Colocar Dinheiro');
  await expect(page.getByText('Colocar Dinheiro na Conta')).toBeVisible();
}

async function fillBoleto(page: Page) {
  await tap(page, 'Emitir Boleto Bancário');
  await page.getByLabel('Descrição do boleto').fill('Reserva');
  await page.getByLabel('Data do vencimento').fill('20/03/2026');
  await page.getByLabel('Valor do depósito').fill('15000');
}

const issued = ({ state }: Sandbox) => state.boletos.filter(({ message }) => message === 'Reserva').length;

test('a boleto is issued, copied and shared, and credits the account once it is paid', async ({ page, sandbox }) => {
  const { customer } = sandbox.who('Ana');
  const before = balanceOf(sandbox.state, customer);
  await openDeposits(page, sandbox);
  await fillBoleto(page);
  await expect(page.getByText('Tarifa: R$ 2,50')).toBeVisible();
  const said = page.locator('.toast').last();
  await page.getByLabel('Valor do depósito').fill('499');
  await tap(page, 'Confirmar');
  await expect(page.getByText('O valor mínimo aceito é R$5,00')).toBeVisible();
  await page.getByLabel('Valor do depósito').fill('15000');
  await page.getByLabel('Data do vencimento').fill('10/03/2026');
  await tap(page, 'Confirmar');
  await expect(said).toContainText('Data de vencimento');
  await page.getByLabel('Data do vencimento').fill('11/03/2026');
  await tap(page, 'Confirmar');

  await expect(page.getByText('Boleto para depósito emitido com sucesso!')).toBeVisible();
  for (const text of ['Ana Ribeiro Campos', '111.111.001-87', '11/03/2026', 'R$ 150,00'])
    await expect(page.getByText(text)).toBeVisible();
  const [{ digitableLine }] = sandbox.state.boletos.slice(-1);
  await tap(page, 'Copiar');
  await expect(said).toHaveText('Linha digitável copiada com sucesso!');
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  expect(copied).toMatch(/^\d{5}\.\d{5} \d{5}\.\d{6} \d{5}\.\d{6} \d \d{14}$/);
  expect(copied.replace(/\D/g, '')).toBe(digitableLine);
  await tap(page, 'Gerar PDF');
  await expect(said).toHaveText('PDF gerado com sucesso!');

  const send = await clientsOf(sandbox).withToken('Carla');
  const order = { password: '135790', amount: 150, summary: '-', beneficiaryName: customer.fullname };
  await send('POST payment/pay/ticket', { ...order, infoBoleto: { digitableLine, dueDate: '2026-03-11' } });
  expect(balanceOf(sandbox.state, customer)).toBe(before + 150_00);
  await tap(page, 'Voltar');
  await expect(page.locator('ion-nav > .ion-page')).toHaveCount(1);
});

test('a double tap issues one boleto, even if the response is late', async ({ page, sandbox }) => {
  await openDeposits(page, sandbox);
  await fillBoleto(page);
  sandbox.failNext(ISSUE, { done: true, delay: 2000 });
  await button(page, 'Confirmar').dblclick();
  await expect.poll(() => issued(sandbox)).toBe(1);
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await expect(page.getByText('Boleto para depósito emitido com sucesso!')).toBeVisible();
  expect(issued(sandbox)).toBe(1);
});

for (const answer of ['half', 'cut'] as const) {
  test(`asks before issuing a boleto again after a lost response (${answer})`, async ({ page, sandbox }) => {
    await openDeposits(page, sandbox);
    await fillBoleto(page);
    sandbox.failNext(ISSUE, { done: true, answer });
    await tap(page, 'Confirmar');
    await expect(page.getByText('Ainda não recebemos a confirmação desta operação')).toBeVisible();
    expect(await page.locator('.toast').count()).toBe(0);
    await tap(page, 'Fechar');
    await tap(page, 'Confirmar');
    await expect(page.getByText('Você já enviou esta operação')).toBeVisible();
    expect(issued(sandbox)).toBe(1);
  });
}

test('a refusal keeps the filled form, and an exceeded limit leads back to the ways to deposit', async ({
  page,
  sandbox,
}) => {
  await openDeposits(page, sandbox);
  await fillBoleto(page);
  sandbox.failNext(ISSUE, { answer: { status: 400, message: 'Refused' } });
  await tap(page, 'Confirmar');
  await expect(page.locator('.toast')).toContainText('Por favor, verifique os dados informados e tente novamente.');
  await expect(page.getByLabel('Descrição do boleto')).toHaveValue('Reserva');
  sandbox.who('Ana').customer.dailyMaximums['billet-deposit'] = 100_00;
  await tap(page, 'Confirmar');
  await expect(page.getByRole('alertdialog')).toContainText('O valor do boleto de depósito ultrapassou o limite');
  expect(await page.locator('.toast').count()).toBe(0); // the alert alone reports it
  await tap(page, 'Entendi');
  await expect(page.getByText('Colocar Dinheiro na Conta')).toBeVisible();
  expect(issued(sandbox)).toBe(0);
});

test('offers Pix and transfer coupons only where the partner has them', async ({ page, sandbox }) => {
  await openDeposits(page, sandbox);
  await tap(page, 'Receber PIX');
  await expect(page.getByText('Crie e compartilhe um QRCode')).toBeVisible();
  await tap(page, 'Voltar');
  await tap(page, 'Cupom de Transferência');
  await expect(page.locator('page-dashboard-cadastrar-cupom-02-dados')).toBeVisible();

  sandbox.state.partners[0].features = [];
  await openDeposits(page, sandbox);
  await expect(page.getByText('emitindo um boleto para você mesmo.')).toBeVisible();
  await expect(page.locator('menu-list button')).toHaveText(['Emitir Boleto Bancário']);
});

test('without a soft token or a Pix key the page says what is missing', async ({ page, sandbox }) => {
  const alert = page.getByRole('alertdialog');
  await signIn(page, sandbox.who('Ana'));
  await tap(page, 'Colocar Dinheiro');
  await tap(page, 'Emitir Boleto Bancário');
  await expect(alert).toContainText('Você precisa habilitar o seu Token para conseguir fazer cash-in.');

  await openDeposits(page, sandbox, 'Bruno');
  await tap(page, 'Receber PIX');
  await expect(alert).toContainText('Você precisa cadastrar ao menos uma chave');
  await tap(page, 'Cadastrar Chave');
  await expect(page.locator('page-dashboard-pix-gerenciamento-chaves-01-intro')).toBeVisible();
});

test('a tap waits for the status of the documents, and opens nothing if one is missing', async ({ page, sandbox }) => {
  // The home page requests the status first, then the page with the ways to deposit.
  for (let times = 0; times < 2; times++) sandbox.failNext('GET signup/user-signup/stage/:document', { delay: 1500 });
  await openDeposits(page, sandbox, 'Otávio');
  await tap(page, 'Emitir Boleto Bancário');
  await expect(page.getByRole('alertdialog')).toContainText('Sua conta ainda está em processo de aprovação');
});
