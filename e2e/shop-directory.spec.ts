import type { Page } from '@playwright/test';
import { expect, test as base } from './fixtures.ts';
import { button, tap } from './actions.ts';
import { signIn } from './sign-in.ts';

const SEARCH = 'GET userdata/marketplace-by-category/:id';

/** Starts on the shops of one category, signed in as Ana. */
const test = base.extend({
  page: async ({ page, sandbox }, use) => {
    const [partner] = sandbox.state.partners;
    partner.menu = [[{ title: 'Restaurantes', key: 'restaurantes', isCategory: true }]];
    await signIn(page, sandbox.who('Ana'));
    await tap(page, 'Restaurantes');
    await expect(page.getByRole('heading', { name: 'Restaurantes' })).toBeVisible();
    await use(page);
  },
});

const search = (page: Page) => page.getByLabel('Pesquisar');
const shop = (page: Page, name: string) => page.getByRole('button', { name });

test('finds a shop by name, and shows its description, phone number, address, website and cashback', async ({
  page,
  sandbox,
}) => {
  await expect(shop(page, 'Pastel da Feira')).toBeVisible();
  await search(page).pressSequentially('maré');
  await expect(shop(page, 'Pastel da Feira')).toHaveCount(0);
  await shop(page, 'Bistrô Maré Alta').click();
  for (const text of [
    'Peixes do dia e cozinha caiçara.',
    '(11) 3333-0000',
    'Avenida Paulista, 1500 - 01310100 Bairro Bela Vista São Paulo - SP',
    'Até 5% em qualquer compra pagando com Orvane',
  ]) {
    await expect(page.getByText(text).last()).toBeVisible();
  }
  const site = page.context().waitForEvent('request', (request) => request.url() === 'https://marealta.example/');
  await shop(page, 'clique para acessar').click();
  await site;
  await tap(page, 'Fechar');

  sandbox.failNext('GET userdata/cashback-rules/marketplace/:id', { answer: { status: 500 } });
  await shop(page, 'Bistrô Maré Alta').click();
  await expect(page.locator('.toast-error, .toast-serverError')).toBeVisible();
  await expect(page.getByText('Ganhe Cashback')).toHaveCount(0);
  await tap(page, 'Fechar');

  await search(page).fill('   ');
  await shop(page, 'Pastel da Feira').click();
  await expect(page.getByText('Esse marketplace ainda não tem cashback configurado')).toBeVisible();
  await expect(page.getByText('clique para acessar')).toHaveCount(0);
});

test('shows only results for the current text, and keeps the list after a failure', async ({ page, sandbox }) => {
  sandbox.failNext(SEARCH, { delay: 1000 });
  await search(page).fill('pastel');
  await search(page).fill('nada disso');
  const nothing = page.getByText('Sua pesquisa não retornou resultados, tente novamente com outras palavras chave.');
  await expect(nothing).toBeVisible();
  await page.waitForResponse((reply) => reply.url().includes('name=pastel'));
  await expect(nothing).toBeVisible();

  await search(page).fill('pastel');
  await expect(shop(page, 'Pastel da Feira')).toBeVisible();
  sandbox.failNext(SEARCH, { answer: { status: 404 } });
  await search(page).fill('pastela');
  await expect(page.locator('.toast-error')).toHaveText('Categoria não encontrada.');
  await expect(shop(page, 'Pastel da Feira')).toBeVisible();
});

test('shows the name of a shop as plain text, and opens only web addresses', async ({ page, sandbox }) => {
  const { marketplace } = sandbox.state.customers.find((customer) => customer.marketplace?.name === 'Pastel da Feira')!;
  const name = '<img src=x onerror="document.title=1">';
  Object.assign(marketplace!, { name, site: 'javascript:document.title="x"//https://' });
  Object.assign(marketplace!, { address: 'Rua da Feira', addressNumber: null, neighborhood: null });
  await search(page).fill('<img');
  await button(page, new RegExp('^<img')).click();
  await expect(page.getByRole('heading', { name })).toBeVisible();
  await expect(page.getByText('Rua da Feira - 01310100 São Paulo - SP')).toBeVisible();
  await shop(page, 'clique para acessar').click();
  await expect(page.locator('.toast-error')).toHaveText('Não foi possível abrir este endereço.');
  expect(await page.title()).not.toMatch(/^[1x]$/);
});

test('says so when a category has no shops', async ({ page, sandbox }) => {
  for (const customer of sandbox.state.customers) customer.marketplace = null;
  await search(page).fill(' ');
  await expect(page.getByText('Nenhum marketplace está cadastrado nessa categoria ainda...')).toBeVisible();
});
