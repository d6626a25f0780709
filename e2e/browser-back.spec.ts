import { expect, test } from './fixtures.ts';
import { button, choose, openTab, tap } from './actions.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

test("the browser's Back goes back in the app, and asks before leaving it for the previous site", async ({
  page,
  sandbox,
}) => {
  await page.goto('/assets/imgs/pages/logo.png');
  await holdSoftToken(page, sandbox.who('Ana'));
  await signIn(page, sandbox.who('Ana'));
  const menu = page.locator('menu-ambiente-pix');
  await openTab(page, 'Pix');
  await tap(page, 'Enviar PIX');
  await page.locator('input.field').last().fill('bia@example.com');
  await page.goBack();
  await expect(button(page, 'Configurações PIX')).toBeVisible();
  await page.goForward();
  await page.waitForTimeout(500);
  await expect(menu).toBeVisible();

  await tap(page, 'Enviar PIX');
  await expect(page.locator('input.field').last()).toHaveValue('');
  await page.evaluate(async () => {
    for (let press = 0; press < 2; press++) {
      history.back();
      await new Promise((resolve) => setTimeout(resolve, 50));
    }
  });
  await expect(page.locator('page-dashboard-home')).toBeVisible();
  const alert = page.getByRole('alertdialog');
  await page.goBack();
  await expect(alert).toContainText('Deseja mesmo sair?');
  await page.goBack(); // presses "Não"
  await expect(alert).toHaveCount(0);

  await page.reload();
  await expect(page.getByLabel('CPF')).toBeVisible();
  await tap(page, 'Esqueci minha senha');
  await expect(page.locator('page-login-01-login')).toBeHidden();
  await page.goBack();
  await expect(page.locator('page-login-01-login')).toBeVisible();
  await page.goBack();
  await expect(alert).toContainText('Deseja mesmo sair?');
  await tap(page, 'Sim');
  await page.waitForURL('**/logo.png');
});

test('a session ends when the browser restores the app after a visit to another site', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  await page.evaluate(() => dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true })));
  await expect(page.getByLabel('CPF')).toBeVisible();
});

test("the browser's Back does nothing during a payment, however often it is pressed", async ({ page, sandbox }) => {
  await holdSoftToken(page, sandbox.who('Ana'));
  await signIn(page, sandbox.who('Ana'));
  await tap(page, 'Pix');
  await tap(page, 'Enviar PIX');
  await choose(page, 'E-mail');
  await page.getByLabel('Chave:').fill('Lucia@example.com');
  await page.getByLabel('Valor:').fill('2500');
  await tap(page, 'Prosseguir');
  await page.getByLabel('Senha com 6 dígitos').fill('135790');
  sandbox.failNext('POST pix/transfer/v2', { done: true, delay: 2500 });
  const sent = page.waitForRequest('**/pix/transfer/v2');
  await tap(page, 'Confirmar');
  await sent;
  await page.evaluate(async () => {
    for (let press = 0; press < 4; press++) {
      history.back();
      await new Promise((resolve) => setTimeout(resolve, 50));
    }
  });
  await expect(page.getByText('PIX realizado com sucesso')).toBeVisible();
});
