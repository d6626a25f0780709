import type { Page } from '@playwright/test';
import { enrolSoftToken } from '../sandbox/access.ts';
import { balanceOf, moveMoney } from '../sandbox/ledger.ts';
import { expect, test as base } from './fixtures.ts';
import { button, choose, failure } from './actions.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

const TRANSFER = 'POST pix/transfer/v2';
const PASSWORD = '135790';
const SCANNED_CODE = 'The camera sees this, and each test says what it means.';
base.use({
  cameraShows: { text: SCANNED_CODE, format: 'QRCode' },
  permissions: ['geolocation', 'clipboard-read', 'clipboard-write'],
});

interface Bank {
  /** How many Pix Ana has sent since the test began. */
  paid: () => number;
  /** The text of one of the sandbox's sample codes, by its `use`. */
  code: (use: string) => string;
}

/** Starts on the Pix menu, signed in as Ana with a soft token. */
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
    expect(body.textContent).toBe(SCANNED_CODE);
    return route.fallback({ postData: JSON.stringify({ ...body, textContent: text }) });
  });
  await button(page, 'Pagar com PIX').click();
  await button(page, 'Pagar com QRCode PIX').click();
  await button(page, 'Continuar').click();
  await page.getByText('Aponte a câmera para o').waitFor();
  await button(page, 'Continuar').click();
}

/** Overrides fields of every code that the server decodes from now on. */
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

/** The ways to pay. `open` leads to the last page, where only the password is missing. */
const ways = [
  {
    title: 'a Pix by key',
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
    title: 'a Pix by a scanned code',
    opener: 'Pagamento com QRCode PIX',
    confirm: 'Confirmar',
    open: async (page: Page, { code }: Bank) => {
      await scan(page, code('the payer chooses the amount'));
      await page.getByLabel('Valor:').fill('2500');
    },
  },
  {
    title: 'a Pix by a scanned charge',
    opener: 'Pagamento com QRCode PIX',
    confirm: 'Confirmar',
    open: (page: Page, { code }: Bank) => scan(page, code('a charge with interest')),
  },
  {
    title: 'a Pix by a pasted code',
    opener: 'Pagar com PIX',
    confirm: 'Prosseguir',
    open: async (page: Page, { code }: Bank) => {
      await button(page, 'Pagar com PIX').click();
      await button(page, 'PIX Copia e Cola').click();
      await paste(page, code('R$ 25,00, with a reference'));
    },
  },
];

