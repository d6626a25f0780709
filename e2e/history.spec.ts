import type { Page } from '@playwright/test';
import { place } from '../sandbox/orders.ts';
import { expect, test } from './fixtures.ts';
import { tap } from './actions.ts';
import { signIn } from './sign-in.ts';

test.use({ startsAt: '2026-03-12T21:30:00-03:00' });

const rows = (page: Page) => page.locator('sent-list').getByRole('button', { name: '-R$' });

async function openList(page: Page, name: 'Pagamentos realizados' | 'Transferências realizadas') {
  await tap(page, 'Consultas');
  await tap(page, name);
}

async function download(page: Page) {
  const [file] = await Promise.all([page.waitForEvent('download'), tap(page, 'Baixar PDF')]);
  expect(file.suggestedFilename()).toMatch(/\.pdf$/);
}

test('lists the transfers of a period with their kind, and downloads their receipts', async ({ page, sandbox }) => {
  const { customer: payer, user } = sandbox.who('Ana');
  const sms = { document: '11111102554', name: 'Marcos Paz', phone: '11988887777' };
  const order = { payer, user, kind: 'sms-transfer', amount: 50_00, to: { name: sms.name }, description: '' } as const;
  place(sandbox.state, { ...order, sms });
  await signIn(page, sandbox.who('Ana'));
  const asked = page.waitForRequest(/smsTransfer/);
  await openList(page, 'Transferências realizadas');
  expect((await asked).url()).toContain('?startDate=2026-03-01&endDate=2026-03-13');
  await expect(rows(page)).toHaveText([/Marcos Paz Transferência por SMS/, /Lúcia Prado Sá Itaú/, /Carla .*Interna/]);
  await expect(page.getByRole('heading', { name: 'quinta-feira, 12 de março', exact: true })).toBeVisible();
  await rows(page).first().click();
  await download(page);

  await tap(page, 'Mês');
  await expect(page.getByRole('heading', { name: 'quinta-feira, 12 de março - 2026' })).toBeVisible();
  await expect(page.getByRole('row', { name: '03/26' })).toHaveText(/430,00/);
});

test('a list that fails to load says so, and leaves the tabs working', async ({ page, sandbox }) => {
  sandbox.failNext('GET transfers/:type/get-transfers', { answer: { status: 500 } });
  await signIn(page, sandbox.who('Ana'));
  await openList(page, 'Transferências realizadas');
  const failed = page.getByText('Não foi possível carregar as informações.');
  await expect(failed).toBeVisible();
  await expect(page.locator('.toast')).toHaveCount(1);
  await tap(page, 'Semana');
  await expect(rows(page)).toHaveCount(2);

  await tap(page, 'Voltar');
  sandbox.failNext('GET payment/getPaidBills', { answer: 'half' });
  await tap(page, 'Pagamentos realizados');
  await expect(failed).toBeVisible();
  await tap(page, 'Tentar novamente');
  await expect(rows(page)).toHaveText([/Fibra Norte Telecom.*-R\$\s99,90/, /Águas da Serra/]);
});

test('draws a long list as the customer scrolls', async ({ page, sandbox }) => {
  const { customer: payer, user } = sandbox.who('Ana');
  for (let ago = 1; ago <= 120; ago++) {
    const then = { ...sandbox.state, now: () => Date.parse('2026-03-12T12:00:00Z') - ago * 24 * 60 * 60_000 };
    const order = { payer, user, kind: 'bank-transfer', amount: 100, description: '' } as const;
    const bill = { digitableLine: String(ago), dueDate: null };
    place(then, { ...order, to: { name: `Conta ${ago}` }, bill });
  }
  await signIn(page, sandbox.who('Ana'));
  await openList(page, 'Pagamentos realizados');
  await tap(page, 'Ano');
  await expect(rows(page).first()).toContainText('Conta 1');
  expect(await rows(page).count()).toBeLessThan(100);
  await expect(async () => {
    await rows(page).last().scrollIntoViewIfNeeded();
    await expect(rows(page).last()).toContainText('Conta 120', { timeout: 500 });
  }).toPass();
});

test('says when nothing was paid', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Bruno'));
  await openList(page, 'Pagamentos realizados');
  const empty = page.getByText('Ops, você não realizou nenhum pagamento de conta no período filtrado.');
  await expect(empty).toBeVisible();
  await tap(page, 'Entendi');
  await tap(page, 'Ano');
  await expect(empty).toBeVisible();
});

test.describe("in a company's account", () => {
  test.use({ business: true });

  test('shows who approved a payment, and lists the payments while that still loads', async ({ page, sandbox }) => {
    await signIn(page, sandbox.who('Paulo'));
    await openList(page, 'Pagamentos realizados');
    const asked = rows(page).filter({ hasText: 'Gráfica Papel & Cor' });
    await expect(asked).toContainText('Aprovado por: Paulo Aguiar Serra');
    await expect(asked).toContainText(/Em: 07\/03\/2026 às 21:30:\d\d/);
    await expect(rows(page).filter({ hasText: 'Moinho Bom Trigo Ltda' })).not.toContainText('Aprovado');
    await tap(page, 'Voltar');
    sandbox.failNext('GET payment/get/payment/requests', { delay: 60_000 });
    await tap(page, 'Pagamentos realizados');
    await expect(rows(page)).toHaveCount(2);
    await asked.click();
    await download(page);
  });
});
