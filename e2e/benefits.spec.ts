import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { tap } from './actions.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

/** The titles of a menu's entries, in order. */
const entries = (page: Page, menu: string) => page.locator(`${menu} menu-list button .text`);

test('lists the available benefits and shows their details', async ({ page, sandbox }) => {
  await holdSoftToken(page, sandbox.who('Ana'));
  await signIn(page, sandbox.who('Ana'));
  await tap(page, /^Benefícios/);
  const menu = entries(page, 'page-dashboard-beneficios-menu');
  await expect(menu).toHaveCount(4);
  await expect(menu.first()).toHaveText('Seguros');
  await expect(menu.nth(1)).toHaveText('Cupons de Desconto');

  await tap(page, 'Drogasil');
  for (const text of ['R$ 200,00', '70012345', '01/03/2024']) await expect(page.getByText(text)).toBeVisible();
  await tap(page, 'Voltar');
  await tap(page, 'Odontoprev');
  for (const text of ['100200300', '05/04/2024', 'Aproveite os benefícios']) {
    await expect(page.getByText(text)).toBeVisible();
  }
  await tap(page, 'Voltar');

  await tap(page, 'Seguros');
  await expect(entries(page, 'page-dashboard-seguros-menu')).toHaveText(['Seguro Celular', 'Seguro de Vida']);
  await tap(page, 'Seguro Celular');
  await expect(entries(page, 'page-dashboard-seguros-seguro-celular-menu')).toHaveText([
    'Contratar Proteção de Celular',
    'Seguros Ativos',
    'Histórico de Pagamentos',
  ]);
});

test('shows that a dental plan is still being processed', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Carla'));
  await tap(page, /^Benefícios/);
  await tap(page, 'Odontoprev');
  await expect(page.getByText('Em Processamento')).toBeVisible();
  await expect(page.getByText('Em até 15 dias após o cadastro')).toBeVisible();
});

test('shows only life insurance when the partner sells no other insurance and has no other benefits', async ({
  page,
  sandbox,
}) => {
  Object.assign(sandbox.state.partners[0], { features: ['mag'], benefitProviders: [] });
  const bruno = sandbox.who('Bruno');
  await holdSoftToken(page, bruno);
  await signIn(page, bruno);
  await tap(page, /^Benefícios/);
  await tap(page, 'Seguros');
  await expect(entries(page, 'page-dashboard-seguros-menu')).toHaveText(['Seguro de Vida']);
  await expect(entries(page, 'page-dashboard-beneficios-menu')).toHaveText(['Seguros']);
});

test('opens insurance only with a soft token and approved documents', async ({ page, sandbox }) => {
  const otavio = sandbox.who('Otávio');
  await signIn(page, otavio);
  await tap(page, /^Benefícios/);
  await tap(page, 'Seguros');
  const alert = page.getByRole('alertdialog');
  await expect(alert).toContainText('Você precisa habilitar o seu Token para conseguir acessar seguros.');
  await alert.getByRole('button', { name: 'Voltar' }).click();
  await expect(alert).toBeHidden();

  await holdSoftToken(page, otavio);
  await signIn(page, otavio);
  // The status of the documents arrives after the tap.
  sandbox.failNext('GET signup/user-signup/stage/:document', { delay: 1500 });
  await tap(page, /^Benefícios/);
  await tap(page, 'Seguros');
  await expect(alert).toContainText('Sua conta ainda está em processo de aprovação');
  await alert.getByRole('button', { name: 'Ok' }).click();
  await expect(page.getByRole('heading', { name: 'Benefícios' })).toBeVisible();
});

test("explains why the coupon club needs the customer's location", async ({ page, context, sandbox }) => {
  await page.route('**/customs/lecupom/get-user-token', (route) => route.fulfill({ json: { token: '1' } }));
  await signIn(page, sandbox.who('Ana'));
  await context.clearPermissions();
  await tap(page, /^Benefícios/);
  await tap(page, 'Cupons de Desconto');
  const alert = page.getByRole('alertdialog');
  await expect(alert).toContainText('Precisamos acessar sua localização para encontrar os estabelecimentos próximos');
  await alert.getByRole('button', { name: 'Não habilitar' }).click();
  await expect(alert).toBeHidden();
  await expect(page.getByRole('heading', { name: 'Benefícios' })).toBeVisible();
});
