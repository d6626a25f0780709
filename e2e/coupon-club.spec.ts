import type { Page } from '@playwright/test';
import { BRANCH_CODE } from '../sandbox/areas/customs/coupon-club.ts';
import { expect, test as base } from './fixtures.ts';
import { button, goBack, tap } from './actions.ts';
import { signIn } from './sign-in.ts';

base.use({
  cameraShows: { text: BRANCH_CODE, format: 'QRCode' },
  permissions: ['geolocation', 'clipboard-read', 'clipboard-write', 'camera'],
});

const test = base.extend({
  page: async ({ page, sandbox }, use) => {
    await signIn(page, sandbox.who('Ana'));
    await tap(page, /^Benefícios/);
    await tap(page, 'Cupons de Desconto');
    await use(page);
  },
});

const stores = (page: Page) => page.locator('page-dashboard-beneficios-lecupon-lojas').last().locator('.list button');

async function openStore(page: Page, name: string) {
  await tap(page, 'Cupons Disponíveis');
  await tap(page, name);
}

test('loads more stores as the customer scrolls, even after a failure, and filters them', async ({ page, sandbox }) => {
  await tap(page, 'Cupons Disponíveis');
  await expect(stores(page)).toHaveCount(20);
  sandbox.failNext('POST customs/lecupom/list-organizations', { answer: { status: 500 } });
  await stores(page).last().scrollIntoViewIfNeeded();
  await tap(page, 'Tentar novamente');
  await expect(stores(page)).toHaveCount(40);
  await expect(page.locator('.toast')).toHaveCount(0, { timeout: 1000 }); // the retry has removed the earlier error
  await stores(page).last().scrollIntoViewIfNeeded();
  await expect(stores(page)).toHaveCount(48);
  expect(new Set(await stores(page).allTextContents()).size).toBe(48);

  await tap(page, 'Filtrar');
  await tap(page, /^Categoria da Loja/);
  await tap(page, 'Beleza');
  await page.getByLabel('Lojas Online').check();
  await tap(page, 'Filtrar');
  await expect(stores(page)).toHaveText([/^ ?Salão Aurora/, /^ ?Salão Dunas/, /^ ?Salão Girassol/]);
  await tap(page, 'Voltar');
  await expect(stores(page)).toHaveCount(48);
});

test('lists a store among the favourites until its star is removed', async ({ page, sandbox }) => {
  await openStore(page, 'Cantina Aurora');
  await tap(page, 'Loja favorita');
  await expect(button(page, 'Loja favorita')).toHaveAttribute('aria-pressed', 'true');
  await goBack(page, 2);
  await tap(page, 'Marcas Favoritas');
  await tap(page, 'Cantina Aurora');
  await expect(button(page, 'Loja favorita')).toHaveAttribute('aria-pressed', 'true');
  await tap(page, 'Loja favorita');
  await expect(button(page, 'Loja favorita')).toHaveAttribute('aria-pressed', 'false');
  expect(sandbox.who('Ana').customer.club.stars).toEqual([]);
  await tap(page, 'Voltar');
  await expect(page.getByText('Você ainda não favoritou nenhuma loja.')).toBeVisible();
});

test('an online coupon has a code to copy and an address to open', async ({ page, context, sandbox }) => {
  await openStore(page, 'Salão Aurora');
  sandbox.failNext('POST customs/lecupom/ticket-datails', { answer: { status: 500 } });
  await tap(page, 'Resgatar: 20% de desconto');
  await tap(page, 'Tentar novamente');
  await tap(page, 'Copiar');
  await expect(page.getByText('Codigo copiado com sucesso!')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('PRIMEIRA20');
  const shop = context.waitForEvent('request', (request) => request.url() === 'https://loja-102.example/ofertas');
  await tap(page, 'Ir para a loja');
  await shop;
  await tap(page, 'Voltar');
  await tap(page, 'Resgatar: Frete grátis');
  await expect(button(page, 'Ir para a loja')).toBeVisible();
  await expect(page.getByText('Antes de finalizar a compra').last()).toBeHidden();
  const { club } = sandbox.who('Ana').customer;
  // The app reports redemptions in the background.
  await expect
    .poll(() => club.redeemed.map(({ template, branchId }) => [template, branchId]))
    .toEqual([
      ['link', 0],
      ['link_without_code', 0],
    ]);

  await page.route('**/ticket-datails', (route) => route.fulfill({ json: { code: 'SOLTO5', activation_url: '' } }));
  await tap(page, 'Voltar');
  await tap(page, 'Resgatar: Frete grátis');
  await expect(page.getByText('SOLTO5')).toBeVisible();
});

test('fetches personal codes from the club, and explains why one is refused', async ({ page, sandbox }) => {
  const { club } = sandbox.who('Ana').customer;
  await openStore(page, 'Cantina Aurora');
  await tap(page, 'Resgatar: 10% de desconto');
  await expect(page.getByText('1. Informe seu CPF no caixa da filial.')).toBeVisible();
  await expect(page.getByText('Rua das Palmeiras, 120 - Centro')).toBeVisible();
  await tap(page, 'Voltar');

  await tap(page, 'Resgatar: Leve 2, pague 1');
  sandbox.failNext('POST customs/lecupom/get-ticket', { delay: 1000 });
  await tap(page, 'gerar');
  await page.goBack(); // no effect until the code has arrived: a customer gets only two
  await expect.poll(() => club.redeemed).toHaveLength(1);
  await expect(page.getByText(club.codes[0].code)).toBeVisible();
  await tap(page, 'gerar');
  await expect.poll(() => club.redeemed).toHaveLength(2);
  await tap(page, 'gerar');
  await expect(page.locator('.toast-error')).toHaveText('Você já gerou 2 códigos para este cupom.');
  await expect(page.getByText(club.codes[1].code)).toBeVisible();
  await tap(page, 'Voltar');

  await tap(page, 'Resgatar: R$ 15,00 de desconto');
  await tap(page, 'Abrir Scanner');
  await tap(page, 'gerar');
  await expect.poll(() => club.redeemed).toHaveLength(3);
  expect(club.redeemed[2]).toMatchObject({ template: 'qrcode', code: club.codes[2].code, branchId: 1011 });
});
