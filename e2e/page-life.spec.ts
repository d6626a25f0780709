import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { button, choose, fetchNothingAhead, goBack, tap } from './actions.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

const pressBack = (page: Page) => page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
const PHOTO = 'www/assets/imgs/pages/dashboard/header-user-picture.jpg';
const tab = (page: Page, name: string) => page.getByRole('navigation').last().getByRole('button', { name });

test('lets the customer leave while a look-up hangs, and ignores its late response', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  let answer!: () => void;
  const late = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**/api/creditcard/list', (route) => late.then(() => route.continue()));
  await tap(page, 'Colocar Dinheiro');
  await expect(page.getByRole('status', { name: 'Carregando' })).toBeVisible();
  await pressBack(page);
  await expect(page.getByRole('alertdialog')).toContainText('Deseja mesmo sair?');
  await tap(page, 'Não');
  await tab(page, 'Opções').click();
  await expect(button(page, 'Meus Dados')).toBeVisible();
  await expect(page.getByRole('status', { name: 'Carregando' })).toHaveCount(0);
  answer();
  await page.waitForTimeout(500);
  await expect(button(page, 'Meus Dados')).toBeVisible();
  expect(await page.locator('.toast').count()).toBe(0);
  // The tile works again on the next home page.
  await tab(page, 'Home').click();
  await tap(page, 'Colocar Dinheiro');
  await expect(page.getByText('Colocar Dinheiro na Conta')).toBeVisible();
});

test('reports a failed request of a covered page only when the customer returns to it', async ({ page, sandbox }) => {
  await holdSoftToken(page, sandbox.who('Ana'));
  await signIn(page, sandbox.who('Ana'));
  let fail!: () => void;
  const late = new Promise<void>((resolve) => (fail = resolve));
  await page.route('**/api/userdata/balance', (route) => late.then(() => route.abort()));
  await tab(page, 'Pix').click();
  await tap(page, 'Configurações PIX');
  await expect(button(page, 'Gerenciamento de Chave')).toBeVisible();
  fail();
  await page.waitForTimeout(500);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await pressBack(page);
  await expect(page.getByRole('alertdialog')).toContainText('Não foi possível carregar o seu saldo.');
});

test('shows no error for a list that was closed before it loaded', async ({ page, sandbox }) => {
  await holdSoftToken(page, sandbox.who('Ana'));
  await signIn(page, sandbox.who('Ana'));
  let answer!: () => void;
  const late = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**/api/userdata/contact', (route) => late.then(() => route.continue()));
  await tab(page, 'Pix').click();
  await tap(page, 'Enviar PIX');
  await tap(page, 'Buscar contatos');
  await expect(page.locator('page-util-select input')).toBeFocused();
  await pressBack(page);
  await expect(page.locator('page-util-select')).toHaveCount(0);
  answer();
  await page.waitForTimeout(500);
  expect(await page.locator('.toast').count()).toBe(0);
});

test('keeps the page on top when an alert of a closed page is answered', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  let fail!: () => void;
  const late = new Promise<void>((resolve) => (fail = resolve));
  await page.route('**/api/userdata/balance', (route) => late.then(() => route.abort()));
  await tab(page, 'Pix').click();
  await tap(page, 'Configurações PIX');
  await expect(page.getByRole('alertdialog')).toContainText('Você precisa habilitar o seu Token');
  fail();
  await page.waitForTimeout(500);
  await tap(page, 'Habilitar Token');
  await expect(page.getByRole('alertdialog', { name: 'Não foi possível carregar o seu saldo.' })).toBeVisible();
  await tap(page, 'Entendi');
  await page.waitForTimeout(1000);
  await expect(page.locator('page-dashboard-servicos-token-00-inicio')).toBeVisible();
});

test('shows the loading indicator at once on a tap, and opens the page tapped last', async ({ page, sandbox }) => {
  await fetchNothingAhead(page);
  await signIn(page, sandbox.who('Ana'));
  await page.waitForTimeout(1000);
  await page.route('**/*.js', async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 1500));
    await route.continue();
  });
  const shown = await page.evaluate(async () => {
    const start = performance.now();
    document.querySelector<HTMLElement>('dashboard-tabs button[aria-label="Atendimento"]')!.click();
    while (!document.querySelector('.loading')) await new Promise(requestAnimationFrame);
    return performance.now() - start;
  });
  expect(shown).toBeLessThan(100);
  await tab(page, 'Serviços').click();
  await expect(button(page, 'Lista de Contatos')).toBeVisible();
  await page.waitForTimeout(2000);
  await expect(button(page, 'Lista de Contatos')).toBeVisible();
  await expect(page.getByLabel('Breve descrição')).toHaveCount(0);
});

