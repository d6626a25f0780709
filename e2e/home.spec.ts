import type { Page } from '@playwright/test';
import { notify } from '../sandbox/notifications.ts';
import type { RequestName } from '../sandbox/operation.ts';
import { expect, test } from './fixtures.ts';
import { alert } from './actions.ts';
import { fillLogin, holdSoftToken, signIn } from './sign-in.ts';

const tile = (page: Page, name: string) => page.locator('.tiles').getByRole('button', { name, exact: true });

/** Simulates the service that tells a phone its public IP address. */
const answerIp = (page: Page) =>
  page.route(/^https:\/\/ipv4/, (route) =>
    route.fulfill({ body: '203.0.113.7\n', headers: { 'access-control-allow-origin': '*' } }),
  );

/** A partner's custom home menu. */
const menu = (...tiles: { title: string; key: string; externalLink?: string; isCategory?: boolean }[]) => [tiles];

test.describe('the home menu', () => {
  test('checks the documents, the soft token and the card before it opens a page', async ({ page, sandbox }) => {
    const partner = sandbox.state.partners[0];
    partner.cardProductId = '';
    partner.menu = menu(
      { title: 'Enviar Dinheiro', key: 'enviar-dinheiro' },
      { title: 'Comprar', key: 'buy-transfer' },
      { title: 'Meu Cartão', key: 'meu-cartao' },
      { title: 'Filtro', key: 'filtro-periodo' },
      { title: 'Herdado', key: 'constructor' },
    );
    const stage = page.waitForResponse(/user-signup\/stage/);
    await signIn(page, sandbox.who('Otávio'));
    await stage;

    await tile(page, 'Enviar Dinheiro').click();
    await expect(alert(page)).toContainText(
      'Sua conta ainda está em processo de aprovação, você será comunicado por email quando sua adesão for aprovada!',
    );
    await page.getByRole('button', { name: 'Ok', exact: true }).click();
    // The approval arrives by e-mail while the customer is still signed in.
    sandbox.who('Otávio').customer.openStages = [];
    await tile(page, 'Enviar Dinheiro').click();
    await expect(alert(page)).toContainText('Você precisa habilitar o seu Token para conseguir enviar dinheiro.');
    await page.getByRole('button', { name: 'Voltar' }).last().click();

    await tile(page, 'Comprar').click();
    await expect(alert(page).last()).toContainText(
      'Você precisa habilitar o seu Token para acessar essa funcionalidade.',
    );
    await page.getByRole('button', { name: 'Voltar' }).click();

    await tile(page, 'Meu Cartão').click();
    await expect(page.getByText('Em breve, a solicitação de cartão estará disponível.')).toBeVisible();
    const unavailable = page.getByText('Funcionalidade indisponível no momento.');
    for (const name of ['Filtro', 'Herdado']) {
      await tile(page, name).click();
      await unavailable.click(); // closes it
      await expect(unavailable).toHaveCount(0);
    }
    await expect(page.locator('ion-nav > .ion-page')).toHaveCount(1);
  });

  test('opens addresses outside the app only if they are safe, and after a confirmation', async ({ page, sandbox }) => {
    sandbox.state.partners[0].menu = menu(
      { title: 'Telemedicina', key: 'corvento-telemedicina', externalLink: 'https://saude.example/', isCategory: true },
      { title: 'Promoção', key: 'promocao', externalLink: 'javascript:document.title="x"' },
    );
    await signIn(page, sandbox.who('Ana'));
    await tile(page, 'Promoção').click();
    await expect(page.getByText('Funcionalidade indisponível no momento.')).toBeVisible();
    await tile(page, 'Telemedicina').click();
    await expect(alert(page)).toContainText('Você será redirecionado para um página externa. Deseja prosseguir?');
    const opened = page.context().waitForEvent('request', (request) => request.url() === 'https://saude.example/');
    await page.getByRole('button', { name: 'Prosseguir' }).click();
    await opened;
  });

  test('opens one page on a double tap, and drops the "Novo" mark from the next home page', async ({
    page,
    sandbox,
  }) => {
    await signIn(page, sandbox.who('Ana'));
    await expect(tile(page, 'Benefícios Novo')).toBeVisible();
    await tile(page, 'Consultas').dblclick();
    await expect(page.getByRole('heading', { name: 'Consultas' })).toBeVisible();
    await page.getByRole('button', { name: 'Voltar' }).click();
    await expect(page.locator('page-dashboard-consultas')).toHaveCount(0);

    await page.getByRole('button', { name: 'Home' }).dblclick();
    await expect(tile(page, 'Benefícios')).toBeVisible();
    await expect(page.locator('page-dashboard-home')).toHaveCount(1);
  });
});

