import type { Page } from '@playwright/test';
import { enrolSoftToken } from '../sandbox/access.ts';
import { balanceOf } from '../sandbox/ledger.ts';
import { place } from '../sandbox/orders.ts';
import type { Sandbox } from '../sandbox/sandbox.ts';
import { expect, test } from './fixtures.ts';
import { tap } from './actions.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

// A Saturday: the banks process nothing before Monday.
test.use({ startsAt: '2026-03-14T12:00:00-03:00' });

const LISTS = ['GET payment/customer-payments', 'GET transfers/customer-external-transfers'] as const;

function scheduleTed(sandbox: Sandbox, name = 'Ana') {
  const { customer: payer, user } = sandbox.who(name);
  const ted = {
    beneficiaryDocument: '99999991000125',
    beneficiaryName: 'Padaria Aurora Ltda',
    number: '341',
    accountType: 0 as const,
    branch: '0420',
    account: '102554',
    accountDigit: '7',
    name: 'Itaú Unibanco S.A.',
  };
  const to = { name: ted.beneficiaryName };
  return place(sandbox.state, {
    ...{ payer, user, to, ted, kind: 'bank-transfer', amount: 123_45, description: 'Encomenda' },
    desk: 'external-transfer',
  });
}

async function openSchedules(page: Page, sandbox: Sandbox, name = 'Ana') {
  await holdSoftToken(page, sandbox.who(name));
  await signIn(page, sandbox.who(name));
  await tap(page, 'Consultas');
  await tap(page, 'Meus agendamentos');
}

const rows = (page: Page) => page.locator('dashboard-consultas-agendamentos .list > div').filter({ visible: true });

async function cancel(page: Page, schedule: string, password = '135790') {
  await tap(page, `Cancelar: ${schedule}`);
  await tap(page, 'Sim');
  await page.getByLabel('Digite sua senha').fill(password);
}

test('lists and filters schedules, and cancels a transfer without moving money', async ({ page, sandbox }) => {
  const ted = scheduleTed(sandbox);
  await openSchedules(page, sandbox);
  await expect(rows(page)).toHaveCount(2);
  const transfer = rows(page).filter({ hasText: 'Transferência - Bancária' });
  for (const text of ['R$ 123,45', '16/03/2026', 'Padaria Aurora Ltda - 99.999.991/0001-25', '102554 - 7', 'Encomenda'])
    await expect(transfer).toContainText(text);

  await tap(page, 'Filtrar');
  await page.getByLabel('Data início').fill('01/03/2026');
  await tap(page, 'Filtrar');
  await expect(page.getByText('* Preencha a data início e a data final.')).toBeVisible();
  await page.getByLabel('Data fim').fill('14/03/2026');
  await expect(page.getByText('* Preencha a data início e a data final.')).toHaveCount(0);
  await page.getByLabel('Transferencia báncaria').check();
  const asked = page.waitForRequest(/customer-external-transfers/);
  await tap(page, 'Filtrar');
  expect((await asked).url()).toContain('?startDate=2026-03-01&endDate=2026-03-15');
  await expect(rows(page)).toHaveCount(1);

  const { customer } = sandbox.who('Ana');
  const before = balanceOf(sandbox.state, customer);
  await tap(page, 'Cancelar: Transferência - Bancária R$ 123,45');
  await tap(page, 'Não');
  await cancel(page, 'Transferência - Bancária R$ 123,45');
  await tap(page, 'Confirmar');
  await expect(page.getByText('Agendamento cancelado com sucesso.')).toBeVisible();
  expect([ted.status, balanceOf(sandbox.state, customer)]).toEqual(['canceled', before]);
  await tap(page, 'ok');
  await expect(rows(page)).toHaveText([/Pagamentos de Contas/]);
  await tap(page, 'Cancelados');
  await expect(rows(page)).toHaveText([/Transferência - Bancária/]);
  await expect(page.getByRole('button', { name: 'Cancelar: ' })).toHaveCount(0);
  await tap(page, 'Voltar');
  await expect(page.getByRole('heading', { name: 'Consultas' })).toBeVisible();
});

test('reports an unknown outcome when the response to a cancellation is lost', async ({ page, sandbox }) => {
  await openSchedules(page, sandbox);
  sandbox.failNext('PATCH payment/cancel-payment-schedule/:id', { answer: 'cut', done: true, delay: 1000 });
  await cancel(page, 'Pagamentos de Contas R$ 143,60');
  let sent = 0;
  page.on('request', (request) => (sent += Number(request.method() === 'PATCH')));
  await page.getByRole('button', { name: 'Confirmar' }).dblclick();
  await expect(page.getByText('Ainda não recebemos a confirmação desta operação')).toBeVisible();
  await tap(page, 'Ver agendamentos');
  await expect(page.getByText('Você não possui agendamentos.')).toBeVisible();
  await tap(page, 'Cancelados');
  await expect(rows(page)).toContainText('Seguradora Farol S.A.');
  expect(sent).toBe(1);
});

test('cancels nothing with a wrong password, nor on a phone that has lost the soft token', async ({
  page,
  sandbox,
}) => {
  const ted = scheduleTed(sandbox);
  await openSchedules(page, sandbox);
  await cancel(page, 'Transferência - Bancária R$ 123,45', '000000');
  await tap(page, 'Confirmar');
  await expect(page.getByText('Senha incorreta.')).toBeVisible();
  await page.getByLabel('Digite sua senha').fill('135790');
  enrolSoftToken(sandbox.who('Ana').user, 'another phone');
  await tap(page, 'Confirmar');
  await expect(page.getByText('Você precisa habilitar o seu Token para acessar seus agendamentos.')).toBeVisible();
  expect(ted.status).toBe('scheduled');
});

test('shows schedules that load when others fail, and reports no failed list as empty', async ({ page, sandbox }) => {
  scheduleTed(sandbox);
  const [payments, transfers] = LISTS;
  sandbox.failNext(payments, { answer: { status: 500 } });
  await openSchedules(page, sandbox);
  await expect(rows(page)).toHaveText([/Transferência - Bancária/]);
  // Otherwise a customer looking for a bill would take the list for complete.
  await expect(page.getByText('Não foi possível carregar as informações.')).toBeVisible();

  sandbox.failNext(payments, { answer: 'cut' });
  sandbox.failNext(transfers, { answer: 'half' });
  await tap(page, 'Filtrar');
  await tap(page, 'Fechar');
  await expect(page.getByText('Não foi possível carregar as informações.')).toBeVisible();
  await expect(page.getByText('Você não possui agendamentos.')).toBeHidden();
  await tap(page, 'Tentar novamente');
  await expect(rows(page)).toHaveCount(2);
});

test.describe("in a company's account", () => {
  test.use({ business: true });

  for (const [name, buttons] of [
    ['Sérgio', 0],
    ['Vitória', 1],
  ] as const) {
    test(`${name} can cancel ${buttons} transfers`, async ({ page, sandbox }) => {
      scheduleTed(sandbox, 'Paulo');
      await openSchedules(page, sandbox, name);
      await expect(rows(page)).toHaveText([/Transferência - Bancária/]);
      await expect(page.getByRole('button', { name: /^Cancelar: / })).toHaveCount(buttons);
    });
  }
});
