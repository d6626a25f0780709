import type { Page } from '@playwright/test';
import type { Session } from '../sandbox/state.ts';
import { expect, test } from './fixtures.ts';
import { button } from './actions.ts';
import { signIn } from './sign-in.ts';

// The sandbox accepts any picture as a document or a face.
test.use({ cameraShows: { text: 'documento', format: 'QRCode' } });

const PHOTO = 'PATCH signup/user-signup/customer/:id/document-photos';

const closeToast = (page: Page, text: string) => page.locator('.toast.show').getByText(text).click();

/** Opens the camera with a button of the page, and takes a photo. */
async function photograph(page: Page, opener: string) {
  await button(page, opener).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Tirar foto' }).click();
}

/** Goes through the tips and photographs the document's front. The app then shows the photo for review. */
async function photographFront(page: Page) {
  for (const tip of ['Retire o documento do plástico.', 'Centralize bem a foto']) {
    await button(page, 'Próxima dica').click();
    await expect(page.getByText(tip)).toBeInViewport({ ratio: 1 });
  }
  await photograph(page, 'Tirar foto');
}

/** Leaves an unfinished signup on the phone. */
const leaveSignup = (page: Page, { customer, user }: Session, info: object = {}) =>
  page.evaluate(
    (draft) => {
      localStorage.setItem('CapacitorStorage.signup:status:ongoing', 'true');
      localStorage.setItem('CapacitorStorage.signup:data:user', draft);
    },
    JSON.stringify({ id: customer.id, info: { cpf: user.cpf, fullName: user.name, ...info } }),
  );

test('a customer sends the documents despite an unreadable photo and a lost response', async ({ page, sandbox }) => {
  test.slow(); // eight pages
  const { customer } = sandbox.who('Elisa');
  await signIn(page, sandbox.who('Elisa'));
  await leaveSignup(page, sandbox.who('Karina'));

  await photographFront(page);
  sandbox.failNext(PHOTO, { answer: { status: 422, message: 'Unable to process photos' } });
  await button(page, 'Ok! Tirar foto do verso').click();
  await closeToast(page, 'Opa! A qualidade da foto não está boa!');
  await expect(page.getByText('Tire a foto em um local com boa iluminação.')).toBeVisible();
  await photograph(page, 'Repetir foto');
  await photograph(page, 'Ok! Tirar foto do verso');
  sandbox.failNext(PHOTO, { answer: 'cut', done: true });
  await button(page, 'Ficou perfeita').click();
  await closeToast(page, 'Ops! Algo deu errado.');
  await button(page, 'Ficou perfeita').click();

  await expect(page.getByText('identificar facilmente seu rosto')).toBeVisible();
  await photograph(page, 'Tirar foto');
  const selfies: unknown[] = [];
  page.on('request', (request) => request.postData()?.startsWith('{"selfie"') && selfies.push(request));
  await button(page, 'Ficou perfeita').dblclick();
  await expect(page.getByText('em análise por no máximo 2 dias úteis.')).toBeVisible();
  expect(selfies).toHaveLength(1); // the app allows only eight until it is restarted
  expect(customer).toMatchObject({ openStages: ['FinancialInfo'], documentback: expect.any(String) });
  await button(page, 'Entendi!').click();

  await page.getByLabel('Parceiro', { exact: true }).fill('comet');
  await expect(page.getByText('O código informado não foi encontrado na nossa base.')).toBeVisible();
  sandbox.failNext('GET userdata/affiliate/:code', { answer: 'cut' });
  await page.getByLabel('Parceiro', { exact: true }).fill('cometa');
  await expect(page.getByText('Não foi possível consultar este dado. Por favor, tente novamente.')).toBeVisible();
  await page.getByLabel('Parceiro', { exact: true }).fill('cometa ');
  await expect(page.getByLabel('Identificação do Parceiro')).toHaveValue('Mercearia Cometa Ltda');
  await button(page, 'Ocupação Selecione uma opção').click();
  await button(page, 'Cozinheiros').click();
  await button(page, 'Concluir').click();
  await expect(page.getByText('Você completou todas as etapas do cadastro!')).toBeVisible();
  expect(customer).toMatchObject({ openStages: [], complementaryData: { ocupation: '5132', affiliate: 'COMETA' } });
  await button(page, 'Entendi').click();
  // Karina's signup is still unfinished on this phone.
  await expect(page.getByText('Deseja continuar o seu cadastro?')).toBeVisible();
});

