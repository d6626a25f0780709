import type { Page } from '@playwright/test';
import { moveMoney } from '../sandbox/ledger.ts';
import type { Sandbox } from '../sandbox/sandbox.ts';
import { expect, test } from './fixtures.ts';
import { tap } from './actions.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

const CURRENT = 'GET plan/transaction/limit-customized/:transactionTypeId/customer/:customerId';

async function openLimits(page: Page, { who }: Sandbox) {
  await holdSoftToken(page, who('Ana'));
  await signIn(page, who('Ana'));
  await tap(page, 'Pix');
  await tap(page, 'Configurações PIX');
  await tap(page, 'Meus Limites PIX');
}

async function confirm(page: Page, password: string) {
  await page.getByLabel('Digite sua senha').fill(password);
  await tap(page, 'Confirmar');
}

test('lowers the daily limit only with the right password', async ({ page, sandbox }) => {
  const { customer } = sandbox.who('Ana');
  const amounts = page.locator('page-dashboard-pix-meus-limites-01-inicio').last().locator('dd, .meter b');
  sandbox.failNext(CURRENT, { answer: 'cut' });
  moveMoney(sandbox.state, {
    kind: 'pix-transfer',
    amount: 1_000_00,
    from: { customer },
    to: { customer: sandbox.who('Carla').customer },
  });
  await openLimits(page, sandbox);
  await expect(page.getByText('Algo deu errado')).toBeVisible();
  await expect(amounts).toHaveText(['R$ 0,00', '–', '–', '–']);
  await tap(page, 'Tentar novamente');
  await expect(amounts).toHaveText(['R$ 0,00', 'R$ 5.000,00', 'R$ 1.000,00', 'R$ 4.000,00']);

  await tap(page, 'Editar limite');
  await tap(page, 'Confirmar');
  await expect(page.getByText('precisa ser diferente do atual')).toBeVisible();
  await page.getByRole('slider').fill('800');
  await tap(page, 'Confirmar');
  await confirm(page, '000000');
  await expect(page.getByText('a senha informados estão incorretos')).toBeVisible();
  expect(customer.dailyMaximums).toEqual({});
  await confirm(page, '135790');
  await expect(page.getByText('Limite Diário máximo alterado com sucesso.')).toBeVisible();
  await tap(page, 'OK');

  await expect(amounts).toHaveText(['R$ 0,00', 'R$ 800,00', 'R$ 1.000,00', 'R$ 0,00']);
  expect(customer.dailyMaximums).toEqual({ 'pix-transfer': 800_00 });
  await tap(page, 'Voltar');
  await expect(page.getByRole('heading', { name: 'Configurações PIX' })).toBeVisible();
});

test('requests a higher limit while the current one is unknown, but only one request at a time', async ({
  page,
  sandbox,
}) => {
  for (let tries = 0; tries < 2; tries++) sandbox.failNext(CURRENT, { answer: 'cut' });
  await openLimits(page, sandbox);
  await expect(page.getByText('Tentar novamente')).toBeVisible();
  const ask = async (amount: string) => {
    await tap(page, 'Solicitar aumento de limite Pix');
    await page.getByLabel('Valor').fill(amount);
    await page.getByLabel('Descrição da solicitação').fill('Reforma');
    await tap(page, 'Enviar');
    await confirm(page, '135790');
  };
  await ask('8.000,50');
  await expect(page.getByText('Sua solicitação foi enviada com sucesso.')).toBeVisible();
  await expect(page.getByText('em até 5 dias')).toBeVisible();
  await tap(page, 'Voltar');

  await ask('9.000,00');
  await expect(page.getByText('aguarde o tempo do SLA de 5 dias')).toBeVisible();
  const requests = sandbox.state.limitRequests.filter(({ customer }) => customer === sandbox.who('Ana').customer);
  expect(requests).toMatchObject([{ kind: 'pix-transfer', amount: 8_000_50, description: 'Reforma' }]);
  await tap(page, 'Cancelar');
  await expect(page.getByLabel('Valor')).toHaveValue('');
  await tap(page, 'Voltar');
  await expect(page.getByRole('heading', { name: 'Limite diário' })).toBeVisible();
});
