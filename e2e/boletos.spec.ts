import type { Page } from '@playwright/test';
import { payBoleto } from '../sandbox/areas/boleto/boleto.ts';
import { expect, test } from './fixtures.ts';
import { button, choose, tap } from './actions.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

test.use({
  startsAt: '2026-03-10T12:00:00-03:00',
  permissions: ['geolocation', 'clipboard-read', 'clipboard-write'],
});

const ISSUE = 'POST boleto/create';

async function openForm(page: Page) {
  await tap(page, 'Emitir Cobrança');
  await page.getByText('O prazo de compensação é de D').waitFor();
  await tap(page, 'Emitir Boleto Bancário');
  await page.getByText('Vincule um contato ao boleto').waitFor();
}

async function fill(page: Page, { amount = '15000', due = '20/03/2026' } = {}) {
  await page.getByLabel('Descrição do boleto').fill('Aula de violão');
  await page.getByLabel('Data do vencimento').fill(due);
  await page.getByLabel('Valor a ser pago').fill(amount);
}

async function pickContact(page: Page, name: string) {
  await page.getByRole('button', { name: /^Contato/ }).click();
  await page.locator('page-util-select').getByRole('button', { name }).click();
  await page.locator('page-util-select').waitFor({ state: 'detached' });
}

test('issues a boleto to a contact who is added on the way', async ({ page, sandbox }) => {
  test.slow(); // a long form
  const { customer } = sandbox.who('Ana');
  await signIn(page, sandbox.who('Ana'));
  await tap(page, 'Emitir Cobrança');
  await page.getByLabel('Não exibir esta tela novamente').check();
  await tap(page, 'Emitir Boleto Bancário');
  await fill(page);

  await tap(page, 'Ou cadastre um novo contato');
  await tap(page, 'Cancelar');
  await tap(page, 'Continuar cadastrando');
  await page.getByLabel('Nome ou Razão Social').fill('Ateliê 7 Mares');
  await page.getByLabel('CPF ou CNPJ').fill('99999996000158');
  await page.getByLabel('Data de nascimento').fill('05/03/1990');
  await page.getByLabel('CEP').fill('01310100');
  await page.getByLabel('CEP').blur();
  await expect(page.getByLabel('Cidade')).toHaveValue('São Paulo');
  await page.getByLabel('Número', { exact: true }).fill('7');
  await button(page, 'Salvar contato').dblclick();
  await page.getByText('Contato cadastrado com sucesso!').click();
  await expect(page.getByRole('button', { name: 'Contato Ateliê 7 Mares' })).toBeVisible();
  expect(customer.contacts.slice(3)).toEqual([
    {
      id: expect.any(String),
      name: null,
      businessName: 'Ateliê 7 Mares',
      cnpj: '99999996000158',
      birthdate: '1990-03-05',
      zipCode: '01310100',
      addressLine1: expect.any(String),
      addressLine3: '7',
      neighbourhood: expect.any(String),
      city: 'São Paulo',
      state: 'SP',
      accountType: '0',
    },
  ]);

  const issued = sandbox.state.boletos.length;
  await button(page, 'Emitir Boleto Bancário').dblclick();
  await expect(page.getByText('Boleto emitido com sucesso!')).toBeVisible();
  await expect(page.locator('detail-rows')).toContainText('Ana Ribeiro Campos');
  await expect(page.locator('detail-rows')).toContainText('20/03/2026');
  const [boleto, ...others] = sandbox.state.boletos.slice(issued);
  expect(others).toEqual([]);
  expect(boleto).toMatchObject({ type: 'billing', amount: 150_00, dueDate: '2026-03-20', payer: 'Ateliê 7 Mares' });
  await tap(page, 'Copiar');
  await page.getByText('Linha digitável copiada com sucesso!').click();
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  expect(copied).toMatch(/^\d{5}\.\d{5} \d{5}\.\d{6} \d{5}\.\d{6} \d \d{14}$/);
  const [file] = await Promise.all([page.waitForEvent('download'), tap(page, 'Gerar PDF')]);
  expect(file.suggestedFilename()).toMatch(/\.pdf$/);

  // The form is gone from the page stack, and the intro is not shown again.
  await tap(page, 'Voltar');
  await expect(page.getByText('O prazo de compensação é de D')).toBeVisible();
  await tap(page, 'Voltar');
  await tap(page, 'Emitir Cobrança');
  await expect(page.getByText('Vincule um contato ao boleto')).toBeVisible();
});

