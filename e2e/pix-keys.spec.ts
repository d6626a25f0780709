import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/sandbox.ts';
import { expect, test as base } from './fixtures.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

const CREATE = 'POST pix/v2/dict/keys/create';
const CLAIM = 'POST pix/dict/keys/create-portability-request';

interface Phone {
  /** Signs a customer in, by default with a soft token, and opens the Pix menu. */
  open: (firstName: string, options?: { softToken?: boolean }) => Promise<void>;
  tap: (button: string) => Promise<void>;
  /** Opens the form for a new key, fills it in and submits it. */
  fillKey: (type: string, key?: string) => Promise<void>;
  confirm: (password?: string) => Promise<void>;
  /** How often the app has sent a request. */
  sent: (request: string) => number;
}

const test = base.extend<{ phone: Phone }>({
  phone: async ({ page, sandbox }, use) => {
    const requests: string[] = [];
    page.on('request', (request) => requests.push(`${request.method()} ${request.url().split('/api/')[1]}`));
    // The last match is on the page on top: while it slides in, the page below is still there.
    const tap = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
    await use({
      tap,
      sent: (request) => requests.filter((other) => other === request).length,
      open: async (firstName, { softToken = true } = {}) => {
        const session = sandbox.who(firstName);
        if (softToken) await holdSoftToken(page, session);
        await signIn(page, session);
        await tap('Pix');
      },
      fillKey: async (type, key) => {
        await tap('Cadastrar uma chave');
        await page.getByText('Selecione uma opção').last().click();
        await page.locator('ion-action-sheet').getByText(type).click();
        if (key) await page.getByLabel('Chave:').fill(key);
        await tap('Continuar');
      },
      confirm: async (password = '135790') => {
        await page.getByLabel('Digite sua senha').last().fill(password);
        await tap('Confirmar');
      },
    });
  },
});

const alert = (page: Page, name: string) => page.getByRole('alertdialog', { name, exact: true });
/** Pastes the code sent to the new phone number or e-mail address, with the space before it. */
async function fillCode(page: Page, { state }: Sandbox) {
  const field = page.getByLabel('Digite o token recebido');
  await field.focus();
  await page.keyboard.insertText(/( \w{6})\.$/.exec(state.outbox.at(-1)!.text)![1].toLowerCase());
}
const keysOf = (sandbox: Sandbox, firstName: string) =>
  sandbox.state.pixKeys.filter(({ owner }) => owner === sandbox.who(firstName).customer).map(({ key }) => key);

async function openKeys({ tap }: Phone) {
  for (const name of ['Configurações PIX', 'Gerenciamento de Chave', 'Continuar', 'Próxima dica', 'Gerenciar chaves']) {
    await tap(name);
  }
}

test.describe('the Pix menu', () => {
  for (const { title, softToken, message } of [
    {
      title: 'asks for the soft token first',
      softToken: false,
      message: 'Você precisa habilitar o seu Token para conseguir realizar transações e configurações PIX.',
    },
    {
      title: 'requires approved documents, even if a tap comes before their status has loaded',
      softToken: true,
      message:
        'Sua conta ainda está em processo de aprovação, você será comunicado por email quando sua adesão for aprovada!',
    },
  ]) {
    test(title, async ({ page, sandbox, phone }) => {
      sandbox.failNext('GET signup/user-signup/stage/:document', {}); // for the home page, which sends the same request
      sandbox.failNext('GET signup/user-signup/stage/:document', { delay: 1500 });
      await phone.open('Otávio', { softToken });
      await phone.tap('Configurações PIX');
      await expect(alert(page, message)).toBeVisible();
      await expect(page.locator('configuracoes-pix')).toHaveCount(0);
    });
  }

  test('does not mistake a lost connection for a missing soft token', async ({ page, phone }) => {
    const check = '**/2fa/verifyValidity/*';
    await page.route(check, (route) => route.abort());
    await phone.open('Ana');
    await phone.tap('Configurações PIX');
    await expect(page.getByRole('alertdialog')).toContainText('Não foi possível verificar o seu Token.');
    await phone.tap('Entendi');
    await page.unroute(check);
    await phone.tap('Configurações PIX');
    await expect(page.locator('configuracoes-pix')).toBeVisible();
  });

  test('asks for a Pix key, and goes on as soon as one is registered', async ({ page, phone }) => {
    await phone.open('Bruno');
    await phone.tap('Extrato PIX');
    await expect(
      alert(page, 'Você precisa cadastrar ao menos uma chave para conseguir realizar transações e configurações PIX.'),
    ).toBeVisible();
    await phone.tap('Cadastrar Chave');
    for (const name of ['Continuar', 'Próxima dica', 'Gerenciar chaves']) await phone.tap(name);
    await expect(page.getByText('Nenhuma chave registrada!')).toBeVisible();
    await phone.fillKey('CPF ou CNPJ');
    await phone.confirm();
    await phone.tap('Entendi');
    await expect(page.getByText('Chaves cadastradas')).toBeVisible();
    for (const left of ['04-chaves', '02-enderecamento', '01-intro']) {
      await phone.tap('Voltar');
      await expect(page.locator(`page-dashboard-pix-gerenciamento-chaves-${left}`)).toHaveCount(0);
    }
    await phone.tap('Extrato PIX');
    await expect(page.getByRole('heading', { name: 'Extrato' }).first()).toBeVisible();
  });
});

