import type { Page } from '@playwright/test';
import { payBoleto } from '../sandbox/areas/boleto/boleto.ts';
import { digitableLine } from '../sandbox/digitable-line.ts';
import { moveMoney } from '../sandbox/ledger.ts';
import { expect, test } from './fixtures.ts';
import { choose, tap } from './actions.ts';
import { signIn } from './sign-in.ts';

// Ten minutes into the new year.
test.use({ startsAt: '2027-01-01T00:10:00-03:00' });

/** Looks only inside "Consultas", because the home page has an "Extrato" button too. */
const openStatement = async (page: Page) => {
  await tap(page, 'Consultas');
  await page.locator('page-dashboard-consultas').getByRole('button', { name: 'Extrato' }).click();
};

test('shows every kind of movement on its day, and the boletos behind a credit', async ({ page, sandbox }) => {
  const { state } = sandbox;
  const [{ customer }, { customer: carla }] = [sandbox.who('Ana'), sandbox.who('Carla')];
  const at = (time: string) => ({ ...state, now: () => Date.parse(`${time}-03:00`) });
  const [ana, other] = [{ customer }, { name: 'Outro Banco' }];
  moveMoney(at('2026-12-31T23:59'), { kind: 'pix-transfer', amount: 10_00, from: { customer: carla }, to: ana });
  moveMoney(at('2027-01-01T00:00'), { kind: 'bank-transfer', amount: 1_000_00, fee: 3_50, from: ana, to: other });
  moveMoney(at('2027-01-01T00:01'), { kind: 'sms-transfer', amount: 20_00, from: { name: 'Estorno - Zeca' }, to: ana });
  const boleto = {
    id: 'credited',
    owner: customer,
    type: 'deposit',
    status: 'pending',
    issuedAt: Date.parse('2026-12-28T12:00:00-03:00'),
    dueDate: '2027-01-10',
    amount: 500_00,
    payer: 'Ana',
    payerDocument: customer.cpf,
    digitableLine: digitableLine({ dueDate: '2027-01-10', amount: 500_00 }),
  } as const;
  state.boletos.push({ ...boleto });
  payBoleto(state, state.boletos.at(-1)!);

  await signIn(page, sandbox.who('Ana'));
  sandbox.failNext('GET statement/account', { answer: 'half' });
  await openStatement(page);
  await expect(page.getByText('Não foi possível carregar as informações.')).toBeVisible();
  await expect(page.getByText('você não realizou nenhuma movimentação')).toBeHidden();
  await tap(page, 'Tentar novamente');

  const today = page.locator('period-day').filter({ hasText: 'sexta, 01 de janeiro 2027' });
  await expect(today.locator('.list > :is(div, button)')).toHaveText([
    /Saldo final do dia\s*R\$\s/,
    /Crédito de Boletos.*R\$\s500,00/,
    /Taxas Totais\s*R\$\s3,50/,
    /Estorno - Zeca\s*R\$\s20,00/,
    /Outro Banco\s*-R\$\s1.000,00/,
  ]);
  const yesterday = page.locator('period-day').filter({ hasText: 'quinta, 31 de dezembro 2026' });
  await expect(yesterday).toContainText(/Pix - Carla Moreira Dias\s*Via PIX\s*R\$\s10,00/);

  await tap(page, 'Hoje');
  await expect(page.locator('period-day')).toHaveCount(1);
  await expect(page.locator('.totals')).toHaveText(/Entrada\s*R\$\s520,00\s*Saída\s*R\$\s1.003,50/);
  await page.getByRole('button', { name: 'Crédito de Boletos' }).click();
  await expect(page.getByRole('heading', { name: 'Boletos Bancários Emitidos' })).toBeVisible();
  await expect(page.getByText('28/12/2026')).toBeVisible();
});

