import type { Page } from '@playwright/test';
import { barcodeOf } from '../sandbox/digitable-line.ts';
import { balanceOf, moveMoney } from '../sandbox/ledger.ts';
import type { Sandbox } from '../sandbox/sandbox.ts';
import { expect, test as base } from './fixtures.ts';
import { button, failure, tap } from './actions.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

const PAY = 'POST payment/pay/ticket';
const PASSWORD = '135790';
const UTILITY = '836200000013873439041492199723286852534078187323';
const [WORKDAY, EVENING, HOLIDAY] = ['2026-03-10T12:00', '2026-03-10T19:00', '2026-05-01T12:00'].map(
  (time) => `${time}:00-03:00`,
);
base.use({
  startsAt: WORKDAY,
  cameraShows: { text: barcodeOf(UTILITY), format: 'ITF' },
  permissions: ['geolocation', 'clipboard-read', 'clipboard-write'],
});

interface Bills {
  /** The digitable line of a sandbox bill, found by its `use`. */
  line: (use: string) => string;
  /** How many payments the phone has sent. */
  sent: () => number;
  /** What the customer has paid since the test began, in cents. */
  paid: () => number;
}

/** Opens the bill menu as Ana, who has a soft token. */
const test = base.extend<{ bills: Bills }>({
  bills: async ({ page, sandbox }, use) => {
    const { state, who } = sandbox;
    const ana = who('Ana');
    let sent = 0;
    page.on('request', (call) => (sent += call.url().endsWith('payment/pay/ticket') ? 1 : 0));
    // By default the sandbox takes payments at any hour; these tests need business hours.
    state.partners[0].workingTime = state.partners[2].workingTime;
    await holdSoftToken(page, ana);
    await signIn(page, ana);
    await tap(page, 'Pagar Contas');
    const before = balanceOf(state, ana.customer);
    await use({
      line: (text) => state.bills.find((bill) => bill.use === text)!.digitableLine,
      sent: () => sent,
      paid: () => before - balanceOf(state, ana.customer),
    });
  },
});

const lineField = (page: Page) => page.getByRole('textbox', { name: 'Código de barras' }).last();
const toast = (page: Page) => page.locator('.toast').last();

/** Types the line and a description, and opens the bill. */
async function type(page: Page, line: string, description = 'Contas da casa') {
  await tap(page, 'Digitar código de barras');
  await lineField(page).fill(line);
  await page.getByLabel('Descrição').fill(description);
  await tap(page, 'Prosseguir');
}

test.describe('without animations', () => {
  test.use({ contextOptions: { reducedMotion: 'reduce' } });

  test('a double tap does not confirm the bill before it can be read', async ({ page, bills }) => {
    const takesTaps = page.evaluate(async () => {
      for (;;) {
        const button = document.querySelector('ion-nav > :not(.ion-page-invisible) bill-summary .actions button');
        const { x, y, width, height } = button?.getBoundingClientRect() ?? new DOMRect();
        if (width) return button!.contains(document.elementFromPoint(x + width / 2, y + height / 2));
        await new Promise(requestAnimationFrame);
      }
    });
    await type(page, bills.line('plain'));
    expect(await takesTaps).toBe(false);
    await tap(page, 'Confirmar Pagamento');
    await expect(page.getByLabel('Digite sua senha')).toBeVisible();
  });
});

/** Confirms the open bill, then pays or schedules it with the password. */
async function pay(page: Page, operation = 'Pagamento') {
  await tap(page, `Confirmar ${operation}`);
  await page.getByLabel('Digite sua senha').fill(PASSWORD);
  await tap(page, `Confirmar ${operation}`);
}

test('pays a scanned utility bill after the customer has typed its check digits', async ({ page, sandbox, bills }) => {
  sandbox.state.bills.find(({ use }) => use === 'utility bill')!.digitableLine = UTILITY;
  await tap(page, 'Leitor de código de barras');
  const validate = button(page, 'Validar');
  await expect(validate).toBeDisabled();
  await page.locator('#input1').focus();
  for (const digit of ['3', 'x', '9', '2', '9']) await page.keyboard.type(digit);
  await tap(page, 'Validar');

  // Wrong check digits lead to the page where the whole line can be corrected.
  await expect(toast(page)).toHaveText('Boleto sem registro ou liquidado.');
  await expect(lineField(page)).toHaveValue('836200000013 873439041499 199723286852 534078187329');
  await lineField(page).fill(UTILITY);
  await page.getByLabel('Descrição').fill('Luz');
  await tap(page, 'Prosseguir');
  await expect(page.getByText('R$187,34').last()).toBeVisible();
  await pay(page);
  await expect(page.getByText('Pagamento efetuado com sucesso!')).toBeVisible();
  expect(bills.paid()).toBe(187_34);

  // The pages of the payment are gone from the page stack.
  await tap(page, 'Voltar');
  await expect(page.getByRole('heading', { name: 'Ana Campos' })).toBeVisible();
});