test.describe("a company's account", () => {
  test.use({ business: true });

  test('shows no menu until the permissions of the signed-in user are known', async ({ page, sandbox }) => {
    for (const delay of [1500, 1500]) sandbox.failNext('GET userdata/invited-customers', { delay });
    await signIn(page, sandbox.who('Sérgio'));
    await expect(page.getByRole('heading', { name: 'Padaria Aurora' })).toBeVisible();
    await expect(page.locator('.tiles button')).toHaveCount(0);
    await expect(tile(page, 'Cadastrar TED')).toBeVisible();
    await expect(tile(page, 'Cadastrar Faturas')).toBeVisible();
    await expect(tile(page, 'Enviar Dinheiro')).toHaveCount(0);
    await expect(page.locator('.tiles').last().getByRole('button')).toHaveCount(5);
  });

  test('shows the menu loaded at sign-in, without another wait on the home page', async ({ page, sandbox }) => {
    for (const delay of [0, 60_000]) sandbox.failNext('GET userdata/invited-customers', { delay });
    await signIn(page, sandbox.who('Sérgio'));
    await expect(tile(page, 'Cadastrar TED')).toBeVisible();
  });

  test('tells an invited user which permission is missing, and lets them in once it is granted', async ({
    page,
    sandbox,
  }) => {
    const session = sandbox.who('Renata');
    for (const permission of session.user.permissions) permission.value = false;
    await holdSoftToken(page, session);
    await signIn(page, session);
    await tile(page, 'Enviar Dinheiro').click();
    await expect(
      page.getByText('Você não tem permissão para enviar dinheiro. Solicite acesso a administração.'),
    ).toBeVisible();
    await tile(page, 'Pagar Contas').click();
    await expect(
      page.getByText('Você não tem permissão para pagar contas. Solicite acesso a administração.'),
    ).toBeVisible();

    session.user.permissions.find(({ name }) => name === 'ted')!.value = true;
    await tile(page, 'Enviar Dinheiro').click();
    await expect(page.locator('page-dashboard-enviar-dinheiro-01-inicio')).toBeVisible();
  });

  test('does not report permissions as missing when they failed to load', async ({ page, sandbox }) => {
    for (const _ of ['sign-in', 'home page', 'first tap']) {
      sandbox.failNext('GET userdata/invited-customers', { answer: { status: 500 } });
    }
    await signIn(page, sandbox.who('Renata'));
    await tile(page, 'Pagar Contas').click();
    await expect(page.locator('.toast')).toContainText('Algo deu errado');
    await tile(page, 'Pagar Contas').click();
    await expect(page.locator('page-dashboard-pagar-contas')).toBeVisible();
  });
});

