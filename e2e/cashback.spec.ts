import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { tap } from './hands.ts';
import { holdSoftToken, signIn } from './sign-in.ts';
import type { Session } from '../sandbox/state.ts';

async function openMenu(page: Page, session: Session) {
  await holdSoftToken(page, session);
  await signIn(page, session);
  await tap(page, 'Consultas');
  await tap(page, /Cash-back/);
}

/** Reads an alert and closes it by this button. */
async function answer(page: Page, text: string, name: string) {
  const alert = page.getByRole('alertdialog');
  await expect(alert).toHaveText(new RegExp(`^${text}`));
  await alert.getByRole('button', { name }).click();
  await expect(alert).toHaveCount(0);
}

test('the cashback menu asks for the soft token whatever is tapped', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  await tap(page, 'Consultas');
  await tap(page, /Cash-back/);
  for (const entry of ['Comprar Cashback', 'Saldo']) {
    await tap(page, entry);
    await answer(page, 'Você precisa habilitar o seu Token para acessar as funcionalidades de cashback.', 'Voltar');
  }
});

test('who has no approved documents moves no cashback', async ({ page, sandbox }) => {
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

test('documents that could not be checked are not told as missing', async ({ page, sandbox }) => {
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