test('pays a pasted bill with interest and a fine, then another bill, and shares the receipt', async ({
  page,
  bills,
}) => {
  await tap(page, 'Digitar código de barras');
  const text = `Boleto: ${bills.line('overdue, with interest and fine').replace(/.{5}/g, '$& ')}`;
  await page.evaluate((copied) => navigator.clipboard.writeText(copied), text);
  await tap(page, 'Colar código de barras');
  await page.getByLabel('Descrição').fill('Condomínio');
  await tap(page, 'Prosseguir');
  await expect(page.getByText('R$14,98')).toBeVisible();
  await pay(page);
  await expect(page.getByText('R$ 664,98')).toBeVisible();
  await expect(page.getByText('01/03/2026')).toBeVisible();
  expect(bills.paid()).toBe(664_98);

  await tap(page, 'Efetuar novo pagamento');
  await type(page, bills.line('without a due date'));
  await pay(page);
  await tap(page, 'Gerar PDF');
  await expect(page.getByText('PDF gerado com sucesso!')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Ana Campos' })).toBeVisible();
  expect(bills.paid()).toBe(759_98);
});

test('pays the amount that the customer types, within the range the bill allows', async ({ page, sandbox, bills }) => {
  // The fine raises the bill to R$ 2.500,00, of which the customer pays a part.
  const bill = sandbox.state.bills.find(({ use }) => use === 'may be paid in part')!;
  Object.assign(bill, { dueDate: '2026-03-09', fine: 19_10 });
  const amount = page.getByLabel('Valor a ser pago', { exact: true });
  await type(page, bills.line('may be paid in part'));
  await tap(page, 'Confirmar Pagamento');
  await expect(page.getByText('Este campo é obrigatório.')).toBeVisible();
  for (const wrong of ['31049', '248091']) {
    await amount.fill(wrong);
    await tap(page, 'Confirmar Pagamento');
    await expect(toast(page)).toHaveText('O valor desejado deve ser maior que 310.5 e menor que 2480.9');
  }
  await amount.fill('100000');
  await pay(page);
  await expect(page.locator('receipt')).toContainText('Valor do boleto:R$ 2.500,00Valor pago:R$ 1.000,00');
  expect(bills.paid()).toBe(1_000_00);

  await tap(page, 'Efetuar novo pagamento');
  await type(page, bills.line('without a value'));
  await amount.fill('2500');
  await pay(page);
  await expect(page.getByText('R$ 25,00')).toBeVisible();
  expect(bills.paid()).toBe(1_025_00);
});

test('rejects malformed lines without asking the server, and explains why a bill cannot be paid', async ({
  page,
  sandbox,
  bills,
}) => {
  const lookUps: string[] = [];
  page.on('request', (call) => call.url().includes('get-bill-by-digitableline') && lookUps.push(call.url()));
  const plain = bills.line('plain');
  await tap(page, 'Digitar código de barras');
  await page.getByLabel('Descrição').fill('Escola');
  // A line cut off after 44 digits is as long as a barcode.
  const cutOff = [UTILITY.slice(0, 44), plain.slice(0, -1)];
  for (const wrong of [...cutOff, `${plain}0`, plain.replace(/^\d/, '1'), UTILITY.replace(/3$/, '4'), '8']) {
    await lineField(page).fill(wrong);
    await tap(page, 'Prosseguir');
    await expect(page.getByText('O código de barras informado é inválido.')).toBeVisible();
    await expect(page.locator('.toast')).toHaveCount(1);
  }
  expect(lookUps).toEqual([]);
  for (const [use, message] of [
    ['already paid', 'Identificamos que este boleto já foi pago.'],
    ['unknown to the banks', 'Boleto sem registro ou liquidado.'],
  ]) {
    await lineField(page).fill(bills.line(use));
    await tap(page, 'Prosseguir');
    await expect(page.locator('.toast')).toHaveText(message);
  }
  // A broken response says nothing about the bill.
  sandbox.failNext('GET payment/get-bill-by-digitableline/:line', { answer: 'markup' });
  await lineField(page).fill(plain);
  await tap(page, 'Prosseguir');
  await expect(page.locator('.toast')).toHaveText('Não foi possível consultar este dado. Por favor, tente novamente.');
  await tap(page, 'Prosseguir');
  await expect(button(page, 'Confirmar Pagamento')).toBeVisible();
});

for (const [when, startsAt, question, day] of [
  ['after hours', EVENING, 'O horário para realização de pagamentos é das 08:00h às 18:00h.', '11/03/2026'],
  ['on a holiday before a weekend', HOLIDAY, 'Hoje é feriado e não há horário para pagamentos.', '04/05/2026'],
]) {
  test.describe(when, () => {
    test.use({ startsAt });

    test('a bill is scheduled for the next business day, unless it is due earlier', async ({ page, bills }) => {
      const alert = page.getByRole('alertdialog');
      await button(page, 'Digitar código de barras').dblclick();
      await expect(alert).toContainText(question);
      await tap(page, 'Não');
      await expect(alert).toHaveCount(0);

      const schedule = async (use: string) => {
        await tap(page, 'Digitar código de barras');
        await tap(page, 'Programar');
        await lineField(page).fill(bills.line(use));
        await page.getByLabel('Descrição').fill('Contas da casa');
        await tap(page, 'Prosseguir');
      };
      await schedule('overdue, with interest and fine');
      await expect(alert).toContainText('A data de vencimento deste boleto é inferior a data de pagamento.');
      await tap(page, 'Entendi');
      await tap(page, 'Voltar');

      await schedule('plain');
      await expect(page.locator('bill-summary')).toContainText(`Este boleto será agendado para:${day}`);
      await pay(page, 'Agendamento');
      await expect(page.getByText('Agendamento efetuado com sucesso!')).toBeVisible();
      await expect(page.locator('receipt')).toContainText(`Data do pagamento:${day}`);
      await expect(button(page, 'Gerar PDF')).toHaveCount(0);
      expect([bills.sent(), bills.paid()]).toEqual([1, 0]);

      // Customers who missed the receipt must learn that the bill is scheduled, or they might pay it elsewhere.
      await tap(page, 'Efetuar novo pagamento');
      await schedule('plain');
      await expect(toast(page)).toHaveText('O boleto já está registrado.');
    });
  });
}

test.describe('at closing time', () => {
  test.use({ startsAt: '2026-03-10T17:58:00-03:00' });

  const phoneShows = (page: Page, time: string) => page.clock.setSystemTime(`2026-03-10T${time}:00-03:00`);
  const close = async (page: Page, { state }: Sandbox) => {
    const { now } = state;
    state.now = () => now() + 4 * 60_000;
    await phoneShows(page, '18:02');
  };

  test('reports a bill as scheduled, not as paid, once the banks have closed', async ({ page, sandbox, bills }) => {
    const isScheduled = async () => {
      await expect(page.getByText('Agendamento efetuado com sucesso!')).toBeVisible();
      await expect(page.locator('receipt')).toContainText('Data do pagamento:11/03/2026');
    };
    await type(page, bills.line('plain'));
    await tap(page, 'Confirmar Pagamento');
    await page.getByLabel('Digite sua senha').fill(PASSWORD);
    await close(page, sandbox);
    await tap(page, 'Confirmar Pagamento');
    await expect(page.getByRole('alertdialog')).toContainText('é das 08:00h às 18:00h.');
    await tap(page, 'Programar');
    await expect(page.locator('bill-summary').last()).toContainText('Este boleto será agendado para:11/03/2026');
    await pay(page, 'Agendamento');
    await isScheduled();

    // The phone's clock is behind, so the app believes that the banks are still open.
    const checked = page.waitForResponse('**/2fa/verifyValidity/*');
    await tap(page, 'Efetuar novo pagamento');
    await checked;
    await phoneShows(page, '17:58');
    await type(page, bills.line('with a discount'));
    await pay(page);
    await isScheduled();
    expect([bills.sent(), bills.paid()]).toEqual([2, 0]);

    // The soft-token check of that payment has corrected the app's clock.
    await tap(page, 'Efetuar novo pagamento');
    await tap(page, 'Digitar código de barras');
    await expect(page.getByRole('alertdialog')).toContainText('é das 08:00h às 18:00h.');
  });

  test('schedules the amount that the customer has typed, even if the bill has fines', async ({
    page,
    sandbox,
    bills,
  }) => {
    await page.route('**/get-bill-by-digitableline/*', async (route) => {
      const response = await route.fetch();
      await route.fulfill({ response, json: { ...((await response.json()) as object), updatedValue: 10 } });
    });
    await type(page, bills.line('without a value'));
    await page.getByLabel('Valor a ser pago', { exact: true }).fill('5000');
    await tap(page, 'Confirmar Pagamento');
    await page.getByLabel('Digite sua senha').fill(PASSWORD);
    await close(page, sandbox);
    await tap(page, 'Confirmar Pagamento');
    await tap(page, 'Programar');
    const bill = page.locator('bill-summary').last();
    await expect(bill).toContainText('Valor a ser pago:R$50,00');
    await expect(bill).not.toContainText('acréscimos');
    const order = page.waitForRequest('**/payment/pay/ticket');
    await pay(page, 'Agendamento');
    expect((await order).postDataJSON()).toMatchObject({ amount: 50 });
  });
});

test.describe('a bill is paid once', () => {
  const receipt = (page: Page) => page.getByText('Pagamento efetuado com sucesso!');
  const confirm = (page: Page) => tap(page, 'Confirmar Pagamento');

  test.beforeEach(async ({ page, bills }) => {
    await type(page, bills.line('plain'));
    await confirm(page);
    await page.getByLabel('Digite sua senha').fill(PASSWORD);
  });

  test('however often the button is tapped', async ({ page, bills }) => {
    await button(page, 'Confirmar Pagamento').dblclick();
    await expect(receipt(page)).toBeVisible();
    expect([bills.sent(), bills.paid()]).toEqual([1, 380_00]);
  });

  test('when the response is late', async ({ page, sandbox, bills }) => {
    sandbox.failNext(PAY, { done: true, delay: 2500 });
    await confirm(page);
    await expect.poll(bills.sent).toBe(1);
    await expect(page.getByRole('status', { name: 'Carregando' })).toBeVisible();
    await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
    await button(page, 'Confirmar Pagamento').click({ force: true });
    await expect(receipt(page)).toBeVisible();
    expect([bills.sent(), bills.paid()]).toEqual([1, 380_00]);
  });

  for (const [name, lost] of Object.entries({
    'is broken': { answer: 'half' },
    'is a web page': { answer: 'markup' },
    'never comes': { answer: 'cut' },
    'comes too late': { delay: 4000 },
  } as const)) {
    test(`when the response ${name}, and the outcome is reported as unknown`, async ({ page, sandbox, bills }) => {
      // Shortens the app's timeout of one minute.
      await page.evaluate(
        () =>
          (AbortSignal.timeout = (
            (wait) => () =>
              wait(3000)
          )(AbortSignal.timeout.bind(AbortSignal))),
      );
      sandbox.failNext(PAY, { ...lost, done: true });
      await confirm(page);
      const alert = page.getByRole('alertdialog');
      await expect(alert).toContainText('Ainda não recebemos a confirmação desta operação');
      await expect(alert).toContainText('confira os seus pagamentos realizados');
      expect(await failure(page).count()).toBe(0); // checked at once, because the toast would fade by itself
      await expect(receipt(page)).toHaveCount(0);

      await tap(page, 'Fechar');
      await confirm(page);
      await expect(alert).toContainText('Você já enviou esta operação');
      expect([bills.sent(), bills.paid()]).toEqual([1, 380_00]);
    });
  }

  test('after a failed password check, a wrong password, a refusal and an insufficient balance', async ({
    page,
    sandbox,
    bills,
  }) => {
    sandbox.failNext('POST userdata/login', { answer: 'cut' });
    await confirm(page);
    await expect(failure(page)).toBeVisible();
    await page.getByLabel('Digite sua senha').fill('111111');
    await confirm(page);
    await expect(failure(page)).toHaveText('Senha incorreta. Tente novamente.');
    expect(bills.sent()).toBe(0);

    await page.getByLabel('Digite sua senha').fill(PASSWORD);
    sandbox.failNext(PAY, { answer: { status: 400, message: 'Payment failed.' } });
    await confirm(page);
    await expect(failure(page)).toHaveText('Ocorreu um erro ao processar o pagamento.');

    const { customer } = sandbox.who('Ana');
    const away = { kind: 'internal-transfer', amount: balanceOf(sandbox.state, customer) } as const;
    moveMoney(sandbox.state, { ...away, from: { customer }, to: { name: 'Carla' } });
    await confirm(page);
    await expect(failure(page)).toHaveText('Você não possui saldo suficiente.');
    moveMoney(sandbox.state, { ...away, from: { name: 'Carla' }, to: { customer } });
    await confirm(page);
    await expect(receipt(page)).toBeVisible();
    expect(bills.paid()).toBe(380_00);
  });
});

test('refuses a bill above the limit before asking for the password', async ({ page, sandbox, bills }) => {
  sandbox.who('Ana').customer.dailyMaximums['billet-billing'] = 379_99;
  await type(page, bills.line('plain'));
  await tap(page, 'Confirmar Pagamento');
  await expect(page.getByRole('alertdialog')).toContainText('do boleto de cobrança');
  await tap(page, 'Entendi');
  await expect(lineField(page)).toBeVisible();
});

test('requires a soft token to pay bills', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  await tap(page, 'Pagar Contas');
  await expect(page.getByText('Você precisa habilitar o seu Token para conseguir realizar pagamentos.')).toBeVisible();
  await tap(page, 'Voltar');
  await expect(page.getByRole('heading', { name: 'Ana Campos' })).toBeVisible();
});

