import type { Page } from '@playwright/test';
import { balanceOf } from '../sandbox/ledger.ts';
import { expect, test as base } from './fixtures.ts';
import { alert, button, tap, toast } from './actions.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

base.use({
  business: true,
  startsAt: '2026-03-10T12:00:00-03:00',
  permissions: ['geolocation'],
  geolocation: { latitude: -23.55, longitude: -46.63 },
});

const BILL = 'Laticínios Campo Verde R$415,80';
const TED = 'Lúcia Prado Sá R$640,00';
const INTERNAL = 'Oficina Boreal Ltda R$275,00';
const PIX = 'Oficina Boreal Ltda R$350,00';

const openPage = async (page: Page) => {
  await page.getByRole('button', { name: 'Serviços' }).click();
  await tap(page, 'Aprovações');
  await expect(page.getByRole('heading', { name: 'Transferências Internas' })).toBeVisible();
};

/** Opens "Aprovações" as Paulo, the account holder. `paid` returns what the company has paid since, in cents. */
const test = base.extend<{ paid: () => number }>({
  paid: async ({ page, sandbox }, use) => {
    const paulo = sandbox.who('Paulo');
    const balance = () => balanceOf(sandbox.state, paulo.customer);
    await holdSoftToken(page, paulo);
    await signIn(page, paulo);
    await openPage(page);
    const before = balance();
    await use(() => before - balance());
  },
});

test('approves and refuses payment requests of every kind on one page', async ({ page, paid }) => {
  await expect(page.getByText('Vencimento: 24/03/2026')).toBeVisible();
  expect(paid()).toBe(0);
  const pay = async (request: string, name: string, sum: number) => {
    await tap(page, `Aprovar: ${request}`);
    await expect(toast(page, `A proposta de ${name} foi APROVADA com sucesso!`)).toBeVisible();
    await expect(button(page, `Aprovar: ${request}`)).toHaveCount(0);
    expect(paid()).toBe(sum);
  };
  const decision = page.waitForRequest((request) => request.method() === 'PUT');
  await pay(BILL, 'pagamento', 415_80);
  expect((await decision).postDataJSON()).toMatchObject({ value: 'accepted', location: '-23.55, -46.63' });
  await pay(TED, 'transferência bancária', 415_80 + 643_50);
  await pay(INTERNAL, 'transferência interna (entre contas)', 415_80 + 643_50 + 275_00);
  await tap(page, `Reprovar: ${PIX}`);
  await expect(toast(page, 'A proposta de transferência PIX foi RECUSADA com sucesso.')).toBeVisible();
  await expect(page.getByText('Sua empresa não tem nenhuma aprovação pendente.')).toBeVisible();
  expect(paid()).toBe(415_80 + 643_50 + 275_00);
});

test('decides a request only once, whatever the customer taps', async ({ page, sandbox, paid }) => {
  sandbox.failNext('PUT pix/approval/requests/pix/:requestId', { delay: 1000 });
  await button(page, `Aprovar: ${PIX}`).dblclick();
  await button(page, `Reprovar: ${PIX}`).click({ force: true });
  await expect(toast(page, 'A proposta de transferência PIX foi APROVADA com sucesso!')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'PIX' })).toHaveCount(0);
  expect(paid()).toBe(350_99);
  await expect(button(page, `Aprovar: ${TED}`)).toBeVisible();
});

test('hides a decided request that the server still lists', async ({ page, paid: _ }) => {
  await page.route('**/api/pix/approval/**', (route) => route.fulfill({ json: {} }));
  await tap(page, `Aprovar: ${PIX}`);
  await expect(toast(page, 'A proposta de transferência PIX foi APROVADA com sucesso!')).toBeVisible();
  await expect(button(page, `Aprovar: ${PIX}`)).toHaveCount(0);
  await tap(page, 'Voltar');
  await tap(page, 'Aprovações');
  await expect(button(page, `Aprovar: ${TED}`)).toBeVisible();
  await expect(button(page, `Aprovar: ${PIX}`)).toHaveCount(0);
});

