import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { tap } from './actions.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

const row = (page: Page, label: string) => page.locator('.list > div', { hasText: label });
/** Waits for a toast and closes it, because it may cover the next button. */
const closeToast = (page: Page, text: string) => page.locator('.toast.show').getByText(text).click();

async function openData(page: Page) {
  await tap(page, 'Opções');
  await tap(page, 'Meus Dados');
}

test('shows the registered data, and changes it only with the right password', async ({ page, sandbox }) => {
  test.slow();
  const ana = sandbox.who('Ana');
  const [oldEmail, oldCellphone] = [ana.user.email, ana.user.cellphone];
  await holdSoftToken(page, ana);
  await signIn(page, ana);
  await openData(page);
  await expect(row(page, 'Data de Nascimento')).toContainText('10/05/1990');
  await expect(row(page, 'Celular')).toContainText('(11) 91110-0187');
  await expect(page.getByText('CNPJ')).toHaveCount(0);

  await tap(page, 'Alterar E-mail');
  await expect(page.getByRole('textbox', { name: 'E-mail' })).toBeFocused();
  await page.getByRole('textbox', { name: 'E-mail' }).fill('ana+banco@example.com');
  await tap(page, 'Alterar Celular');
  await page.getByLabel('Telefone Celular').fill('1133334444');
  await tap(page, 'Alterar Dados');
  await closeToast(page, 'verifique os seguintes dados: Celular');
  await page.getByLabel('Telefone Celular').fill(sandbox.who('Bruno').user.cellphone);
  await tap(page, 'Alterar Dados');

  await page.getByLabel('Ambos').check();
  await page.getByLabel('Digite sua senha').fill('000000');
  await tap(page, 'Confirmar Alteração');
  await closeToast(page, 'Senha incorreta. Tente novamente.');
  await page.getByLabel('Digite sua senha').fill('135790');
  await tap(page, 'Confirmar Alteração');
  await closeToast(page, 'Seu número de celular deve ser único');
  expect(ana.user).toMatchObject({ email: oldEmail, cellphone: oldCellphone });
  await page
    .locator('page-dashboard-opcoes-dados-cadastrais-senha')
    .getByRole('button', { name: 'Voltar' })
    .last()
    .click();

  await page.getByLabel('Telefone Celular').fill('11988887777');
  await tap(page, 'Alterar Dados');
  await page.getByLabel('Ambos').check();
  await page.getByLabel('Digite sua senha').fill('135790');
  await tap(page, 'Confirmar Alteração');
  await expect(page.getByText('Solicitação de alteração de dados enviada com sucesso!')).toBeVisible();
  await expect(page.locator('ion-nav > .ion-page')).toHaveCount(1);
  expect(ana.user).toMatchObject({ email: 'ana+banco@example.com', cellphone: '11988887777' });
  expect(sandbox.state.outbox.slice(-2).map(({ to }) => to)).toEqual([oldEmail, oldCellphone]);
  // The sandbox confirms the change at once, and the page shows the new data without a new sign-in.
  await tap(page, 'Meus Dados');
  await expect(row(page, 'E-mail')).toContainText('ana+banco@example.com');
  await expect(row(page, 'Celular')).toContainText('(11) 98888-7777');
});

test('asks before repeating a change whose response was lost', async ({ page, sandbox }) => {
  const ana = sandbox.who('Ana');
  await holdSoftToken(page, ana);
  await signIn(page, ana);
  await openData(page);
  await tap(page, 'Alterar E-mail');
  await page.getByRole('textbox', { name: 'E-mail' }).fill('nova@example.com');
  await tap(page, 'Alterar Dados');
  await page.getByLabel('SMS').check();
  await page.getByLabel('Digite sua senha').fill('135790');
  sandbox.failNext('PATCH userdata/update-customer/:id', { answer: 'cut', done: true });
  await tap(page, 'Confirmar Alteração');
  await expect(page.getByRole('alertdialog')).toContainText('Ainda não recebemos a confirmação desta operação');
  await tap(page, 'Entendi');
  await tap(page, 'Confirmar Alteração');
  await expect(page.getByRole('alertdialog')).toContainText('Você já enviou esta operação');
  expect(sandbox.state.outbox.filter(({ text }) => text.includes('alteração'))).toHaveLength(1);
});

test('changes the data only on a phone with the soft token', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  await openData(page);
  await tap(page, 'Alterar E-mail');
  await tap(page, 'Alterar Dados');
  await expect(page.getByRole('alertdialog')).toContainText('habilitar o seu Token para conseguir alterar seus dados');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Voltar' }).click();
  await expect(page.locator('page-dashboard-opcoes-dados-cadastrais-senha')).toHaveCount(0);
});

test.describe('a company', () => {
  test.use({ business: true });

  test('shows its users their own data beside the company’s', async ({ page, sandbox }) => {
    await signIn(page, sandbox.who('Renata'));
    await openData(page);
    await expect(row(page, 'CNPJ')).toContainText('99.999.991/0001-25');
    await expect(row(page, 'Nome Completo')).toContainText('Renata Sousa Gil');
    await expect(row(page, 'CPF')).toContainText('111.111.017-44');
    sandbox.who('Renata').user.email = 'renata@padaria-aurora.example';
    await openData(page);
    await expect(row(page, 'E-mail')).toContainText('renata@padaria-aurora.example');
  });
});
