import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { button, choose, tap } from './actions.ts';
import { PASSWORD } from './sent-once.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

type Row = Record<string, unknown>;

/** Changes the server's responses to a call, so that something is missing or unknown. */
const changeResponse = (page: Page, call: string, change: (answer: Row & Row[]) => void) =>
  page.route(`**/api/${call}`, async (route) => {
    const response = await route.fetch();
    const answer = (await response.json()) as Row & Row[];
    change(answer);
    await route.fulfill({ response, json: answer });
  });

test('makes a purchase from a merchant without a document', async ({ page, sandbox }) => {
  await changeResponse(page, 'userdata/marketplace/customer-document/*', ({ customerReceiver }) => {
    delete (customerReceiver as Row)['cpf'];
  });
  const before = sandbox.state.sales.length;
  sandbox.state.partners[0].menu = [[{ title: 'Comprar', key: 'buy-transfer' }]];
  await holdSoftToken(page, sandbox.who('Xavier'));
  await signIn(page, sandbox.who('Xavier'));
  await tap(page, 'Comprar');
  await tap(page, 'Pagar com Orvane');
  await tap(page, 'Não mostrar novamente');
  await page.getByLabel('CPF/CNPJ do Parceiro').check();
  await page.getByLabel('CPF/CNPJ', { exact: true }).fill(sandbox.who('Quésia').user.cpf);
  await tap(page, 'Continuar');
  await page.getByLabel('Valor da compra').fill('5000');
  await tap(page, 'Continuar');
  await page.getByLabel(/Pagar tudo no parceiro/).check();
  await tap(page, 'Continuar');
  await expect(page.getByText('Resumo da compra')).toBeVisible();
  await tap(page, 'Continuar');
  await page.getByLabel('Senha de 6 dígitos numéricos').fill(PASSWORD);
  await tap(page, 'Continuar');
  await expect(page.getByText('Tudo certo!')).toBeVisible();
  expect(sandbox.state.sales).toHaveLength(before + 1);
});

test('lets a merchant decide on a sale whose buyer has no name', async ({ page, sandbox }) => {
  await changeResponse(page, 'transfers/buy-sell/sales-list-for-approval', (sales) => {
    for (const sale of sales) sale['customerName'] = null;
  });
  sandbox.state.partners[0].menu = [[{ title: 'Vender', key: 'sell-transfer' }]];
  await holdSoftToken(page, sandbox.who('Quésia'));
  await signIn(page, sandbox.who('Quésia'));
  await tap(page, 'Vender');
  await tap(page, 'Aprovações de Vendas');
  await page.getByRole('button', { name: 'Reprovar: Compra', exact: true }).first().click();
  await expect(page.getByText('Você está reprovando a compra.')).toBeVisible();
});

test('opens a coupon that does not say how it is redeemed', async ({ page, sandbox }) => {
  await changeResponse(page, 'customs/lecupom/list-tickets', (branches) => {
    for (const { tickets } of branches) for (const ticket of tickets as Row[]) delete ticket['template'];
  });
  await signIn(page, sandbox.who('Ana'));
  await tap(page, /^Benefícios/);
  await tap(page, 'Cupons de Desconto');
  await tap(page, 'Cupons Disponíveis');
  await tap(page, 'Cantina Aurora');
  await page
    .getByRole('button', { name: /^Resgatar: / })
    .first()
    .click();
  await expect(page.getByRole('heading', { name: 'Parabéns!' })).toBeVisible();
});

test('offers another attempt when a minor has no CPF, instead of loading forever', async ({ page, sandbox }) => {
  await changeResponse(page, `userdata/get-customer/${sandbox.who('Karina').customer.id}`, (minor) => {
    minor['cpf'] = null;
  });
  await holdSoftToken(page, sandbox.who('Ana'));
  await signIn(page, sandbox.who('Ana'));
  await tap(page, 'Opções');
  await tap(page, 'Autorização de Dependentes');
  await expect(button(page, 'Tentar novamente')).toBeVisible();
});

test('opens a shop when the response leaves out its CEP', async ({ page, sandbox }) => {
  await changeResponse(page, 'userdata/marketplace', (shop: Row) => {
    delete shop['zipcode'];
  });
  await signIn(page, sandbox.who('Ana'));
  await tap(page, 'Opções');
  await tap(page, 'Configurar Marketplace');
  await tap(page, 'Continuar');
  await page.getByLabel('Nome Comercial').fill('Doces da Ana');
  await page.getByLabel('Descrição').fill('Bolos e doces');
  await page.getByLabel('Telefone de contato').fill('11912345678');
  await page.getByLabel('CEP (endereço comercial)').fill('01310100');
  await tap(page, 'Prosseguir');
  await expect(page.getByLabel('Endereço Completo')).toBeVisible();
});

test('lets the customer choose the type of a Pix key when a contact has an unknown one', async ({ page, sandbox }) => {
  await changeResponse(page, 'userdata/contact/*', (contact: Row) => {
    contact['pixType'] = 'later';
  });
  await holdSoftToken(page, sandbox.who('Ana'));
  await signIn(page, sandbox.who('Ana'));
  await tap(page, 'Pix');
  await tap(page, 'Enviar PIX');
  await tap(page, 'Buscar contatos');
  await page.getByRole('button', { name: 'Carla' }).click();
  await choose(page, 'CPF ou CNPJ');
  await page.getByLabel('Valor:').fill('1000');
  await tap(page, 'Prosseguir');
  await expect(page.getByLabel('Chave:').last()).toHaveText('111.111.003-49');
});
