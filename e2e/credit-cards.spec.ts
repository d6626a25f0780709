import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/sandbox.ts';
import { expect, test as base } from './fixtures.ts';
import { button, leadTo, openTab, tap } from './actions.ts';
import { PASSWORD, type Sent, sendsOnce } from './sent-once.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

const NUMBER = '5555555555554444';

/** Signs a customer in with a soft token, and opens a page that no menu leads to. */
async function open(page: Page, sandbox: Sandbox, name = 'Ana', target = 'DashboardServicosCartoesCreditoMenuPage') {
  await leadTo(page, 'indicar-amigos', target);
  await holdSoftToken(page, sandbox.who(name));
  await signIn(page, sandbox.who(name));
  await openTab(page, 'Serviços');
  await tap(page, 'Indicar Amigos');
}

/** The amount of the test purchase, as the bank's text message names it: "1,50". */
const debited = ({ state }: Sandbox) => /R\$\s(\d,\d\d)/.exec(state.outbox.at(-1)!.text)![1];

async function fillCard(page: Page, sandbox: Sandbox, name: string) {
  await page.getByLabel('Número do Cartão').fill(NUMBER);
  await page.getByLabel('Nome Impresso no Cartão').fill('BRUNO T LIMA');
  await page.getByLabel('Data de Validade').fill('1229');
  await page.getByLabel('CVV').fill('123');
  await page.getByLabel('Telefone celular para contato').fill('11987654321');
  await page.getByLabel('CPF').fill(sandbox.who(name).user.cpf);
}

const stored = (page: Page) => page.evaluate(() => JSON.stringify(localStorage));

base('registers a first card, confirms it, and adds money with it', async ({ page, sandbox }) => {
  await open(page, sandbox, 'Bruno');
  await tap(page, 'Cash-in por Cartão');
  await expect(page.locator('.toast-tip')).toContainText('Você precisa cadastrar e ativar um cartão de crédito');
  await tap(page, 'Cadastrar Cartão de Crédito');
  await expect(page.getByText('Nenhum cartão registrado.')).toBeVisible();
  await tap(page, 'Cadastrar Cartão');
  await fillCard(page, sandbox, 'Ana');
  await expect(page.getByLabel('Bandeira')).toHaveValue('Mastercard');
  await tap(page, 'Prosseguir');
  await expect(page.locator('.toast-error')).toContainText('Você deve ser o proprietário do cartão de crédito.');
  expect(sandbox.who('Bruno').customer.creditCards).toEqual([]);

  await page.getByLabel('CPF').fill(sandbox.who('Bruno').user.cpf);
  await tap(page, 'Prosseguir');
  await expect(page.getByRole('heading', { name: 'Segurança' })).toBeVisible();
  await expect(page.getByText('O débito está em nome da Velqor;')).toBeVisible();
  await expect(page.locator('ion-nav > .ion-page')).toHaveCount(1);
  expect(await stored(page)).not.toMatch(/5555/);

  await tap(page, 'Validar Cartão');
  const amount = page.getByLabel('Digite corretamente o valor debitado');
  for (const [typed, fault] of [
    ['99', 'O valor mínimo aceito é R$1,00'],
    ['201', 'O valor máximo aceito é R$2,00'],
  ]) {
    await amount.fill(typed);
    await tap(page, 'Confirmar');
    await expect(page.getByText(fault)).toBeVisible();
  }
  const right = debited(sandbox);
  await amount.fill(right === '1,50' ? '151' : '150');
  await tap(page, 'Confirmar');
  await expect(page.locator('.toast-error')).toContainText('digite exatamente o valor que foi debitado e estornado.');
  await amount.fill(right);
  await tap(page, 'Confirmar');
  await expect(page.getByRole('heading', { name: 'foi validado com sucesso!' })).toBeVisible();

  await tap(page, 'Colocar Saldo');
  await expect(page.locator('.toast-tip')).toContainText('de dígitos finais 4444');
  await expect(page.getByText('Cartão selecionado:')).toContainText('4444');
});

base('reloads the cards after a lost response to a registration', async ({ page, sandbox }) => {
  await open(page, sandbox, 'Bruno');
  await tap(page, 'Cadastrar Cartão de Crédito');
  await tap(page, 'Cadastrar Cartão');
  await fillCard(page, sandbox, 'Bruno');
  sandbox.failNext('POST creditcard/register', { answer: 'cut', done: true });
  await button(page, 'Prosseguir').dblclick();
  await expect(page.getByRole('alertdialog')).toContainText('Ainda não recebemos a confirmação desta operação');
  await tap(page, 'Ver cartões');
  await expect(page.getByRole('img', { name: 'Cartão final 4444' })).toBeVisible();
  await expect(page.getByText('Aguardando Validação')).toBeVisible();
  expect(sandbox.who('Bruno').customer.creditCards).toHaveLength(1);
  await tap(page, 'Voltar');
  await tap(page, 'Cash-in por Cartão');
  await expect(page.getByRole('alertdialog')).toContainText('Você precisa validar seu cartão de crédito principal');
  await tap(page, 'Validar meu cartão');
  await expect(button(page, 'Validar cartão final 4444')).toBeVisible();
});