test.describe('terms of use and banner', () => {
  test('the terms precede the banner, and the server learns where they were accepted', async ({ page, sandbox }) => {
    await answerIp(page);
    const session = sandbox.who('Davi');
    session.customer.terms.canSkip = false;
    await signIn(page, session);
    await expect(alert(page)).toContainText('Atualizamos nosso termo de uso.');
    await expect(alert(page).getByRole('button')).toHaveCount(1);
    // The back button accepts nothing: it asks whether to leave the app.
    await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
    await expect(alert(page)).toContainText('Deseja mesmo sair?');
    await page.getByRole('button', { name: 'Não' }).click();
    expect(session.customer.terms).toMatchObject({ isAccepted: false });
    const approval = page.waitForRequest(/\/approve\//);
    await page.getByRole('button', { name: 'Aceitar' }).click();
    expect((await approval).postDataJSON()).toMatchObject({
      location: '-25.4284, -49.2733',
      customerIp: '203.0.113.7',
    });
    await expect(page.getByText('Termo de uso aprovado com sucesso')).toBeVisible();
    await expect(page.getByText('Receba por boleto')).toBeVisible();
    expect(session.customer.terms.isAccepted).toBe(true);
  });

  test('postponed terms do not appear again on the same day', async ({ page, sandbox }) => {
    await answerIp(page);
    const session = sandbox.who('Davi');
    session.customer.banners = [];
    const questions: string[] = [];
    page.on('request', (request) => void (/termsOfUse/.test(request.url()) && questions.push(request.url())));
    await signIn(page, session);
    await page.getByRole('button', { name: 'Ler em outro momento' }).click();
    const banner = page.waitForResponse(/userdata\/banner/);
    await page.getByRole('button', { name: 'Home' }).click();
    await banner;
    expect(questions).toHaveLength(1);
    expect(session.customer.terms.isAccepted).toBe(false);
  });

  test('a customer who refuses access to the location is told why it is needed, and then sees the banner', async ({
    page,
    sandbox,
  }) => {
    const { customer, user } = sandbox.who('Davi');
    const { banners } = customer;
    Object.assign(customer, { banners: [], terms: { ...customer.terms, isAccepted: true } });
    const answered = page.waitForResponse(/termsOfUse/);
    await signIn(page, { customer, user });
    await answered;
    Object.assign(customer, { banners, terms: { ...customer.terms, isAccepted: false } });
    await page.context().clearPermissions();
    await page.getByRole('button', { name: 'Home' }).click();
    const reason = 'Para registro do aceite de termos de uso, precisamos acessar sua localização.';
    await expect(alert(page)).toContainText(reason);
    await page.getByRole('button', { name: 'Não habilitar' }).click();
    await expect(page.getByText('Receba por boleto')).toBeVisible();
  });

  test('a late failure to locate the phone shows no alert on another page', async ({ page, sandbox }) => {
    await page.addInitScript(() => {
      // The login page asks first, and gets the location.
      let asked = 0;
      navigator.geolocation.getCurrentPosition = (found, failed) => {
        if (!asked++) found({ coords: { latitude: 0, longitude: 0 } } as GeolocationPosition);
        else setTimeout(() => failed?.({ code: 2 } as GeolocationPositionError), 1500);
      };
    });
    const terms = page.waitForResponse(/termsOfUse/);
    await signIn(page, sandbox.who('Davi'));
    await terms;
    await page.getByRole('button', { name: 'Atendimento' }).click();
    await page.waitForTimeout(2000);
    await expect(alert(page)).toHaveCount(0);
  });

  test('a banner comes back until it is dismissed for good, and a new one still shows', async ({ page, sandbox }) => {
    const { customer, user } = sandbox.who('Davi');
    customer.terms.isAccepted = true;
    const home = () => page.getByRole('button', { name: 'Home' }).click();
    await signIn(page, { customer, user });
    await page.getByRole('button', { name: 'Fechar' }).click();
    await home();
    await page.getByRole('button', { name: 'Não exibir novamente' }).click();
    await page.getByRole('button', { name: 'Não mostrar este banner novamente' }).click();
    const banner = page.waitForResponse(/userdata\/banner/);
    await home();
    await banner;
    await page.waitForTimeout(300);
    await expect(alert(page)).toHaveCount(0);

    customer.banners[0] = { ...customer.banners[0], id: 'next', link: 'consultas' };
    await home();
    await page.getByRole('button', { name: 'Emitir agora' }).click();
    await expect(page.getByRole('heading', { name: 'Consultas' })).toBeVisible();
  });
});

test('markup in banners and notifications adds no links, pictures or scripts', async ({ page, sandbox }) => {
  const evil =
    '<b>Oi</b><img src="https://x.example/a.png" onerror="alert(1)"><a href="https://x.example">aqui</a><script>alert(1)</script>';
  const { customer, user } = sandbox.who('Ana');
  const outside: string[] = [];
  page.on('request', (request) => void (/x\.example/.test(request.url()) && outside.push(request.url())));
  page.on('dialog', (dialog) => void outside.push(dialog.message()));
  customer.banners = [{ id: '1', title: evil, message: evil, link: '', image: '', parameters: { okButton: evil } }];
  customer.notifications = customer.notifications.map((entry) => ({ ...entry, text: evil, description: evil }));
  await signIn(page, { customer, user });
  await expect(alert(page).locator('b')).toHaveCount(2);
  await expect(alert(page).locator('a, img, script')).toHaveCount(0);
  await page.locator('#dashboardOk').click();
  await page.getByRole('button', { name: /^Notificações/ }).click();
  await expect(page.locator('.list b').first()).toHaveText('Oi');
  await expect(page.locator('.list').locator('a, img, script')).toHaveCount(0);
  expect(outside).toEqual([]);
});

test('notifications are counted, grouped into read and unread, and deleted for good', async ({ page, sandbox }) => {
  const { customer, user } = sandbox.who('Ana');
  await signIn(page, { customer, user });
  await page.getByRole('button', { name: 'Notificações: 2' }).click();
  const section = (name: string) => page.locator('section', { has: page.getByRole('heading', { name, exact: true }) });
  await expect(section('Não visualizadas').getByRole('button')).toHaveCount(2);
  await section('Não visualizadas').getByText('Sua chave Pix foi cadastrada.').click();
  await expect(alert(page)).toContainText(/notificação de \d\d\/\d\d\/\d{4} às \d\d:\d\dh\?/);
  await page.getByRole('button', { name: 'Excluir' }).click();
  await expect(section('Visualizadas').getByRole('button')).toHaveCount(2);
  await expect(section('Não visualizadas')).toHaveCount(0);
  await page.getByRole('button', { name: 'Voltar' }).click();
  await expect(page.getByRole('button', { name: 'Notificações: 0' })).toBeVisible();
  expect(customer.notifications).toHaveLength(2);

  // A notification that arrives while the home page is open counts as read only after it was shown.
  notify(sandbox.state, customer, 'pix transfer from wallet', 'Você recebeu um Pix de', 'Carla');
  await page.getByRole('button', { name: 'Notificações: 0' }).click();
  await expect(section('Não visualizadas').getByRole('button')).toHaveText(/Carla/);
  await expect.poll(() => customer.notifications.filter(({ read }) => !read)).toEqual([]);
});

test('notifications that fail to load are neither reported as none nor marked as read', async ({ page, sandbox }) => {
  const { customer, user } = sandbox.who('Ana');
  for (const status of [500, 500]) sandbox.failNext('GET userdata/notification/list', { answer: { status } });
  await signIn(page, { customer, user });
  await page.getByRole('button', { name: 'Notificações: 0' }).click();
  await expect(page.getByText('Não foi possível carregar as informações.')).toBeVisible();
  expect(customer.notifications.filter(({ read }) => !read)).toHaveLength(2);
  await page.getByRole('button', { name: 'Tentar novamente' }).click();
  await expect(page.getByRole('heading', { name: 'Não visualizadas' })).toBeVisible();
  await expect.poll(() => customer.notifications.filter(({ read }) => !read)).toEqual([]);
});

async function choosePicture(page: Page) {
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Trocar a foto do perfil' }).click();
  await (await chooser).setFiles('www/assets/imgs/pages/dashboard/header-user-picture.jpg');
  await page.getByRole('button', { name: 'Selecionar' }).click();
}

test('a new profile picture shows once the server has accepted it', async ({ page, sandbox }) => {
  const { customer, user } = sandbox.who('Ana');
  await signIn(page, { customer, user });
  const picture = page.locator('.picture img');
  sandbox.failNext('PATCH userdata/add-customer-picture', { answer: { status: 413 } });
  await choosePicture(page);
  await expect(page.getByText('A foto selecionada é muito grande. Por favor, selecione outra.')).toBeVisible();
  await expect(picture).toHaveAttribute('src', /^assets/);
  await choosePicture(page);
  await expect(picture).toHaveAttribute('src', /^data:image\/jpeg/);
  expect(await picture.getAttribute('src')).toBe(customer.profilepicture);
});

// At most four, because a browser opens only six connections to a server.
const BACKGROUND = [
  'GET userdata/banner',
  'GET userdata/notification/list',
  'GET payment/taxes',
  'GET plan/customer/:id',
];
for (const [name, failure] of [
  ['fail', { answer: { status: 500 } }],
  ['hang', { delay: 60_000 }],
] as const) {
  test(`the home page works while its background requests ${name}`, async ({ page, sandbox }) => {
    for (const load of BACKGROUND) sandbox.failNext(load as RequestName, failure);
    await signIn(page, sandbox.who('Ana'));
    await page.getByRole('button', { name: /Clique para ver/ }).click();
    await expect(page.getByRole('button', { name: 'Saldo: R$ 8.540,75' })).toContainText('8.540,75');
    expect(await page.locator('.toast').count()).toBe(0);
    await tile(page, 'Consultas').click();
    await expect(page.getByRole('heading', { name: 'Consultas' })).toBeVisible();
  });
}

test('a new home page shows at once what an earlier one has loaded', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  await expect(page.getByRole('button', { name: 'Notificações: 2' })).toBeVisible();
  sandbox.failNext('GET userdata/features/parametrized', { delay: 60_000 });
  sandbox.failNext('GET userdata/notification/list', { delay: 60_000 });
  await page.getByRole('button', { name: 'Serviços' }).click();
  await expect(page.locator('page-dashboard-home')).toHaveCount(0);
  await page.getByRole('button', { name: 'Home' }).click();
  await expect(page.getByRole('button', { name: 'Notificações: 2' })).toBeVisible();
  await expect(tile(page, 'Consultas')).toBeVisible();
});

