import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { openTab } from './actions.ts';
import { signIn } from './sign-in.ts';

const pressBack = (page: Page) => page.evaluate(() => document.dispatchEvent(new Event('backbutton')));

test.describe('a new customer', () => {
  test.use({ introSeen: false });

  test('is asked before leaving the app from the login page', async ({ page }) => {
    await page.goto('/');
    await page.getByRole('button', { name: 'Já sou cliente' }).click();
    await expect(page.getByLabel('CPF')).toBeVisible();
    await pressBack(page);
    await expect(page.getByRole('alertdialog')).toContainText('Deseja mesmo sair?');
    await pressBack(page); // presses "Não"
    await expect(page.getByRole('alertdialog')).toBeHidden();
    await expect(page.getByLabel('CPF')).toBeVisible();
  });
});

test('the back button does nothing until the first page is shown', async ({ page }) => {
  await page.addInitScript(() => {
    const timer = setInterval(() => {
      if (document.querySelector('ion-nav > *')) clearInterval(timer);
      else document.dispatchEvent(new Event('backbutton'));
    }, 5);
  });
  await page.goto('/', { waitUntil: 'networkidle' });
  await expect(page.getByRole('button', { name: 'Solicitar Conta' })).toBeVisible();
});

test("the phone's back button closes alerts, goes back, and asks before leaving the app", async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Bruno'));
  await openTab(page, 'Pix');
  await page.getByRole('button', { name: 'Enviar PIX' }).click();
  const alert = page.getByRole('alertdialog');
  await expect(alert).toContainText('Você precisa habilitar o seu Token');
  await pressBack(page); // presses "Voltar"
  await expect(alert).toBeHidden();
  await expect(page.getByRole('heading', { name: 'Meu Ambiente PIX' })).toBeVisible();
  await pressBack(page);
  await expect(page.locator('page-dashboard-home')).toBeVisible();
  await expect(page.locator('menu-ambiente-pix')).toHaveCount(0);
  await pressBack(page);
  await expect(alert).toContainText('Deseja mesmo sair?');
});
