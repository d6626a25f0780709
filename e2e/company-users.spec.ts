import type { Page } from '@playwright/test';
import { expect, test as base } from './fixtures.ts';
import { button, tap, toast } from './actions.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

base.use({ business: true });

/** Opens "Meus Usuários" as Paulo, the account holder. */
const test = base.extend({
  page: async ({ page, sandbox }, use) => {
    const paulo = sandbox.who('Paulo');
    await holdSoftToken(page, paulo);
    await signIn(page, paulo);
    await page.getByRole('button', { name: 'Serviços' }).click();
    await tap(page, 'Meus Usuários');
    await expect(button(page, 'Renata Sousa Gil')).toBeVisible();
    await use(page);
  },
});

async function fillForm(page: Page) {
  await page.getByLabel('Nome Completo').fill('Inês Faria Lobo');
  await page.getByLabel('CPF').fill('11111102805');
  await page.getByLabel('E-mail').fill('ines+aurora@padaria-aurora.example.com.br');
  await page.getByLabel('Celular').fill('11987654321');
}

test('invites a user without any permissions, and then grants some', async ({ page, sandbox }) => {
  await page.getByLabel('Pesquisar').fill('renata');
  await tap(page, 'Cadastrar novo');
  await fillForm(page);
  await button(page, 'Salvar usuário').dblclick();
  await expect(toast(page, 'Usuário cadastrado com sucesso!')).toBeVisible();
  await expect(button(page, 'Inês Faria Lobo')).toBeVisible();
  expect(sandbox.received('POST userdata/invite-pj-customer')).toBe(1);

  const { user } = sandbox.who('Inês');
  const rights = () => user.permissions.filter(({ value }) => value).map(({ name }) => name);
  expect(rights()).toEqual([]);
  expect(sandbox.state.outbox.at(-1)).toMatchObject({ to: user.email });
  await tap(page, 'Inês Faria Lobo');
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(0);
  await page.getByLabel('Solicita TED').check();
  await page.getByLabel('Efetua PIX').check();
  await tap(page, 'Atualizar permissões');
  await expect(toast(page, 'Usuário atualizado com sucesso!')).toBeVisible();
  expect(rights()).toEqual(['ask-for-ted', 'pix-transfer']);
});

test('leads to the list of users after a lost response, and does not invite a known person again', async ({
  page,
  sandbox,
}) => {
  const { customer } = sandbox.who('Paulo');
  await tap(page, 'Cadastrar novo');
  await fillForm(page);
  sandbox.failNext('POST userdata/invite-pj-customer', { answer: 'half', done: true });
  await tap(page, 'Salvar usuário');
  await expect(page.getByRole('alertdialog')).toContainText('Ainda não recebemos a confirmação');
  await tap(page, 'Ver usuários');
  await expect(button(page, 'Inês Faria Lobo')).toBeVisible();
  expect(customer.users.filter(({ name }) => name === 'Inês Faria Lobo')).toHaveLength(1);

  await tap(page, 'Cadastrar novo');
  await fillForm(page);
  await page.getByLabel('CPF').fill('11111101744');
  await tap(page, 'Salvar usuário');
  await expect(toast(page, 'Nome, CPF ou e-mail já se encontra em nossa base')).toBeVisible();
  await expect(page.getByLabel('Nome Completo')).toHaveValue('Inês Faria Lobo');
});

test('does not show unsaved permissions as saved', async ({ page, sandbox }) => {
  const { user } = sandbox.who('Renata');
  await tap(page, 'Renata Sousa Gil');
  await page.getByLabel('Solicita TED').check();
  sandbox.failNext('PUT userdata/updatePermission/:id', { answer: { status: 500 } });
  await tap(page, 'Atualizar permissões');
  await expect(page.locator('.toast-error, .toast-serverError').first()).toBeVisible();
  expect(await toast(page, 'Usuário atualizado com sucesso!').count()).toBe(0);
  await expect(page.getByLabel('Solicita TED')).toBeChecked();
  await tap(page, 'Atualizar permissões');
  await expect(toast(page, 'Usuário atualizado com sucesso!')).toBeVisible();
  const rights = user.permissions.filter(({ value }) => value).map(({ name }) => name);
  expect(rights).toEqual(['ask-for-ted', 'payment', 'pix-transfer']);

  await tap(page, 'Renata Sousa Gil');
  await page.getByLabel('Solicita PIX').check();
  sandbox.failNext('GET userdata/invited-customers', { answer: { status: 500 } });
  await page.locator('page-dashboard-servicos-usuario-ver-usuario').getByText('Voltar', { exact: true }).click();
  await tap(page, 'Tentar novamente');
  await tap(page, 'Renata Sousa Gil');
  await expect(page.getByLabel('Efetua PIX')).toBeChecked();
});

base('requires a soft token to manage users', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Paulo'));
  await page.getByRole('button', { name: 'Serviços' }).click();
  await tap(page, 'Meus Usuários');
  await expect(page.getByRole('alertdialog')).toContainText(
    'Você precisa habilitar o seu Token para conseguir cadastrar usuários.',
  );
  await page.getByRole('alertdialog').getByRole('button', { name: 'Voltar' }).click();
  await expect(button(page, 'Meus Usuários')).toBeVisible();
});
