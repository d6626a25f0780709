import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { button, choose, goBack, tap } from './actions.ts';
import { signIn } from './sign-in.ts';

const heading = (page: Page, name: string) => page.getByRole('heading', { name }).last();

/** The cashback rule on the shop's page. */
const rule = (page: Page) => page.getByText('Regra de Cashback', { exact: true }).locator('+ p');

async function openSettings(page: Page) {
  await tap(page, 'Opções');
  await tap(page, 'Configurar Marketplace');
}

async function fillData(page: Page, site: string) {
  await page.getByLabel('Nome Comercial').fill('Doces <b>da Ana</b>');
  await page.getByLabel('Descrição').fill('x'.repeat(200));
  await page.getByLabel('Site').fill(site);
  await page.getByLabel('Telefone de contato').fill('11912345678');
  await page.getByLabel('CEP (endereço comercial)').fill('01310100');
  await tap(page, 'Prosseguir');
}

test('opens a shop in three steps, and shares its code', async ({ page, sandbox }) => {
  const { customer } = sandbox.who('Ana');
  await signIn(page, sandbox.who('Ana'));
  await openSettings(page);
  await tap(page, 'Continuar');
  await fillData(page, 'doces.example');
  await expect(page.getByLabel('Endereço Completo')).toHaveValue('Avenida Paulista');
  expect(customer.marketplace).toMatchObject({ site: 'https://doces.example', phone: '11912345678' });
  expect(customer.marketplace!.description).toHaveLength(150);

  // The shop exists by now, so the first step updates it.
  await tap(page, 'Voltar');
  await page.getByLabel('Descrição').fill('Bolos e doces');
  await tap(page, 'Prosseguir');
  await page.getByLabel('Número').fill('77');
  await tap(page, 'Prosseguir');
  await choose(page, /^10%/);
  await tap(page, 'Prosseguir');
  await expect(heading(page, 'Doces <b>da Ana</b>')).toBeVisible();
  await expect(page.getByText('01310-100 Avenida Paulista, nº 77, bairro Bela Vista')).toBeVisible();
  await expect(rule(page)).toHaveText(/^10% em compras/);
  expect(customer.marketplace).toMatchObject({
    description: 'Bolos e doces',
    site: 'https://doces.example',
    addressNumber: '77',
    cashbackRuleId: 'rule-10',
  });
  const [file] = await Promise.all([page.waitForEvent('download'), tap(page, 'Compartilhar')]);
  expect(file.suggestedFilename()).toBe('qrcode.png');
  await expect(page.locator('ion-nav > .ion-page')).toHaveCount(2);
});

test('updates a shop whose creation got no response, and refuses a script as the address of its website', async ({
  page,
  sandbox,
}) => {
  await signIn(page, sandbox.who('Ana'));
  await openSettings(page);
  await tap(page, 'Continuar');
  await fillData(page, 'javascript:alert(1)//https://doces.example');
  await expect(page.getByText('A URL informada é inválida.')).toBeVisible();
  await page.getByLabel('Site').fill('');
  sandbox.failNext('POST userdata/marketplace', { answer: 'cut', done: true });
  await tap(page, 'Prosseguir');
  await expect(page.locator('.toast-error, .toast-serverError')).toBeVisible();
  await tap(page, 'Prosseguir');
  await expect(page.getByText('Já foi criado um marketplace')).toBeVisible();
  await tap(page, 'Prosseguir');
  await expect(page.getByLabel('Endereço Completo')).toHaveValue('Avenida Paulista');

  // A shop that is left at this step has no address and no cashback rule.
  await tap(page, 'Cancelar');
  sandbox.failNext('POST userdata/qr-code-payment/common', { answer: { status: 500 } });
  await tap(page, 'Configurar Marketplace');
  await expect(page.getByText('Endereço', { exact: true }).locator('+ p')).toHaveText('-');
  await expect(page.getByText('Ocorreu um erro ao exibir QRCode para compartilhamento.')).toBeVisible();
  await expect(button(page, 'Compartilhar')).toBeDisabled();
  await tap(page, 'Tentar novamente');
  await expect(page.getByAltText('QRCode')).toBeVisible();
  await tap(page, 'Compartilhar');
  await expect(page.getByRole('alertdialog')).toContainText('Você precisa completar suas informações de marketplace');
  await tap(page, 'Sim');
  await expect(page.getByLabel('Nome Comercial')).toHaveValue('Doces <b>da Ana</b>');
});

