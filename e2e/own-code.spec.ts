import type { Page } from '@playwright/test';
import { balanceOf } from '../sandbox/ledger.ts';
import type { Sandbox } from '../sandbox/sandbox.ts';
import { expect, test } from './fixtures.ts';
import { button, goBack, tap } from './actions.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

const SCANNED_CODE = 'The camera sees this, and the test says whose code it is.';
test.use({
  cameraShows: { text: SCANNED_CODE, format: 'QRCode' },
  permissions: ['geolocation', 'clipboard-read', 'clipboard-write'],
});

const CREATE = 'POST userdata/qr-code-payment/common';

async function openCode(page: Page, { who }: Sandbox) {
  await signIn(page, who('Ana'));
  await tap(page, 'Opções');
  await tap(page, 'QRCode');
}

test('a code with an amount is copied, shared, and paid by another customer', async ({ page, sandbox }) => {
  await openCode(page, sandbox);
  await page.getByLabel('Digite um valor').fill('4250');
  await button(page, 'Continuar').dblclick();
  await expect(page.getByText('Valor: R$ 42,50')).toBeVisible();
  const code = sandbox.state.paymentCodes.at(-1)!;
  await tap(page, 'copiar');
  await expect(page.getByText('Código do QrCode copiado com sucesso!')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(code.hash);
  const [file] = await Promise.all([page.waitForEvent('download'), tap(page, 'Compartilhar QRCode')]);
  expect(file.suggestedFilename()).toBe('qrcode.png');
  await expect(page.getByText('QRCode compartilhado com sucesso!')).toBeVisible();
  await tap(page, 'Voltar');
  await expect(page.getByLabel('Digite um valor')).toHaveValue('42,50');

  code.hash = SCANNED_CODE;
  const before = balanceOf(sandbox.state, sandbox.who('Ana').customer);
  await holdSoftToken(page, sandbox.who('Carla'));
  await signIn(page, sandbox.who('Carla'));
  await tap(page, 'Pagar Contas');
  await tap(page, 'Pagar com QRCode');
  await tap(page, 'Continuar');
  await expect(page.getByLabel('Valor a pagar')).toHaveValue('R$ 42,50');
  await tap(page, 'Confirmar Pagamento');
  await page.getByLabel('Digite sua senha').fill('135790');
  await tap(page, 'Confirmar Pagamento');
  await expect(page.getByText('Pagamento efetuado com sucesso!')).toBeVisible();
  expect(balanceOf(sandbox.state, sandbox.who('Ana').customer)).toBe(before + 42_50);
});

test('the payer chooses the amount if the code has none; a failure keeps the form open', async ({ page, sandbox }) => {
  await openCode(page, sandbox);
  const amount = page.getByLabel('Digite um valor');
  await amount.fill('000');
  await tap(page, 'Continuar');
  await expect(page.getByText('O valor mínimo aceito é R$0,01')).toBeVisible();
  await amount.fill('');
  for (const answer of [{ status: 500 }, 'half', 'cut'] as const) {
    sandbox.failNext(CREATE, { answer });
    await tap(page, 'Continuar');
    await expect(page.locator('.toast-error, .toast-serverError')).toBeVisible();
    await expect(amount).toBeVisible();
  }
  await tap(page, 'Continuar');
  await expect(page.getByText('Valor: será definido pelo pagador')).toBeVisible();
  expect(sandbox.state.paymentCodes.at(-1)).toMatchObject({ amount: null, receiver: sandbox.who('Ana').customer });
});

test('receiving money from other banks leads to Pix, and needs a soft token', async ({ page, sandbox }) => {
  await openCode(page, sandbox);
  await tap(page, 'PIX QRCode para recebimentos');
  await expect(page.getByRole('alertdialog')).toContainText('Você precisa habilitar o seu Token');
  await tap(page, 'Voltar');
  await expect(page.getByLabel('Digite um valor')).toBeVisible();

  await holdSoftToken(page, sandbox.who('Ana'));
  await openCode(page, sandbox);
  await tap(page, 'PIX QRCode para recebimentos');
  await tap(page, 'Não exibir novamente');
  await expect(button(page, 'Criar QRCode PIX Estático')).toBeVisible();
  await goBack(page, 2);
  await tap(page, 'PIX QRCode para recebimentos');
  await expect(button(page, 'Criar QRCode PIX Estático')).toBeVisible();
});
