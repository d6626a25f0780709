import { expect, test } from './fixtures.ts';
import { tap } from './actions.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

/** The date in Brazil `ago` days back, as it is typed into a field. */
const day = (ago: number) =>
  new Date(Date.now() - ago * 24 * 60 * 60_000).toLocaleDateString('pt-BR', { timeZone: 'America/Sao_Paulo' });

test('lists the Pix of a period, and shares their receipts', async ({ page, sandbox }) => {
  await holdSoftToken(page, sandbox.who('Ana'));
  await signIn(page, sandbox.who('Ana'));
  await tap(page, 'Pix');
  await tap(page, 'Extrato PIX');
  await tap(page, 'Continuar');
  await page.getByLabel('Data de término').fill(day(0));
  await page.getByLabel('Data de início').fill(day(93));
  await tap(page, 'Prosseguir');
  await expect(page.getByText('selecione um periodo inferior a 3 (três) meses')).toBeVisible();

  sandbox.failNext('GET statement/account/pix', { answer: 'half' });
  await page.getByLabel('Data de início').fill(day(92));
  await tap(page, 'Prosseguir');
  await expect(page.getByText('Não foi possível carregar as informações.')).toBeVisible();
  await expect(page.getByText('Nenhuma transação foi realizada.')).toBeHidden();
  await tap(page, 'Tentar novamente');

  const rows = page.locator('record-list').getByRole('button', { name: 'via PIX' });
  await expect(rows.first()).toContainText('Recebido de Lúcia Prado Sá');
  const paid = rows.filter({ hasText: 'Pago para Mercado Boa Safra Ltda' });
  await expect(paid).toContainText('-R$212,47');
  const details = page.getByText('ID/Transação').filter({ visible: true });
  await expect(details).toHaveCount(0);
  await paid.click();
  await expect(details).toHaveCount(1);

  const [file] = await Promise.all([page.waitForEvent('download'), tap(page, 'Compartilhar')]);
  expect(file.suggestedFilename()).toMatch(/\.pdf$/);
  await expect(page.getByText('PDF gerado com sucesso!')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Meu Ambiente PIX' })).toBeVisible();
});