test("the tab bar follows the partner's features; contacts need the soft token", async ({ page, sandbox }) => {
  const labels = () =>
    page
      .getByRole('navigation')
      .getByRole('button')
      .evaluateAll((all) => all.map((tab) => tab.ariaLabel));
  const partner = sandbox.state.partners[0];
  // The features are requested at sign-in, by the home page, and again when the customer comes back to it.
  for (let times = 0; times < 2; times++) sandbox.failNext('GET userdata/features/parametrized', { answer: 'cut' });
  await signIn(page, sandbox.who('Ana'));
  await tile(page, 'Consultas').click();
  await expect.poll(labels).not.toContain('Pix');
  await page.getByRole('button', { name: 'Voltar' }).click();
  await expect.poll(labels).toEqual(['Home', 'Opções', 'Pix', 'Serviços', 'Atendimento']);
  partner.features = partner.features.filter((feature) => feature !== 'pix');
  await page.getByRole('button', { name: 'Home' }).click();
  await expect.poll(labels).toEqual(['Home', 'Opções', 'Serviços', 'Contatos', 'Atendimento']);
  await page.getByRole('button', { name: 'Contatos' }).click();
  await expect(alert(page)).toContainText('Você precisa habilitar o seu Token para acessar a lista de contatos.');
  await page.getByRole('button', { name: 'Voltar' }).click();
  await expect(page.getByRole('button', { name: 'Home' })).toHaveAttribute('aria-current', 'page');
});

