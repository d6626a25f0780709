import type { Page } from '@playwright/test';
import { enrolSoftToken } from '../sandbox/access.ts';
import { balanceOf, moveMoney } from '../sandbox/ledger.ts';
import { expect, test as base } from './fixtures.ts';
import { button, choose, failure } from './hands.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

const TRANSFER = 'POST pix/transfer/v2';
const PASSWORD = '135790';
const FILMED = 'The camera sees this, and each test says what it means.';
base.use({
  cameraShows: { text: FILMED, format: 'QRCode' },
  permissions: ['geolocation', 'clipboard-read', 'clipboard-write'],
});

interface Bank {
  /** How many Pix Ana has sent since the test began. */
  paid: () => number;
  /** The codes that the sandbox gives out, by what they are for. */
  code: (use: string) => string;
}

/** Ana on the Pix menu, with a soft token. */
const test = base.extend<{ bank: Bank }>({
  bank: async ({ page, sandbox }, use) => {
    const ana = sandbox.who('Ana');
    await holdSoftToken(page, ana);
    await signIn(page, ana);
    await button(page, 'Pix').click();
    const sent = () => sandbox.state.pixTransfers.filter(({ from }) => from === ana.customer).length;
    const before = sent();
    const code = (use: string) => sandbox.state.sampleCodes.find((sample) => sample.use === use)!.text;
    await use({ paid: () => sent() - before, code });
  },
});

async function scan(page: Page, text: string) {
  await page.route('**/pix/brcode/decode', (route) => {
    const body = route.request().postDataJSON() as { textContent: string };
    expect(body.textContent).toBe(FILMED);
    return route.fallback({ postData: JSON.stringify({ ...body, textContent: text }) });
  });
  await button(page, 'Pagar com PIX').click();
  await button(page, 'Pagar com QRCode PIX').click();
  await button(page, 'Continuar').click();
  await page.getByText('Aponte a câmera para o').waitFor();
  await button(page, 'Continuar').click();
}

/** What every code says from now on, besides its own. */
const writeInCodes = (page: Page, data: object) =>
  page.route('**/pix/brcode/decode', async (route) => {
    const answer = (await (await route.fetch()).json()) as { brCodeData: { decodedData: object } };
    Object.assign(answer.brCodeData.decodedData, data);
    await route.fulfill({ json: answer });
  });

async function paste(page: Page, text: string) {
  await page.evaluate((copied) => navigator.clipboard.writeText(copied), text);
  await button(page, 'Colar o código copiado').click();
}

/** Each way leads to its last page, where only the password is missing. */
const ways = [
  {
    way: 'by key',
    opener: 'Meu Ambiente PIX',
    confirm: 'Confirmar',
    open: async (page: Page, _bank: Bank, key = 'Lucia@example.com') => {
      await button(page, 'Enviar PIX').click();
      await choose(page, 'E-mail');
      await page.getByLabel('Chave:').fill(key);
      await page.getByLabel('Valor:').fill('2500');
      await button(page, 'Prosseguir').click();
    },
  },
  {
    way: 'by a scanned code',
    opener: 'Pagamento com QRCode PIX',
    confirm: 'Confirmar',
    open: async (page: Page, { code }: Bank) => {
      await scan(page, code('the payer chooses the amount'));
      await page.getByLabel('Valor:').fill('2500');
    },
  },
  {
    way: 'by a scanned charge',
    opener: 'Pagamento com QRCode PIX',
    confirm: 'Confirmar',
    open: (page: Page, { code }: Bank) => scan(page, code('a charge with interest')),
  },
  {
    way: 'by a pasted code',
    opener: 'Pagar com PIX',
    confirm: 'Prosseguir',
    open: async (page: Page, { code }: Bank) => {
      await button(page, 'Pagar com PIX').click();
      await button(page, 'PIX Copia e Cola').click();
      await paste(page, code('R$ 25,00, with a reference'));
    },
  },
];

