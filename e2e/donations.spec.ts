import type { Page } from '@playwright/test';
import { expect, test as base } from './fixtures.ts';
import { button, tap } from './actions.ts';
import { PASSWORD, type Sent, sendsOnce } from './sent-once.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

/** Signs in Ana, who has a soft token, and opens the introduction. `sent` counts her donations from there. */
const test = base.extend<Sent>({
  sent: async ({ page, sandbox }, use) => {
    const ana = sandbox.who('Ana');
    await holdSoftToken(page, ana);
    await signIn(page, ana);
    await tap(page, 'Transf. do Bem');
    const count = () => sandbox.state.orders.filter(({ payer }) => payer === ana.customer).length;
    const before = count();
    await use(() => count() - before);
  },
});

async function choose(page: Page, name: string) {
  await page.getByLabel('Pesquise pelo nome').click();
  await page.getByRole('button', { name }).click();
}

async function open(page: Page) {
  await tap(page, 'Realizar Transferência');
  await choose(page, 'Abrigo Patinhas');
  await page.getByLabel('Digite o valor desejado para transferência').fill('2500');
  await tap(page, 'Continuar');
}

sendsOnce(test, {
  title: 'a donation',
  call: 'POST transfers/internal',
  open,
  confirm: 'Confirmar',
  done: 'Transferência do Bem realizada! Obrigado!',
  refusalMessage: 'Você não possui saldo suficiente.',
});

test('a donation goes to the institution chosen last, and ends with a receipt', async ({ page, sandbox, sent }) => {
  await tap(page, 'Realizar Transferência');
  await choose(page, 'Instituto Girassol');
  await expect(page.getByText('Reforço escolar para crianças da periferia.')).toBeVisible();
  await choose(page, 'Abrigo Patinhas');
  await expect(page.getByText('Cuida de animais abandonados.')).toBeVisible();
  await page.getByLabel('Digite o valor desejado para transferência').fill('2500');
  await tap(page, 'Continuar');
  await tap(page, 'Alterar valor');
  await page.getByLabel('Digite o valor desejado para transferência').fill('123456');
  await tap(page, 'Continuar');
  await expect(page.getByText('99.999.995/0001-03')).toBeVisible();
  await page.getByLabel('Digite sua senha').fill(PASSWORD);
  await tap(page, 'Confirmar');

  const receipt = page.locator('transfer-receipt');
  for (const text of ['Abrigo Patinhas', '99.999.995/0001-03', '1.234,56', 'https://orvane.example/doacoes']) {
    await expect(receipt.getByText(text)).toBeVisible();
  }
  const { customer } = sandbox.state.institutions[1];
  expect(sandbox.state.orders.at(-1)).toMatchObject({ amount: 1_234_56, to: { customer }, status: 'paid' });
  expect(sent()).toBe(1);

  await tap(page, 'Nova Transferência do Bem');
  await expect(button(page, 'Realizar Transferência')).toBeVisible();
  await tap(page, 'Voltar');
  await expect(page.getByRole('heading', { name: 'Serviços' })).toBeVisible();
});

test('institutions that failed to load with the page are loaded again on submit', async ({ page, sandbox, sent }) => {
  sandbox.failNext('GET userdata/customer/institution-data', { answer: { status: 500 } });
  await open(page);
  await expect(page.getByText('99.999.995/0001-03')).toBeVisible();
  expect(sent()).toBe(0);
});

base('requires a soft token to donate', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  await tap(page, 'Transf. do Bem');
  const alert = page.getByRole('alertdialog');
  await expect(alert).toContainText('Você precisa habilitar o seu Token para conseguir fazer uma transferência.');
  await alert.getByRole('button', { name: 'Voltar' }).click();
  await expect(button(page, 'Realizar Transferência')).toHaveCount(0);
});
