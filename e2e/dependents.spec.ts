import { expect, test } from './fixtures.ts';
import { button, tap } from './actions.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

test.beforeEach(async ({ page, sandbox }) => {
  const ana = sandbox.who('Ana');
  // Karina's request to Ana is part of the seeds.
  const lucas = sandbox.who('Lucas').customer;
  lucas.responsibleId = null;
  sandbox.state.dependencyRequests.push({ id: 'request of Lucas', dependent: lucas, adult: ana.customer });
  await holdSoftToken(page, ana);
  await signIn(page, ana);
  await tap(page, 'Opções');
});

test('an adult approves one minor and refuses another', async ({ page, sandbox }) => {
  await tap(page, 'Autorização de Dependentes');
  await expect(page.getByText('Recebemos algumas solicitações')).toBeVisible();
  await expect(page.getByText('CPF: 111.111.011-59')).toBeVisible();
  sandbox.failNext('PUT userdata/approval/dependent/requests/:id', { answer: { status: 500 } });
  await button(page, 'Aprovar: Nome completo: Karina Lopes Brito').dblclick();
  await tap(page, 'Ver pedidos');
  await tap(page, 'Aprovar: Nome completo: Karina Lopes Brito');
  await tap(page, 'Enviar novamente');
  await page.getByText('Pedido aprovado com sucesso!').click();

  await expect(page.getByText('Recebemos uma solicitação')).toBeVisible();
  await tap(page, 'Desaprovar: Nome completo: Lucas Campos Brito');
  await expect(page.getByText('Pedido recusado com sucesso!')).toBeVisible();
  await expect(page.getByText('Nenhum dependente solicitou registro para a sua conta.')).toBeVisible();
  const { responsibleId } = sandbox.who('Karina').customer;
  expect([responsibleId, sandbox.who('Lucas').customer.responsibleId]).toEqual([sandbox.who('Ana').customer.id, null]);
});

test('a lost response does not undo a decision, and a list that failed to load is not shown as empty', async ({
  page,
  sandbox,
}) => {
  sandbox.failNext('GET userdata/pending-dependents', { answer: 'cut' });
  await tap(page, 'Autorização de Dependentes');
  await tap(page, 'Tentar novamente');
  sandbox.failNext('PUT userdata/approval/dependent/requests/:id', { answer: 'cut', done: true });
  await tap(page, 'Aprovar: Nome completo: Karina Lopes Brito');
  await tap(page, 'Ver pedidos');
  await expect(page.getByText('Recebemos uma solicitação')).toBeVisible();
  await expect(page.getByText('Karina')).toHaveCount(0);
});
