import type { Page } from '@playwright/test';
import { expect, test as base } from './fixtures.ts';
import { alert, button, choose, goBack, tap } from './actions.ts';
import { PASSWORD, type Sent, sendsOnce } from './sent-once.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

const CARLA = '11111100349';
const LUCIA = '11111102554';
const RECORD = 'GET transfers/:type/get-transfer/:id';

// A Tuesday at noon, when the banks work.
base.use({ startsAt: '2026-03-10T12:00:00-03:00' });

/** Starts on "Enviar Dinheiro", signed in as Ana with a soft token. `sent` counts her transfers. */
const test = base.extend<Sent>({
  sent: async ({ page, sandbox }, use) => {
    const ana = sandbox.who('Ana');
    const partner = sandbox.state.partners.find(({ id }) => id === ana.customer.partnerId)!;
    partner.workingTime['external-transfer-ending-time'] = '18:00';
    await holdSoftToken(page, ana);
    await signIn(page, ana);
    await tap(page, 'Enviar Dinheiro');
    const count = () => sandbox.state.orders.filter(({ payer }) => payer === ana.customer).length;
    const before = count();
    await use(() => count() - before);
  },
});

async function find(page: Page, document: string) {
  await page.getByLabel('CPF ou CNPJ').fill(document);
  await tap(page, 'Confirmar');
}

async function fillTed(page: Page) {
  await page.getByLabel('Nome ou Razão Social').fill('Lúcia & Filhos 2 Ltda.');
  await page.getByLabel('Descrição da transferência').fill('Aluguel');
  await page.getByText('Selecione uma opção').click();
  await page.getByRole('button', { name: 'Caixa Econômica Federal' }).click();
  await page.getByLabel('Conta poupança').check();
  await page.getByLabel('Agência').fill('42');
  await page.getByLabel('Conta', { exact: true }).fill('102554');
  await page.getByLabel('Dígito').fill('7');
  await page.getByLabel('Valor a ser transferido').fill('5000');
  await tap(page, 'Confirmar');
}

/** The ways to send money. `open` leads to the last page, where only the password is missing. */
const ways = [
  {
    title: 'a transfer to another customer',
    call: 'POST transfers/internal' as const,
    refusalMessage: 'Você não possui saldo suficiente.',
    open: async (page: Page) => {
      await find(page, CARLA);
      await page.getByLabel('Valor a ser transferido').fill('5000');
      await tap(page, 'Enviar');
    },
  },
  {
    title: 'a transfer to another bank',
    call: 'POST transfers/external' as const,
    refusalMessage: 'O valor da transferência + tarifa é superior ao seu saldo.',
    open: async (page: Page) => {
      await find(page, LUCIA);
      await tap(page, 'Transferência bancária');
      await fillTed(page);
    },
  },
];

for (const way of ways) {
  sendsOnce(test, { ...way, confirm: 'Confirmar', done: 'Envio de dinheiro realizado!' });

  for (const [name, trouble] of Object.entries({ refused: { answer: { status: 500 } }, late: { delay: 60_000 } })) {
    test(`${way.title}: opens the receipt even if the server's record is ${name}`, async ({ page, sandbox, sent }) => {
      await way.open(page);
      await page.getByLabel('Digite sua senha').fill(PASSWORD);
      sandbox.failNext(RECORD, trouble);
      await tap(page, 'Confirmar');
      await expect(page.getByText('Envio de dinheiro realizado!')).toBeVisible();
      await expect(page.getByText('10/03/2026 • 12:')).toBeVisible();
      expect(await page.locator('.toast').count()).toBe(0);
      expect(sent()).toBe(1);
    });
  }
}

test('shows data from the request on the receipt where the response has gaps', async ({ page, sent: _ }) => {
  const bank = { beneficiaryName: '', beneficiaryDocument: null, accountType: '1' };
  await page.route('**/api/transfers/external', (route) =>
    route.fulfill({ json: { id: 'ted-1', amount: null, description: '', bank } }),
  );
  await ways[1].open(page);
  await page.getByLabel('Digite sua senha').fill(PASSWORD);
  await tap(page, 'Confirmar');
  for (const text of ['Aluguel', 'Lúcia & Filhos 2 Ltda.', '111.111.025-54', 'Conta Poupança:102554-7', 'R$ 50,00']) {
    await expect(page.locator('receipt')).toContainText(text);
  }
});

