import type { Page } from '@playwright/test';
import { balanceOf, formatMoney } from '../sandbox/ledger.ts';
import type { Sandbox } from '../sandbox/sandbox.ts';
import { expect, test } from './fixtures.ts';
import { alert, button, openTab, tap } from './actions.ts';
import { PASSWORD, type Sent, sendsOnce } from './sent-once.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

const RECORD = 'GET userdata/get-customer/:id';
const HUB = 'page-dashboard-opcoes-cartoes-menu';

async function openHub(page: Page) {
  await openTab(page, 'Opções');
  await tap(page, 'Meu Cartão');
}

/** Signs a customer in, with a soft token, and opens the card hub. */
async function enter(page: Page, sandbox: Sandbox, name: string) {
  const session = sandbox.who(name);
  await holdSoftToken(page, session);
  await signIn(page, session);
  await openHub(page);
  return session.customer;
}

const heading = (page: Page, name: string) => page.getByRole('heading', { name });
const offers = (page: Page) => page.locator(`${HUB} .list button`);
const NO_CARD = ['Solicitar Novo Cartão'];
const PENDING = ['Ativar Cartão'];
const IN_USE = ['Bloquear Cartão', 'Alterar/Recuperar Senha do Cartão', 'Cancelar Cartão'];
const BLOCKED = ['Desbloquear Cartão'];

/** Fills in the request for a card, up to the password. */
async function fillRequest(page: Page) {
  await tap(page, 'Solicitar agora');
  await tap(page, 'Prosseguir');
  await page.getByLabel('Utilizar dados cadastrados').check();
  await expect(page.getByLabel('Bairro')).toHaveValue('Bela Vista');
  await tap(page, 'Confirmar Endereço');
}