test('ignores a second tap that comes before the loading indicator is drawn', async ({ page, sandbox }) => {
  const { customer } = sandbox.who('Ana');
  await signIn(page, sandbox.who('Ana'));
  await tab(page, 'Opções').click();
  await tap(page, 'Central de Privacidade');
  await tap(page, 'Configurações de Privacidade');
  await tap(page, 'Geral');
  await expect(page.getByRole('switch', { name: 'Ligação' })).toBeEnabled();
  sandbox.failNext('POST userdata/customer/privacy-settings', { delay: 800 });
  await page.evaluate(() => {
    const [content] = [...document.querySelectorAll('ion-nav > .ion-page ion-content')].slice(-1);
    content.querySelectorAll<HTMLElement>('[role=switch]')[2].click();
    [...content.querySelectorAll('button')].find(({ innerText }) => innerText === 'Acessar Termos')!.click();
  });
  await expect(page.getByRole('switch', { name: 'Ligação' })).toBeChecked();
  await expect(page.getByRole('status', { name: 'Carregando' })).toHaveCount(0);
  expect(customer.privacy.promoCall).toBe(true);
  await tap(page, 'Acessar Termos');
  await expect(button(page, 'Termos e Condições de Uso')).toBeVisible();
});

/** Holds back the script that contains this text until the returned function is called. */
async function holdCode(page: Page, text: string) {
  let come!: () => void;
  const late = new Promise<void>((resolve) => (come = resolve));
  await page.route('**/*.js', async (route) => {
    const response = await route.fetch();
    if ((await response.text()).includes(text)) await late;
    await route.fulfill({ response });
  });
  return come;
}

test('shows no error about a CEP when its page was closed during the look-up', async ({ page, sandbox }) => {
  await fetchNothingAhead(page);
  await holdSoftToken(page, sandbox.who('Ana'));
  await signIn(page, sandbox.who('Ana'));
  await tab(page, 'Serviços').click();
  await tap(page, 'Lista de Contatos');
  await tap(page, 'Cadastrar novo');
  await page.getByLabel('CEP').fill('99999999');
  const come = await holdCode(page, 'O CEP informado é inválido');
  await tap(page, 'Voltar');
  await expect(page.getByLabel('CEP')).toHaveCount(0);
  come();
  await page.waitForTimeout(1000);
  expect(await page.locator('.toast').count()).toBe(0);
});

test('asks about an unfinished signup only when the applicant is back on the login page', async ({ page }) => {
  const question = 'Deseja continuar o seu cadastro?';
  await page.addInitScript(() => {
    localStorage.setItem('CapacitorStorage.signup:status:ongoing', 'true');
    localStorage.setItem('CapacitorStorage.signup:data:user', '{}');
  });
  const come = await holdCode(page, question);
  await page.goto('/');
  await tap(page, 'Solicitar Conta');
  await expect(page.locator('page-cadastro-01-sobre')).toBeVisible();
  come();
  await page.waitForTimeout(500);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await pressBack(page);
  await expect(page.getByRole('alertdialog')).toContainText(question);
});

test('the alert about the expired session covers other alerts, and no key closes or leaves it', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await signIn(page, sandbox.who('Ana'));
  await expect(button(page, 'Consultas')).toBeVisible();
  await pressBack(page);
  const alert = page.getByRole('alertdialog');
  await expect(alert).toContainText('Deseja mesmo sair?');
  await page.clock.fastForward('02:00:00');
  await expect(alert).toContainText('Seu tempo de acesso expirou.');
  // Nothing of the account shows through.
  await expect(alert).toHaveCSS('background-color', /^rgb\(/);
  for (const key of ['Escape', 'Escape', 'Tab', 'Tab', 'Tab']) await page.keyboard.press(key);
  expect(await page.evaluate(() => document.activeElement?.closest('ion-content'))).toBeNull();
  await expect(alert).toContainText('Seu tempo de acesso expirou.');
  await tap(page, 'Entendi');
  await expect(page.locator('page-login-01-login')).toBeVisible();
  await expect(alert).toHaveCount(0);
});