test('offers only the kinds of transfer that the receiver can get', async ({ page, sandbox, sent: _ }) => {
  const vera = { ...sandbox.who('Vera').customer, partnerId: sandbox.who('Ana').customer.partnerId };
  sandbox.state.customers.push(vera);
  sandbox.who('Davi').customer.status = 'canceled';
  const [pix, ted, sms, send] = ['Fazer Pix', 'Transferência bancária', 'Transferência por SMS', 'Enviar'];
  for (const [document, says, offers] of [
    [CARLA, 'é de um de nossos clientes. Efetue transferência entre contas gratuitamente!', [send]],
    [LUCIA, 'Opções', [pix, ted, sms]],
    ['99999993000114', 'Opções', [pix, ted, sms]],
    [vera.cpf, 'Opções', [pix, ted, sms]],
    ['11111100853', 'Identificamos que o CPF é de um de nossos clientes. A conta encontra-se bloqueada', [ted]],
    ['11111100420', 'A conta encontra-se bloqueada', [ted]],
  ] as const) {
    await find(page, document);
    await expect(page.getByText(says)).toBeFocused();
    for (const name of [pix, ted, sms, send]) {
      await expect(button(page, name), `${name} for ${document}`).toHaveCount(
        offers.some((offer) => offer === name) ? 1 : 0,
      );
    }
    await page.getByLabel('CPF ou CNPJ').fill(document.slice(1));
    await expect(page.getByText(says)).toHaveCount(0);
  }

  await page.getByLabel('CPF ou CNPJ').fill('11111100187');
  await expect(page.getByText('Identificamos que esse é seu CPF!')).toBeVisible();
  await expect(button(page, 'Confirmar')).toHaveCount(0);
  await tap(page, ted);
  await expect(page.getByLabel('CPF ou CNPJ').last()).toHaveText('111.111.001-87');
});

base(
  'offers transfers to other banks even if the arrangement, documents and keys are unknown',
  async ({ page, sandbox }) => {
    const ana = sandbox.who('Ana');
    Object.assign(ana.customer, { arrangementId: undefined });
    const failStage = () => sandbox.failNext('GET signup/user-signup/stage/:document', { answer: { status: 500 } });
    failStage(); // for the home page, which sends the same request
    failStage();
    failStage(); // a repeated request would fail too
    sandbox.failNext('POST pix/dict/all-keys', { answer: { status: 500 } });
    await holdSoftToken(page, ana);
    await signIn(page, ana);
    await tap(page, 'Enviar Dinheiro');
    await find(page, LUCIA);
    await expect(button(page, 'Transferência bancária')).toBeVisible();
    await expect(button(page, 'Fazer Pix')).toBeVisible();
  },
);

test('sends money to another customer, and shares the receipt', async ({ page, sandbox, sent }) => {
  const { customer: carla } = sandbox.who('Carla');
  await ways[0].open(page);
  await expect(page.getByText('Carla Moreira Dias')).toBeVisible();
  // Carla is already a contact.
  await expect(page.getByLabel('Desejo cadastrar este contato')).toHaveCount(0);
  await tap(page, 'Alterar valor');
  await expect(page.getByLabel('Valor a ser transferido')).toHaveValue('50,00');
  await page.getByLabel('Valor a ser transferido').fill('123456');
  await tap(page, 'Enviar');
  await page.getByLabel('Descrição').fill('Feira');
  await page.getByLabel('Digite sua senha').fill(PASSWORD);
  await tap(page, 'Confirmar');
  await expect(page.getByText('1.234,56')).toBeVisible();
  await expect(page.getByText('Feira')).toBeVisible();
  expect(sandbox.state.orders.at(-1)).toMatchObject({ amount: 1_234_56, to: { customer: carla }, status: 'paid' });
  expect(sent()).toBe(1);

  await tap(page, 'Gerar PDF');
  await expect(page.getByText('PDF gerado com sucesso!')).toBeVisible();
  await expect(button(page, 'Enviar Dinheiro')).toBeVisible();
});

