import type { Page } from '@playwright/test';
import { expect, test as base } from './fixtures.ts';
import { button, tap } from './actions.ts';
import { PASSWORD, type Sent, sendsOnce } from './sent-once.ts';
import { signIn } from './sign-in.ts';

// A Sunday: a mere request for a TED does not depend on the banks' hours.
base.use({ business: true, startsAt: '2026-03-08T12:00:00-03:00' });

/** Starts on "Cadastrar TED", signed in as Sérgio, who may only request TEDs and has no soft token. */
const test = base.extend<Sent>({
  sent: async ({ page, sandbox }, use) => {
    const sergio = sandbox.who('Sérgio');
    await signIn(page, sergio);
    await tap(page, 'Cadastrar TED');
    const count = () => sandbox.state.orders.filter(({ user }) => user === sergio.user).length;
    const before = count();
    await use(() => count() - before);
  },
});

async function fillForm(page: Page) {
  await page.getByLabel('Nome ou Razão Social').fill('Lúcia Prado Sá');
  await page.getByLabel('Descrição da transferência').fill('Conserto');
  await page.getByText('Selecione uma opção').click();
  await page.getByRole('button', { name: 'Caixa Econômica Federal' }).click();
  await page.getByLabel('Conta corrente').check();
  await page.getByLabel('Agência').fill('42');
  await page.getByLabel('Conta', { exact: true }).fill('102554');
  await page.getByLabel('Dígito').fill('7');
  await page.getByLabel('Valor a ser transferido').fill('5000');
}

const open = async (page: Page) => {
  await page.getByLabel('CPF ou CNPJ').fill('11111102554');
  await tap(page, 'Confirmar');
  await tap(page, 'Transferência bancária');
  await fillForm(page);
  await tap(page, 'Confirmar');
};

sendsOnce(test, {
  title: 'a requested TED',
  call: 'POST transfers/external',
  open,
  confirm: 'Confirmar Solicitação',
  done: 'Solicitação de envio de dinheiro realizado!',
  refusalMessage: 'O valor da transferência + tarifa é superior ao seu saldo.',
});

test('leaves a request for the company to approve, and refuses an identical one', async ({ page, sandbox, sent }) => {
  await open(page);
  await page.getByLabel('Digite sua senha').fill(PASSWORD);
  await tap(page, 'Confirmar Solicitação');
  await expect(page.getByText('Aguarde aprovação.')).toBeVisible();
  expect(sandbox.state.orders.at(-1)).toMatchObject({
    status: 'requested',
    amount: 50_00,
    ted: { beneficiaryDocument: '11111102554', number: '104', name: 'Caixa Econômica Federal', accountType: 0 },
  });

  await tap(page, 'Nova transferência');
  await open(page);
  await page.getByLabel('Digite sua senha').fill(PASSWORD);
  await tap(page, 'Confirmar Solicitação');
  await expect(page.getByRole('alertdialog')).toContainText('solicite novamente o valor desejado acrescendo R$0,01');
  await tap(page, 'Entendi');
  await expect(page.getByLabel('Valor a ser transferido')).toHaveValue('50,00');
  expect(sent()).toBe(1);
});

test('fills the form from a contact until another document is typed', async ({ page, sent: _ }) => {
  const name = page.getByLabel('Nome ou Razão Social');
  await tap(page, 'Buscar contatos');
  await page.getByRole('button', { name: 'Zeca' }).click();
  await expect(page.locator('.toast')).toContainText('não possui um número de CPF ou CNPJ cadastrado.');
  await tap(page, 'Buscar contatos');
  await page.getByRole('button', { name: 'Carla' }).click();
  await tap(page, 'Transferência bancária');
  await expect(name).toHaveValue('Carla Moreira Dias');
  await expect(page.getByLabel('Instituição financeira')).toHaveText('Itaú Unibanco S.A.');

  await tap(page, 'Voltar');
  await expect(name).toHaveCount(0);
  await page.getByLabel('CPF ou CNPJ').fill('99999993000114');
  await expect(button(page, 'Transferência bancária')).toHaveCount(0);
  await tap(page, 'Confirmar');
  await tap(page, 'Transferência bancária');
  await expect(name).toBeEmpty();
});
