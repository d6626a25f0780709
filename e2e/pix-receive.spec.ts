import type { Page } from '@playwright/test';
import { balanceOf } from '../sandbox/ledger.ts';
import type { Sandbox } from '../sandbox/sandbox.ts';
import { type KeyInfo, clientsOf, pixOrder } from '../sandbox/testing.ts';
import { expect, test } from './fixtures.ts';
import { tap } from './actions.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

test.use({ permissions: ['geolocation', 'clipboard-read', 'clipboard-write'] });

async function openPix(page: Page, { who }: Sandbox) {
  await holdSoftToken(page, who('Ana'));
  await signIn(page, who('Ana'));
  await tap(page, 'Pix');
}

async function chooseKey(page: Page, key: string) {
  await page.getByText('Selecione uma opção').click();
  await page.getByRole('radio', { name: key }).click();
}

/** Another customer reads the code and pays what it asks for. */
async function payAsCarla(sandbox: Sandbox, textContent: string) {
  interface Decoded {
    keyData: KeyInfo;
    brCodeData: { decodedData: { value: number; payload?: { txid: string; valor: { original: string } } } };
  }
  const send = await clientsOf(sandbox).withToken('Carla');
  const { keyData, brCodeData } = (await send<Decoded>('POST pix/brcode/decode', { textContent })).data;
  const { value, payload } = brCodeData.decodedData;
  const terms = payload
    ? { amount: payload.valor.original, initiationForm: 'QRDN', receiverReconciliationIdentifier: payload.txid }
    : { amount: value, initiationForm: 'QRES' };
  return (await send('POST pix/transfer/v2', pixOrder(keyData, terms))).status;
}

test('receives money with a static code, and lists it in the statement', async ({ page, sandbox }) => {
  await openPix(page, sandbox);
  await tap(page, 'Receber PIX');
  await tap(page, 'Não exibir novamente');
  await tap(page, 'Criar QRCode PIX Estático');
  await expect(page.getByText('verifique os seguintes dados: Chave')).toBeVisible();
  await chooseKey(page, 'CPF/CNPJ: 11111100187');
  await tap(page, 'Criar QRCode PIX Estático');
  await expect(page.getByText('O valor do pix deve ser entre R$ 0,01 e R$ 50.000,00')).toBeVisible();
  await page.getByLabel('Valor:').fill('12,30');
  await page.getByLabel('Descrição:').fill('Bolo de fubá');
  await tap(page, 'Criar QRCode PIX Estático');

  await expect(page.getByText('QRCode PIX e Linkcriados com sucesso')).toBeVisible();
  await tap(page, 'Copiar Link');
  await expect(page.getByText('Link do QRCode copiado com sucesso!')).toBeVisible();
  const text = await page.evaluate(() => navigator.clipboard.readText());
  expect(text).toContain('Bolo de fub');
  const [file] = await Promise.all([page.waitForEvent('download'), tap(page, 'Compartilhar')]);
  expect(file.suggestedFilename()).toBe('qrcode.png');
  await expect(page.getByText('QRCode PIX compartilhado com sucesso!')).toBeVisible();

  expect(await payAsCarla(sandbox, text)).toBe(200);
  await tap(page, 'Novo Recebimento');
  await tap(page, 'Continuar');
  await page.getByRole('button', { name: 'Saldo da Conta' }).click();
  await expect(page.getByRole('button', { name: 'Saldo: R$ 8.553,05' })).toBeVisible();

  await tap(page, 'Pix');
  await tap(page, 'Extrato PIX');
  await tap(page, 'Continuar');
  const today = new Date().toLocaleDateString('pt-BR', { timeZone: 'America/Sao_Paulo' });
  for (const label of ['Data de início', 'Data de término']) await page.getByLabel(label).fill(today);
  await tap(page, 'Prosseguir');
  await expect(page.getByRole('button', { name: 'Recebido de Carla Moreira Dias' })).toContainText('R$12,30');
});

test('loads the keys again after a failure, and deselects a key that was deleted in the meantime', async ({
  page,
  sandbox,
}) => {
  await openPix(page, sandbox);
  await tap(page, 'Receber PIX');
  sandbox.failNext('POST pix/dict/all-keys', { answer: 'cut' });
  await tap(page, 'Continuar');
  await tap(page, 'Tentar novamente');
  await chooseKey(page, 'CPF/CNPJ: 11111100187');
  await tap(page, 'QRCode PIX Dinâmico');
  const charge = page.locator('page-dashboard-pix-recebimento-qrcode-02b-recebimento-dinamico');
  await charge.waitFor();
  sandbox.state.pixKeys = sandbox.state.pixKeys.filter(({ key }) => key !== '11111100187');
  await tap(page, 'QRCode PIX Estático');
  await expect(charge).toHaveCount(0);
  await page.getByLabel('Valor:').fill('12,30');
  await tap(page, 'Criar QRCode PIX Estático');
  await expect(page.getByText('verifique os seguintes dados: Chave')).toBeVisible();
});

test('creates a charge for a named payer, receives the money, and leaves no form behind', async ({ page, sandbox }) => {
  await openPix(page, sandbox);
  await tap(page, 'Receber PIX');
  await tap(page, 'Continuar');
  await chooseKey(page, 'CPF/CNPJ: 11111100187');
  await tap(page, 'QRCode PIX Dinâmico');
  const form = page.locator('page-dashboard-pix-recebimento-qrcode-02b-recebimento-dinamico');
  await form.getByText('Selecione uma opção').click();
  await page.getByRole('radio', { name: 'E-Mail: ana@example.com' }).click();
  await expect(page.locator('ion-select').first()).toContainText('11111100187');

  await form.getByLabel('Valor:').fill('80,00');
  await form.getByLabel('Nome do devedor').fill('Carla');
  await form.getByLabel('CPF/CNPJ do devedor').fill('999999920');
  await tap(page, 'Criar QRCode PIX Dinâmico');
  await expect(page.getByText('verifique os seguintes dados: Nome, CPF/CNPJ')).toBeVisible();
  await form.getByLabel('Nome do devedor').fill('Oficina Boreal');
  await form.getByLabel('CPF/CNPJ do devedor').fill('99999992000170');
  await tap(page, 'Criar QRCode PIX Dinâmico');

  await expect(page.getByText('QRCode Dinâmico e Link')).toBeVisible();
  const charge = sandbox.state.charges.at(-1)!;
  expect(charge).toMatchObject({
    amount: 80_00,
    key: { key: 'ana@example.com' },
    debtor: { name: 'Oficina Boreal', document: '99999992000170' },
  });
  await tap(page, 'Copiar Link');
  await expect(page.getByText('Link do QRCode copiado com sucesso!')).toBeVisible();
  const text = await page.evaluate(() => navigator.clipboard.readText());
  expect(await payAsCarla(sandbox, text)).toBe(200);
  expect(balanceOf(sandbox.state, sandbox.who('Ana').customer)).toBe(8_620_75);

  await tap(page, 'Voltar');
  await expect(page.getByText('Crie e compartilhe um QRCode')).toBeVisible();
  await expect(page.locator('receive-form')).toHaveCount(0);
});