test('registers a phone number once despite an interruption, a double tap and a lost response', async ({
  page,
  sandbox,
  phone,
}) => {
  await phone.open('Ana');
  await openKeys(phone);
  await phone.fillKey('Número do Celular', '5511977776666');
  await expect(page.getByText('encaminhamos por sms um token')).toBeVisible();
  await phone.tap('Voltar');
  await phone.tap('Cadastrar depois');
  await phone.tap('Cadastrar uma chave');
  await expect(page.getByRole('alertdialog')).toContainText(
    'o processo de cadastro da chave +5511977776666 ainda não foi concluído.',
  );
  await page.getByRole('alertdialog').getByRole('button', { name: 'Continuar' }).click();

  await fillCode(page, sandbox);
  await phone.tap('Confirmar');
  await page.getByLabel('Digite sua senha').fill('135790');
  sandbox.failNext(CREATE, { answer: 'cut', done: true });
  await page.getByRole('button', { name: 'Confirmar' }).last().dblclick();
  await phone.tap('Fechar');
  expect(phone.sent(CREATE)).toBe(1);
  await phone.tap('Confirmar');
  await phone.tap('Enviar novamente');
  await expect(page.getByRole('alertdialog')).toContainText(
    'Chave para endereçamento +55 (11) 97777-6666 cadastrada com sucesso!',
  );
  expect(keysOf(sandbox, 'Ana').filter((key) => key === '+5511977776666')).toHaveLength(1);

  await phone.tap('Entendi');
  await expect(page.getByLabel('Digite sua senha')).toHaveCount(0);
  // The list from before the registration lacks the new key.
  await expect(page.locator('page-dashboard-pix-gerenciamento-chaves-04-chaves')).toHaveCount(1);
  await expect(page.getByRole('button', { name: 'Celular' })).toBeVisible();
});

test('registers a random key once although it is first refused and then the response is lost', async ({
  page,
  sandbox,
  phone,
}) => {
  await phone.open('Ana');
  await openKeys(phone);
  await phone.fillKey('Chave aleatória');
  sandbox.failNext(CREATE, { answer: { status: 424 } });
  await phone.confirm();
  await expect(page.getByText('Algo deu errado. Por favor, tente novamente mais tarde.')).toBeVisible();
  sandbox.failNext(CREATE, { answer: 'cut', done: true });
  await phone.tap('Confirmar');
  await expect(page.getByRole('alertdialog')).toContainText('confira as suas chaves PIX');
  await phone.tap('Ver chaves');
  await phone.tap('Chave aleatória (EVP)');
  await expect(page.getByText(/Chave: [\da-f-]{36}/)).toBeVisible();
  expect(keysOf(sandbox, 'Ana')).toHaveLength(3);
  expect(phone.sent('POST pix/dict/keys')).toBe(0); // looking up an empty key would count towards the daily limit
});

test('returns to the Pix menu after registering a key that the receiving form asked for', async ({ page, phone }) => {
  await phone.open('Ana');
  for (const name of ['Receber PIX', 'Não exibir novamente', 'Pix', 'Receber PIX', 'Cadastrar Chave']) {
    await phone.tap(name);
  }
  await phone.fillKey('Chave aleatória');
  await phone.confirm();
  await phone.tap('Entendi');
  await expect(page.getByRole('button', { name: 'Chave aleatória (EVP)' })).toBeVisible();
  await phone.tap('Voltar');
  await expect(page.getByRole('heading', { name: 'Meu Ambiente PIX' })).toBeVisible();
  await expect(page.locator('receive-form')).toHaveCount(0);
});

test('shows a long e-mail address in full, and the buttons below it', async ({ page, sandbox, phone }) => {
  await phone.open('Bruno');
  await phone.tap('Enviar PIX');
  for (const name of ['Cadastrar Chave', 'Continuar', 'Próxima dica', 'Gerenciar chaves']) await phone.tap(name);
  await phone.fillKey('E-mail', 'bruno.de.um.nome.muito.comprido.mesmo@correio-eletronico.com.br');
  await fillCode(page, sandbox);
  await phone.tap('Confirmar');
  await phone.confirm();
  await expect(page.getByRole('button', { name: 'Entendi' })).toBeInViewport({ ratio: 1 });
});

