import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { alert, tap } from './actions.ts';
import { signIn } from './sign-in.ts';

// The sandbox accepts any picture as a selfie.
test.use({ cameraShows: { text: 'selfie', format: 'QRCode' }, geolocation: { latitude: -23.5, longitude: -46.6 } });

const PASSWORD = '135790';
/** Waits for a toast and closes it, because it may cover the next button. */
const closeToast = (page: Page, text: string) => page.locator('.toast.show').getByText(text).click();

async function openQuestion(page: Page, remembered: 'Sim' | 'Não') {
  await tap(page, 'Opções');
  await tap(page, 'Pergunta de Segurança');
  await tap(page, remembered);
}

async function enterQuestion(page: Page, { answer = 'Olinda', password = PASSWORD } = {}) {
  await page.getByLabel('Nova pergunta de Segurança').fill(' Onde nasceu sua avó ');
  await page.getByLabel('Nova resposta de Segurança').fill(answer);
  await page.getByLabel('Senha com 6 dígitos').fill(password);
}

async function enrolToken(page: Page, { email, birthDate, answer }: Record<'email' | 'birthDate' | 'answer', string>) {
  await tap(page, 'Serviços');
  await tap(page, 'Habilitação de Token');
  await tap(page, 'Habilitar agora');
  await expect(page.getByText('Onde nasceu sua avó?')).toBeVisible();
  await page.getByLabel('E-mail cadastrado').fill(email);
  await page.getByLabel('Data de Nascimento').fill(birthDate);
  await page.getByLabel('Resposta de segurança').fill(answer);
  await tap(page, 'Habilitar token');
  await expect(page.getByText('Seu Token foi habilitado com sucesso neste dispositivo!')).toBeVisible();
}

test('changes the question with the old answer; the soft token asks for the new one', async ({ page, sandbox }) => {
  test.slow(); // seven pages
  const ana = sandbox.who('Ana');
  await signIn(page, ana);
  sandbox.failNext('GET creditcard/password/securityquestions', { answer: { status: 500 } });
  await openQuestion(page, 'Sim');
  await tap(page, 'Tentar novamente');
  await page.getByLabel('Qual era a cor do seu primeiro carro?').fill('verde');
  await page.getByLabel('Qual é a sua cidade?').fill('São Paulo');
  await tap(page, 'Validar');
  await closeToast(page, 'Informações incorretas. Tente novamente.');
  await page.getByLabel('Qual era a cor do seu primeiro carro?').fill('azul');
  await tap(page, 'Validar');

  await enterQuestion(page, { answer: 'Porto Alegre' });
  // The page with the old answers is no longer on the page stack.
  await expect(page.locator('page-dashboard-pergunta-antiga-page')).toHaveCount(0);
  await tap(page, 'Alterar');
  await closeToast(page, 'verifique os seguintes dados: Resposta de segurança');
  await enterQuestion(page, { password: '000000' });
  await tap(page, 'Alterar');
  await closeToast(page, 'Senha incorreta. Tente novamente.');
  expect(ana.user.securityAnswer).toBe('azul');
  await enterQuestion(page);
  await tap(page, 'Alterar');
  await expect(alert(page)).toContainText('Pergunta e resposta de segurança atualizadas com sucesso!');
  await tap(page, 'OK');
  await expect(page.locator('ion-nav > .ion-page')).toHaveCount(1);
  expect(ana.user).toMatchObject({ secretquestion: 'Onde nasceu sua avó', securityAnswer: 'Olinda' });

  await enrolToken(page, { email: ana.user.email, birthDate: '10/05/1990', answer: 'Olinda' });
});

test('shows which question is valid when the response to a change is lost', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  await openQuestion(page, 'Sim');
  await page.getByLabel('Qual era a cor do seu primeiro carro?').fill('azul');
  await page.getByLabel('Qual é a sua cidade?').fill('São Paulo');
  await tap(page, 'Validar');
  await enterQuestion(page);
  sandbox.failNext('PATCH userdata/changeSecurityQuestion', { answer: 'cut', done: true });
  await tap(page, 'Alterar');
  await expect(alert(page)).toContainText('Ainda não recebemos a confirmação desta operação');
  await tap(page, 'Ver pergunta');
  await expect(page.getByLabel('Onde nasceu sua avó?')).toBeVisible();
  await expect(page.locator('page-dashboard-alterar-pergunta')).toHaveCount(0);
});

