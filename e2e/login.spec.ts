import type { Page, Route } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { button, fetchNothingAhead, leadTo, openTab, tap } from './actions.ts';
import { fillLogin, signIn } from './sign-in.ts';

const home = (page: Page) => page.locator('page-dashboard-home');

test("signing in tells the server the phone's IP address and location", async ({ page, sandbox }) => {
  await page.route('https://ipv4.orvane.example/', (route) => route.fulfill({ body: '203.0.113.7\n' }));
  const request = page.waitForRequest('**/api/userdata/login');
  await signIn(page, sandbox.who('Ana'));
  await expect(home(page)).toBeVisible();
  expect((await request).postDataJSON()).toEqual({
    cpf: '11111100187',
    password: '135790',
    appVersion: '1.22.02',
    lastIp: '203.0.113.7',
    location: '-25.4284, -49.2733',
  });
});

test.describe('without a location', () => {
  test.use({ permissions: [] });

  test('the customer is told why it is needed, and can still sign in', async ({ page, sandbox }) => {
    await page.goto('/');
    await expect(page.getByText('A localização é necessária para utilização do aplicativo.')).toBeVisible();
    await button(page, 'Não habilitar').click();
    const request = page.waitForRequest('**/api/userdata/login');
    await fillLogin(page, sandbox.who('Ana'));
    await button(page, 'Entrar').click();
    expect((await request).postDataJSON()).toMatchObject({ lastIp: null, location: 'unknown' });
    await expect(page.locator('page-login-02-intro-touchid')).toBeVisible();
  });
});

test.describe('the edition for companies', () => {
  test.use({ business: true });

  test('asks for the CNPJ first, and remembers both documents', async ({ page, sandbox }) => {
    await page.goto('/');
    await page.getByLabel('CNPJ').click();
    // The focus moves from the complete CNPJ to the user's CPF, so the keyboard stays open.
    await page.keyboard.type('99999991000125' + '11111101744');
    await expect(page.getByText('99.999.991/0001-25')).toBeVisible();
    // A customer who leaves the CNPJ as it is goes on with the Enter key.
    await page.getByLabel('CPF do Usuário').blur();
    await button(page, 'Editar').dispatchEvent('click'); // as on an iPhone, where a tapped button gets no focus
    await page.keyboard.press('Enter');
    await expect(page.getByLabel('CPF do Usuário')).toBeFocused();
    await page.getByLabel('Senha', { exact: true }).fill('000000');
    await button(page, 'Entrar').click();
    await expect(page.getByText('Senha incorreta. Tente novamente.')).toBeVisible();

    await page.reload();
    await page.getByLabel('Senha', { exact: true }).fill('135790');
    await button(page, 'Entrar').click();
    await button(page, 'Não habilitar').click();
    await button(page, 'Entendi').click();
    await expect(home(page)).toBeVisible();
    const [{ customer, user }] = sandbox.state.sessions.values();
    expect([customer.cnpj, user.name]).toEqual(['99999991000125', 'Renata Sousa Gil']);
  });
});

test('wrong passwords lead to warnings, then to a block and a new password', async ({ page, sandbox }) => {
  await page.goto('/');
  await fillLogin(page, sandbox.who('Ana'), '000000');
  for (const message of [
    'Senha incorreta. Tente novamente.',
    'Senha incorreta. Sua senha pode ser bloqueada.',
    'Sua senha será bloqueada na próxima tentativa errada.',
    'Sua senha foi bloqueada!',
  ]) {
    // A double tap is one attempt, even if the response arrives between the taps.
    await button(page, 'Entrar').dblclick({ delay: 120 });
    await expect(page.getByText(message)).toBeVisible();
    const understood = page.getByRole('button', { name: 'Entendi' });
    if (await understood.isVisible()) await understood.click();
  }
  await button(page, 'Redefinir Senha').click();
  await expect(page.locator('login-08-redefinir-senha-confirmacao-dados')).toBeVisible();
});

test('the customer can try again after any failure of the server', async ({ page, sandbox }) => {
  await page.goto('/');
  await fillLogin(page, sandbox.who('Ana'));
  for (const [request, failure] of [
    ['POST userdata/login', { answer: 'cut' }],
    ['POST userdata/login', { answer: 'markup' }],
    ['POST userdata/login', { answer: { status: 403, message: 'Forbidden', data: { reason: 'device' } } }],
    ['POST userdata/login', { answer: 'half', done: true }],
    ['GET userdata/getCustomerByCpf/:cpf', { answer: { status: 404 } }],
    ['GET userdata/get-customer/:id', { answer: 'half' }],
  ] as const) {
    sandbox.failNext(request, failure);
    await button(page, 'Entrar').click();
    await expect(page.getByText('Ops! Algo deu errado.').last(), `${request} ${JSON.stringify(failure)}`).toBeVisible();
    await page.locator('.toast').evaluateAll((toasts) => toasts.forEach((toast) => toast.remove()));
  }
  await button(page, 'Entrar').click();
  await expect(button(page, 'Não habilitar')).toBeVisible();
});

test('a password left in the form is cleared, so that nobody else can sign in with it', async ({ page, sandbox }) => {
  await page.clock.install();
  await page.goto('/');
  await fillLogin(page, sandbox.who('Ana'));
  sandbox.failNext('POST userdata/login', { answer: 'cut' });
  await button(page, 'Entrar').click();
  await expect(page.getByText('Ops! Algo deu errado.')).toBeVisible();
  // While a phone sleeps, the hours pass but no timer runs.
  await page.clock.setSystemTime(Date.now() + 10 * 3_600_000);
  await expect(page.getByLabel('Senha', { exact: true })).toHaveValue('');
});

