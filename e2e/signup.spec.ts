import type { Page } from '@playwright/test';
import { approve, refuse } from '../sandbox/accounts.ts';
import { expect, test } from './fixtures.ts';
import { button, failure } from './actions.ts';
import { fillLogin, signIn } from './sign-in.ts';

// The sandbox accepts any picture as a document and as a selfie.
test.use({ cameraShows: { text: 'documento', format: 'QRCode' } });

const CPF = '11111102805';
const PASSWORD = '246809';

const fill = async (page: Page, fields: Record<string, string>) => {
  for (const [label, text] of Object.entries(fields)) await page.getByLabel(label, { exact: true }).fill(text);
};
const goOn = (page: Page) => button(page, 'Prosseguir').click();
const closeToast = (page: Page, text: string) => page.locator('.toast.show').getByText(text).click();
/** What the phone keeps of an unfinished signup. */
const draftOn = (page: Page) => page.evaluate(() => localStorage.getItem('CapacitorStorage.signup:data:user'));

/** Starts a signup from the login page or the intro; its first field is the CPF or CNPJ. */
async function begin(page: Page, document: string) {
  await page.goto('/');
  await button(page, 'Solicitar Conta').click();
  await page.locator('signup-lookup').getByRole('textbox').fill(document);
}

async function fillAboutYou(page: Page, birthday = '12/03/1993') {
  await fill(page, { 'Nome Completo': 'Quitéria Alves Moura', 'Data de Nascimento': birthday });
  await page.getByLabel('Feminino').check();
  await goOn(page);
}

async function fillContact(page: Page, email = 'quiteria@example.com') {
  await fill(page, {
    'Nome completo da mãe': 'Rosa  Alves Moura ',
    'E-mail Pessoal': email,
    'Confirmação do E-mail Pessoal': email,
    'Celular com DDD': '11987654321',
    'Confirmação do Celular com DDD': '11987654321',
  });
  await goOn(page);
}

/** The CEP fills in the street. */
async function fillAddress(page: Page) {
  await fill(page, { CEP: '20040002' });
  await page.getByLabel('Número').fill('12');
  await expect(page.getByLabel('Endereço Completo')).toHaveValue('Avenida Rio Branco');
  await goOn(page);
}

async function fillPassword(page: Page, password = PASSWORD) {
  await fill(page, {
    'Senha com 6 dígitos numéricos': password,
    'Repetir Senha': password,
    'Pergunta de Segurança': 'Nome do cachorro',
    'Resposta de Segurança': 'Rex ',
  });
  await goOn(page);
}

async function photograph(page: Page, opener: string) {
  await button(page, opener).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Tirar foto' }).click();
}

/** Takes all photos, up to the page that shows the selfie. */
async function photographAll(page: Page) {
  for (const tip of ['Retire o documento do plástico.', 'Centralize bem a foto']) {
    await button(page, 'Próxima dica').click();
    await expect(page.getByText(tip)).toBeInViewport({ ratio: 1 });
  }
  await photograph(page, 'Tirar foto');
  await photograph(page, 'Ok! Tirar foto do verso');
  await button(page, 'Ficou perfeita').click();
  await expect(page.getByText('identificar facilmente seu rosto')).toBeVisible();
  await photograph(page, 'Tirar foto');
}

/** Goes on to the last page of the signup. */
async function skipOptionalData(page: Page) {
  await button(page, 'Concluir').click();
  await button(page, 'Entendi').click();
  await expect(page.getByText('Você completou todas as etapas do cadastro!')).toBeVisible();
}

async function endSignup(page: Page) {
  await button(page, 'Ficou perfeita').click();
  await button(page, 'Entendi!').click();
  await skipOptionalData(page);
  await button(page, 'Entendi').click();
  await expect(page.locator('page-login-01-login')).toBeVisible();
}

test.describe('a newcomer', () => {
  test.use({ introSeen: false });

  test('opens an account and uses it', async ({ page, sandbox }) => {
    test.slow(); // twenty pages
    await begin(page, CPF);
    await fillAboutYou(page);
    await fillContact(page);
    await fillAddress(page);
    await fillPassword(page);
    await button(page, 'Enviar Agora').click();
    await photographAll(page);
    const kept = await page.evaluate(() => JSON.stringify(localStorage));
    expect(kept).toContain('Quitéria');
    expect(kept).not.toMatch(new RegExp(`${PASSWORD}|cachorro|Rex`));
    await endSignup(page);
    expect(await draftOn(page)).toBeNull();

    const quiteria = sandbox.who('Quitéria');
    expect(quiteria).toMatchObject({
      customer: { openStages: ['FinancialInfo'], address: { zipcode: '20040002', addressline2: '-' } },
      user: { birthdate: '1993-03-12', mothersname: 'Rosa Alves Moura', securityAnswer: 'Rex' },
    });
    await fillLogin(page, quiteria);
    await button(page, 'Entrar').click();
    await button(page, 'Pix').click();
    await button(page, 'Home').click();

    approve(quiteria.customer);
    await page.reload();
    await fillLogin(page, quiteria);
    await button(page, 'Entrar').click();
    await expect(page.getByText('Sua documentação foi aprovada')).toBeVisible();
    await button(page, 'Prosseguir').click();
    await button(page, 'Habilitar agora').click();
    await fill(page, {
      'E-mail cadastrado': 'quiteria@example.com',
      'Data de Nascimento': '12/03/1993',
      'Resposta de segurança': 'rex',
    });
    await button(page, 'Habilitar token').click();
    await button(page, 'Prosseguir').click();
    await expect(page.locator('page-dashboard-home')).toBeVisible();
  });
});

