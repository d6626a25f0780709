import type { Page } from '@playwright/test';
import { refuse } from '../sandbox/accounts.ts';
import { expect, test } from './fixtures.ts';
import { button } from './actions.ts';
import { fillLogin, holdSoftToken, signIn } from './sign-in.ts';

test.use({
  permissions: ['geolocation', 'clipboard-read', 'clipboard-write'],
  geolocation: { latitude: -23.56, longitude: -46.65 },
});

const step = (page: Page, name: string) => page.locator('.list > div', { hasText: name });

test('issues the boleto for the first deposit from the setup checklist, despite failed requests', async ({
  page,
  sandbox,
}) => {
  await page.clock.setFixedTime(new Date('2026-03-12T22:30:00-03:00')); // a Thursday, but already Friday in UTC
  const nina = sandbox.who('Nina');
  await signIn(page, nina);
  await button(page, 'Opções').click();
  sandbox.failNext('GET userdata/get-customer/:id', { answer: { status: 500, message: 'Internal error' } });
  await button(page, 'Status da Conta').click();
  await button(page, 'Tentar novamente').click();

  await step(page, 'Confirmação de telefone').getByRole('button', { name: 'Reenviar' }).click();
  await page.getByText('SMS reenviado para o número cadastrado.').click();
  await step(page, 'Emitir primeiro boleto').getByRole('button', { name: 'Emitir' }).click();

  await page.getByLabel('Valor a ser depositado').fill('15000');
  sandbox.failNext('POST boleto/create', { answer: 'cut' });
  await button(page, 'Gerar boleto').click();
  await expect(page.getByRole('alertdialog')).toContainText('Ainda não recebemos a confirmação desta operação');
  await button(page, 'Fechar').click();
  await button(page, 'Gerar boleto').click();
  await button(page, 'Enviar novamente').click();
  await expect(button(page, 'Copiar')).toBeInViewport();
  const boleto = () => sandbox.state.boletos.at(-1)!;
  const first = boleto();
  expect(first).toMatchObject({ type: 'deposit', amount: 150_00, dueDate: '2026-03-18' });
  // Another boleto replaces the first, even for the same amount.
  await button(page, 'Gerar boleto').click();
  await expect.poll(boleto).not.toBe(first);
  await button(page, 'Copiar').click();
  await page.getByText('Linha digitável copiada com sucesso!').click();
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  expect(copied).toMatch(/^\d{5}\.\d{5} \d{5}\.\d{6} \d{5}\.\d{6} \d \d{14}$/);
  expect(copied.replace(/\D/g, '')).toBe(boleto().digitableLine);

  await button(page, 'Prosseguir').click();
  await expect(step(page, 'Emitir primeiro boleto').getByRole('button', { name: 'Concluída' })).toBeVisible();
  // The sandbox confirms the phone number as soon as the message is sent.
  await expect(step(page, 'Confirmação de telefone').getByRole('button', { name: 'Concluída' })).toBeVisible();
  await button(page, 'Começar a usar a conta').click();
  await expect(page.locator('ion-nav > .ion-page')).toHaveCount(1);
  await expect(page.locator('page-dashboard-home')).toBeVisible();
});

test('asks for missing documents before the first deposit', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Otávio'));
  await button(page, 'Opções').click();
  await button(page, 'Status da Conta').click();
  await page.getByRole('button', { name: /^Emitir/ }).click();
  await button(page, 'Ok').click();
  await expect(page.getByText('Verificamos que você ainda não enviou sua documentação')).toBeVisible();
  await button(page, 'Enviar depois').click();
  await expect(page.getByRole('button', { name: /^Emitir/ })).toBeVisible();
});

test('lets customers whose documents were refused send them again, unless the account is locked', async ({
  page,
  sandbox,
}) => {
  for (const [name, mayResend] of [
    ['Gisele', 1],
    ['Hugo', 0],
  ] as const) {
    await signIn(page, sandbox.who(name));
    await expect(page.getByText('Saiba o motivo: "A foto do documento está ilegível."')).toBeVisible();
    await expect(button(page, 'Reenviar documentos')).toHaveCount(mayResend);
    if (mayResend) await button(page, 'Enviar depois').click();
    else await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
    await expect(page.getByLabel('CPF')).toBeVisible();
  }
});

test('leads a newly approved customer to the home page, even with a soft token enabled', async ({ page, sandbox }) => {
  const iara = sandbox.who('Iara');
  await holdSoftToken(page, iara);
  await signIn(page, iara);
  await button(page, 'Prosseguir').click();
  await expect(page.getByText('Este dispositivo já está com o token habilitado!')).toBeVisible();
  await page.locator('notice').getByRole('button', { name: 'Voltar' }).click();
  await button(page, 'Prosseguir').click();
  await expect(page.locator('page-dashboard-home')).toBeVisible();
});

test.describe("in a company's account", () => {
  test.use({ business: true, timezoneId: 'Europe/Lisbon' });

  test('lets an invited user choose a password and sign in from another time zone', async ({ page, sandbox }) => {
    const tania = sandbox.who('Tânia');
    await page.goto('/');
    await fillLogin(page, tania);
    await button(page, 'Entrar').click();

    await page.getByLabel('Senha com 6 dígitos numéricos').fill('246802');
    await page.getByLabel('Repetir Senha').fill('246802');
    await page.getByLabel('Data de Nascimento').fill('29/02/1992');
    await page.getByLabel('Pergunta de Segurança').fill('Onde nasceu sua avó');
    await page.getByLabel('Resposta de Segurança').fill('Porto Alegre');
    await button(page, 'Prosseguir').click();
    await expect(page.getByText('verifique os seguintes dados: Resposta de segurança')).toBeVisible();
    await page.getByLabel('Resposta de Segurança').fill('Olinda');
    await button(page, 'Prosseguir').click();

    await expect(page.getByText('Nova senha e dados para token cadastrados com sucesso!')).toBeVisible();
    expect(tania.user).toMatchObject({ password: '246802', birthdate: '1992-02-29', securityAnswer: 'Olinda' });
    await page.getByLabel('Senha', { exact: true }).fill('246802');
    await button(page, 'Entrar').click();
    await expect.poll(() => sandbox.state.sessions.size).toBe(1);
  });

  test("never asks an invited user for the account holder's documents", async ({ page, sandbox }) => {
    refuse(sandbox.who('Paulo').customer, 'O documento está vencido.');
    await signIn(page, sandbox.who('Renata'));
    await expect(page.getByText('Saiba o motivo: "O documento está vencido."')).toBeVisible();
    await expect(button(page, 'Reenviar documentos')).toHaveCount(0);

    Object.assign(sandbox.who('Paulo').customer, { status: 'WatingApproved', refusedReason: null, documentback: null });
    await button(page, 'Enviar depois').click();
    await page.getByLabel('Senha', { exact: true }).fill(sandbox.who('Renata').user.password);
    await button(page, 'Entrar').click();
    await expect(page.getByRole('heading', { name: 'Padaria Aurora' })).toBeVisible();
  });
});