base('validates a card, makes it the main one, and deletes it', async ({ page, sandbox }) => {
  const { customer } = sandbox.who('Ana');
  const card = { status: 'active', master: false, holderName: 'ANA R CAMPOS', cardBrand: 'elo' } as const;
  customer.creditCards.push(
    { ...card, id: 'card-2', lastDigits: '2222' },
    { ...card, id: 'card-3', lastDigits: '3333', status: 'pending' },
    { ...card, id: 'card-4', lastDigits: '4444', status: 'blocked' },
  );
  await open(page, sandbox);
  await tap(page, 'Cadastrar Cartão de Crédito');
  const row = (digits: string) =>
    page.locator('.list > div').filter({ has: page.getByRole('img', { name: `Cartão final ${digits}` }) });
  await expect(row('4321')).toContainText('Cartão Principal');
  await expect(row('4321').getByRole('button')).toHaveCount(0);
  await expect(row('4444')).toHaveCount(0);

  await tap(page, 'Tornar principal o cartão final 2222');
  await expect(page.locator('.toast-success')).toHaveText('O cartão de dígitos finais 2222 agora é o seu principal!');
  await expect(row('2222')).toContainText('Cartão Principal');
  await tap(page, 'Excluir cartão final 4321');
  await expect(page.getByRole('alertdialog')).toContainText('dígitos finais 4321. Deseja mesmo excluí-lo?');
  await tap(page, 'Excluir');
  await expect(row('4321')).toHaveCount(0);
  expect(customer.creditCards.map(({ lastDigits }) => lastDigits)).toEqual(['2222', '3333', '4444']);

  await tap(page, 'Validar cartão final 3333');
  await expect(page.getByLabel('Digite corretamente o valor debitado')).toBeVisible();
});

base('offers a retry when the cards cannot be loaded', async ({ page, sandbox }) => {
  await open(page, sandbox);
  sandbox.failNext('GET creditcard/list', { answer: { status: 500 } });
  await tap(page, 'Cadastrar Cartão de Crédito');
  await tap(page, 'Tentar novamente');
  await expect(page.getByRole('img', { name: 'Cartão final 4321' })).toBeVisible();
});

/** Opens the credit-card menu as Ana. `sent` counts the charges to her card. */
const test = base.extend<Sent>({
  sent: async ({ page, sandbox }, use) => {
    await open(page, sandbox);
    await use(() => sandbox.state.cashIns.length);
  },
});

async function fillAmount(page: Page) {
  await tap(page, 'Cash-in por Cartão');
  await page.getByLabel('Digite o valor desejado').fill('10000');
  await page.getByLabel('Descrição do cash-in').fill('Mercado');
  await tap(page, 'Prosseguir');
}

sendsOnce(test, {
  title: 'a charge to the credit card',
  call: 'POST creditcard/cash-in',
  open: fillAmount,
  confirm: 'Confirmar',
  done: 'Comprovante de Solicitação do Serviço de Cash-in por cartão de crédito',
  refusalMessage: 'Você não possui saldo suficiente.',
});

test('shows the charge on the receipt, and starts the next one with an empty form', async ({ page, sent }) => {
  await tap(page, 'Cash-in por Cartão');
  await expect(page.getByText('Tarifa: 0,00%')).toBeVisible();
  await page.getByLabel('Digite o valor desejado').fill('999');
  await page.getByLabel('Descrição do cash-in').fill('Mercado');
  await tap(page, 'Prosseguir');
  await expect(page.getByText('O valor mínimo aceito é R$10,00')).toBeVisible();
  await page.getByLabel('Digite o valor desejado').fill('100000');
  await tap(page, 'Prosseguir');
  await expect(page.getByRole('alertdialog')).toContainText('O valor do cashin por cartão ultrapassou o limite');
  await tap(page, 'Entendi');
  await expect(button(page, 'Cadastrar Cartão de Crédito')).toBeVisible();

  await fillAmount(page);
  await tap(page, 'Cancelar');
  await expect(button(page, 'Cadastrar Cartão de Crédito')).toBeVisible();
  await fillAmount(page);
  await page.getByLabel('Digite sua senha').fill(PASSWORD);
  await tap(page, 'Confirmar');
  const receipt = page.locator('receipt');
  for (const text of ['xxxx.xxxx.xxxx.4321', 'ANA R CAMPOS', 'Visa', 'Mercado', 'Operação sujeita a aprovação.'])
    await expect(receipt.getByText(text)).toBeVisible();
  await expect(receipt.getByText('R$ 100,00')).toHaveCount(2);
  expect(sent()).toBe(1);

  await tap(page, 'Efetuar novo Cash-In');
  await expect(page.getByLabel('Digite o valor desejado')).toHaveValue('');
  await expect(page.getByText('Cartão selecionado:')).toContainText('4321');
  await tap(page, 'Voltar');
  await expect(button(page, 'Cadastrar Cartão de Crédito')).toBeVisible();
});

base('simulates blocking a card in three steps', async ({ page, sandbox }) => {
  await open(page, sandbox, 'Ana', 'DashboardServicosBloqueioDeCartao01DadosPage');
  await tap(page, 'Bloquear agora');
  await expect(page.getByRole('alertdialog')).toContainText('Você não possui um cartão físico!');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Voltar' }).click();
  await tap(page, 'Bloquear agora');
  await tap(page, 'Solicitar agora');
  await tap(page, 'Bloquear agora');
  await tap(page, 'Habilitar agora');
  await tap(page, 'Bloquear agora');
  await expect(page.getByRole('heading', { name: 'Bloqueio realizado com sucesso!' })).toBeVisible();
  await tap(page, 'Voltar');
  await expect(page.locator('ion-nav > .ion-page')).toHaveCount(1);
});