test('names the details that a contact lacks, and keeps the form for another contact', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  await openForm(page);
  await tap(page, 'Emitir Boleto Bancário');
  await expect(page.getByText('dados: Descrição, Data de vencimento, Valor, Contato')).toBeVisible();
  await fill(page, { amount: '499', due: '09/03/2026' });
  await pickContact(page, 'Zeca da Feira');
  await tap(page, 'Emitir Boleto Bancário');
  await expect(page.getByText('O valor mínimo aceito é R$5,00')).toBeVisible();
  await expect(page.getByText('A data mínima aceita é 10/03/2026')).toBeVisible();
  await fill(page);

  for (const [name, missing] of [
    ['Zeca da Feira', 'o CPF ou CNPJ do contato é obrigatório'],
    ['Mercearia Cometa Ltda', 'o endereço do contato é obrigatório'],
  ]) {
    await pickContact(page, name);
    await tap(page, 'Emitir Boleto Bancário');
    await expect(page.getByText(missing)).toBeVisible();
  }
  await pickContact(page, 'Carla Moreira Dias');
  await tap(page, 'Emitir Boleto Bancário');
  await expect(page.getByText('Boleto emitido com sucesso!')).toBeVisible();
  expect(sandbox.state.boletos.at(-1)).toMatchObject({ payer: 'Carla Moreira Dias', message: 'Aula de violão' });
});

test('closes the form when the amount exceeds a limit', async ({ page, sandbox }) => {
  sandbox.who('Ana').customer.dailyMaximums = { 'billet-billing': 100_00 };
  await signIn(page, sandbox.who('Ana'));
  await openForm(page);
  await fill(page);
  await pickContact(page, 'Carla Moreira Dias');
  await tap(page, 'Emitir Boleto Bancário');
  await expect(page.getByText('O valor do boleto de cobrança ultrapassou o limite')).toBeVisible();
  await tap(page, 'Entendi');
  await expect(page.getByText('O prazo de compensação é de D')).toBeVisible();
});

test('asks before issuing a second boleto after a lost response', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  await openForm(page);
  await fill(page);
  await pickContact(page, 'Carla Moreira Dias');
  const issued = sandbox.state.boletos.length;
  sandbox.failNext(ISSUE, { answer: 'cut', done: true });
  await tap(page, 'Emitir Boleto Bancário');
  await expect(page.getByText('Ainda não recebemos a confirmação')).toBeVisible();
  await tap(page, 'Fechar');
  await tap(page, 'Emitir Boleto Bancário');
  await expect(page.getByText('se enviar novamente, a operação pode acontecer duas vezes')).toBeVisible();
  expect(sandbox.state.boletos).toHaveLength(issued + 1);
  await tap(page, 'Ver boletos');
  await expect(page.getByText('Escolha o período')).toBeVisible();
});

test("labels the phone's calendar in Portuguese for screen readers", async ({ page, sandbox }) => {
  await page.addInitScript(() => Object.assign(window, { Ionic: { platforms: ['capacitor', 'mobile'] } }));
  await signIn(page, sandbox.who('Ana'));
  await openForm(page);
  await page.getByLabel('Data do vencimento').press('Enter');
  await expect(page.getByRole('dialog', { name: 'Calendário' })).toBeVisible();
  await expect(button(page, 'Hoje, terça-feira, 10 de março')).toBeVisible();
  await tap(page, 'Próximo mês');
  await tap(page, 'segunda-feira, 20 de abril');
  await expect(button(page, 'Mês anterior')).toBeEnabled();
  await tap(page, 'Escolher o mês e o ano');
  for (const name of ['Mês', 'Ano']) await expect(page.getByRole('slider', { name, exact: true })).toBeVisible();
  await tap(page, 'Escolher o dia');
  await tap(page, 'Selecionar');
  await expect(page.getByLabel('Data do vencimento')).toHaveValue('20/04/2026');
});

