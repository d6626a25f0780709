import type { Page } from '@playwright/test';
import { addPayroll } from '../sandbox/areas/transfers/payrolls.ts';
import { balanceOf } from '../sandbox/ledger.ts';
import { expect, test as base } from './fixtures.ts';
import { tap } from './actions.ts';
import { type Sent, sendsOnce } from './sent-once.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

base.use({ business: true, startsAt: '2026-03-10T12:00:00-03:00' });

/** Starts on "Serviços", signed in as Paulo with a soft token. `sent` counts his e-mails, one per payroll decision. */
const test = base.extend<Sent>({
  sent: async ({ page, sandbox }, use) => {
    const paulo = sandbox.who('Paulo');
    await holdSoftToken(page, paulo);
    await signIn(page, paulo);
    await tap(page, 'Serviços');
    await use(() => sandbox.state.outbox.filter(({ text }) => text.startsWith('Folha de pagamento')).length);
  },
});

// The accessible name of each button ends with the title and the total of its payroll.
const APPROVE = /^Aprovar selecionados: /;
const REFUSE = /^Recusar selecionados: /;
const rows = (page: Page) => page.locator('payroll-rows').last().locator('list-rows > :has(vector)');
const selected = (page: Page, count: number) => page.getByText(`${count} registros selecionados`, { exact: true });
const open = async (page: Page) => {
  await tap(page, 'Folha de Pagamento');
  await expect(selected(page, 25)).toBeVisible();
};

async function search(page: Page, fields: Record<string, string>) {
  await tap(page, 'Buscar');
  for (const [label, text] of Object.entries(fields)) await page.getByLabel(label, { exact: true }).fill(text);
  await tap(page, 'Filtrar');
}

sendsOnce(test, {
  title: 'a payroll',
  call: 'PUT transfers/approval-payroll',
  open,
  confirm: APPROVE,
  done: 'As transações estão sendo processadas!',
  refusalMessage: 'Você não possui saldo suficente para aprovar os registros selecionados.',
  refusal: { status: 404, message: 'not enought balance.' },
  closes: 'Entendi',
});

test('pays all of 2,000 people but the one who is searched for and deselected', async ({ page, sandbox, sent }) => {
  const { customer } = sandbox.who('Paulo');
  sandbox.state.payrolls = [];
  const { payments } = addPayroll(sandbox.state, customer, { people: 2000, amount: () => 10_00 });
  payments[1500].name = 'Iolanda Prado';
  const before = balanceOf(sandbox.state, customer);

  await tap(page, 'Folha de Pagamento');
  await expect(selected(page, 2000)).toBeVisible();
  await expect(page.getByText('R$ 20.000,00')).toBeVisible();
  expect(await rows(page).count()).toBeLessThan(50);

  await search(page, { Nome: 'iolandaPRADO' });
  await expect(rows(page)).toHaveCount(1);
  await page.getByLabel('Iolanda Prado').uncheck();
  await expect(selected(page, 1999)).toBeVisible();
  await expect(page.getByLabel('Selecionar todos')).not.toBeChecked();
  await search(page, {});
  await expect(rows(page).nth(5)).toBeVisible();

  await tap(page, APPROVE);
  await tap(page, 'Entendi');
  await expect(selected(page, 1)).toBeVisible();
  await expect(rows(page)).toContainText(['Iolanda Prado']);
  expect(balanceOf(sandbox.state, customer)).toBe(before - 1999 * 10_00);

  await tap(page, REFUSE);
  await expect(page.getByText('Eles não serão pagos.')).toBeVisible();
  await tap(page, 'Entendi');
  await expect(page.getByText('Não há folhas de pagamento em aberto')).toBeVisible();
  expect(balanceOf(sandbox.state, customer)).toBe(before - 1999 * 10_00);
  expect(sent()).toBe(2);
});

test('does not offer payments again while the server is processing them', async ({ page, sent: _ }) => {
  await page.route('**/api/transfers/approval-payroll', (route) => route.fulfill({ json: {} }));
  await open(page);
  await rows(page).first().getByRole('checkbox').uncheck();
  for (const left of ['1 registros selecionados', 'Não há folhas de pagamento em aberto']) {
    await page.getByText('Aprovar selecionados').click();
    await tap(page, 'Entendi');
    await expect(page.getByText(left, { exact: true })).toBeVisible();
  }
});

test('keeps a selection for each payroll, and hides its buttons while nothing is selected', async ({
  page,
  sandbox,
  sent,
}) => {
  addPayroll(sandbox.state, sandbox.who('Paulo').customer, { people: 2 });
  await open(page);
  const lists = page.locator('payroll-rows');
  await lists.first().getByLabel('Selecionar todos').uncheck();
  await expect(selected(page, 0)).toBeVisible();
  const left = 'Aprovar selecionados: Folha de pagamento - Março R$ 2.385,50';
  await expect(page.getByRole('button', { name: APPROVE })).toHaveAccessibleName(left);
  await tap(page, REFUSE);
  await tap(page, 'Entendi');
  await expect(lists).toHaveCount(1);
  await expect(selected(page, 25)).toBeVisible();
  expect(sandbox.state.payrolls.at(-1)!.payments.map(({ status }) => status)).toEqual(['refused', 'refused']);
  expect(sent()).toBe(1);
});

test('lists past payrolls by status and period, and searches their payments', async ({ page, sandbox, sent: _ }) => {
  await open(page);
  await tap(page, 'Reprovado');
  await expect(page.getByText('Reprovado por')).toBeVisible();
  await tap(page, 'Detalhes: Folha de pagamento - Março');
  await expect(rows(page).first()).toContainText('Data da recusa 02/03/2026');
  await tap(page, 'Voltar');
  await tap(page, 'Aprovado');
  await expect(page.getByText('Aprovado por')).toBeVisible();

  await tap(page, 'Filtrar');
  await page.getByLabel('Data início').fill('03/03/2026');
  await tap(page, 'Filtrar');
  await expect(page.getByText('* Preencha a data início e a data final.')).toBeVisible();
  await page.getByLabel('Data fim').fill('10/03/2026');
  await tap(page, 'Filtrar');
  await expect(page.getByText('Não há folhas de pagamento aprovadas')).toBeVisible();
  await tap(page, 'Filtrar');
  await page.getByLabel('3 meses').check();
  await tap(page, 'Filtrar');

  await tap(page, 'Detalhes: Folha de pagamento - Março');
  await expect(page.getByText('Autorizada por')).toBeVisible();
  await expect(rows(page).first()).toContainText('Data do pagamento 02/03/2026');
  const { payments } = sandbox.state.payrolls[0];
  const count = (amount: number) => payments.filter((one) => one.amount === amount && one.status === 'accepted').length;
  await search(page, { Valor: '123550', 'Data do pagamento': '02/03/2026' });
  await expect(rows(page)).toHaveCount(count(1_235_50));
  await search(page, { Documento: payments[3].document });
  await expect(rows(page)).toHaveCount(1);
  await search(page, { 'Data do pagamento': '03/03/2026' });
  await expect(page.getByText('Nenhum registro encontrado.')).toBeVisible();

  await tap(page, 'Pendente');
  await expect(selected(page, 25)).toBeVisible();
  await tap(page, 'Voltar');
  await expect(page.getByText('Autorizada por')).toBeVisible();
});
