import type { Page } from '@playwright/test';
import { moveMoney, sortMovements } from '../sandbox/ledger.ts';
import { expect, test } from './fixtures.ts';
import { choose, tap } from './actions.ts';
import { holdSoftToken, signIn } from './sign-in.ts';
import type { Session } from '../sandbox/state.ts';

test.use({ startsAt: '2026-03-12T21:30:00-03:00' });

async function openMenu(page: Page, session: Session) {
  await holdSoftToken(page, session);
  await signIn(page, session);
  await tap(page, 'Consultas');
  await tap(page, /Cash-back/);
}

/** Expects an alert that begins with `text`, and closes it with the button `name`. */
async function answer(page: Page, text: string, name: string) {
  const alert = page.getByRole('alertdialog');
  await expect(alert).toHaveText(new RegExp(`^${text}`));
  await alert.getByRole('button', { name }).click();
  await expect(alert).toHaveCount(0);
}

test('the cashback menu requires a soft token', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  await tap(page, 'Consultas');
  await tap(page, /Cash-back/);
  for (const entry of ['Comprar Cashback', 'Saldo']) {
    await tap(page, entry);
    await answer(page, 'Você precisa habilitar o seu Token para acessar as funcionalidades de cashback.', 'Voltar');
  }
});

test('requires approved documents to move cashback', async ({ page, sandbox }) => {
  const otavio = sandbox.who('Otávio');
  await openMenu(page, otavio);
  for (const [entry, purpose] of [
    ['Resgatar Cashback', 'resgatar dinheiro'],
    ['Transferir Cashback', 'transferir'],
    ['Comprar Cashback', 'comprar'],
    ['Pagar com Cashback', 'pagar com'],
  ]) {
    await tap(page, entry);
    await answer(page, `Você precisa ter a documentação aprovada para conseguir ${purpose} cashback.`, 'Voltar');
  }
  await tap(page, 'Comprar Cashback');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Enviar Documentos' }).click();
  await expect(page.locator('page-login-06-enviar-documentos-alerta')).toBeVisible();
});

test('does not report documents as missing when they could not be checked', async ({ page, sandbox }) => {
  const failing = () => sandbox.failNext('GET signup/user-signup/stage/:document', { answer: { status: 500 } });
  const ana = sandbox.who('Ana');
  await holdSoftToken(page, ana);
  await signIn(page, ana);
  await tap(page, 'Consultas');
  failing();
  failing();
  await tap(page, /Cash-back/);
  await tap(page, 'Comprar Cashback');
  await answer(page, 'Não foi possível verificar a sua documentação.', 'Entendi');
  await tap(page, 'Comprar Cashback');
  await expect(page.getByLabel('Digite o valor a ser convertido em cashback')).toBeVisible();
});

test('shows the cashback statement by day and as a chart', async ({ page, sandbox }) => {
  const { customer } = sandbox.who('Ana');
  const then = { ...sandbox.state, now: () => Date.parse('2026-03-01T00:30:00-03:00') };
  const from = { customer, purse: 'cashback' } as const;
  moveMoney(then, { kind: 'cashback-payment', amount: 5_50, from, to: { name: 'Padaria do Zé' } });
  sortMovements(sandbox.state);
  const asked = page.waitForRequest(/account\/cashback/);
  await openMenu(page, sandbox.who('Ana'));
  await tap(page, 'Extrato de Cashback');
  expect((await asked).url()).toContain('?startDate=2026-03-01&endDate=2026-03-12');
  const statement = page.locator('period-chart');
  await expect(statement.getByRole('heading', { name: 'domingo, 01 de março', exact: true })).toBeVisible();
  await expect(statement.getByText('-R$ 5,50')).toHaveClass('expense');
  await expect(statement.getByText('R$ 15,00')).toHaveClass('income');
  await expect(page.getByRole('row')).toHaveCount(31);

  sandbox.failNext('GET statement/account/cashback', { answer: { status: 500 } });
  await tap(page, 'Ano');
  await tap(page, 'Tentar novamente');
  await expect(statement.getByRole('heading', { name: 'domingo, 01 de março - 2026' })).toBeVisible();
});

test('lists and filters the invited friends who have earned the customer cashback', async ({ page, sandbox }) => {
  await openMenu(page, sandbox.who('Ana'));
  await tap(page, 'Cashback por Indicação');
  const rows = page.locator('ion-nav > .ion-page').last().locator('list-rows > div');
  await expect(page.getByText('R$ 45,00')).toBeVisible();
  await expect(rows).toHaveText([/Bruno/, /Davi Nunes Prado entrou em 10\/03\/2026/, /Iara/]);

  const submit = async (toast?: string) => {
    await tap(page, 'Filtrar');
    if (toast) await expect(page.locator('.toast-error').last()).toHaveText(toast);
  };
  await submit();
  await expect(page.locator('ion-select')).toContainText('Nome (a-z)');
  await page.getByLabel('Pesquise por nome').fill('Dav');
  await submit('Para realizar o filtro pelo nome, deve digitar no mínimo 4 caracteres.');
  await page.getByLabel('Pesquise por nome').fill('');
  await page.getByLabel('Data início').fill('01/01/2026');
  await submit('Informações incompletas. Você deve inserir uma "Data fim"');
  await page.getByLabel('Data fim').fill('11/03/2026');
  await choose(page, 'Data (desc)');
  await submit();
  await expect(rows).toHaveText([/Davi/, /Iara/]);

  await submit();
  await expect(page.getByLabel('Data início').last()).toHaveValue('01/01/2026');
  await tap(page, 'Limpar Filtros');
  await expect(page.getByLabel('Data início').last()).toHaveValue('');
  await page.getByLabel('Pesquise por nome').last().fill('Ninguém ');
  const asked = page.waitForRequest(/my-indications/);
  await submit();
  expect((await asked).url()).toMatch(/\?order=fullname-asc&name=Ningu%C3%A9m$/);
  await tap(page, 'refina sua busca');
  await expect(page.getByLabel('Pesquise por nome').last()).toHaveValue('');
});

test('offers a retry when friends cannot be loaded, and an invitation if there are none', async ({ page, sandbox }) => {
  await openMenu(page, sandbox.who('Carla'));
  sandbox.failNext('GET transfers/cashback/my-indications', { answer: { status: 500 } });
  await tap(page, 'Cashback por Indicação');
  await expect(page.getByText('Não foi possível carregar as informações.')).toBeVisible();
  await expect(page.getByText('R$ 0,00')).toHaveCount(0);
  sandbox.failNext('GET transfers/cashback/my-indications', {
    answer: { status: 404, message: 'Affiliate not found.' },
  });
  await tap(page, 'Tentar novamente');
  await tap(page, 'Indicar Agora!');
  await expect(page.locator('page-dashboard-servicos-indicar-amigos-01-dados')).toBeVisible();
});
