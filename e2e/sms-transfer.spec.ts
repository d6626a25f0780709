import type { Page } from '@playwright/test';
import { balanceOf } from '../sandbox/ledger.ts';
import { expect, test as base } from './fixtures.ts';
import { tap } from './actions.ts';
import { PASSWORD, type Sent, sendsOnce } from './sent-once.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

const LUCIA = '11111102554';

/** Starts on "Enviar Dinheiro", signed in as Ana with a soft token. `sent` counts her transfers by SMS. */
const test = base.extend<Sent>({
  sent: async ({ page, sandbox }, use) => {
    const ana = sandbox.who('Ana');
    await holdSoftToken(page, ana);
    await signIn(page, ana);
    await tap(page, 'Enviar Dinheiro');
    const count = () => sandbox.state.orders.filter(({ payer, sms }) => payer === ana.customer && sms).length;
    const before = count();
    await use(() => count() - before);
  },
});

async function openForm(page: Page, document = LUCIA) {
  await page.getByLabel('CPF ou CNPJ').fill(document);
  await tap(page, 'Confirmar');
  await tap(page, 'Transferência por SMS');
  await tap(page, 'Continuar');
}

async function fillForm(page: Page) {
  await page.getByLabel('Nome ou Razão Social').fill('Lúcia Prado');
  await page.getByLabel('Celular').fill('11988887777');
  await page.getByLabel('Valor a ser transferido').fill('5000');
  await tap(page, 'Confirmar');
}

sendsOnce(test, {
  title: 'a transfer by SMS',
  call: 'POST transfers/sms',
  open: async (page) => {
    await openForm(page);
    await fillForm(page);
  },
  confirm: 'Confirmar',
  done: 'Transferência via SMS realizada!',
  refusalMessage: 'Você não possui saldo suficiente.',
});

test('sends money to a phone number, and saves the receiver as a contact', async ({ page, sandbox, sent }) => {
  const { customer } = sandbox.who('Ana');
  const before = balanceOf(sandbox.state, customer);
  await openForm(page);
  await expect(page.getByLabel('CPF ou CNPJ').last()).toHaveValue('111.111.025-54');
  await page.getByLabel('Desejo cadastrar este contato').check();
  await fillForm(page);
  await page.getByLabel('Digite sua senha').fill(PASSWORD);
  await tap(page, 'Confirmar');
  for (const text of ['111.111.025-54', '(11) 98888-7777', 'R$ 50,00'])
    await expect(page.getByText(text)).toBeVisible();
  expect(balanceOf(sandbox.state, customer)).toBe(before - 50_00);
  expect(customer.contacts.at(-1)).toMatchObject({ name: 'Lúcia Prado', cpf: LUCIA, cellphone: '11988887777' });
  expect(sent()).toBe(1);

  await tap(page, 'Nova transferência');
  await expect(page.getByLabel('CPF ou CNPJ')).toBeEmpty();
});

test.describe('at noon', () => {
  test.use({ startsAt: '2026-03-10T12:00:00-03:00' });

  test("shows the server's time on the receipt when the phone's clock is slow, and shares the receipt", async ({
    page,
    sandbox,
    sent: _,
  }) => {
    const { now } = sandbox.state;
    sandbox.state.now = () => now() + 60 * 60_000;
    await openForm(page);
    await fillForm(page);
    await page.getByLabel('Digite sua senha').fill(PASSWORD);
    await tap(page, 'Confirmar');
    await expect(page.getByText('10/03/2026 • 13:')).toBeVisible();
    await tap(page, 'Gerar PDF');
    await expect(page.getByText('PDF gerado com sucesso!')).toBeVisible();
    await expect(page.locator('ion-nav > .ion-page')).toHaveCount(1);
  });
});

test('fills the form from a contact, and does not offer to save the contact again', async ({ page, sandbox, sent }) => {
  const { contacts } = sandbox.who('Ana').customer;
  contacts.push({ ...contacts[0], id: 'lucia', name: 'Lúcia Prado Sá', cpf: LUCIA });
  await tap(page, 'Buscar contatos');
  await page.getByRole('button', { name: 'Lúcia' }).click();
  await tap(page, 'Transferência por SMS');
  await tap(page, 'Continuar');
  await expect(page.getByLabel('Celular')).toHaveValue('(11) 91110-0349');
  await expect(page.getByLabel('Desejo cadastrar este contato')).toHaveCount(0);
  await page.getByLabel('Valor a ser transferido').fill('5000');
  await tap(page, 'Confirmar');
  await page.getByLabel('Digite sua senha').fill(PASSWORD);
  await tap(page, 'Confirmar');
  await expect(page.getByText('Lúcia Prado Sá')).toBeVisible();
  expect(contacts).toHaveLength(4);
  expect(sent()).toBe(1);
});

test('does not start a transfer above the limits', async ({ page, sent }) => {
  await openForm(page);
  await page.getByLabel('Nome ou Razão Social').fill('Lúcia Prado');
  await page.getByLabel('Celular').fill('1188887777');
  await page.getByLabel('Valor a ser transferido').fill('100001');
  await tap(page, 'Confirmar');
  await expect(page.getByText('incluindo o digito “9”')).toBeVisible();
  await page.getByLabel('Celular').fill('11988887777');
  await tap(page, 'Confirmar');
  await expect(page.getByText('O valor da transferência por SMS ultrapassou o limite')).toBeVisible();
  await tap(page, 'Entendi');
  await expect(page.getByText('Veja como é fácil')).toBeVisible();
  await expect(page.getByLabel('Celular')).toHaveCount(0);
  expect(sent()).toBe(0);
});