for (const { way, opener, confirm, open } of ways) {
  test.describe(way, () => {
    const receipt = (page: Page) => page.getByText('PIX realizado com sucesso');

    test.beforeEach(async ({ page, bank }) => {
      await open(page, bank);
      await page.getByLabel('Senha com 6 dígitos').fill(PASSWORD);
    });

    test('a double tap pays once, and there is no way back to the form', async ({ page, bank }) => {
      await button(page, confirm).dblclick();
      await expect(receipt(page)).toBeVisible();
      await button(page, 'Voltar').click();
      await expect(page.getByRole('heading', { name: opener })).toBeVisible();
      await expect(page.getByLabel('Senha com 6 dígitos')).toHaveCount(0);
      expect(bank.paid()).toBe(1);
    });

    test('a late answer is waited for', async ({ page, sandbox, bank }) => {
      sandbox.failNext(TRANSFER, { done: true, delay: 2500 });
      await button(page, confirm).click();
      await expect(page.getByRole('status', { name: 'Carregando' })).toBeVisible();
      await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
      await button(page, confirm).click({ force: true });
      await expect(receipt(page)).toBeVisible();
      expect(bank.paid()).toBe(1);
    });

    for (const [name, lost] of Object.entries({
      broken: { answer: 'half' },
      'that is a page of somebody else': { answer: 'markup' },
      'that never comes': { answer: 'cut' },
      'that comes too late': { delay: 4000 },
    } as const)) {
      test(`an answer ${name} is no failure and no success`, async ({ page, sandbox, bank }) => {
        // Nobody waits a whole minute here.
        await page.evaluate(
          () =>
            (AbortSignal.timeout = (
              (wait) => () =>
                wait(3000)
            )(AbortSignal.timeout.bind(AbortSignal))),
        );
        sandbox.failNext(TRANSFER, { ...lost, done: true });
        await button(page, confirm).click();
        await expect(page.getByText('Ainda não recebemos a confirmação desta operação')).toBeVisible();
        expect(await failure(page).count()).toBe(0); // now, and not only once it has faded
        await expect(receipt(page)).toHaveCount(0);

        await button(page, 'Fechar').click();
        await button(page, confirm).click();
        await expect(page.getByText('Você já enviou esta operação')).toBeVisible();
        await button(page, 'Ver extrato').click();
        await expect(page.getByText('Pagamento via PIX').first()).toBeVisible();
        expect(bank.paid()).toBe(1);
      });
    }

    test('a refusal, and a balance gone in between, leave the form for another try', async ({
      page,
      sandbox,
      bank,
    }) => {
      sandbox.failNext(TRANSFER, { answer: { status: 400, message: 'Não foi possível enviar seu PIX' } });
      await button(page, confirm).click();
      await expect(failure(page)).toHaveText('Não foi possível enviar seu PIX. Por favor, tente novamente.');

      const { customer } = sandbox.who('Ana');
      const away = { kind: 'internal-transfer', amount: 8_540_75 } as const;
      moveMoney(sandbox.state, { ...away, from: { customer }, to: { name: 'Carla' } });
      await button(page, confirm).click();
      await expect(failure(page)).toHaveText('Você não possui saldo suficiente.');
      expect(bank.paid()).toBe(0);

      moveMoney(sandbox.state, { ...away, from: { name: 'Carla' }, to: { customer } });
      await button(page, confirm).click();
      await expect(receipt(page)).toBeVisible();
      expect(await failure(page).count()).toBe(0);
      expect(bank.paid()).toBe(1);
    });

    test('a payment that the server confirms later is not sent again unasked', async ({ page, sandbox, bank }) => {
      const answer = { status: 400, message: 'Confirmaremos seu Pix em Instantes' };
      sandbox.failNext(TRANSFER, { answer, done: true });
      await button(page, confirm).click();
      await expect(page.getByRole('alertdialog')).toContainText('aguarde e verifique seu Extrato PIX');
      expect(await failure(page).count()).toBe(0);
      await button(page, 'Fechar').click();
      const question = page.getByText('Você já enviou esta operação');
      await button(page, confirm).click();
      await expect(question).toBeVisible();
      await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
      await expect(question).toHaveCount(0);
      await button(page, confirm).click();
      await expect(question).toBeVisible();
      expect(bank.paid()).toBe(1);
    });
  });
}