test('does not interrupt the reset of a blocked password when the session would have expired', async ({
  page,
  sandbox,
}) => {
  const ana = sandbox.who('Ana');
  await page.clock.install();
  await holdSoftToken(page, ana);
  await signIn(page, ana);
  await tab(page, 'Pix').click();
  await tap(page, 'Enviar PIX');
  await choose(page, 'E-mail');
  await page.getByLabel('Chave:').fill('Lucia@example.com');
  await page.getByLabel('Valor:').fill('2500');
  await tap(page, 'Prosseguir');
  await page.getByLabel('Senha com 6 dígitos').fill('000000');
  ana.user.wrongPasswords = 3;
  await tap(page, 'Confirmar');
  const alert = page.getByRole('alertdialog');
  await expect(alert).toContainText('Sua senha foi bloqueada!');
  await page.keyboard.press('Escape');
  await tap(page, 'Redefinir Senha');
  await expect(page.getByLabel('Nome completo da mãe')).toBeVisible();
  await expect(page.locator('ion-nav > .ion-page')).toHaveCount(1);
  await page.clock.fastForward('02:00:00');
  await expect(alert).toHaveCount(0);
  await page.getByLabel('Nome completo da mãe').fill('Maria da Silva');
});

test('keeps a profile picture whose upload ends while another page is open', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  sandbox.failNext('PATCH userdata/add-customer-picture', { delay: 1500 });
  const chooser = page.waitForEvent('filechooser');
  await tap(page, 'Trocar a foto do perfil');
  await (await chooser).setFiles(PHOTO);
  await tap(page, 'Selecionar');
  await page.waitForTimeout(300);
  await tab(page, 'Opções').click();
  await page.waitForTimeout(2000);
  await tab(page, 'Home').click();
  await expect(page.getByLabel('Carregando a foto')).toHaveCount(0);
  await expect(page.locator('.picture img')).toHaveAttribute('src', /^data:/);
});

test('shows no message about a profile picture that was still uploading at sign-out', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  sandbox.failNext('PATCH userdata/add-customer-picture', { delay: 2000 });
  const chooser = page.waitForEvent('filechooser');
  await tap(page, 'Trocar a foto do perfil');
  await (await chooser).setFiles(PHOTO);
  const sent = page.waitForResponse('**/userdata/add-customer-picture');
  await tap(page, 'Selecionar');
  await tab(page, 'Opções').click();
  await tap(page, 'Sair da Conta');
  await tap(page, 'Sair');
  await expect(page.locator('page-login-01-login')).toBeVisible();
  await (await sent).finished();
  await page.waitForTimeout(500);
  expect(await page.locator('.toast').count()).toBe(0);
});

/** What may cover the page when the session expires. */
for (const [what, open] of Object.entries({
  'a photo': async (page: Page) => {
    const chooser = page.waitForEvent('filechooser');
    await tap(page, 'Trocar a foto do perfil');
    await (await chooser).setFiles(PHOTO);
    await expect(button(page, 'Selecionar')).toBeVisible();
  },
  'a list': async (page: Page) => {
    await tab(page, 'Pix').click();
    await tap(page, 'Enviar PIX');
    await page.getByText('Selecione uma opção').click();
    await expect(page.getByRole('radio', { name: 'E-mail' })).toBeVisible();
  },
  'a toast about a missing camera': async (page: Page) => {
    await tab(page, 'Pix').click();
    for (const label of ['Pagar com PIX', 'Pagar com QRCode PIX', 'Continuar']) await tap(page, label);
    await page.getByText('Aponte a câmera para o').waitFor();
    await tap(page, 'Continuar');
    await expect(page.locator('.toast')).toContainText('Ocorreu um erro ao tentar acessar a câmera.');
  },
})) {
  test(`the alert about the expired session covers ${what}, and its button removes both`, async ({ page, sandbox }) => {
    await page.clock.install();
    await holdSoftToken(page, sandbox.who('Ana'));
    await signIn(page, sandbox.who('Ana'));
    await open(page);
    await page.clock.fastForward('02:00:00');
    await expect(page.getByRole('alertdialog')).toContainText('Seu tempo de acesso expirou.');
    await page.keyboard.press('Tab');
    await page.keyboard.press('Enter');
    await expect(page.locator('page-login-01-login')).toBeVisible();
    await expect(page.locator('dialog, ion-modal, ion-action-sheet, .toast')).toHaveCount(0);
  });
}