test('filters by date and type, and clears the filter', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  await openStatement(page);
  await tap(page, 'Filtrar');
  const filter = page.locator('page-dashboard-consultas-extrato-filtro');
  await filter.getByLabel('Data início').fill('20/12/2026');
  await tap(page, 'Filtrar');
  await expect(page.getByText('Você deve inserir uma "Data fim"')).toBeVisible();
  await filter.getByLabel('Data fim').fill('31/12/2026');
  await choose(page, 'Entrada');
  await tap(page, 'Filtrar');

  const list = page.locator('page-dashboard-consultas-extrato').last();
  await expect(list.getByRole('button', { name: 'Mês' })).toHaveAttribute('aria-pressed', 'true');
  await expect(list.locator('b.income').first()).toBeVisible();
  await expect(list.locator('b.expense')).toHaveCount(0);
  await expect(list.locator('.totals')).toHaveText(/Saída\s*R\$\s0,00/);

  // The filter opens with the values in use; once it is cleared, none of them come back.
  await tap(page, 'Filtrar');
  await expect(filter.last().getByLabel('Data início')).toHaveValue('20/12/2026');
  await tap(page, 'Limpar Filtros');
  await expect(filter.last().getByLabel('Data início')).toHaveValue('');
  const [request] = await Promise.all([
    page.waitForRequest('**/statement/account?**'),
    filter.last().getByRole('button', { name: 'Filtrar' }).click(),
  ]);
  expect(request.url()).toContain('startDate=2026-12-25&endDate=2027-01-01');
  await expect(list.locator('b.expense').first()).toBeVisible();
});

test('says that a period is empty, and exports a period as a document', async ({ page, sandbox }) => {
  sandbox.state.movements = [];
  await signIn(page, sandbox.who('Ana'));
  await openStatement(page);
  await expect(page.getByText('Ops, você não realizou nenhuma movimentação no período filtrado.')).toBeVisible();
  await tap(page, 'Entendi');
  await expect(page.getByText('Nenhuma transação realizada no período selecionado.')).toBeVisible();

  await tap(page, 'Exportar');
  const form = page.locator('page-dashboard-consultas-extrato-exportar');
  await form.getByLabel('Data início').fill('01/01/2026');
  await form.getByLabel('Data fim').fill('31/12/2026');
  const [file] = await Promise.all([
    page.waitForEvent('download'),
    form.getByRole('button', { name: 'Exportar' }).click(),
  ]);
  expect(file.suggestedFilename()).toMatch(/\.pdf$/);
  await expect(page.getByText('Extrato baixado com sucesso!')).toBeVisible();
});

test('shows the balance, and what is left of the plan', async ({ page, sandbox }) => {
  const { state } = sandbox;
  const [from, to] = [{ customer: sandbox.who('Ana').customer }, { name: 'Outro Banco' }];
  for (let count = 0; count < 6; count++) moveMoney(state, { kind: 'bank-transfer', amount: 1, from, to });
  await signIn(page, sandbox.who('Ana'));
  await tap(page, 'Consultas');
  await tap(page, 'Saldo');
  await expect(page.getByRole('status').getByRole('img', { name: 'R$ 8.540,69' })).toHaveText('R$ 8.540,69');
  await expect(page.getByText(/Atualizado em 01\/01\/2027 - 00:1\d/)).toBeVisible();
  await tap(page, 'Voltar');

  await tap(page, 'Consumo plano');
  await expect(page.getByText('janeiro')).toBeVisible();
  const ted = page.locator('detail-rows').filter({ has: page.getByRole('heading', { name: 'TED', exact: true }) });
  await expect(ted).toContainText(/Carência do Plano:\s*4\s*TED restante:\s*0\s*TED excedente:\s*2/);
  await tap(page, 'Voltar');
  for (const partner of state.partners) partner.tariffs = [];
  await tap(page, 'Consumo plano');
  await expect(page.getByRole('heading', { name: 'Plano Essencial' })).toBeVisible();
  await tap(page, 'Voltar');

  sandbox.failNext('GET userdata/balance', { answer: 'half' });
  await tap(page, 'Saldo');
  await expect(page.getByText('Não foi possível carregar o seu saldo.')).toBeVisible();
  await tap(page, 'Entendi');
  await expect(page.getByRole('heading', { name: 'Consultas' })).toBeVisible();
});