for (const { title, opener, confirm, open } of ways) {
  test.describe(title, () => {
    const receipt = (page: Page) => page.getByText('PIX realizado com sucesso');

    test.beforeEach(async ({ page, bank }) => {
      await open(page, bank);
      await page.getByLabel('Senha com 6 dígitos').fill(PASSWORD);
    });

    test('pays once on a double tap, and leaves no way back to the form', async ({ page, bank }) => {
      await button(page, confirm).dblclick();
      await expect(receipt(page)).toBeVisible();
      await button(page, 'Voltar').click();
      await expect(page.getByRole('heading', { name: opener })).toBeVisible();
      await expect(page.getByLabel('Senha com 6 dígitos')).toHaveCount(0);
      expect(bank.paid()).toBe(1);
    });

    test('waits for a late response', async ({ page, sandbox, bank }) => {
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
      'that is a web page': { answer: 'markup' },
      'that never comes': { answer: 'cut' },
      'that comes too late': { delay: 4000 },
    } as const)) {
      test(`reports unknown outcomes and asks before repeating (response ${name})`, async ({ page, sandbox, bank }) => {
        // Shortens the timeout of requests from one minute to three seconds.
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
        expect(await failure(page).count()).toBe(0); // checked at once, because the toast would fade by itself
        await expect(receipt(page)).toHaveCount(0);

        await button(page, 'Fechar').click();
        await button(page, confirm).click();
        await expect(page.getByText('Você já enviou esta operação')).toBeVisible();
        await button(page, 'Ver extrato').click();
        await expect(page.getByText('Pagamento via PIX').first()).toBeVisible();
        expect(bank.paid()).toBe(1);
      });
    }

    test('keeps the form for another attempt after a refusal and an insufficient balance', async ({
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

    test('asks before repeating a payment that the server will confirm later', async ({ page, sandbox, bank }) => {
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

test('reports a payment without a response as unknown, even offline and after a refused second attempt', async ({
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
  expect(await page.locator('.toast').count()).toBe(0);
  expect(bank.paid()).toBe(1);
});

test('says that the soft token is missing after it was moved to another phone', async ({ page, sandbox, bank }) => {
  await ways[0].open(page, bank);
  await page.getByLabel('Senha com 6 dígitos').fill(PASSWORD);
  enrolSoftToken(sandbox.who('Ana').user, 'another phone');
  await button(page, 'Confirmar').click();
  await expect(page.locator('.toast')).toContainText('você precisa habilitar o seu Token neste aparelho');
  expect(bank.paid()).toBe(0);
});

test('asks before repeating a payment that was under way when the app was closed', async ({ page, sandbox, bank }) => {
  const pay = async () => {
    await ways[0].open(page, bank);
    await page.getByLabel('Senha com 6 dígitos').fill(PASSWORD);
    await button(page, 'Confirmar').click();
  };
  sandbox.failNext(TRANSFER, { done: true, delay: 5000 });
  await pay();
  await expect.poll(bank.paid).toBe(1);
  await signIn(page, sandbox.who('Ana')); // reloads the app
  await button(page, 'Pix').click();
  await pay();
  await expect(page.getByText('Você já enviou esta operação')).toBeVisible();
  expect(bank.paid()).toBe(1);
});

test('pays with a receipt or not at all when "Confirmar" is tapped while the page closes', async ({ page, bank }) => {
  await ways[0].open(page, bank);
  await page.getByLabel('Senha com 6 dígitos').fill(PASSWORD);
  await button(page, 'Confirmar').evaluate((confirm: HTMLElement) => {
    document.dispatchEvent(new Event('backbutton'));
    confirm.click();
  });
  await page.waitForTimeout(2000); // long enough for a payment to begin
  const receipt = page.getByText('PIX realizado com sucesso');
  await expect(async () => expect(await receipt.count()).toBe(bank.paid())).toPass();
  expect(await page.locator('.toast').count()).toBe(0);
});

test('says what is wrong with a key or an amount before the payment, and keeps the input', async ({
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

test('opens no payment for a key without a holder, and reports no error when the contacts fail to load', async ({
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
  expect(await toast.count()).toBe(0);
  expect(bank.paid()).toBe(1);
});

test('saves a new receiver as a contact on request, and recognizes them later', async ({ page, sandbox, bank }) => {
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
  // The whole remaining balance can be sent.
  const amount = balanceOf(sandbox.state, customer) - 1_00;
  moveMoney(sandbox.state, { kind: 'internal-transfer', amount, from: { customer }, to: { name: 'Carla' } });
  await page.getByLabel('Valor:').fill('100');
  await button(page, 'Prosseguir').click();
  await expect(page.getByLabel('Senha com 6 dígitos')).toBeVisible();
  await expect(save).toHaveCount(0);
  expect(bank.paid()).toBe(1);
});

test('shares the receipt, then returns to the Pix menu', async ({ page, sandbox, bank }) => {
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

test('opens a single payment for a pasted code, and reads a typed one when the typing ends', async ({ page, bank }) => {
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
  // On an iPhone the keyboard would cover the message.
  await expect(field).not.toBeFocused();

  await field.fill(code.slice(0, 105));
  await field.press('End');
  await field.pressSequentially(code.slice(105), { delay: 20 });
  await expect(page.getByLabel('Valor:')).toHaveValue('R$ 25,00');
});

test('accepts a pasted static code whose payload has a txid but no amounts', async ({ page, bank }) => {
  await writeInCodes(page, { payload: { txid: 'PEDIDO9' } });
  await button(page, 'Pagar com PIX').click();
  await button(page, 'PIX Copia e Cola').click();
  await paste(page, bank.code('R$ 25,00, with a reference'));
  await expect(page.getByLabel('Valor:')).toHaveValue('R$ 25,00');
});

test('keeps the real receiver in view however long the name in a code is', async ({ page, bank }) => {
  await writeInCodes(page, { merchantName: `Luz S.A.\nTitular da conta\nLuz S.A.${'\n'.repeat(60)}` });
  await scan(page, bank.code('the payer chooses the amount'));
  await expect(page.getByText('Carla Moreira Dias')).toBeInViewport();
});

test('skips the intro before the camera once the customer has hidden it', async ({ page, bank: _ }) => {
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
  test(`shows one clear message when ${what} is pasted in place of a code`, async ({ page, bank }) => {
    page.on('dialog', () => expect(false, 'the text was run').toBe(true));
    await button(page, 'Pagar com PIX').click();
    await button(page, 'PIX Copia e Cola').click();
    await paste(page, text);
    await expect(page.locator('.toast')).toHaveText('Por favor, verifique os dados informados e tente novamente.');
    // The right code can be pasted straight afterwards.
    await paste(page, bank.code('R$ 25,00, with a reference'));
    await expect(page.getByLabel('Senha com 6 dígitos')).toBeVisible();
  });
}