test('reloads the list after a lost response, and asks before approving again', async ({ page, sandbox, paid }) => {
  sandbox.failNext('PUT transfers/approval/requests/external/:id', { answer: 'cut', done: true });
  await tap(page, `Aprovar: ${TED}`);
  await expect(alert(page)).toContainText('Ainda não recebemos a confirmação desta operação');
  await tap(page, 'Atualizar lista');
  await expect(button(page, `Aprovar: ${INTERNAL}`)).toBeVisible();
  await expect(button(page, `Aprovar: ${TED}`)).toHaveCount(0);
  expect(paid()).toBe(643_50);
  await expect(page.getByText('41.656,50')).toBeVisible();

  sandbox.failNext('PUT transfers/approval-internal-transfer-request', { answer: { status: 500 } });
  await tap(page, `Aprovar: ${INTERNAL}`);
  await tap(page, 'Atualizar lista');
  await tap(page, `Aprovar: ${INTERNAL}`);
  await expect(alert(page)).toContainText('Você já enviou esta operação');
  await tap(page, 'Enviar novamente');
  await expect(toast(page, 'A proposta de transferência interna (entre contas) foi APROVADA')).toBeVisible();
  expect(paid()).toBe(643_50 + 275_00);
});

test('keeps requests that cannot be paid, and drops those that others decided', async ({ page, sandbox, paid }) => {
  const { state } = sandbox;
  const bill = state.orders.find((order) => order.bill && order.status === 'requested')!;
  state.orders.push({ ...bill, id: 'paid elsewhere', status: 'paid' });
  await tap(page, `Aprovar: ${BILL}`);
  await expect(toast(page, 'Identificamos que este boleto já foi pago.')).toBeVisible();
  expect(bill.status).toBe('requested');
  await tap(page, `Reprovar: ${BILL}`);
  await expect(toast(page, 'A proposta de pagamento foi RECUSADA com sucesso.')).toBeVisible();
  await tap(page, `Reprovar: ${INTERNAL}`);
  await expect(toast(page, 'A proposta de transferência interna (entre contas) foi RECUSADA')).toBeVisible();

  state.orders.find(({ ted, status }) => ted && status === 'requested')!.status = 'refused';
  await tap(page, `Aprovar: ${TED}`);
  await expect(page.getByRole('heading', { name: 'Transferências Externas' })).toHaveCount(0);
  expect(await page.locator('.toast-success').count()).toBe(0);
  expect(paid()).toBe(0);
});

test('shows an error, not an empty list, when the requests cannot be loaded', async ({ page, sandbox, paid: _ }) => {
  const { state } = sandbox;
  for (const order of state.orders) if (order.status === 'requested') order.status = 'refused';
  await tap(page, 'Voltar');
  sandbox.failNext('GET pix/requests/pix', { answer: { status: 500 } });
  await tap(page, 'Aprovações');
  await expect(page.getByText('Não foi possível carregar as informações.')).toBeVisible();
  await expect(page.getByText('Sua empresa não tem nenhuma aprovação pendente.')).toHaveCount(0);
  await tap(page, 'Tentar novamente');
  await expect(button(page, `Aprovar: ${PIX}`)).toBeVisible();
});

base('lets invited users decide only on payments that they are allowed to make', async ({ page, sandbox }) => {
  const { state, who } = sandbox;
  const vitoria = who('Vitória');
  await holdSoftToken(page, vitoria);
  await signIn(page, vitoria);
  await openPage(page);
  await expect(page.getByText('Chave: 99999992000170')).toBeVisible();
  await expect(page.getByRole('button', { name: /^Aprovar/ })).toHaveCount(2);
  await expect(button(page, `Aprovar: ${PIX}`)).toHaveCount(0);

  // She loses the permission while she is signed in.
  for (const permission of vitoria.user.permissions) permission.value = permission.name.startsWith('ask-for-');
  await tap(page, `Aprovar: ${TED}`);
  await expect(page.locator('.toast-error, .toast-serverError')).toBeVisible();
  expect(state.orders.filter(({ status }) => status === 'requested')).toHaveLength(3);
});