test('resumes an unfinished signup where the applicant left it', async ({ page, sandbox }) => {
  test.slow();
  const comeBack = async (tip: string) => {
    await page.reload();
    await button(page, 'Continuar').click();
    await closeToast(page, tip);
  };
  await begin(page, CPF);
  await fillAboutYou(page);
  await expect(page.getByLabel('Confirmação do E-mail Pessoal')).toBeVisible();
  await comeBack('Informe os seus dados de contato para continuar.');
  // Only the response is lost, not the data: sending the same again does no harm.
  sandbox.failNext('PATCH signup/user-signup/:id/contact-info', { answer: 'cut', done: true });
  await fillContact(page);
  await closeToast(page, 'Ops! Algo deu errado.');
  await goOn(page);
  await expect(page.getByLabel('CEP')).toBeVisible();
  await comeBack('Informe o seu endereço para continuar.');
  await fillAddress(page);
  await expect(page.getByLabel('Repetir Senha')).toBeVisible();
  await comeBack('Cadastre a sua senha para continuar.');
  await fillPassword(page, '120393');
  await expect(page.locator('.fault')).toHaveText('Deve ser diferente da sua data de nascimento.');
  await fillPassword(page);
  await expect(button(page, 'Enviar Agora')).toBeVisible();
  await comeBack('Envie os seus documentos para continuar.');
  await expect(button(page, 'Próxima dica')).toBeVisible();

  sandbox.who('Quitéria').customer.openStages = ['FinancialInfo'];
  await comeBack('Complete os seus dados para continuar.');
  await expect(button(page, 'Concluir')).toBeVisible();
  await page.reload();
  await button(page, 'Cancelar').click();
  await page.reload();
  await expect(page.getByLabel('CPF')).toBeVisible();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('resumes at the next open step when a signup was continued on another phone', async ({ page, sandbox }) => {
  await begin(page, CPF);
  await fillAboutYou(page);
  await expect(page.getByLabel('Confirmação do E-mail Pessoal')).toBeVisible();
  const [customer] = sandbox.state.signups;
  customer.openStages = ['Documents', 'FinancialInfo'];
  customer.users[0].hasSignedIn = true;
  await fillContact(page);
  await expect(page.getByRole('alertdialog')).toContainText('Não encontramos mais este cadastro.');
  expect(await failure(page).count()).toBe(0); // the toast would ask the applicant to check the input
  await button(page, 'Voltar ao login').click();
  await button(page, 'Continuar').click();
  await closeToast(page, 'Envie os seus documentos para continuar.');
});

test('reports invalid data on the page where it is entered', async ({ page, sandbox }) => {
  const { user: ana } = sandbox.who('Ana');
  const fault = page.locator('.fault');
  await begin(page, ana.cpf);
  await fillAboutYou(page, '01/01/2999');
  await expect(fault).toContainText('A data máxima aceita é');
  await fillAboutYou(page);
  await expect(fault).toHaveText('O número de CPF informado já está cadastrado em nosso sistema.');
  await page.getByLabel('CPF', { exact: true }).last().fill(CPF);
  await goOn(page);

  await fill(page, {
    'E-mail Pessoal': 'quiteria@example.com',
    'Confirmação do E-mail Pessoal': 'quiteria@exemple.com',
  });
  await page.getByLabel('Celular com DDD', { exact: true }).focus();
  await expect(fault).toHaveText('Os e-mails informados devem coincidirem.');
  await fillContact(page, ana.email);
  await closeToast(page, 'O endereço de e-mail ou número de telefone informados já estão cadastrados');
  await fillContact(page);

  await page.getByLabel('CEP').fill('99999999');
  await page.getByLabel('Número').focus();
  await expect(fault).toHaveText('O CEP informado é inválido.');
  // A small town has one CEP for all of its streets.
  await page.getByLabel('CEP').fill('37650000');
  await page.getByLabel('Número').fill('7');
  await expect(page.getByLabel('Cidade')).toHaveValue('Camanducaia');
  await fill(page, { 'Endereço Completo': 'Rua das Flores', Bairro: 'Centro' });
  await goOn(page);
  await expect(page.getByLabel('Repetir Senha')).toBeVisible();
});

test('lets an applicant photograph refused documents again, as often as needed', async ({ page, sandbox }) => {
  test.slow();
  const fabio = sandbox.who('Fábio');
  refuse(fabio.customer, 'A foto do documento está ilegível.');
  fabio.customer.openStages = []; // refused documents count as sent
  await signIn(page, fabio);
  await expect(page.getByText('A foto do documento está ilegível.')).toBeVisible();
  await button(page, 'Reenviar documentos').click();
  await photographAll(page);
  sandbox.failNext('PUT signup/user-signup/validate-documents/:id', { answer: { status: 422, message: 'NO_CPF' } });
  await button(page, 'Ficou perfeita').click();
  await expect(page.getByRole('heading', { name: 'Não conseguimos fazer a leitura do CPF na foto.' })).toBeVisible();
  await button(page, 'Fotografar o documento de novo').click();
  await photographAll(page);
  await button(page, 'Ficou perfeita').click();
  await expect(page.getByText('Seus documentos foram enviados para análise')).toBeVisible();
  expect(fabio.customer.status).toBe('WatingApproved');
});

test('fills in what the partner has registered about an applicant', async ({ page, sandbox }) => {
  sandbox.state.partners[0].features.push('corvento-military-number');
  await begin(page, '11111102635');
  await button(page, 'Continuar').click();
  await expect(page.getByLabel('Nome Completo')).toHaveValue('Olívia Serra Pontes');
  await page.getByLabel('Data de Nascimento').fill('12031993');
  await page.getByLabel('Feminino').check();
  await page.getByLabel('Sim').check();
  await goOn(page);
  await expect(page.locator('.fault')).toHaveText('Este campo é obrigatório.');
  await page.getByLabel('N.º Reg. Militar').fill('AB-12');
  const sent = page.waitForRequest('**/about-you');
  await goOn(page);
  expect((await sent).postDataJSON()).toMatchObject({
    data: { attributes: { militaryNumber: 'AB12', maritalStatus: 'single', isPoliticallyExposed: false } },
  });
  await expect(page.getByLabel('E-mail Pessoal', { exact: true })).toHaveValue('olivia@example.com');
  await expect(page.getByLabel('Celular com DDD', { exact: true })).toHaveValue('(11) 98765-0001');
  await page.getByLabel('O nome da mãe não consta').check();
  await fill(page, {
    'Confirmação do E-mail Pessoal': 'olivia@example.com',
    'Confirmação do Celular com DDD': '11987650001',
  });
  await goOn(page);
  await expect(page.getByLabel('Cidade')).toHaveValue('Rio de Janeiro');
});

test('lets a minor name the adult who is responsible for the account', async ({ page, sandbox }) => {
  test.slow();
  const ana = sandbox.who('Ana');
  // Without this response the app does not know yet that a minor needs a responsible adult.
  for (let times = 0; times < 2; times++) sandbox.failNext('GET userdata/flow-app-feature', { answer: 'cut' });
  await begin(page, CPF);
  const fillAge = (years: number) => fillAboutYou(page, `01/01/${new Date().getFullYear() - years}`);
  await fillAge(17);
  await closeToast(page, 'Ops! Algo deu errado.');
  // At this age the server accepts only applicants who are declared as minors.
  await fillAge(11);
  await page.getByRole('alertdialog').getByRole('button', { name: 'Prosseguir' }).click();
  const cpf = page.getByPlaceholder('Digite o CPF');
  await cpf.fill('11111102988');
  await button(page, 'Confirmar').click();
  await expect(page.getByText('Dado não encontrado.')).toBeVisible();
  await cpf.fill(sandbox.who('Lucas').user.cpf);
  await button(page, 'Confirmar').click();
  await closeToast(page, 'A pessoa responsável deve ter mais de 18 anos.');
  await cpf.fill(ana.user.cpf);
  await button(page, 'Confirmar').click();
  await button(page, 'Solicitar').click();
  await button(page, 'Continuar Cadastro').click();
  await fillContact(page);
  await fillAddress(page);
  await fillPassword(page);
  await button(page, 'Enviar Agora').click();
  await photographAll(page);
  await button(page, 'Ficou perfeita').click();
  await button(page, 'Entendi!').click();
  // If a lost connection or a busy server keeps the request from the adult, the signup stays open, even after the app
  // was closed.
  const request = 'POST userdata/dependency-request/:customerId/:cpf';
  for (const answer of ['cut', { status: 429 }] as const) sandbox.failNext(request, { answer });
  await skipOptionalData(page);
  await closeToast(page, 'Ops! Algo deu errado.');
  await button(page, 'Entendi').click();
  await closeToast(page, 'Ops! Algo deu errado.');
  await page.reload();
  await button(page, 'Continuar').click();
  await skipOptionalData(page);
  await expect(page.getByText('Solicitação de dependência enviada com sucesso!')).toBeVisible();
  await button(page, 'Entendi').click();
  const quiteria = sandbox.who('Quitéria');
  expect(sandbox.state.dependencyRequests.at(-1)).toMatchObject({ dependent: quiteria.customer, adult: ana.customer });
  await fillLogin(page, quiteria);
  await button(page, 'Entrar').click();
  await expect(page.getByText('Seu pedido de dependência ainda não foi concedido.')).toBeVisible();
});

test.describe('a company', () => {
  test.use({ business: true });

  test('opens an account with its main user', async ({ page, sandbox }) => {
    test.slow();
    await begin(page, '99999990000180');
    await button(page, 'Continuar').click();
    await expect(page.getByRole('heading', { name: 'Dados da Empresa' })).toBeFocused();
    await expect(page.getByLabel('Razão Social')).toHaveValue('Livraria Poente Ltda');
    await expect(page.getByLabel('Cidade')).toHaveValue('Belo Horizonte');
    await expect(page.getByLabel('Nome Completo')).toHaveValue('Otto Prates Lemos');
    // An incomplete CNPJ clears the address; the same CEP, typed again, brings it back.
    const cnpj = page.getByRole('textbox', { name: 'CNPJ' });
    await cnpj.fill('9999999000018');
    await fill(page, { Número: '300' });
    await cnpj.fill('99999990000180');
    await fill(page, { CEP: '30130005', CPF, 'Telefone celular com DDD': '11987650003' });
    // The company is registered, and only the response is lost.
    sandbox.failNext('POST admin/pj/register', { answer: 'cut', done: true });
    await goOn(page);
    await closeToast(page, 'Ops! Algo deu errado.');
    await goOn(page);

    await expect(page.getByLabel('Data de Nascimento')).toBeVisible();
    // Going back and on again does not register the company twice.
    await button(page, 'Voltar').click();
    await goOn(page);
    await expect(page.getByLabel('Data de Nascimento')).toBeVisible();
    await page.reload();
    await button(page, 'Continuar').click();
    await expect(page.getByLabel('CPF', { exact: true }).last()).toHaveValue('111.111.028-05');
    await expect(page.getByLabel('Nome Completo')).toHaveValue('Otto Prates Lemos');
    await page.getByLabel('Data de Nascimento').fill('12031993');
    await page.getByLabel('Masculino').check();
    await goOn(page);
    await fillContact(page);
    await expect(page.getByLabel('CEP')).toBeVisible();
    await page.reload();
    await button(page, 'Continuar').click();
    await closeToast(page, 'Informe o seu endereço para continuar.');
    await fillAddress(page);
    await fillPassword(page);
    await button(page, 'Enviar Agora').click();
    await photographAll(page);
    await endSignup(page);

    const otto = sandbox.who('Otto');
    expect(otto.customer).toMatchObject({ cnpj: '99999990000180', socialname: 'Livraria Poente Ltda', cpf: CPF });
    await fillLogin(page, otto);
    await button(page, 'Entrar').click();
    await expect(page.locator('page-dashboard-home')).toBeVisible();
  });

  test('can correct the CPF of its main user, and start the signup again', async ({ page }) => {
    const fillCompany = async (cpf: string) => {
      await begin(page, '99999990000180');
      await button(page, 'Continuar').click();
      await expect(page.getByLabel('Cidade')).toHaveValue('Belo Horizonte');
      await fill(page, { Número: '300', CPF: cpf, 'Telefone celular com DDD': '11987650003' });
      await goOn(page);
    };
    await fillCompany('11111102806');
    await expect(page.locator('.fault')).toHaveText('O número de CPF informado é inválido.');
    await fill(page, { CPF });
    await goOn(page);
    const fillUser = async (cpf: string) => {
      await page.getByLabel('Data de Nascimento').fill('12031993');
      await page.getByLabel('CPF', { exact: true }).last().fill(cpf);
      await page.getByLabel('Masculino').check();
      await goOn(page);
      // The e-mail address from the company's form is kept.
      await expect(page.getByLabel('E-mail Pessoal', { exact: true })).toHaveValue('otto@example.com');
    };
    await fillUser('11111102988');
    await fillContact(page);
    await button(page, 'Corrigir CPF').click();
    await fillUser(CPF);

    await page.reload();
    await button(page, 'Cancelar').click();
    await fillCompany(CPF);
    await expect(page.getByLabel('Data de Nascimento')).toBeVisible();
  });
});
