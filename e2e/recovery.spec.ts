import type { Page } from '@playwright/test';
import type { User } from '../sandbox/state.ts';
import { expect, test } from './fixtures.ts';
import { button } from './actions.ts';
import { fillLogin } from './sign-in.ts';

// The sandbox accepts any picture as a selfie.
test.use({
  cameraShows: { text: 'selfie', format: 'QRCode' },
  permissions: ['geolocation'],
  geolocation: { latitude: -23.5, longitude: -46.6 },
});

/** Waits for the code that the server sends, and returns it. */
async function codeFor(user: User, channel: 'email' | 'sms') {
  const sent = () => user.codes.find((code) => code.channel === channel)?.code;
  await expect.poll(sent).toBeDefined();
  return sent()!;
}

/** Waits for a toast and closes it, because it may cover the next button. */
const closeToast = (page: Page, text: string) => page.locator('.toast.show').getByText(text).click();

async function confirmIdentity(page: Page) {
  await page.getByLabel('Sua data de nascimento').fill('10/05/1990');
  await page.getByLabel('Nome completo da mãe').fill('Maria da Silva');
  await button(page, 'Continuar').click();
}

async function enterCode(page: Page, code: string) {
  await page.getByRole('textbox', { name: 'Dígito 1' }).last().fill(code);
  await button(page, 'Continuar').click();
}

async function enterPassword(page: Page, password: string, repetition = password) {
  await page.getByLabel('Senha com 6 dígitos').fill(password);
  await page.getByLabel('Repetir Senha').fill(repetition);
  await button(page, 'Alterar').click();
}

test('lets a customer who has forgotten the password set a new one', async ({ page, sandbox }) => {
  test.slow(); // eight pages
  const { customer, user } = sandbox.who('Ana');
  await page.clock.install();
  await page.goto('/');
  await page.getByLabel('CPF').fill(user.cpf);
  await button(page, 'Esqueci minha senha').click();

  await button(page, 'Continuar').click();
  await closeToast(page, 'Data de nascimento, Nome da mãe');
  await confirmIdentity(page);

  await expect(page.getByText('enviado para o e-mail cadastrado')).toBeVisible();
  const first = await codeFor(user, 'email');
  await enterCode(page, first === '000000' ? '000001' : '000000');
  await closeToast(page, 'Verifique se token está incorreto ou expirou.');
  await expect(button(page, 'Reenviar código')).toBeHidden();
  await page.clock.fastForward('02:00');
  await button(page, 'Reenviar código').click();
  await expect(page.getByRole('timer')).toContainText('segundos');
  await enterCode(page, await codeFor(user, 'email'));

  await expect(page.getByText('enviado por SMS')).toBeVisible();
  await enterCode(page, await codeFor(user, 'sms'));
  await button(page, 'Vamos lá').click();
  await button(page, 'Tirar Foto').click();
  await button(page, 'Tirar foto').click();

  await enterPassword(page, '100590', '100591');
  await closeToast(page, 'verifique os seguintes dados: Senha');
  await enterPassword(page, '100590');
  await expect(page.getByRole('listitem').filter({ hasText: 'data de nascimento' })).toContainText('Não cumprida');
  expect(user.nextPassword).toBeNull();
  sandbox.failNext('POST userdata/request-password-change', { answer: 'cut', done: true });
  await enterPassword(page, '847391');
  await expect(page.getByRole('alertdialog')).toContainText('Ainda não recebemos a confirmação desta operação');
  await button(page, 'Entendi').click();
  await button(page, 'Alterar').click();
  await button(page, 'Enviar novamente').click();
  await expect(page.getByText('Em até 24h úteis, sua senha será alterada.')).toBeVisible();
  await button(page, 'Sair').click();

  user.nextPassword!.from = 0;
  await fillLogin(page, { customer, user }, '847391');
  await button(page, 'Entrar').click();
  await expect.poll(() => sandbox.state.sessions.size).toBe(1);
});

test('goes back step by step from the reset of a blocked password', async ({ page, sandbox }) => {
  const ana = sandbox.who('Ana');
  ana.user.wrongPasswords = 3;
  await page.goto('/');
  await fillLogin(page, ana, '000000');
  await button(page, 'Entrar').click();
  await button(page, 'Redefinir Senha').click();

  await confirmIdentity(page);
  await enterCode(page, await codeFor(ana.user, 'email'));
  await expect(page.getByText('enviado por SMS')).toBeVisible();
  await button(page, 'Voltar').click();
  await expect(page.locator('login-08-redefinir-senha-validar-token')).toHaveCount(1);
  // The code from the e-mail is already used, so its page now asks for the code from the text message.
  await expect(page.getByText('enviado por SMS')).toBeVisible();
  await expect(page.getByRole('textbox', { name: 'Dígito 1' })).toHaveValue('');
  await button(page, 'Voltar').click();
  await expect(page.getByLabel('Nome completo da mãe')).toHaveValue('Maria da Silva');
  await button(page, 'Voltar').click();
  await expect(page.getByLabel('CPF')).toHaveValue('111.111.001-87');
});