test('requests a key from another bank, repeats only the step that failed, and cancels the request', async ({
  page,
  sandbox,
  phone,
}) => {
  await phone.open('Ana');
  await openKeys(phone);
  await phone.fillKey('Número do Celular', '5511988880000');
  await expect(page.getByRole('alertdialog')).toContainText('já se encontra cadastrada em outra instituição');
  await phone.tap('Solicitar portabilidade');
  await fillCode(page, sandbox);
  await phone.tap('Confirmar');
  await expect(page.getByText('+55 (11) 98888-0000')).toBeVisible();
  // The key is registered, but nobody has asked the other bank yet.
  sandbox.failNext(CREATE, { answer: 'cut', done: true });
  await phone.confirm();
  await phone.tap('Ver solicitações');
  await expect(page.getByText('Sem solicitações enviadas.')).toBeVisible();
  await phone.tap('Voltar');
  sandbox.failNext(CLAIM, { answer: { status: 424 } });
  await phone.tap('Confirmar');
  await phone.tap('Enviar novamente');
  await expect(page.getByText('Algo deu errado. Por favor, tente novamente mais tarde.')).toBeVisible();
  await phone.tap('Confirmar');
  await expect(page.getByText('Sua solicitação foi enviada com sucesso.')).toBeVisible();
  expect([phone.sent(CREATE), phone.sent(CLAIM)]).toEqual([2, 2]);

  await phone.tap('Pix');
  await phone.tap('Configurações PIX');
  await phone.tap('Portabilidade PIX');
  await expect(page.getByText('Chave: +55 (11) 98888-0000')).toBeVisible();
  await phone.tap('Cancelar: Chave: +55 (11) 98888-0000');
  await phone.confirm();
  await expect(page.getByText('Seu pedido de portabilidade está sendo processado')).toBeVisible();
  sandbox.state.pixKeys.find(({ key }) => key === '+5511988880000')!.claim!.sentAt! -= 30_000;
  await phone.tap('Confirmar');
  await expect(alert(page, 'Pedido de portabilidade cancelado com sucesso.')).toBeVisible();
  await phone.tap('ok');
  await expect(page.getByText('Sem solicitações enviadas.')).toBeVisible();
});

test('deletes a key only with the right password, and leaves no way back to the form', async ({
  page,
  sandbox,
  phone,
}) => {
  await phone.open('Ana');
  await openKeys(phone);
  await phone.tap('CPF/CNPJ');
  await phone.tap('Excluir chave: 11111100187');
  await expect(page.getByRole('alertdialog')).toContainText('deseja remover a chave PIX 11111100187?');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Confirmar' }).click();
  await phone.confirm('000000');
  await expect(page.getByText('Senha incorreta. Tente novamente.')).toBeVisible();
  expect(keysOf(sandbox, 'Ana')).toContain('11111100187');
  await phone.confirm();
  await expect(page.getByText('Sua chave foi removida com sucesso!')).toBeVisible();
  await expect(page.getByRole('button', { name: 'CPF/CNPJ' })).toHaveCount(0);
  expect(keysOf(sandbox, 'Ana')).not.toContain('11111100187');
  await phone.tap('Voltar');
  await expect(page.getByText('Chave de endereçamento').first()).toBeVisible();
});

for (const { answer, outcome, left } of [
  { answer: 'Aceitar', outcome: 'aceito', left: ['11111100187'] },
  { answer: 'Recusar', outcome: 'recusado', left: ['11111100187', 'ana@example.com'] },
]) {
  test(`answers another bank that asks for a key: ${answer}`, async ({ page, sandbox, phone }) => {
    await phone.open('Ana');
    await phone.tap('Configurações PIX');
    await phone.tap('Portabilidade PIX');
    await expect(page.getByText('Chave: ana@example.com')).toBeVisible();
    await phone.tap(`${answer}: Chave: ana@example.com`);
    await phone.confirm();
    await expect(alert(page, `Pedido de portabilidade ${outcome} com sucesso.`)).toBeVisible();
    await phone.tap('ok');
    await expect(page.getByText('Sem solicitações recebidas.')).toBeVisible();
    expect(keysOf(sandbox, 'Ana').sort()).toEqual(left);
  });
}

test.describe('a company without a key', () => {
  test.use({ business: true });

  test('tells an invited user that they may not register one', async ({ page, sandbox, phone }) => {
    const { state, who } = sandbox;
    state.pixKeys = state.pixKeys.filter(({ owner }) => owner !== who('Renata').customer);
    await phone.open('Renata');
    await phone.tap('Receber PIX');
    await expect(page.getByText('Você não tem permissão para cadastrar chaves.')).toBeVisible();
    await expect(page.getByRole('alertdialog')).toHaveCount(0);
  });
});

test("the phone's back button closes the list of key types and nothing else", async ({ page, phone }) => {
  await phone.open('Ana');
  await openKeys(phone);
  await phone.tap('Cadastrar uma chave');
  await page.getByText('Selecione uma opção').click();
  const sheet = page.locator('ion-action-sheet');
  await expect(sheet).toBeVisible();
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await expect(sheet).toHaveCount(0);
  await expect(page.getByText('Selecione o tipo de chave que irá cadastrar.')).toBeVisible();
});