test('sending the documents needs the location, and leads back to the account status page', async ({
  context,
  page,
  sandbox,
}) => {
  test.slow();
  await signIn(page, sandbox.who('Otávio'));
  await button(page, 'Opções').click();
  await button(page, 'Status da Conta').click();
  await page.getByRole('button', { name: /^Emitir/ }).click();
  await button(page, 'Ok').click();
  await button(page, 'Enviar Documento').click();
  await photographFront(page);
  await photograph(page, 'Ok! Tirar foto do verso');
  await button(page, 'Ficou perfeita').click();
  await expect(page.getByText('identificar facilmente seu rosto')).toBeVisible();
  await photograph(page, 'Tirar foto');

  await context.clearPermissions();
  await button(page, 'Ficou perfeita').click();
  await expect(page.getByText('precisamos da sua localização para enviar as fotos!')).toBeVisible();
  await button(page, 'Não habilitar').click();
  expect(sandbox.who('Otávio').customer.openStages).toContain('Documents');
  await context.grantPermissions(['geolocation']);
  await button(page, 'Ficou perfeita').click();
  await button(page, 'Entendi!').click();
  await expect(page.locator('page-login-07-tracking')).toBeVisible();
  expect(sandbox.who('Otávio').customer.openStages).not.toContain('Documents');
});

test("an applicant's photos are never saved for the customer who was signed in before", async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Gisele'));
  await button(page, 'Reenviar documentos').click();
  await expect(button(page, 'Próxima dica')).toBeVisible();
  await button(page, 'Voltar').click();
  await leaveSignup(page, sandbox.who('Elisa'));
  await button(page, 'Enviar depois').click();
  await button(page, 'Continuar').click();
  await photographFront(page);
  await photograph(page, 'Ok! Tirar foto do verso');
  expect(Object.keys(sandbox.who('Elisa').customer.photos)).toEqual(['frontDocumentPhoto']);
  expect(sandbox.who('Gisele').customer.photos).toEqual({});
});

test('a customer whose documents are already approved goes on to the account', async ({ page, sandbox }) => {
  sandbox.who('Fábio').customer.documentback = null;
  await signIn(page, sandbox.who('Fábio'));
  await expect(page.getByText('Seu documento já foi enviado e aprovado!')).toBeVisible();
  await button(page, 'Voltar').click();
  await expect(page.locator('page-dashboard-home')).toBeVisible();
});

test('asks the responsible adult to approve a minor, even if the first request fails', async ({ page, sandbox }) => {
  const [karina, ana] = [sandbox.who('Karina'), sandbox.who('Ana')];
  sandbox.state.dependencyRequests = [];
  await page.goto('/');
  await leaveSignup(page, karina, { responsibleDocument: ana.user.cpf });
  await page.reload();
  sandbox.failNext('POST userdata/dependency-request/:customerId/:cpf', { answer: { status: 500 } });
  await button(page, 'Continuar').click();
  await closeToast(page, 'Ops! Algo deu errado.');
  expect(sandbox.state.dependencyRequests).toEqual([]);
  await button(page, 'Entendi').click();
  await expect(page.getByText('Solicitação de dependência enviada com sucesso!')).toBeVisible();
  expect(sandbox.state.dependencyRequests).toMatchObject([{ dependent: karina.customer, adult: ana.customer }]);
  await expect(page.getByLabel('CPF')).toBeVisible();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);

  // Cancelling sends the request too: the minor's account exists, but cannot be used without the adult's consent.
  sandbox.state.dependencyRequests = [];
  await leaveSignup(page, karina, { responsibleDocument: ana.user.cpf });
  await page.reload();
  await button(page, 'Cancelar').click();
  await expect(page.getByText('Solicitação de dependência enviada com sucesso!')).toBeVisible();
  expect(sandbox.state.dependencyRequests).toHaveLength(1);
});
