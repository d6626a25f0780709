import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { failure, tap } from './actions.ts';
import { signIn } from './sign-in.ts';

const LOAD = 'GET userdata/customer/privacy-settings';
const SAVE = 'POST userdata/customer/privacy-settings';

async function openPrivacy(page: Page) {
  await tap(page, 'Opções');
  await tap(page, 'Central de Privacidade');
}

async function openSwitches(page: Page) {
  await openPrivacy(page);
  await tap(page, 'Configurações de Privacidade');
  await tap(page, 'Geral');
}

const toggle = (page: Page, name: string) => page.getByRole('switch', { name });

test('saves a switch at once, and shows the stored value again after a failure', async ({ page, sandbox }) => {
  const { customer } = sandbox.who('Ana');
  const before = customer.privacy;
  await signIn(page, sandbox.who('Ana'));
  await openSwitches(page);
  await expect(toggle(page, 'Push e SMS')).toBeChecked();
  expect(customer.privacy).toBe(before);

  await toggle(page, 'Push e SMS').click();
  await expect.poll(() => customer.privacy).toEqual({ ...before, promoPush: false, promoSms: false });
  await expect(toggle(page, 'Push e SMS')).not.toBeChecked();

  sandbox.failNext(SAVE, { answer: { status: 500 }, delay: 1000 });
  await toggle(page, 'Ligação').click();
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await expect(failure(page)).toBeVisible();
  await expect(toggle(page, 'Ligação')).not.toBeChecked();
  expect(customer.privacy.promoCall).toBe(false);

  sandbox.failNext(SAVE, { answer: 'half', done: true });
  await toggle(page, 'Modo de privacidade total').click();
  await expect(failure(page)).toBeVisible();
  await expect(toggle(page, 'Modo de privacidade total')).toBeChecked();
  expect(customer.privacy).toEqual({ ...before, promoPush: false, promoSms: false, totalPrivacyMode: true });
});

test('does not overwrite choices that failed to load, and treats those never made as switched off', async ({
  page,
  sandbox,
}) => {
  const { customer } = sandbox.who('Ana');
  Object.assign(customer.privacy, { promoCall: null, totalPrivacyMode: undefined });
  const before = customer.privacy;
  await signIn(page, sandbox.who('Ana'));
  for (let times = 0; times < 2; times++) sandbox.failNext(LOAD, { answer: { status: 500 } });
  await openSwitches(page);
  await expect(failure(page)).toBeVisible();
  await Promise.all([page.waitForResponse(/privacy-settings/), tap(page, 'Tentar novamente')]);
  await expect(toggle(page, 'Whatsapp')).toHaveCount(0);
  expect(customer.privacy).toBe(before);

  await tap(page, 'Tentar novamente');
  await toggle(page, 'Whatsapp').click();
  await expect(toggle(page, 'E-mail')).toBeChecked();
  await expect
    .poll(() => customer.privacy)
    .toEqual({
      ...before,
      promoCall: false,
      totalPrivacyMode: false,
      promoWhatsapp: true,
    });
});

test("requests the customer's stored data, and shares the accepted terms", async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  await openPrivacy(page);
  await tap(page, 'Portabilidade de Dados');
  await expect(page.getByRole('alertdialog')).toContainText('não podemos cumprir o pedido de portabilidade');
  await tap(page, 'Entendi');
  await tap(page, 'Acessar Termos');
  await Promise.all([page.waitForEvent('download'), tap(page, 'Termos e Condições de Uso')]);
  await tap(page, 'Voltar');

  sandbox.failNext('POST userdata/customer/request-usage-data', { answer: { status: 500 } });
  await tap(page, 'Acesso aos Meus Dados');
  await tap(page, 'SOLICITAR');
  await expect(failure(page)).toContainText('Ainda não recebemos a confirmação da sua solicitação.');
  expect(sandbox.state.outbox).toEqual([]);
  await tap(page, 'Acesso aos Meus Dados');
  await tap(page, 'SOLICITAR');
  await expect(page.getByText('Sua solicitação já foi enviada e está sendo analisada!')).toBeVisible();
  expect(sandbox.state.outbox).toHaveLength(1);
  await tap(page, 'Entendi!');
  await expect(page.getByRole('heading', { name: 'Opções' })).toBeVisible();
});