test('after 8 p.m. a boleto is due on the next day at the earliest', async ({ page, sandbox }) => {
  await page.clock.setSystemTime('2026-03-10T20:00:01-03:00');
  await signIn(page, sandbox.who('Ana'));
  await openForm(page);
  await fill(page, { due: '10/03/2026' });
  await tap(page, 'Emitir Boleto Bancário');
  await expect(page.getByText('A data mínima aceita é 11/03/2026')).toBeVisible();
});

test('saves a contact only if its Pix key is found', async ({ page, sandbox }) => {
  const { customer } = sandbox.who('Ana');
  await holdSoftToken(page, sandbox.who('Ana'));
  await signIn(page, sandbox.who('Ana'));
  await openForm(page);
  await tap(page, 'Ou cadastre um novo contato');
  await page.getByLabel('Nome ou Razão Social').fill('Lúcia Prado Sá');
  for (const [kind, key, answer] of [
    ['E-mail', 'ninguem@example.com', 'Essa chave PIX não existe.'],
    ['E-mail', 'consultas@example.com', 'seu PIX está indisponível até amanhã'],
    ['Número do Celular', '11988880000', 'Contato cadastrado com sucesso!'],
  ]) {
    await choose(page, kind);
    await page.getByLabel('Chave:').fill(key);
    await tap(page, 'Salvar contato');
    await expect(page.getByText(answer)).toBeVisible();
  }
  expect(customer.contacts.slice(3)).toMatchObject([{ name: 'Lúcia Prado Sá', pixKey: '5511988880000' }]);
});

test('shows the boletos of a period as a chart and a list, and downloads one as a PDF', async ({ page, sandbox }) => {
  const { state } = sandbox;
  const ofAna = state.boletos.filter(({ owner }) => owner === sandbox.who('Ana').customer);
  payBoleto(state, ofAna.at(-1)!);
  await signIn(page, sandbox.who('Ana'));
  await tap(page, 'Consultas');
  await tap(page, 'Boletos bancários emitidos');

  await page.getByLabel('Data de início').fill('08/03/2026');
  await page.getByLabel('Data de término').fill('10/03/2026');
  await tap(page, 'Prosseguir');
  await expect(page.getByText('Nenhum boleto emitido nesse período.')).toBeVisible();

  await page.getByLabel('Data de início').fill('10/12/2025');
  sandbox.failNext('GET boleto/get-billets', { answer: 'half' });
  const answered = page.waitForResponse('**/get-billets?*');
  await tap(page, 'Prosseguir');
  await answered;
  await expect(page.getByRole('status', { name: 'Carregando' })).toHaveCount(0);
  expect(await page.getByText('Nenhum boleto emitido nesse período.').count()).toBe(0);
  await expect(page.getByLabel('Data de início')).toHaveValue('10/12/2025');
  await tap(page, 'Prosseguir');

  const chart = page.locator('line-chart');
  await expect(chart.locator('canvas')).toHaveAttribute('style', /height/); // it has been drawn
  const spans = ['05/12 a 20/12', '21/12 a 05/01', '06/01 a 21/01', '22/01 a 06/02', '07/02 a 22/02', '23/02 a 10/03'];
  await expect(chart.getByRole('rowheader')).toHaveText(spans);
  const values = ['R$ 320,00', 'R$ 0,00', 'R$ 500,00', 'R$ 145,90', 'R$ 1.250,00', 'R$ 966,50'];
  await expect(chart.getByRole('cell')).toHaveText(values);
  await chart.locator('canvas').tap({ position: { x: 30, y: 60 } });
  await expect(chart.locator('p')).toHaveText('05/12 a 20/12 R$ 320,00');

  const rows = page.locator('page-dashboard-consultas-boletos-emitidos-02-listagem .list button');
  await expect(rows).toHaveCount(6);
  await expect(rows.nth(0)).toContainText('Pago');
  await expect(rows.nth(1)).toContainText('Compensando');
  await expect(rows.nth(3)).toContainText('Não pago');
  await page.clock.runFor(3000);
  await expect(page.getByText('Selecione um boleto para baixar o PDF')).toBeVisible();
  await rows.nth(3).click();
  const [file] = await Promise.all([page.waitForEvent('download'), tap(page, 'Baixar PDF')]);
  expect(file.suggestedFilename()).toMatch(/\.pdf$/);
  await expect(page.getByText('PDF gerado com sucesso!')).toBeVisible();
});
