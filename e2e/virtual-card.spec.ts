import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/sandbox.ts';
import { expect, test as base } from './fixtures.ts';
import { alert, button, leadTo, openTab, tap } from './actions.ts';
import { PASSWORD, type Sent, sendsOnce } from './sent-once.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

/** Starts on the page for virtual cards, signed in as Ana. `sent` is 0 while she has one, and 1 once it is deleted. */
const test = base.extend<Sent>({
  sent: async ({ page, sandbox }, use) => {
    sandbox.state.partners[0].menu = [[{ title: 'Cartão Virtual', key: 'cartao-virtual' }]];
    const ana = sandbox.who('Ana');
    await holdSoftToken(page, ana);
    await signIn(page, ana);
    await tap(page, 'Cartão Virtual');
    await use(() => 1 - cardsOf(sandbox).length);
  },
});

const cardsOf = ({ who }: Sandbox) => who('Ana').customer.cards.filter(({ cardOrigin }) => cardOrigin === 'virtual');

async function create(page: Page) {
  await tap(page, 'Prosseguir');
  await page.getByLabel('Digite sua senha').fill(PASSWORD);
  await button(page, 'Confirmar').dblclick();
  await expect(page.getByText('CVV:')).toBeVisible();
}

test('creates, copies, blocks and unblocks a virtual card without keeping its number', async ({
  page,
  sandbox,
  context,
  sent: _,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.clock.install();
  await expect(page.getByText('**** **** **** 4827')).toBeVisible();
  await expect(page.getByText('Ana R Campos')).toBeVisible();
  await create(page);
  expect(cardsOf(sandbox)).toHaveLength(1);
  const digits = cardsOf(sandbox)[0].lastFourDigits;
  const number = await page.locator('card-face b').first().innerText();
  expect(number).toMatch(new RegExp(`^5067 22\\d\\d \\d{4} ${digits}$`));

  const clipboard = () => page.evaluate(() => navigator.clipboard.readText());
  await tap(page, 'Copiar');
  await expect(page.locator('.toast-success')).toHaveText('Número do cartão copiado com sucesso!');
  expect(await clipboard()).toBe(number);
  await page.clock.runFor(120_000);
  await expect.poll(clipboard).toBe('');

  await tap(page, 'Bloquear');
  await expect(alert(page)).toContainText(`dígitos finais ${digits}. Deseja mesmo bloqueá-lo?`);
  await alert(page).getByRole('button', { name: 'Bloquear' }).click();
  await page.getByLabel('Senha do aplicativo').fill(PASSWORD);
  await expect(page.getByText(number)).toHaveCount(0);
  await tap(page, 'Cancelar Cartão');
  await expect(page.getByRole('heading', { name: 'Cartão cancelado com sucesso!' })).toBeVisible();
  const kept = await page.evaluate(() => JSON.stringify(localStorage) + document.documentElement.outerHTML);
  expect(kept).not.toMatch(new RegExp(number.replaceAll(' ', ' ?'))); // the server sends it without spaces

  await tap(page, 'Voltar');
  await tap(page, 'Cartão Virtual');
  await tap(page, new RegExp(`Cartão virtual final ${digits} Bloqueado`));
  await expect(button(page, 'Copiar')).toHaveCount(0);
  await tap(page, 'Desbloquear');
  await alert(page).getByRole('button', { name: 'Desbloquear' }).click();
  await page.getByLabel('Informe os últimos 4 dígitos do cartão:').fill(digits);
  await page.getByLabel('Senha do aplicativo').fill(PASSWORD);
  await tap(page, 'Desbloquear Cartão');
  await expect(page.getByRole('heading', { name: 'Desbloqueio do cartão realizado com sucesso!' })).toBeVisible();
  expect(cardsOf(sandbox)[0].status).toBe('active');
});

test('lists a card whose creation got no response, but not one whose deletion got none', async ({
  page,
  sandbox,
  sent: _,
}) => {
  await tap(page, 'Prosseguir');
  await page.getByLabel('Digite sua senha').fill(PASSWORD);
  sandbox.failNext('POST userdata/card/request-virtual-card', { answer: 'cut', done: true });
  await tap(page, 'Confirmar');
  await expect(alert(page)).toContainText('Ainda não recebemos a confirmação desta operação');
  await tap(page, 'Ver cartões');
  const card = button(page, new RegExp(`final ${cardsOf(sandbox)[0].lastFourDigits} Ativo`));
  await card.click();

  await tap(page, 'Excluir');
  await alert(page).getByRole('button', { name: 'Excluir' }).click();
  await page.getByLabel('Senha do aplicativo').fill(PASSWORD);
  sandbox.failNext('POST userdata/card/delete-virtual-card', { answer: 'cut', done: true });
  await tap(page, 'Excluir cartão');
  await tap(page, 'Ver cartão');
  await expect(page.getByText('Vantagens e uso do cartão virtual')).toBeVisible();
  await expect(card).toHaveCount(0);
});

sendsOnce(test, {
  title: 'the deletion of a virtual card',
  call: 'POST userdata/card/delete-virtual-card',
  open: async (page) => {
    await create(page);
    await tap(page, 'Excluir');
    await alert(page).getByRole('button', { name: 'Excluir' }).click();
  },
  confirm: 'Excluir cartão',
  done: 'Cartão excluído com sucesso!',
  refusalMessage: 'O cartão informado é inválido.',
  refusal: { status: 404 },
  label: 'Senha do aplicativo',
});

base('refuses a virtual card to a customer without a card', async ({ page, sandbox }) => {
  sandbox.state.partners[0].menu = [[{ title: 'Cartão Virtual', key: 'cartao-virtual' }]];
  await holdSoftToken(page, sandbox.who('Bruno'));
  await signIn(page, sandbox.who('Bruno'));
  await tap(page, 'Cartão Virtual');
  await tap(page, 'Prosseguir');
  await page.getByLabel('Digite sua senha').fill(PASSWORD);
  await tap(page, 'Confirmar');
  await expect(page.locator('.toast-error, .toast-serverError')).toBeVisible();
  await expect(page.getByLabel('Digite sua senha')).toHaveValue(PASSWORD);
});

base.describe('in the edition for companies', () => {
  base.use({ business: true });

  base('creates a virtual card for an invited user with their own password', async ({ page, sandbox }) => {
    sandbox.state.partners[1].menu = [[{ title: 'Cartão Virtual', key: 'cartao-virtual' }]];
    const { customer, user } = sandbox.who('Renata');
    user.password = '975310';
    customer.cards = sandbox.who('Ulisses').customer.cards.slice();
    await holdSoftToken(page, { customer, user });
    await signIn(page, { customer, user });
    await tap(page, 'Cartão Virtual');
    await tap(page, 'Prosseguir');
    await page.getByLabel('Digite sua senha').fill('975310');
    await tap(page, 'Confirmar');
    await expect(page.getByText('CVV:')).toBeVisible();
    expect(customer.users[0].wrongPasswords).toBe(0);
  });
});

base('shows the cost of a virtual card on a page of its own', async ({ page, sandbox }) => {
  await leadTo(page, 'indicar-amigos', 'DashboardOpcoesSolicitarCartao01SucessoPage');
  await signIn(page, sandbox.who('Ana'));
  await openTab(page, 'Serviços');
  await tap(page, 'Indicar Amigos');
  await expect(page.getByText('O valor de R$ 5,00 foi debitado na sua conta.')).toBeVisible();
  await tap(page, 'Entendi');
  await expect(button(page, 'Lista de Contatos')).toBeVisible();
});