test('requests, activates, blocks, unblocks and cancels a card, and updates the hub at once', async ({
  page,
  sandbox,
}) => {
  sandbox.who('Ana').customer.cards = [];
  const customer = await enter(page, sandbox, 'Ana');
  await expect(offers(page)).toHaveText(NO_CARD);
  // The fee changes after the sign-in.
  sandbox.state.partners[0].taxes['tax-card-request'] = 1_250.5;
  const before = balanceOf(sandbox.state, customer);
  await tap(page, 'Solicitar Novo Cartão');
  await expect(page.getByText('Custo de emissão + envio = R$ 1.250,50')).toBeVisible();
  await expect(page.getByText(`Saldo atual: ${formatMoney(before)}`)).toBeVisible();
  await tap(page, 'Solicitar agora');
  await expect(page.getByLabel('Nome')).toHaveValue('Ana R Campos');
  await tap(page, 'Prosseguir');

  const own = page.getByLabel('Utilizar dados cadastrados');
  await own.check();
  await expect(page.getByLabel('CEP')).toHaveValue('01310-100');
  await expect(page.getByLabel('Número')).toHaveValue('1000');
  await expect(page.getByLabel('Endereço Completo')).toHaveValue('Avenida Paulista');
  await own.uncheck();
  for (const field of ['CEP', 'Endereço Completo', 'Número', 'Complemento', 'Cidade']) {
    await expect(page.getByLabel(field)).toHaveValue('');
  }
  await page.getByLabel('CEP').fill('01310100');
  await page.getByLabel('Número').fill('77');
  await tap(page, 'Confirmar Endereço');
  await page.getByLabel('Digite sua senha').fill(PASSWORD);
  await tap(page, 'Confirmar');
  await expect(page.getByText('O valor de R$ 1.250,50 foi debitado na sua conta')).toBeVisible();
  expect(balanceOf(sandbox.state, customer)).toBe(before - 1_250_50);

  await tap(page, 'Entendi');
  await openHub(page);
  await expect(offers(page)).toHaveText(PENDING);
  const [card] = customer.cards;
  await tap(page, 'Ativar Cartão');
  await page.getByLabel('Informe os últimos 4 dígitos').fill(card.lastFourDigits);
  await expect(page.getByRole('img', { name: `Cartão final ${card.lastFourDigits}` })).toBeVisible();
  await page.getByLabel('Senha com 4 digitos numéricos').fill('8642');
  await page.getByLabel('Repetir Senha').fill('8624');
  await page.getByLabel('Senha do aplicativo').fill(PASSWORD);
  await tap(page, 'Ativar Cartão');
  await expect(page.getByText('As senhas informadas devem coincidirem.').first()).toBeVisible();
  expect(card.status).toBe('pending');
  await page.getByLabel('Repetir Senha').fill('8642');
  await tap(page, 'Ativar Cartão');
  await expect(heading(page, 'Habilitação do cartão e cadastro de senha realizados com sucesso!')).toBeVisible();
  expect(card).toMatchObject({ status: 'active', pin: '8642' });

  // Going back leads to the hub, not to the completed form.
  await page.getByRole('button', { name: 'Voltar' }).first().click();
  await expect(offers(page)).toHaveText(IN_USE);
  await tap(page, 'Bloquear Cartão');
  await page.getByLabel('Senha do aplicativo').fill(PASSWORD);
  await tap(page, 'Bloquear Cartão');
  await expect(heading(page, 'Cartão desativado com sucesso!')).toBeVisible();
  await tap(page, 'Voltar');

  await openHub(page);
  await expect(offers(page)).toHaveText(BLOCKED);
  await tap(page, 'Desbloquear Cartão');
  await page.getByLabel('Informe os últimos 4 dígitos').fill(card.lastFourDigits);
  await page.getByLabel('Senha do aplicativo').fill(PASSWORD);
  await tap(page, 'Desbloquear Cartão');
  await expect(heading(page, 'Desbloqueio do cartão realizado com sucesso!')).toBeVisible();
  await tap(page, 'Voltar');

  await openHub(page);
  await tap(page, 'Cancelar Cartão');
  await page.getByLabel('Informe os últimos 4 dígitos').fill('12');
  await page.getByLabel('Senha do aplicativo').fill(PASSWORD);
  await tap(page, 'Cancelar Cartão');
  await expect(page.getByText('O cartão informado é inválido.')).toBeVisible();
  await page.getByLabel('Informe os últimos 4 dígitos').fill(card.lastFourDigits);
  await tap(page, 'Cancelar Cartão');
  await expect(heading(page, 'Cartão cancelado com sucesso!')).toBeVisible();
  expect(card.status).toBe('blocked');
});

test("shows a requested card in the hub even if the customer's record cannot be loaded", async ({ page, sandbox }) => {
  sandbox.who('Ana').customer.cards = [];
  const customer = await enter(page, sandbox, 'Ana');
  await tap(page, 'Solicitar Novo Cartão');
  await fillRequest(page);
  await page.getByLabel('Digite sua senha').fill(PASSWORD);
  // The success page and the hub each request the record.
  sandbox.failNext(RECORD, { answer: { status: 500 } });
  sandbox.failNext(RECORD, { answer: { status: 500 } });
  await tap(page, 'Confirmar');
  await expect(heading(page, 'Solicitação efetuada com sucesso!')).toBeVisible();
  await tap(page, 'Entendi');
  const answered = page.waitForResponse('**/get-customer/*');
  await openHub(page);
  await expect(offers(page)).toHaveText(PENDING);
  await (await answered).finished();
  expect(await page.locator('.toast').count()).toBe(0);
  expect(customer.cards).toHaveLength(1);
});

test('leads to the hub after a lost response to a request for a free card', async ({ page, sandbox }) => {
  sandbox.who('Ana').customer.cards = [];
  sandbox.state.partners[0].taxes['tax-card-request'] = 0;
  await enter(page, sandbox, 'Ana');
  await tap(page, 'Solicitar Novo Cartão');
  await fillRequest(page);
  await expect(page.getByText('Custo de emissão + envio = R$ 0,00').last()).toBeVisible();
  await page.getByLabel('Digite sua senha').fill(PASSWORD);
  sandbox.failNext('POST userdata/request-card', { answer: 'cut', done: true });
  await tap(page, 'Confirmar');
  await tap(page, 'Ver cartão');
  await expect(offers(page).last()).toHaveText(PENDING[0]);
});

