import { expect, test } from './fixtures.ts';
import { choose, goBack, tap } from './actions.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

// Starts at noon, because just after midnight the sandbox has no sales of the current day.
test.use({ startsAt: '2026-03-10T12:00:00-03:00' });

test('shows a merchant the sales of a period, their total, and who decided on each', async ({ page, sandbox }) => {
  const quesia = sandbox.who('Quésia');
  sandbox.state.partners[0].menu = [[{ title: 'Vender', key: 'sell-transfer' }]];
  await holdSoftToken(page, quesia);
  await signIn(page, quesia);
  await tap(page, 'Vender');
  await tap(page, 'Minhas Vendas');
  const list = page.locator('page-dashboard-cashback-vendas-minhas-vendas').last();
  const rows = list.locator('period-day button');
  await tap(page, 'Mês');
  await expect(rows).toHaveCount(7);
  // The total leaves out pending and refused sales.
  await expect(list.locator('.totals')).toHaveText(/Total de Vendas Efetivadas\s*R\$\s363,30/);

  await rows.filter({ hasText: 'Recusado' }).click();
  const details = page.locator('page-dashboard-cashback-vendas-minhas-vendas-detalhe');
  await expect(details).toContainText(/Nome do Pagador\s*Xavier Pontes Lira/);
  await expect(details).toContainText(/Valor Recebido via Outros Meios\s*R\$\s145,00/);
  await expect(details).toContainText(/Recusado por\s*Quésia Lemos Faro em \d/);
  await goBack(page);
  await rows.filter({ hasText: 'R$ 32,90' }).click();
  await expect(details).toContainText(/Status\s*Pago pela Conta\/App/);
  await expect(details).not.toContainText('Quésia Lemos Faro em');
  await goBack(page);

  await tap(page, 'Filtrar');
  await choose(page, 'Outras Formas');
  await tap(page, 'Filtrar');
  await expect(rows).toHaveCount(2);
  await expect(list.locator('.totals')).toContainText('R$ 89,90');

  sandbox.failNext('GET transfers/buy-sell/statement-sell', { answer: { status: 500 } });
  await tap(page, 'Hoje');
  await expect(list.getByText('Não foi possível carregar as informações.')).toBeVisible();
  await expect(list.locator('.totals')).toHaveCount(0);
  await tap(page, 'Tentar novamente');
  await expect(rows.first()).toBeVisible();
});