test('offers to reload the app after the server has switched to a new version', async ({ page, sandbox }) => {
  await fetchNothingAhead(page);
  await page.goto('/', { waitUntil: 'networkidle' });
  const gone = (route: Route) => route.fulfill({ status: 404 });
  await page.route('**/chunk-*.js', gone);
  await fillLogin(page, sandbox.who('Ana'));
  await expect(page.getByRole('alertdialog')).toContainText('pode haver uma nova versão');
  expect(await page.locator('.toast').count()).toBe(0);
  await page.unroute('**/chunk-*.js', gone);
  await tap(page, 'Recarregar');
  await expect(page.getByLabel('CPF')).toHaveValue('');
  await signIn(page, sandbox.who('Ana'));
});

test('accepts a tap on "Entrar" while the password field is still sliding into view', async ({ page, sandbox }) => {
  await page.goto('/');
  await page.addStyleTag({ content: '.reveal { transition-duration: 2s !important }' });
  await fillLogin(page, sandbox.who('Ana'));
  await button(page, 'Entrar').click({ delay: 400 });
  await expect(button(page, 'Não habilitar')).toBeVisible();
});

test('a double tap signs in once, even if the server is slow', async ({ page, sandbox }) => {
  await page.goto('/');
  await fillLogin(page, sandbox.who('Ana'));
  sandbox.failNext('POST userdata/login', { delay: 1000 });
  await button(page, 'Entrar').dblclick();
  await page.keyboard.press('Enter');
  await expect(button(page, 'Não habilitar')).toBeVisible();
  expect(sandbox.received('POST userdata/login')).toBe(1);
});

for (const [name, element] of [
  ['Elisa', 'page-cadastro-06-enviar-documentos-intro'],
  ['Fábio', 'page-dashboard-home'],
  ['Gisele', 'page-login-09-documentacao-reprovada'],
  ['Hugo', 'page-login-09-documentacao-reprovada'],
  ['Iara', 'page-login-09-documentacao-recem-aprovada'],
  ['João', 'page-login-02-intro'],
  ['Lucas', 'page-login-02-intro-touchid'],
]) {
  test(`signing in as ${name} opens ${element}`, async ({ page, sandbox }) => {
    await page.goto('/');
    await fillLogin(page, sandbox.who(name));
    await button(page, 'Entrar').click();
    await expect(page.locator(element)).toBeVisible();
    await expect(page.locator('ion-nav > .ion-page')).toHaveCount(1);
  });
}

test("a minor needs an adult's consent, and can become the account holder at 18", async ({ page, sandbox }) => {
  await page.goto('/');
  await fillLogin(page, sandbox.who('Karina'));
  await button(page, 'Entrar').click();
  await expect(page.getByText('Seu pedido de dependência ainda não foi concedido.')).toBeVisible();
  await button(page, 'Entendi').click();

  const marina = sandbox.who('Marina');
  await fillLogin(page, marina);
  await button(page, 'Entrar').click();
  await button(page, 'Sim').click();
  await expect(page.getByText('Emancipação completada com sucesso!')).toBeVisible();
  expect(marina.customer.responsibleId).toBeNull();
  await button(page, 'Entendi').click();
  await expect(page.locator('page-login-02-intro-touchid')).toBeVisible();
});

test('nobody is signed in while the login page is open', async ({ page, sandbox }) => {
  // A shortcut to the page where a minor names an adult: its tabs open the account of whoever is signed in.
  await leadTo(page, 'redefinir-senha', 'Cadastro00SobreDependente01InicioPage');
  const expectSignedOut = async () => {
    await tap(page, 'Esqueci minha senha');
    await openTab(page, 'Opções');
    await expect(page.locator('ion-nav > .ion-page:not(page-login-01-login)')).toHaveCount(0);
  };
  await page.goto('/');
  await fillLogin(page, sandbox.who('Ana'));
  sandbox.failNext('GET userdata/get-customer/:id', { answer: { status: 500 } });
  await button(page, 'Entrar').click();
  await expect(page.getByText('Ops! Algo deu errado.')).toBeVisible();
  await expectSignedOut();

  await fillLogin(page, sandbox.who('Karina'));
  await button(page, 'Entrar').click();
  await expect(page.getByText('Seu pedido de dependência ainda não foi concedido.')).toBeVisible();
  await button(page, 'Entendi').click();
  await expectSignedOut();

  await fillLogin(page, sandbox.who('Gisele'));
  await button(page, 'Entrar').click();
  await button(page, 'Enviar depois').click();
  await expect(button(page, 'Solicitar Conta')).toBeVisible();
  await expectSignedOut();
});

test('an idle session ends, and leaves no page or timer behind', async ({ page, sandbox }) => {
  sandbox.state.partners.forEach(({ parameters }) => (parameters['idle-time'] = '0.05'));
  await signIn(page, sandbox.who('Ana'));
  await page.locator('dashboard-tabs').getByRole('button', { name: 'Opções' }).click();
  await page.getByRole('button', { name: 'Sair da Conta' }).click();
  await button(page, 'Sair').click();
  await fillLogin(page, sandbox.who('Iara'));
  await button(page, 'Entrar').click();

  await expect(page.getByText('Seu tempo de acesso expirou.')).toBeVisible();
  await button(page, 'Entendi').click();
  await expect(page.locator('page-login-01-login')).toBeVisible();
  await expect(page.locator('ion-nav > .ion-page')).toHaveCount(1);
  await page.waitForTimeout(3500);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});
