import type { Page } from '@playwright/test';
import { approve } from '../sandbox/accounts.ts';
import type { User } from '../sandbox/state.ts';
import { expect, test } from './fixtures.ts';
import { button, failure, fetchNothingAhead } from './actions.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

test.use({ permissions: ['geolocation'], geolocation: { latitude: -23.56, longitude: -46.65 } });

async function openRegistration(page: Page, wanted = 'Habilitar agora') {
  await button(page, 'Serviços').click();
  await button(page, 'Habilitação de Token').click();
  await button(page, wanted).click();
}

async function answer(page: Page, { email, securityAnswer }: User) {
  await page.getByLabel('E-mail cadastrado').fill(email);
  await page.getByLabel('Data de Nascimento').fill('10/05/1990');
  await page.getByLabel('Resposta de segurança').fill(securityAnswer!);
  await button(page, 'Habilitar token').click();
}

test('enrols the soft token when an operation requires it, then allows the operation', async ({ page, sandbox }) => {
  const ana = sandbox.who('Ana');
  await signIn(page, ana);
  await button(page, 'Pix').click();
  await button(page, 'Enviar PIX').click();
  await button(page, 'Habilitar Token').click();
  await expect(page.getByText('Você não possui um dispositivo com token habilitado!')).toBeVisible();
  await button(page, 'Habilitar agora').click();

  await expect(page.getByText('Qual era a cor do seu primeiro carro?')).toBeVisible();
  await answer(page, { ...ana.user, securityAnswer: 'verde' });
  await expect(page.getByRole('alertdialog')).toContainText('As respostas estão incorretas.');
  await button(page, 'Tentar Novamente').click();
  await answer(page, ana.user);
  await expect(page.getByText('Seu Token foi habilitado com sucesso neste dispositivo!')).toBeVisible();
  await button(page, 'Prosseguir').click();

  await button(page, 'Pix').click();
  await button(page, 'Enviar PIX').click();
  await expect(page.locator('page-dashboard-pix-selecionar-key')).toBeVisible();

  await button(page, 'Serviços').click();
  await button(page, 'Habilitação de Token').click();
  await expect(page.getByText('Este dispositivo já está com o token habilitado!')).toBeVisible();
});

test('takes over the soft token from another phone', async ({ page, sandbox }) => {
  const carla = sandbox.who('Carla');
  const other = carla.user.softToken!.secret;
  await signIn(page, carla);
  await openRegistration(page, 'Habilitar neste dispositivo');
  sandbox.failNext('POST 2fa/register', { answer: 'cut', done: true });
  await answer(page, carla.user);
  await expect(page.locator('.toast')).toContainText('Ainda não recebemos a confirmação');
  await button(page, 'Habilitar token').click();
  await expect(page.getByText('Seu Token foi habilitado com sucesso neste dispositivo!')).toBeVisible();
  expect(carla.user.softToken!.secret).not.toBe(other);
});

test('does not mistake a failed check for a token on another phone', async ({ page, sandbox }) => {
  const ana = sandbox.who('Ana');
  await fetchNothingAhead(page);
  await holdSoftToken(page, ana);
  await signIn(page, ana);
  await button(page, 'Serviços').click();
  // The connection is lost before the code generator has loaded.
  let isCut = true;
  await page.route('**/*.js', async (route) => {
    const response = await route.fetch();
    if (isCut && (await response.text()).includes('otpauth://')) await route.abort();
    else await route.fulfill({ response });
  });
  const unknown = page.getByText('Não foi possível verificar o token deste dispositivo.');
  await button(page, 'Habilitação de Token').click();
  await expect(unknown).toBeVisible();
  isCut = false;
  sandbox.failNext('GET 2fa/verifyValidity/:code', { answer: 'cut' });
  await button(page, 'Tentar novamente').click();
  await expect(unknown).toBeVisible();
  await button(page, 'Tentar novamente').click();
  await expect(page.getByText('Este dispositivo já está com o token habilitado!')).toBeVisible();
});

test('does not mistake an expired session for a lost connection', async ({ page, sandbox }) => {
  await holdSoftToken(page, sandbox.who('Ana'));
  await signIn(page, sandbox.who('Ana'));
  sandbox.state.sessions.clear();
  await button(page, 'Pix').click(); // asks for the balance
  await expect(page.getByRole('alertdialog')).toContainText('Seu tempo de acesso expirou.');
  await button(page, 'Entendi').click();
  await button(page, 'Serviços').click();
  await button(page, 'Lista de Contatos').click();
  await expect(page.getByRole('alertdialog')).toContainText('Seu tempo de acesso expirou.');
  expect(await failure(page).count()).toBe(0); // the toast would say that the password is wrong
  await button(page, 'Entendi').click();
  for (const name of ['Opções', 'Sair da Conta', 'Sair']) await button(page, name).click();
  await expect(page.locator('page-login-01-login')).toBeVisible();
});

test('says that the account is still being approved, not that the answers are wrong', async ({ page, sandbox }) => {
  const pending = page.getByText('Sua conta ainda está em processo de aprovação');
  const ana = sandbox.who('Ana');
  await signIn(page, ana);
  await openRegistration(page);
  ana.customer.status = 'WatingApproved';
  await answer(page, ana.user);
  await expect(pending).toBeVisible();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);

  await signIn(page, sandbox.who('Fábio'));
  await openRegistration(page);
  await expect(page.getByRole('alertdialog')).toContainText('Sua conta ainda está em processo de aprovação');
  await button(page, 'Ok').click();
  await expect(page.getByLabel('E-mail cadastrado')).toHaveCount(0);
  // The customer learns of the approval by e-mail, and goes on from the same page.
  approve(sandbox.who('Fábio').customer);
  await button(page, 'Habilitar agora').click();
  await expect(page.getByLabel('E-mail cadastrado')).toBeVisible();
});

test.describe('a company', () => {
  test.use({ business: true });

  test('lets its invited users enrol with their own data once it is complete', async ({ page, sandbox }) => {
    const renata = sandbox.who('Renata');
    Object.assign(renata.user, { secretquestion: null, securityAnswer: null });
    sandbox.failNext('GET userdata/invited-customers', { answer: 'cut' });
    await signIn(page, renata);
    await button(page, 'Serviços').click();
    sandbox.failNext('GET userdata/verify-pj-customer-data/:cpf', { answer: 'cut' });
    await button(page, 'Habilitação de Token').click();
    await button(page, 'Tentar novamente').click();
    await expect(page.getByText('Você não possui dados para ativar seu token!')).toBeVisible();
    await button(page, 'Preencher depois').click();

    Object.assign(renata.user, { secretquestion: 'Qual é o seu time', securityAnswer: 'Náutico' });
    await button(page, 'Habilitação de Token').click();
    await button(page, 'Habilitar agora').click();
    await expect(page.getByText('Qual é o seu time?')).toBeVisible();
    await button(page, 'Esqueceu sua resposta de segurança ?').click();
    await expect(button(page, 'Atualizar Dados')).toBeVisible();
    await button(page, 'Voltar').click();
    await expect(button(page, 'Atualizar Dados')).toHaveCount(0);
    await answer(page, renata.user);
    await expect(page.getByText('Seu Token foi habilitado com sucesso neste dispositivo!')).toBeVisible();
  });
});