test('shows in the hub that the card was blocked elsewhere', async ({ page, sandbox }) => {
  const customer = await enter(page, sandbox, 'Ana');
  await expect(offers(page)).toHaveText(IN_USE);
  await tap(page, 'Voltar');
  customer.cards[0].status = 'blocked';
  await openHub(page);
  await expect(offers(page)).toHaveText(BLOCKED);
});

test('shows a blocked card after a lost response, and repeats unblocking without asking', async ({ page, sandbox }) => {
  const { cards } = await enter(page, sandbox, 'Ana');
  await tap(page, 'Bloquear Cartão');
  await page.getByLabel('Senha do aplicativo').fill(PASSWORD);
  sandbox.failNext('POST userdata/card/block', { answer: 'cut', done: true });
  await tap(page, 'Bloquear Cartão');
  await expect(alert(page)).toContainText('Antes de tentar novamente, confira a situação do cartão.');
  await tap(page, 'Ver cartão');
  await expect(offers(page)).toHaveText(BLOCKED);

  await tap(page, 'Desbloquear Cartão');
  await page.getByLabel('Informe os últimos 4 dígitos').fill('4827');
  await page.getByLabel('Senha do aplicativo').fill(PASSWORD);
  sandbox.failNext('POST userdata/card/unblock', { answer: 'cut' });
  await tap(page, 'Desbloquear Cartão');
  await tap(page, 'Fechar');
  await tap(page, 'Desbloquear Cartão');
  await expect(heading(page, 'Desbloqueio do cartão realizado com sucesso!')).toBeVisible();
  expect(cards[0].status).toBe('active');
});

test('blocks a card while other services are down, and repeats a lost attempt without asking', async ({
  page,
  sandbox,
}) => {
  await page.route(/userdata\/(balance|card-product)/, (route) => route.abort());
  const { cards } = await enter(page, sandbox, 'Ana');
  await tap(page, 'Alterar/Recuperar Senha do Cartão');
  await expect(alert(page)).toContainText('Houve um erro na requisição: ');
  await alert(page).getByRole('button', { name: 'Voltar' }).click();
  await tap(page, 'Bloquear Cartão');
  await page.getByLabel('Senha do aplicativo').fill(PASSWORD);
  sandbox.failNext('POST userdata/card/block', { answer: 'cut' });
  await tap(page, 'Bloquear Cartão');
  await tap(page, 'Fechar');
  await tap(page, 'Bloquear Cartão');
  await expect(heading(page, 'Cartão desativado com sucesso!')).toBeVisible();
  expect(cards[0].status).toBe('blocked');
});

test('refuses a card request while the balance is too low or unknown', async ({ page, sandbox }) => {
  await enter(page, sandbox, 'Bruno');
  await tap(page, 'Solicitar Novo Cartão');
  await tap(page, 'Solicitar agora');
  await expect(page.getByText('Saldo insuficiente para realizar a solicitação do cartão.')).toBeVisible();
  await tap(page, 'Solicitar depois');

  const balance = 'GET userdata/balance';
  for (let times = 0; times < 2; times++) sandbox.failNext(balance, { answer: { status: 500 } });
  await tap(page, 'Solicitar Novo Cartão');
  await expect(page.getByText('Saldo atual: …')).toBeVisible();
  await tap(page, 'Solicitar agora');
  await expect(page.locator('.toast').last()).toContainText('Ops! Algo deu errado.');
  await expect(heading(page, 'Nome impresso no cartão')).toHaveCount(0);
});