test('lets a customer who forgot the answer request a new question with two codes, a selfie and the location', async ({
  page,
  context,
  sandbox,
}) => {
  test.slow(); // nine pages
  const { customer, user } = sandbox.who('Ana');
  user.mothersname = "Maria D'Ávila-Silva";
  await signIn(page, { customer, user });
  await openQuestion(page, 'Não');

  await page.getByLabel('Sua data de Nascimento').fill('10/05/1990');
  await page.getByLabel('Nome completo da mãe').fill('Maria de Souza');
  await tap(page, 'Continuar');
  await closeToast(page, 'Informações inválidas.');
  expect(user.codes).toEqual([]);
  await page.getByLabel('Nome completo da mãe').fill('maria d avila silva');
  await tap(page, 'Continuar');

  const enterCode = async (code: string) => {
    await page.getByRole('textbox', { name: 'Dígito 1' }).last().fill(code);
    await tap(page, 'Continuar');
  };
  const sent = (channel: string) => user.codes.find((code) => code.channel === channel)!.code;
  await expect(page.getByText('enviado para o e-mail cadastrado')).toBeVisible();
  await enterCode(sent('email') === '000000' ? '000001' : '000000');
  await closeToast(page, 'Verifique se token está incorreto ou expirou.');
  await enterCode(sent('email'));
  await expect(page.getByText('enviado por SMS')).toBeVisible();
  await enterCode(sent('sms'));
  await expect(page.getByText('Tudo certo...')).toBeVisible();
  await expect(page.getByRole('textbox', { name: 'Dígito 1' })).toHaveCount(0);
  await tap(page, 'Vamos lá');
  await tap(page, 'Tirar Foto');
  await tap(page, 'Tirar foto');

  await enterQuestion(page);
  await context.clearPermissions();
  await tap(page, 'Continuar');
  await expect(alert(page)).toContainText('Para sua segurança precisamos da sua localização');
  await tap(page, 'Não habilitar');
  expect(user.nextQuestion).toBeNull();
  await context.grantPermissions(['geolocation']);
  sandbox.failNext('POST userdata/request-security-question-change', { answer: 'cut', done: true });
  await tap(page, 'Continuar');
  await expect(alert(page)).toContainText('confira nas próximas horas se a sua pergunta de segurança já mudou');
  await tap(page, 'Entendi');
  await tap(page, 'Continuar');
  await tap(page, 'Enviar novamente');
  await expect(page.getByText('Em até 48h úteis, sua pergunta e resposta de segurança serão alteradas.')).toBeVisible();
  expect(user.securityAnswer).toBe('azul');
  await tap(page, 'Voltar');
  await expect(page.locator('ion-nav > .ion-page')).toHaveCount(1);
  await expect(page.locator('page-dashboard-opcoes')).toBeVisible();

  user.nextQuestion!.from = 0;
  await openQuestion(page, 'Sim');
  await expect(page.getByLabel('Onde nasceu sua avó?')).toBeVisible();
});

test.describe('a company', () => {
  test.use({ business: true });

  test('has its invited users choose a question, and enrols their soft token with it', async ({ page, sandbox }) => {
    test.slow();
    const renata = sandbox.who('Renata');
    Object.assign(renata.user, { secretquestion: null, securityAnswer: null });
    // The user's own data could not be loaded at sign-in.
    sandbox.failNext('GET userdata/invited-customers', { answer: 'cut' });
    await signIn(page, renata);
    await tap(page, 'Serviços');
    await tap(page, 'Habilitação de Token');
    await tap(page, 'Preencher agora');

    await page.getByLabel('Data de Nascimento').fill('29/02/1992');
    await page.getByLabel('Pergunta de Segurança').fill('Oi');
    await page.getByLabel('Resposta de Segurança').fill('Olinda');
    await page.getByLabel('Senha com 6 dígitos').fill(PASSWORD);
    await tap(page, 'Atualizar Dados');
    await closeToast(page, 'verifique os seguintes dados: Pergunta de segurança');
    await page.getByLabel('Pergunta de Segurança').fill('Onde nasceu sua avó');
    renata.user.deleted = true;
    await tap(page, 'Atualizar Dados');
    await closeToast(page, 'Ops! Algo deu errado.');
    renata.user.deleted = false;
    renata.user.email = 'renata.nova@example.com'; // changed after the app loaded it
    const { name, email, cellphone } = renata.user;
    await tap(page, 'Atualizar Dados');
    await expect(alert(page)).toContainText('Pergunta e resposta de segurança criadas com sucesso!');
    await tap(page, 'OK');
    expect(renata.user).toMatchObject({ name, email, cellphone, birthdate: '1992-02-29', securityAnswer: 'Olinda' });

    await enrolToken(page, { email, birthDate: '29/02/1992', answer: 'Olinda' });
  });
});