test('fills the TED form from a contact, and clears it when another document is typed', async ({ page, sent: _ }) => {
  const pick = async (name: string) => {
    await tap(page, 'Buscar contatos');
    await page.getByRole('button', { name }).click();
  };
  const values = () =>
    Promise.all(['Nome ou Razão Social', 'Agência', 'Dígito'].map((label) => page.getByLabel(label).inputValue()));

  await pick('Mercearia Cometa');
  await expect(page.getByLabel('CPF ou CNPJ')).toHaveValue('99.999.993/0001-14');
  await tap(page, 'Transferência bancária');
  await expect(page.getByLabel('Nome ou Razão Social')).toHaveValue('Mercearia Cometa Ltda');
  await goBack(page);

  await pick('Carla');
  await page.getByLabel('Valor a ser transferido').fill('100050');
  await tap(page, 'Enviar por transferência bancária');
  await expect(page.getByLabel('Nome ou Razão Social')).toHaveValue('Carla Moreira Dias');
  await expect(page.getByLabel('Instituição financeira')).toHaveText('Itaú Unibanco S.A.');
  await expect(page.getByLabel('Conta corrente')).toBeChecked();
  await expect(page.getByLabel('Valor a ser transferido').last()).toHaveValue('1.000,50');
  await expect(page.getByLabel('Desejo cadastrar este contato')).toHaveCount(0);
  expect(await values()).toEqual(['Carla Moreira Dias', '1234', '0']);

  await tap(page, 'Voltar');
  await expect(page.getByLabel('Agência')).toHaveCount(0);
  await find(page, LUCIA);
  await tap(page, 'Transferência bancária');
  await expect(page.getByLabel('Desejo cadastrar este contato')).toBeVisible();
  expect(await values()).toEqual(['', '', '']);
});

test('sends a TED even if the list of banks fails to load, and repeats it only with another amount', async ({
  page,
  sandbox,
  sent,
}) => {
  sandbox.failNext('GET userdata/v2/bank-info', { answer: { status: 500 } });
  await ways[1].open(page);
  await page.getByLabel('Digite sua senha').fill(PASSWORD);
  await tap(page, 'Confirmar');
  for (const text of ['Lúcia & Filhos 2 Ltda.', '111.111.025-54', 'Caixa Econômica Federal', '102554-7', 'R$ 50,00']) {
    await expect(page.getByText(text).last()).toBeVisible();
  }
  await expect(page.getByText('Conta Poupança:')).toBeVisible();
  expect(sandbox.state.orders.at(-1)!.ted).toMatchObject({ number: '104', branch: '42', accountType: 1 });

  await tap(page, 'Nova transferência');
  await ways[1].open(page);
  await page.getByLabel('Digite sua senha').fill(PASSWORD);
  await tap(page, 'Confirmar');
  await expect(alert(page)).toContainText('solicite novamente o valor desejado acrescendo R$0,01');
  // The phone's back button closes the password page below the alert, so "Entendi" does not close the form.
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await expect(page.getByLabel('Digite sua senha')).toHaveCount(0);
  await tap(page, 'Entendi');
  await page.getByLabel('Valor a ser transferido').fill('5001');
  await tap(page, 'Confirmar');
  await page.getByLabel('Digite sua senha').fill(PASSWORD);
  await tap(page, 'Confirmar');
  await expect(page.getByText('R$ 50,01')).toBeVisible();
  expect(sent()).toBe(2);
});

test('does not advise adding a cent to a TED whose response was lost', async ({ page, sandbox, sent }) => {
  await ways[1].open(page);
  await page.getByLabel('Digite sua senha').fill(PASSWORD);
  sandbox.failNext('POST transfers/external', { done: true, answer: 'cut' });
  await tap(page, 'Confirmar');
  await tap(page, 'Fechar');
  await tap(page, 'Confirmar');
  await tap(page, 'Enviar novamente');
  await expect(alert(page)).toContainText('Ainda não sabemos se a anterior foi concluída.');
  await expect(alert(page)).not.toContainText('R$0,01');
  expect(sent()).toBe(1);
});

test('does not start a transfer above the limits', async ({ page, sandbox, sent }) => {
  await find(page, CARLA);
  const answer = {
    status: 412,
    data: { transactionType: 'internal-transfer', aboveMaxValue: true, aboveTransactionLimit: false, message: 'day' },
  };
  sandbox.failNext('POST userdata/transaction/:kind/customer/:customerId/limits', { answer });
  await page.getByLabel('Valor a ser transferido').fill('5000');
  await tap(page, 'Enviar');
  await expect(alert(page)).toContainText('O valor da transação ultrapassou o limite de movimentação diária.');
  await tap(page, 'Entendi');
  await expect(page.getByLabel('CPF ou CNPJ')).toHaveCount(0);
  expect(sent()).toBe(0);
});