test('the hub requires a soft token and approved documents', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  await openHub(page);
  for (const [item, purpose] of [
    ['Cancelar Cartão', 'desativar seu cartão.'],
    ['Alterar/Recuperar Senha do Cartão', 'alterar a senha do seu cartão.'],
  ]) {
    await tap(page, item);
    await expect(alert(page)).toContainText(`Você precisa habilitar o seu Token para conseguir ${purpose}`);
    await alert(page).getByRole('button', { name: 'Voltar' }).click();
    await expect(offers(page)).toHaveText(IN_USE);
  }

  await holdSoftToken(page, sandbox.who('Otávio'));
  await signIn(page, sandbox.who('Otávio'));
  await openHub(page);
  await tap(page, 'Solicitar Novo Cartão');
  await expect(alert(page)).toContainText('Sua conta ainda está em processo de aprovação');
  await alert(page).getByRole('button', { name: 'Ok' }).click();
  await expect(page.locator(HUB)).toHaveCount(0);
});

test('waits for the balance, and offers a new PIN only if the account has money', async ({ page, sandbox }) => {
  sandbox.failNext('GET userdata/balance', { delay: 1500 });
  await enter(page, sandbox, 'Ana');
  await tap(page, 'Alterar/Recuperar Senha do Cartão');
  await expect(alert(page)).toContainText('Você receberá um código de validação no seu email');
  await alert(page).getByRole('button', { name: 'Voltar' }).click();
  sandbox.state.movements = [];
  await tap(page, 'Alterar/Recuperar Senha do Cartão');
  await expect(alert(page)).toContainText('É necessário possuir saldo em conta para modificar o pin.');
});

const asking = test.extend<Sent>({
  sent: async ({ page, sandbox }, use) => {
    sandbox.who('Ana').customer.cards = [];
    const { cards } = await enter(page, sandbox, 'Ana');
    await use(() => cards.length);
  },
});
sendsOnce(asking, {
  title: 'a request for a card',
  call: 'POST userdata/request-card',
  open: async (page) => {
    await tap(page, 'Solicitar Novo Cartão');
    await fillRequest(page);
  },
  confirm: 'Confirmar',
  done: 'Solicitação efetuada com sucesso!',
  refusalMessage: 'Você não possui saldo suficiente.',
  pagesLeft: 2,
});

const activating = test.extend<Sent>({
  sent: async ({ page, sandbox }, use) => {
    const { cards } = await enter(page, sandbox, 'Carla');
    await use(() => cards.filter(({ status }) => status === 'active').length);
  },
});
sendsOnce(activating, {
  title: 'an activation',
  call: 'POST userdata/card/active',
  open: async (page) => {
    await tap(page, 'Ativar Cartão');
    await page.getByLabel('Informe os últimos 4 dígitos').fill('3150');
    await page.getByLabel('Senha com 4 digitos numéricos').fill('8642');
    await page.getByLabel('Repetir Senha').fill('8642');
  },
  confirm: 'Ativar Cartão',
  done: 'Habilitação do cartão e cadastro de senha realizados com sucesso!',
  label: 'Senha do aplicativo',
  refusal: { status: 404 },
  refusalMessage: 'O cartão informado é inválido.',
});

test.describe('in the edition for companies', () => {
  test.use({ business: true });

  test('an invited user requests a card with their own password', async ({ page, sandbox }) => {
    const renata = sandbox.who('Renata');
    renata.user.password = '975310';
    await holdSoftToken(page, renata);
    await signIn(page, renata);
    await tap(page, /^Meu Cartão/);
    await tap(page, 'Solicitar Novo Cartão');
    await tap(page, 'Solicitar agora');
    await expect(page.getByLabel('Nome')).toHaveValue('Padaria A Ltda');
    await button(page, 'Voltar').click();
    await fillRequest(page);
    await page.getByLabel('Digite sua senha').fill('975310');
    await tap(page, 'Confirmar');
    await expect(heading(page, 'Solicitação efetuada com sucesso!')).toBeVisible();
    expect(renata.customer.users[0].wrongPasswords).toBe(0);
  });
});