test('updates the shop, and keeps its address in line with the CEP', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Quésia'));
  await openSettings(page);
  await tap(page, 'Continuar');
  await tap(page, 'editar');
  await page.getByLabel('Nome Comercial').fill('Empório Novo');
  // The shop may keep the landline that it has, but a new number has to be a mobile one.
  await page.getByLabel('Telefone de contato').fill('1133334444');
  await tap(page, 'Prosseguir');
  await expect(page.getByText('incluindo o digito “9”')).toBeVisible();
  await page.getByLabel('Telefone de contato').fill('1133330000');
  await tap(page, 'Prosseguir');
  await expect(page.getByLabel('Número')).toHaveValue('1500');
  await tap(page, 'Voltar');

  // A new CEP replaces the street and clears the number; the old CEP brings both back.
  for (const [cep, number] of [
    ['20040002', ''],
    ['01310100', '1500'],
    ['20040002', ''],
  ]) {
    await page.getByLabel('CEP (endereço comercial)').fill(cep);
    await tap(page, 'Prosseguir');
    await expect(page.getByLabel('Endereço Completo')).toHaveValue(number ? 'Avenida Paulista' : 'Avenida Rio Branco');
    await expect(page.getByLabel('Número')).toHaveValue(number);
    await tap(page, 'Voltar');
  }
  await tap(page, 'Prosseguir');
  await expect(page.getByLabel('Endereço Completo')).toHaveValue('Avenida Rio Branco');
  await page.getByLabel('Número').fill('9');
  await tap(page, 'Prosseguir');
  await expect(heading(page, 'Ofereça cashback')).toBeVisible();

  // A CEP that is changed on the address page also changes on the first page.
  await tap(page, 'Voltar');
  await page.getByLabel('CEP', { exact: true }).fill('01310100');
  await page.getByLabel('Número').fill('10');
  await expect(page.getByLabel('Endereço Completo')).toHaveValue('Avenida Paulista');
  await tap(page, 'Prosseguir');
  await expect(heading(page, 'Ofereça cashback')).toBeVisible();
  await goBack(page, 2);
  await expect(page.getByLabel('CEP (endereço comercial)')).toHaveValue('01310-100');
  await tap(page, 'Prosseguir');
  await expect(page.getByLabel('Número')).toHaveValue('10');
  await goBack(page, 2);
  await expect(heading(page, 'Empório Novo')).toBeVisible();
  await expect(page.getByText('01310-100 Avenida Paulista, nº 10, bairro Bela Vista')).toBeVisible();
});

test('replaces an ended cashback rule, but not an active one while sales are pending', async ({ page, sandbox }) => {
  const shop = sandbox.who('Quésia').customer.marketplace!;
  shop.cashbackRuleId = 'rule-old';
  await signIn(page, sandbox.who('Quésia'));
  await openSettings(page);
  await tap(page, 'Continuar');
  const openRule = async () => {
    await tap(page, 'editar');
    await tap(page, 'Prosseguir');
    await expect(page.getByLabel('Número')).toHaveValue('1500');
    await tap(page, 'Prosseguir');
  };
  await openRule();
  await tap(page, 'Entendi');
  await tap(page, 'Prosseguir');
  await expect(page.getByText('Por favor, verifique os seguintes dados:')).toContainText('Regra de Cashback');
  await choose(page, /^5%/);
  await tap(page, 'Prosseguir');
  await expect(rule(page)).toHaveText('5% em qualquer compra');

  sandbox.failNext('GET transfers/buy-sell/sales-list-for-approval', { answer: { status: 500 } });
  await openRule();
  await tap(page, 'Tentar novamente');
  await expect(page.getByText('Você não pode alterar a regra de cashback')).toBeVisible();
  await expect(page.locator('ion-select')).toHaveClass(/select-disabled/);
  await tap(page, 'Prosseguir');
  await expect(page.getByText('Regra de cashback salva com sucesso!').last()).toBeVisible();
  expect(shop.cashbackRuleId).toBe('rule-5');
});