test('a payment whose answer was lost is no failure, whatever the phone says of its connection or the server of a second try', async ({
  page,
  sandbox,
  bank,
}) => {
  await ways[0].open(page, bank);
  await page.getByLabel('Senha com 6 dígitos').fill(PASSWORD);
  await page.evaluate(() => Object.defineProperty(navigator, 'onLine', { value: false }));
  sandbox.failNext(TRANSFER, { done: true, answer: 'cut' });
  await button(page, 'Confirmar').click();
  const alert = page.getByRole('alertdialog');
  await expect(alert).toContainText('Ainda não recebemos a confirmação desta operação');
  await button(page, 'Fechar').click();

  // Another key of the same receiver.
  const lucia = sandbox.state.pixKeys.find(({ key }) => key === 'lucia@example.com')!;
  sandbox.state.pixKeys.push({ ...lucia, key: 'outra@example.com' });
  await button(page, 'Pix').click();
  await ways[0].open(page, bank, 'outra@example.com');
  await page.getByLabel('Senha com 6 dígitos').fill(PASSWORD);
  await button(page, 'Confirmar').click();
  await expect(alert).toContainText('Você já enviou esta operação em');
  sandbox.failNext(TRANSFER, { answer: { status: 412 } });
  await button(page, 'Enviar novamente').click();
  await expect(alert).toContainText('Esta nova tentativa não foi concluída. Você não possui saldo suficiente.');
  await expect(alert).toContainText('Ainda não sabemos se a anterior foi concluída.');
  await expect(page.locator('.toast')).toHaveCount(0);
  expect(bank.paid()).toBe(1);
});

test('a soft token that has moved to another phone is said to be missing here', async ({ page, sandbox, bank }) => {
  await ways[0].open(page, bank);
  await page.getByLabel('Senha com 6 dígitos').fill(PASSWORD);
  enrolSoftToken(sandbox.who('Ana').user, 'another phone');
  await button(page, 'Confirmar').click();
  await expect(page.locator('.toast')).toContainText('você precisa habilitar o seu Token neste aparelho');
  expect(bank.paid()).toBe(0);
});

test('a payment is not sent again unasked after the phone has closed the app', async ({ page, sandbox, bank }) => {
  const pay = async () => {
    await ways[0].open(page, bank);
    await page.getByLabel('Senha com 6 dígitos').fill(PASSWORD);
    await button(page, 'Confirmar').click();
  };
  sandbox.failNext(TRANSFER, { done: true, delay: 5000 });
  await pay();
  await expect.poll(bank.paid).toBe(1);
  await signIn(page, sandbox.who('Ana')); // loads the app anew
  await button(page, 'Pix').click();
  await pay();
  await expect(page.getByText('Você já enviou esta operação')).toBeVisible();
  expect(bank.paid()).toBe(1);
});

test('a tap on "Confirmar" while the page is being left pays with a receipt, or not at all', async ({ page, bank }) => {
  await ways[0].open(page, bank);
  await page.getByLabel('Senha com 6 dígitos').fill(PASSWORD);
  await button(page, 'Confirmar').evaluate((confirm: HTMLElement) => {
    document.dispatchEvent(new Event('backbutton'));
    confirm.click();
  });
  await page.waitForTimeout(2000); // long enough for a payment to begin
  const receipt = page.getByText('PIX realizado com sucesso');
  await expect(async () => expect(await receipt.count()).toBe(bank.paid())).toPass();
  await expect(page.locator('.toast')).toHaveCount(0);
});