test.describe("in a company's account", () => {
  test.use({ business: true });

  test('invited users submit bills for approval, and type the amount if it is missing', async ({ page, sandbox }) => {
    const { state, who } = sandbox;
    const line = (text: string) => state.bills.find((bill) => bill.use === text)!.digitableLine;
    const before = balanceOf(state, who('Paulo').customer);
    await signIn(page, who('Sérgio'));
    await tap(page, 'Cadastrar Faturas');
    await lineField(page).fill(line('without a value'));
    await tap(page, 'Prosseguir');
    await tap(page, 'Confirmar Dados');
    await expect(page.getByText('Este campo é obrigatório.')).toBeVisible();
    const amount = page.getByLabel('Valor a ser pago', { exact: true });
    await amount.fill('100000000');
    await tap(page, 'Confirmar Dados');
    await expect(page.getByLabel('Digite sua senha')).toBeVisible();
    await tap(page, 'Voltar');
    await amount.fill('123456');
    await tap(page, 'Confirmar Dados');
    await page.getByLabel('Digite sua senha').fill(PASSWORD);
    await button(page, 'Confirmar Fatura').dblclick();
    await expect(page.getByText('Aguarde a aprovação da administradora da conta!')).toBeVisible();
    await tap(page, 'Cadastrar nova fatura');
    await lineField(page).fill(line('overdue, with interest and fine'));
    await tap(page, 'Prosseguir');
    await tap(page, 'Confirmar Dados');
    await page.getByLabel('Digite sua senha').fill(PASSWORD);
    await tap(page, 'Confirmar Fatura');
    await expect(page.locator('receipt')).toContainText('Valor do boleto:R$ 664,98');
    const requests = state.orders.filter(({ bill, status }) => bill && status === 'requested').slice(-2);
    expect(requests.map(({ amount }) => amount)).toEqual([1_234_56, 664_98]);
    expect(balanceOf(state, who('Paulo').customer)).toBe(before);

    await tap(page, 'Voltar');
    await expect(lineField(page)).toBeVisible();
    await tap(page, 'Voltar');
    await expect(button(page, 'Cadastrar Faturas')).toBeVisible();
  });
});

test('keeps the camera closed if access is granted after the customer left the page', async ({ page, bills: _ }) => {
  const asked = page.evaluate(
    () =>
      new Promise<void>((resolve) => {
        navigator.mediaDevices.getUserMedia = async () => {
          resolve();
          await new Promise((allow) => document.addEventListener('allow', allow));
          // An empty picture, because the camera closes once it has read a code.
          return document.createElement('canvas').captureStream();
        };
      }),
  );
  await tap(page, 'Leitor de código de barras');
  await asked;
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await expect(button(page, 'Pagar Contas')).toBeVisible();
  await page.evaluate(() => document.dispatchEvent(new Event('allow')));
  await page.waitForTimeout(1000);
  expect(await page.locator('dialog').count()).toBe(0);
});
