import type { Page } from '@playwright/test';
import { expect, test as base } from './fixtures.ts';
import { button, openTab, tap } from './actions.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

const ANNOUNCE = 'POST customs/ticket-transfer/:customerId';

base.use({ startsAt: '2026-03-10T12:00:00-03:00' });

/** Signs in as Ana, who has a soft token. `added` returns how many transfer coupons were added since. */
const test = base.extend<{ added: () => number }>({
  added: async ({ page, sandbox }, use) => {
    const ana = sandbox.who('Ana');
    await holdSoftToken(page, ana);
    await signIn(page, ana);
    const { length } = sandbox.state.coupons;
    await use(() => sandbox.state.coupons.length - length);
  },
});

async function fillCoupon(page: Page, document: string) {
  await page.getByLabel('CPF/CNPJ').fill(document);
  await page.getByLabel('Nome/Razão Social').fill('Ana Ribeiro');
  await page.getByLabel('Valor a ser transferido').fill('123456');
  await page.getByText('Selecione uma opção').click();
  await page.getByRole('button', { name: 'Caixa Econômica Federal' }).click();
  await page.getByLabel('Agência').fill('42');
  await page.getByLabel('Conta', { exact: true }).fill('56789');
  await page.getByLabel('Dígito').fill('1');
  await confirm(page);
}

async function confirm(page: Page) {
  await tap(page, 'Confirmar');
  await page.getByLabel('Digite sua senha').fill('135790');
  await button(page, 'Confirmar Solicitação').dblclick();
}

test('creates a transfer coupon once, and shows where to send the money', async ({ page, sandbox, added }) => {
  sandbox.failNext('GET userdata/get-partners-accounts', { answer: { status: 500 } });
  await openTab(page, 'Serviços');
  await tap(page, 'Cupom de Transferência');
  await fillCoupon(page, '11111100187');
  await expect(page.getByText('Cupom de transferência gerado!')).toBeVisible();
  await tap(page, 'Tentar novamente');
  for (const text of ['111.111.001-87', 'R$ 1.234,56', '445566-7']) await expect(page.getByText(text)).toBeVisible();
  expect(sandbox.state.coupons.at(-1)).toMatchObject({ bankCode: '104', bankName: 'Caixa Econômica Federal' });
  expect(added()).toBe(1);
  await tap(page, 'Voltar');
  await expect(page.locator('ion-nav > .ion-page')).toHaveCount(1);
  await expect(page.getByRole('heading', { name: 'Serviços' })).toBeVisible();

  await openTab(page, 'Home');
  await tap(page, 'Consultas');
  await tap(page, 'Cupom de transferência');
  await expect(page.getByRole('heading', { name: 'terça-feira, 10 de março - 2026' })).toBeVisible();
  await expect(page.getByText('R$1.234,56')).toBeVisible();
});

test('returns to the completed form after a refusal, and leads to the list after a lost response', async ({
  page,
  sandbox,
  added,
}) => {
  await tap(page, 'Colocar Dinheiro');
  await tap(page, 'Cupom de Transferência');
  await fillCoupon(page, '11111100349');
  await expect(page.locator('.toast')).toHaveText(
    'O Cupom de Transferência só é permitido entre contas do usuário com o mesmo CPF.',
  );
  await expect(page.getByLabel('Digite sua senha')).toHaveCount(0);
  await expect(page.getByLabel('Dígito')).toHaveValue('1');

  await page.getByLabel('CPF/CNPJ').fill('11111100187');
  sandbox.failNext(ANNOUNCE, { done: true, answer: 'cut' });
  await confirm(page);
  await expect(page.getByRole('alertdialog')).toContainText('Ainda não recebemos a confirmação desta operação');
  await tap(page, 'Ver cupons');
  await expect(page.getByText('R$1.234,56')).toBeVisible();
  expect(added()).toBe(1);
});

test('lists coupons by day, and lets the customer delete expired ones', async ({ page, sandbox, added }) => {
  sandbox.failNext('GET customs/get-ticket-transfer/:customerId', { answer: { status: 500 } });
  await tap(page, 'Consultas');
  await tap(page, 'Cupom de transferência');
  await expect(page.getByText('Nenhum cupom')).toHaveCount(0);
  await tap(page, 'Tentar novamente');
  await expect(page.getByText('Data do cupom:')).toHaveCount(2);
  await expect(page.getByRole('button', { name: /^Excluir/ })).toHaveCount(0);

  await tap(page, 'Expirados');
  const gone = page.getByRole('button', { name: /^Excluir/ });
  await expect(gone).toHaveCount(2);
  await gone.first().dblclick();
  await expect(page.getByText('Cupom de transferência excluído com sucesso')).toBeVisible();
  await expect(gone).toHaveCount(1);
  await gone.click();
  await expect(page.getByText('Nenhum cupom de transferência expirado.')).toBeVisible();
  expect(added()).toBe(-2);
});

base('requires a soft token to create a coupon', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  await openTab(page, 'Serviços');
  await tap(page, 'Cupom de Transferência');
  await expect(page.getByRole('alertdialog')).toContainText('o seu Token para conseguir realizar pagamentos.');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Voltar' }).click();
  await expect(page.getByLabel('CPF/CNPJ')).toHaveCount(0);
});