test('sending by key says what is wrong, keeps what was typed, and asks for nothing that would be refused', async ({
  page,
  sandbox,
  bank: _,
}) => {
  const said = page.locator('.toast').last();
  const type = async (kind: string, key: string) => {
    await choose(page, kind);
    await page.getByLabel('Chave:').fill(key);
    await button(page, 'Prosseguir').click();
  };
  await button(page, 'Enviar PIX').click();
  await page.getByLabel('Valor:').fill('500000');
  for (const [kind, key, message] of [
    ['Número do Celular', '11988880009', 'Essa chave PIX não existe. Por favor, confira os dados informados.'],
    ['CPF ou CNPJ', '11111100188', 'CPF inválido.'],
    ['CPF ou CNPJ', '99999991000124', 'CNPJ inválido.'],
    ['E-mail', 'ninguem@example.com', 'Essa chave PIX não existe. Por favor, confira os dados informados.'],
    ['E-mail', 'consultas@example.com', 'Por motivos de segurança, excessos de consulta'],
  ]) {
    await type(kind, key);
    await expect(said).toContainText(message);
  }
  await page.getByLabel('Valor:').fill('500001');
  await button(page, 'Prosseguir').click();
  await expect(said).toHaveText('O valor do pix deve ser entre R$ 0,01 e R$ 5.000,00');
  await expect(page.getByLabel('Chave:')).toHaveValue('consultas@example.com');

  const { customer } = sandbox.who('Ana');
  const pay = (amount: number) =>
    moveMoney(sandbox.state, { kind: 'pix-transfer', amount, from: { customer }, to: { name: 'Carla' } });
  pay(4_000_00);
  await page.getByLabel('Valor:').fill('454076');
  await button(page, 'Prosseguir').click();
  await expect(said).toHaveText('Você não possui saldo suficiente.');

  await page.getByLabel('Valor:').fill('100001');
  await button(page, 'Prosseguir').click();
  await expect(page.getByText('O valor do PIX ultrapassou o limite de movimentação diária.')).toBeVisible();
  await button(page, 'Entendi').click();
  await expect(page.getByRole('heading', { name: 'Meu Ambiente PIX' })).toBeVisible();
});

test('a key without its holder opens no payment, and contacts that fail late are no word about one', async ({
  page,
  sandbox,
  bank,
}) => {
  const toast = page.locator('.toast');
  await page.route('**/pix/dict/keys', (route) => route.fulfill({ json: { key: 'lucia@example.com' } }), { times: 1 });
  await ways[0].open(page, bank);
  await expect(toast).toContainText('Ops! Algo deu errado.');
  await expect(toast).toHaveCount(0);

  sandbox.failNext('GET userdata/contact', { answer: { status: 500 }, delay: 3000 });
  const contacts = page.waitForResponse('**/userdata/contact');
  await button(page, 'Prosseguir').click();
  await page.getByLabel('Senha com 6 dígitos').fill(PASSWORD);
  await button(page, 'Confirmar').click();
  await expect(page.getByText('PIX realizado com sucesso')).toBeVisible();
  await (await contacts).finished();
  await page.waitForTimeout(300); // long enough for a toast
  await expect(toast).toHaveCount(0);
  expect(bank.paid()).toBe(1);
});

test('a new receiver is saved on request, and is known from then on', async ({ page, sandbox, bank }) => {
  const { customer } = sandbox.who('Ana');
  const { contacts } = customer;
  const save = page.getByLabel('Desejo cadastrar este contato');
  await ways[0].open(page, bank);
  await save.check();
  await page.getByLabel('Senha com 6 dígitos').fill(PASSWORD);
  await button(page, 'Confirmar').click();
  await expect(page.getByText('PIX realizado com sucesso')).toBeVisible();
  expect(contacts.at(-1)).toMatchObject({ name: 'Lúcia Prado Sá', pixKey: 'lucia@example.com', pixType: 'email' });

  await button(page, 'Voltar').click();
  await button(page, 'Enviar PIX').click();
  await button(page, 'Prosseguir').click();
  const missing = page.getByText('Este campo é obrigatório.');
  await expect(missing).toHaveCount(3);
  await button(page, 'Buscar contatos').click();
  await page.getByRole('button', { name: 'Lúcia' }).click();
  await expect(page.getByLabel('Chave:')).toHaveValue('lucia@example.com');
  await expect(missing).toHaveCount(1); // the amount
  // All that is left may go.
  const amount = balanceOf(sandbox.state, customer) - 1_00;
  moveMoney(sandbox.state, { kind: 'internal-transfer', amount, from: { customer }, to: { name: 'Carla' } });
  await page.getByLabel('Valor:').fill('100');
  await button(page, 'Prosseguir').click();
  await expect(page.getByLabel('Senha com 6 dígitos')).toBeVisible();
  await expect(save).toHaveCount(0);
  expect(bank.paid()).toBe(1);
});