for (const [when, startsAt, says] of [
  ['after hours', '2026-03-10T19:30:00-03:00', 'às 18:00h.'],
  ['on a holiday', '2026-04-21T12:00:00-03:00', 'Hoje é feriado e não há horário para envios de dinheiro.'],
]) {
  test.describe(when, () => {
    test.use({ startsAt });

    test('schedules a TED if the customer agrees', async ({ page, sandbox, sent }) => {
      await find(page, LUCIA);
      await tap(page, 'Transferência bancária');
      await expect(alert(page)).toContainText(says);
      await tap(page, 'Não');
      await button(page, 'Transferência bancária').dblclick();
      await tap(page, 'Programar');
      await fillTed(page);
      await page.getByLabel('Digite sua senha').fill(PASSWORD);
      await tap(page, 'Confirmar');
      await expect(page.getByText('Agendamento de envio de dinheiro realizado!')).toBeVisible();
      await expect(page.getByText('Próximo dia útil')).toBeVisible();
      await expect(button(page, 'Gerar PDF')).toHaveCount(0);
      expect(sandbox.state.orders.at(-1)!.status).toBe('scheduled');
      expect(sent()).toBe(1);
      await tap(page, 'Nova transferência');
      await expect(page.getByLabel('CPF ou CNPJ')).toBeEmpty();
    });
  });
}

base('starts no transfer without a soft token', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  await tap(page, 'Enviar Dinheiro');
  await expect(alert(page)).toContainText('Você precisa habilitar o seu Token para conseguir enviar dinheiro.');
  await alert(page).getByRole('button', { name: 'Voltar' }).click();
  await expect(page.getByLabel('CPF ou CNPJ')).toHaveCount(0);
});

test('offers a transfer to another bank when the receiver has no wallet', async ({ page, sandbox, sent: _ }) => {
  Object.assign(sandbox.who('Carla').customer, { walletId: null });
  await find(page, CARLA);
  await expect(button(page, 'Transferência bancária')).toBeVisible();
  await expect(page.getByLabel('Valor a ser transferido')).toHaveCount(0);
});

base.describe('companies', () => {
  base.use({ business: true });

  const sendPix = async (page: Page) => {
    await find(page, LUCIA);
    await tap(page, 'Fazer Pix');
    await choose(page, 'E-mail');
    await page.getByLabel('Chave:').fill('lucia@example.com');
    await page.getByLabel('Valor:').fill('2500');
    await tap(page, 'Prosseguir');
    await page.getByLabel('Senha com 6 dígitos').fill(PASSWORD);
    await tap(page, 'Confirmar');
  };

  base('leaves a Pix for the company to approve when the user may only request one', async ({ page, sandbox }) => {
    const vitoria = sandbox.who('Vitória');
    await holdSoftToken(page, vitoria);
    await signIn(page, vitoria);
    await tap(page, 'Enviar Dinheiro');
    await page.getByLabel('CPF ou CNPJ').fill(vitoria.customer.cnpj!);
    await expect(page.getByText('Identificamos que esse é seu CNPJ!')).toBeVisible();
    await page.getByLabel('CPF ou CNPJ').fill(vitoria.user.cpf);
    await expect(page.getByText('Identificamos que esse é seu CPF!')).toBeVisible();

    await sendPix(page);
    await expect(alert(page)).toContainText('Sua solicitação de transferência PIX foi armazenada com sucesso!');
    expect(sandbox.state.pixRequests.at(-1)).toMatchObject({
      user: { name: vitoria.user.name },
      order: { amount: 25_00 },
    });
  });

  base('shows on the receipt of a Pix which user has sent it', async ({ page, sandbox }) => {
    const renata = sandbox.who('Renata');
    await holdSoftToken(page, renata);
    await signIn(page, renata);
    await tap(page, 'Enviar Dinheiro');
    await sendPix(page);
    await expect(page.locator('receipt')).toContainText(/Renata Sousa Gil\s*CPF\s*\*{3}\.111\.017-\*\*/);
  });
});