test('icons that failed to load come with the next page, and also appear on the earlier one', async ({
  page,
  sandbox,
}) => {
  const ICONS = '**/assets/icons.json';
  await page.route(ICONS, (route) => route.abort());
  await signIn(page, sandbox.who('Ana'));
  const tab = page.locator('page-dashboard-home').getByRole('button', { name: 'Serviços' });
  await expect(tab).toBeAttached();
  await expect(tab.locator('svg')).toHaveCount(0);
  await page.unroute(ICONS);
  await tile(page, 'Consultas').click();
  await expect(tab.locator('svg')).toHaveCount(1);
});

test('the home page shows nothing of the customer who was signed in before', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  await expect(page.getByRole('button', { name: 'Notificações: 2' })).toBeVisible();
  sandbox.failNext('PATCH userdata/add-customer-picture', { delay: 4000 });
  const upload = page.waitForResponse(/add-customer-picture/);
  await choosePicture(page);
  await page.getByRole('button', { name: 'Opções' }).click();
  await page.getByText('Sair da Conta').click();
  await page.getByRole('button', { name: 'Sair', exact: true }).click();
  sandbox.failNext('GET userdata/notification/list', { answer: { status: 500 } });
  // Signs in without reloading the app, since a reload would clear its memory.
  const bruno = sandbox.who('Bruno');
  await page.evaluate(
    (key) => localStorage.setItem(key, 'false'),
    `CapacitorStorage.touchid:${bruno.user.cpf}:message`,
  );
  await fillLogin(page, bruno);
  await page.getByRole('button', { name: 'Entrar' }).click();
  await expect(page.getByRole('heading', { name: 'Bruno Lima' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Notificações: 0' })).toBeVisible();
  await upload;
  await page.getByRole('button', { name: 'Home' }).click();
  await expect(page.locator('.picture img').last()).toHaveAttribute('src', /^assets/);
});