test('a receipt is shared, and the customer is back at the start', async ({ page, sandbox, bank }) => {
  await ways[3].open(page, bank);
  await page.getByLabel('Senha com 6 dígitos').fill(PASSWORD);
  await button(page, 'Prosseguir').click();
  sandbox.failNext('GET pix/generate-voucher/:transferId', { answer: { status: 404 } });
  await button(page, 'Compartilhar Comprovante').click();
  await expect(page.locator('.toast')).toContainText('Documento da transação não encontrado.');
  await button(page, 'Compartilhar Comprovante').click();
  await expect(page.getByText('PDF gerado com sucesso!')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Meu Ambiente PIX' })).toBeVisible();
});

test('a pasted code opens one payment, and a typed one is read when the typing ends', async ({ page, bank }) => {
  const code = bank.code('R$ 25,00, with a reference');
  await button(page, 'Pagar com PIX').click();
  await button(page, 'PIX Copia e Cola').click();
  await page.evaluate((copied) => navigator.clipboard.writeText(copied), code);
  await button(page, 'Colar o código copiado').dblclick();
  await button(page, 'Cancelar').click();

  const field = page.getByPlaceholder('Código');
  await expect(field).toHaveValue(code);
  await field.fill('ana@example.com');
  await field.press('ControlOrMeta+A');
  await field.press('ControlOrMeta+X');
  await field.press('ControlOrMeta+V');
  await expect(failure(page)).toHaveText('Por favor, verifique os dados informados e tente novamente.');
  // On an iPhone the keyboard would lie over that.
  await expect(field).not.toBeFocused();

  await field.fill(code.slice(0, 105));
  await field.press('End');
  await field.pressSequentially(code.slice(105), { delay: 20 });
  await expect(page.getByLabel('Valor:')).toHaveValue('R$ 25,00');
});

test('a pasted code with the number of a charge, and no charge, is paid like any other', async ({ page, bank }) => {
  await writeInCodes(page, { payload: { txid: 'PEDIDO9' } });
  await button(page, 'Pagar com PIX').click();
  await button(page, 'PIX Copia e Cola').click();
  await paste(page, bank.code('R$ 25,00, with a reference'));
  await expect(page.getByLabel('Valor:')).toHaveValue('R$ 25,00');
});

test('the name in a code cannot push off the screen who is really paid', async ({ page, bank }) => {
  await writeInCodes(page, { merchantName: `Luz S.A.\nTitular da conta\nLuz S.A.${'\n'.repeat(60)}` });
  await scan(page, bank.code('the payer chooses the amount'));
  await expect(page.getByText('Carla Moreira Dias')).toBeInViewport();
});

test('the intro before the camera stays hidden for who wants that', async ({ page, bank: _ }) => {
  await button(page, 'Pagar com PIX').click();
  await button(page, 'Pagar com QRCode PIX').click();
  await button(page, 'Não exibir novamente').click();
  await expect(page.getByText('Aponte a câmera para o')).toBeVisible();
  await button(page, 'Pix').click();
  await button(page, 'Pagar com PIX').click();
  await button(page, 'Pagar com QRCode PIX').click();
  await expect(page.getByText('Aponte a câmera para o')).toBeVisible();
});

/** What a clipboard may hold in place of a code. */
for (const [what, text] of Object.entries({
  nothing: '',
  'a short text': 'ana@example.com',
  markup: '<img src=x onerror="alert(1)">'.repeat(5),
  'an address': `javascript:alert(1)//${'../'.repeat(50)}`,
  'a whole document': 'Era uma vez… '.repeat(100_000),
})) {
  test(`${what} in place of a code gets one clear message`, async ({ page, bank }) => {
    page.on('dialog', () => expect(false, 'the text was run').toBe(true));
    await button(page, 'Pagar com PIX').click();
    await button(page, 'PIX Copia e Cola').click();
    await paste(page, text);
    await expect(page.locator('.toast')).toHaveText('Por favor, verifique os dados informados e tente novamente.');
    // The right one can follow at once.
    await paste(page, bank.code('R$ 25,00, with a reference'));
    await expect(page.getByLabel('Senha com 6 dígitos')).toBeVisible();
  });
}