test('does not open a photo that is picked after the session has expired', async ({ page, sandbox }) => {
  await page.clock.install();
  await signIn(page, sandbox.who('Ana'));
  const chooser = page.waitForEvent('filechooser');
  await tap(page, 'Trocar a foto do perfil');
  const picker = await chooser;
  await page.clock.fastForward('02:00:00');
  await tap(page, 'Entendi');
  await expect(page.locator('page-login-01-login')).toBeVisible();
  await picker.setFiles(PHOTO);
  await page.waitForTimeout(1000);
  await expect(page.locator('dialog')).toHaveCount(0);
});

for (const { name, api, open, on } of [
  { name: 'the card', api: 'userdata/card-product*', open: ['Meu Cartão'], on: 'Opções' },
  { name: 'the contacts', api: '2fa/verifyValidity/*', open: ['Lista de Contatos'], on: 'Serviços' },
  { name: 'the keys', api: 'pix/dict/all-keys*', open: [], on: 'Pix' },
]) {
  test(`keeps the back button and the tabs working while a check for ${name} hangs`, async ({ page, sandbox }) => {
    await holdSoftToken(page, sandbox.who('Ana'));
    await signIn(page, sandbox.who('Ana'));
    const asked = page.waitForRequest(`**/api/${api}`);
    await page.route(`**/api/${api}`, () => undefined);
    await tab(page, on).click();
    for (const label of open) await tap(page, label);
    await asked;
    await expect(page.getByRole('status', { name: 'Carregando' })).toBeVisible();
    await tap(page, 'Voltar');
    await expect(page.locator('page-dashboard-home')).toBeVisible();
    await expect(page.getByRole('status', { name: 'Carregando' })).toHaveCount(0);
    await tab(page, 'Atendimento').click();
    await expect(page.getByLabel('Breve descrição')).toBeVisible();
  });
}

test('ignores the second tap of a double tap, whether the first opens an alert or answers one', async ({
  page,
  sandbox,
}) => {
  await signIn(page, sandbox.who('Ana'));
  await tab(page, 'Opções').click();
  await expect(button(page, 'Sair da Conta')).toBeVisible();
  const alert = page.getByRole('alertdialog');
  const placeOf = async (name: string) => {
    const { x, y } = (await alert.getByRole('button', { name }).boundingBox())!;
    return [x + 9, y + 9] as const;
  };
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 10_000);
  await tap(page, 'Sair da Conta');
  await page.mouse.click(...(await placeOf('Sair')));
  await page.clock.runFor(500);
  await expect(alert).toContainText('Deseja mesmo sair de sua conta?');
  const cancel = await placeOf('Cancelar');
  await page.mouse.click(...cancel);
  expect(
    await page.evaluate((place) => document.elementFromPoint(...place)?.closest('ion-content'), cancel),
  ).toBeNull();
  await page.clock.resume();
  await expect(alert).toHaveCount(0);
  await tap(page, 'Sair da Conta');
});

test('opens or closes only one page on a double tap when animations are off', async ({ page, sandbox }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await holdSoftToken(page, sandbox.who('Ana'));
  await signIn(page, sandbox.who('Ana'));
  await tap(page, /^Benefícios/);
  await tap(page, 'Seguros');
  const pages = page.locator('ion-nav > .ion-page');
  // On the second visit the page's code is already loaded, so the page opens at once.
  await tap(page, 'Seguro de Vida');
  await expect(pages).toHaveCount(4);
  await goBack(page);
  await button(page, 'Seguro de Vida').dblclick({ delay: 100 });
  await page.waitForTimeout(500);
  await expect(pages).toHaveCount(4);
  await button(page, 'Voltar').dblclick({ delay: 100 });
  await page.waitForTimeout(500);
  await expect(pages).toHaveCount(3);
});
