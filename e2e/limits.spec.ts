import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { button, tap } from './actions.ts';
import { signIn } from './sign-in.ts';

const PLAN = 'GET plan/customer/:id';

async function openLimits(page: Page) {
  await tap(page, 'Opções');
  await tap(page, 'Meus Limites');
}

async function fillRequest(page: Page, kind: string, amount: string) {
  await page.getByText('Selecionar').click();
  await page.getByRole('radio', { name: kind }).click();
  await page.getByLabel('Valor').last().fill(amount);
  await page.getByLabel('Descrição da solicitação').fill('Reforma');
}

async function confirm(page: Page, password: string) {
  await page.getByLabel('Digite sua senha').fill(password);
  await tap(page, 'Confirmar');
}

const cards = (page: Page) => page.locator('page-dashboard-opcoes-meus-limites-inicio-01 detail-rows');

test("shows the plan's limits, and accepts one request for a higher limit at a time", async ({ page, sandbox }) => {
  const ana = sandbox.who('Ana');
  const { tariffs } = sandbox.state.partners.find(({ id }) => id === ana.customer.partnerId)!;
  tariffs.find(({ kind }) => kind === 'billet-deposit')!.isOff = true;
  await signIn(page, ana);
  await openLimits(page);
  await expect(cards(page).locator('h3')).toHaveText([
    'Transferência entre Contas',
    'Transferência bancária',
    'Pagamentos',
  ]);
  await expect(cards(page).nth(1)).toContainText('R$ 1,00');
  await expect(cards(page).nth(1)).toContainText('R$ 10.000,00');

  await tap(page, 'Solicitar aumento de limite');
  await expect(page.getByText('por até 5 dias')).toBeVisible();
  await tap(page, 'Enviar');
  await expect(page.getByText('verifique os seguintes dados: Tipo de transação, Valor')).toBeVisible();
  await fillRequest(page, 'Transferência bancária', '1500050');
  await tap(page, 'Enviar');
  await confirm(page, '000000');
  await expect(page.getByText('Senha inválida.')).toBeVisible();
  await confirm(page, '135790');
  await expect(page.getByText('Sua solicitação foi enviada com sucesso.')).toBeFocused();
  const asked = () => sandbox.state.limitRequests.filter(({ customer }) => customer === ana.customer);
  expect(asked()).toMatchObject([{ kind: 'bank-transfer', amount: 15_000_50, description: 'Reforma' }]);
  await tap(page, 'Voltar');

  await tap(page, 'Solicitar aumento de limite');
  await fillRequest(page, 'Transferência bancária', '2000000');
  await tap(page, 'Enviar');
  await confirm(page, '135790');
  await expect(page.getByText('aguarde o tempo do SLA de 5 dias')).toBeVisible();
  expect(asked()).toHaveLength(1);
  await tap(page, 'Cancelar');
  await expect(page.getByLabel('Valor').last()).toHaveValue('');
  await tap(page, 'Voltar');
  await expect(page.getByRole('heading', { name: 'Limites diários' })).toBeVisible();
});

test('requests the right limit even if it was chosen before the plan had loaded', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  await openLimits(page);
  await page.waitForLoadState('networkidle'); // earlier pages also request the plan
  sandbox.failNext(PLAN, { answer: { status: 500 } });
  await tap(page, 'Solicitar aumento de limite');
  await expect(page.locator('.toast-error, .toast-serverError')).toBeVisible();
  await fillRequest(page, 'Pagamentos', '2000000');
  sandbox.failNext(PLAN, { answer: { status: 500 } });
  await tap(page, 'Enviar');
  await expect(page.locator('.toast-error, .toast-serverError')).toBeVisible();
  await tap(page, 'Enviar');
  sandbox.failNext('POST plan/transaction/limit-request', { answer: 'half', done: true });
  await confirm(page, '135790');
  await expect(page.locator('.toast-error, .toast-serverError')).toBeVisible();
  await confirm(page, '135790');
  await expect(page.getByText('Já existe uma solicitação de limite em análise')).toBeVisible();
  const asked = sandbox.state.limitRequests.filter(({ kind }) => kind === 'billet-billing');
  expect(asked.map(({ amount }) => amount)).toEqual([20_000_00]);
});

test('offers to load the limits again after a failure', async ({ page, sandbox }) => {
  for (let times = 0; times < 2; times++) sandbox.failNext('GET payment/v2/taxes', { answer: 'cut' });
  await signIn(page, sandbox.who('Ana'));
  await openLimits(page);
  await expect(button(page, 'Tentar novamente')).toBeVisible();
  await expect(cards(page).first()).not.toContainText('R$');
  await tap(page, 'Tentar novamente');
  await expect(cards(page).first()).toContainText('R$ 5.000,00');
  await expect(button(page, 'Tentar novamente')).toHaveCount(0);
});

test.describe("in a company's account", () => {
  test.use({ business: true });

  test('an invited user sees the limits, but cannot request higher ones', async ({ page, sandbox }) => {
    await signIn(page, sandbox.who('Renata'));
    await openLimits(page);
    await expect(cards(page)).toHaveCount(4);
    await expect(button(page, 'Solicitar aumento de limite')).toHaveCount(0);
  });
});
