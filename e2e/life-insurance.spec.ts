import type { Page } from '@playwright/test';
import { expect, test as base } from './fixtures.ts';
import { button, choose, pick, tap } from './actions.ts';
import { PASSWORD, type Sent, sendsOnce } from './sent-once.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

async function openMenu(page: Page) {
  for (const name of [/^Benefícios/, 'Seguros', 'Seguro de Vida']) await tap(page, name);
}

/** Signs Bruno in and opens the life insurance menu. `sent` counts his proposals. */
const test = base.extend<Sent>({
  sent: async ({ page, sandbox }, use) => {
    const bruno = sandbox.who('Bruno');
    await holdSoftToken(page, bruno);
    await signIn(page, bruno);
    await openMenu(page);
    await use(() => sandbox.state.lifeProposals.filter(({ customer }) => customer === bruno.customer).length);
  },
});

const top = (page: Page) => page.locator('ion-nav > .ion-page').last();
const toast = (page: Page) => page.locator('.toast-error').last();

const select = (page: Page, nth: number) => top(page).locator('ion-select').nth(nth);

async function quote(page: Page) {
  await tap(page, 'Contratar seguro');
  await tap(page, 'VER OPÇÕES');
  await expect(button(page, 'VER OPÇÕES')).toBeDisabled();
  await pick(page, 'Ocupação', 'Professor');
  await page.getByLabel('Renda mensal').fill('350050');
  await page.getByText('Autorizo compartilhar meus dados').click();
  await tap(page, 'VER OPÇÕES');
}

async function fillPersonalData(page: Page) {
  await pick(page, 'Categoria do trabalho', 'Assalariado');
  await page.getByLabel('Nome da empresa').fill('Escola Ipê');
  await page.getByLabel('Número do RG').fill('12.345.678-9');
  await page.getByLabel('Órgão expedidor do RG').fill('SSP');
  await page.getByLabel('Estado do RG').fill('SP');
  await page.getByLabel('Data da emissão do RG').fill('10032015');
  await tap(page, 'Continuar');
}

async function agree(page: Page) {
  await tap(page, 'CONFIRMAR');
  await choose(page, '31', select(page, 0));
  await page.getByText('Declaro que li e concordo').click();
}

async function send(page: Page) {
  await page.getByLabel('Senha com 6 dígitos numéricos').fill(PASSWORD);
  await tap(page, 'ENVIAR PROPOSTA');
  await expect(page.getByRole('heading', { name: 'Parabéns pela compra do seu serviço!' })).toBeVisible();
}

/** Answers the question on the page. */
async function answer(page: Page, yes: boolean, ...details: string[]) {
  await top(page)
    .getByLabel(yes ? 'SIM' : 'NÃO', { exact: true })
    .check();
  for (const [index, text] of details.entries()) await top(page).getByRole('textbox').nth(index).fill(text);
  const position = top(page).getByText(/^Pergunta \d/);
  const before = (await position.textContent())!;
  await button(page, 'PRÓXIMA').dblclick();
  await expect(position).not.toHaveText(before);
}

sendsOnce(test, {
  title: 'a life insurance',
  call: 'POST customs/mag/proposal',
  open: async (page) => {
    await quote(page);
    await tap(page, /^Acidentes Pessoais/);
    await tap(page, 'Contratar');
    await fillPersonalData(page);
    await agree(page);
  },
  label: 'Senha com 6 dígitos numéricos',
  confirm: 'ENVIAR PROPOSTA',
  done: 'Parabéns pela compra do seu serviço!',
  refusalMessage: 'Você não possui saldo suficiente.',
  pagesLeft: 4,
});

test('asks for and sends only what the chosen add-ons require', async ({ page, sandbox, sent }) => {
  await quote(page);
  await tap(page, /^Proteção Completa/);
  await expect(page.getByText('Total da Proteção: R$ 103,46/mês')).toBeVisible();
  await page.getByRole('switch', { name: /^Diária por internação/ }).uncheck();
  await expect(page.getByText('Total da Proteção: R$ 86,21/mês')).toBeVisible();
  sandbox.failNext('GET customs/mag/questionnaire/:proposalModelCode', { answer: { status: 500 } });
  await tap(page, 'Contratar');
  await expect(toast(page)).toContainText('Algo deu errado');
  await tap(page, 'Contratar');

  await expect(page.getByText('Pergunta 1/4')).toBeVisible();
  await answer(page, false);
  await answer(page, true, 'Joelho', '2023', 'Santa Casa');
  await answer(page, true, 'Losartana', 'Insulina');
  await expect(page.getByText('Pergunta 4/4')).toBeVisible();
  expect(await toast(page).count()).toBe(0); // the second half of each double tap did nothing
  await page.getByLabel('Altura (cm)').fill('1,75');
  await page.getByLabel('Peso (kg)').fill('72.5');
  await tap(page, 'PRÓXIMA');

  await page.getByLabel('Outro(s)').check();
  await tap(page, 'Confirmar e avançar');
  await expect(toast(page)).toHaveText(/tem que ser totalmente distribuída entre os beneficiários/);
  await choose(page, '3', select(page, 0));
  for (const index of [0, 1, 2]) {
    await page.getByLabel('Nome Completo').nth(index).fill(`Maria ${index}`);
    await page.getByLabel('Data de Nascimento').nth(index).fill('29/02/1960');
    await choose(page, 'TIO', select(page, index + 1));
  }
  const shares = page.getByLabel('Participação no beneficio em %');
  for (const [texts, fault] of [
    [['0', '50', '50'], 'A participação no beneficio tem que estar entre 1% e 100%.'],
    [
      ['28,4', '35,8', '35,7'],
      'A participação no benefício tem que ser totalmente distribuída entre os beneficiários.',
    ],
    [['28,4', '35,8', '35,81'], 'A participação entre os beneficiários não pode ultrapassar 100%.'],
  ] as const) {
    for (const [index, text] of texts.entries()) await shares.nth(index).fill(text);
    await tap(page, 'Confirmar e avançar');
    await expect(toast(page)).toHaveText(fault);
  }
  await shares.nth(2).fill('35,8');
  await tap(page, 'Confirmar e avançar');
  await fillPersonalData(page);
  for (const text of ['Bruno Teixeira Lima', '10/05/1990', 'Masculino', 'R$ 3.500,50', '123456789', 'R$ 86,21/mês']) {
    await expect(top(page).getByText(text)).toBeVisible();
  }
  await agree(page);
  await send(page);

  expect(sent()).toBe(1);
  const { body, serviceValue, magProposalId } = sandbox.state.lifeProposals.at(-1)!;
  expect(serviceValue).toBe(86.21);
  await expect(page.getByText(String(magProposalId))).toBeVisible();
  await tap(page, 'Concluir');
  await expect(page.locator('ion-nav > .ion-page')).toHaveCount(1);
  expect(body).toMatchObject({
    occupationId: '14',
    income: 3500.5,
    productIds: [4010, 4011],
    paymentDueDay: '31',
    documentation: { number: '123456789', emitionDate: '2015-03-10T03:00:00.000Z' },
    declarations: {
      dps: [
        {
          weight: 72.5,
          height: 1.75,
          questions: [
            { answer: false },
            {
              observations:
                'Qual? (ex.: apendicite, joelho) : Joelho, Quando? : 2023, Em qual hospital? : Santa Casa, ',
            },
            { observations: 'Qual? : Losartana, Qual? : Insulina, ' },
          ],
        },
      ],
    },
    benefits: [
      { fullName: 'Maria 0', birthdate: '1960-02-29', degreeOfKinship: 'TIO', shareValue: 28.4 },
      { shareValue: 35.8 },
      { shareValue: 35.8 },
    ],
  });
});

test('going back keeps the answers, and a changed income changes the price', async ({ page, sandbox, sent }) => {
  await quote(page);
  await tap(page, /^Proteção Completa/);
  await tap(page, 'Contratar');
  await answer(page, true);
  await answer(page, true, 'Joelho', '2023', 'Santa Casa');
  await answer(page, false);
  await page.getByLabel('Altura (cm)').fill('175');
  await page.getByLabel('Peso (kg)').fill('72');
  await tap(page, 'PRÓXIMA');
  await page.getByLabel('Outro(s)').check();
  await choose(page, '3', select(page, 0));
  for (const index of [0, 1, 2]) {
    await page.getByLabel('Nome Completo').nth(index).fill(`Maria ${index}`);
    await page.getByLabel('Data de Nascimento').nth(index).fill('29/02/1960');
    await choose(page, 'MAE', select(page, index + 1));
  }
  await page.getByText('Distribuir beneficio igualmente').click();
  await expect(page.getByLabel('Participação no beneficio em %')).toHaveCount(0);
  await page.getByLabel('Herdeiros Legais').check();
  await expect(page.getByLabel('Nome Completo').first()).toBeHidden();
  await page.getByLabel('Outro(s)').check();
  await tap(page, 'Confirmar e avançar');
  await fillPersonalData(page);

  await expect(page.getByRole('heading', { name: /^Quase lá/ })).toBeVisible();
  // Back from the review to the first page.
  for (const heading of [
    /complete os dados/,
    'Beneficiários',
    /declaração Pessoal/,
    /^Proteção/,
    /^Veja as opções/,
    /^Para te/,
  ]) {
    await tap(page, 'Voltar');
    await expect(top(page).getByRole('heading', { name: heading })).toBeVisible();
  }
  await page.getByLabel('Renda mensal').fill('700100');
  await tap(page, 'VER OPÇÕES');
  await tap(page, /^Proteção Completa/);
  await expect(page.getByText('Total da Proteção: R$ 177,21/mês')).toBeVisible();
  await tap(page, 'Contratar');
  await expect(page.getByText('Pergunta 1/4')).toBeVisible();
  await expect(top(page).getByLabel('SIM', { exact: true })).toBeChecked();
  await tap(page, 'PRÓXIMA');
  await expect(top(page).getByLabel('Em qual hospital?')).toHaveValue('Santa Casa');
  await answer(page, false);
  await tap(page, 'PRÓXIMA');
  await expect(page.getByLabel('Altura (cm)')).toHaveValue('175');
  await tap(page, 'PRÓXIMA');
  await expect(page.getByLabel('Nome Completo').last()).toHaveValue('Maria 2');
  await expect(page.getByLabel('Distribuir beneficio igualmente')).toBeChecked();
  await tap(page, 'Confirmar e avançar');
  await expect(page.getByLabel('Nome da empresa')).toHaveValue('Escola Ipê');
  await expect(page.getByLabel('Data da emissão do RG')).toHaveValue('10/03/2015');
  await tap(page, 'Continuar');
  await expect(page.getByText('R$ 177,21/mês').last()).toBeVisible();
  await agree(page);
  await send(page);
  expect(sent()).toBe(1);
  expect(sandbox.state.lifeProposals.at(-1)).toMatchObject({
    serviceValue: 177.21,
    body: {
      income: 7001,
      occupationCategoryId: '2',
      declarations: { dps: [{ questions: [{ answer: true }, { answer: false }, { answer: false }] }] },
      benefits: [{ shareValue: 33.34 }, { shareValue: 33.33 }, { shareValue: 33.33 }],
    },
  });
  expect(JSON.stringify(sandbox.state.lifeProposals.at(-1))).not.toContain('Santa Casa');
});

test('removing an add-on also removes its questions, and the identity document is asked for only once', async ({
  page,
  sandbox,
  sent,
}) => {
  sandbox.failNext('POST customs/mag/simulate-offer', { answer: { status: 500 } });
  await quote(page);
  await tap(page, 'Tentar novamente');
  await tap(page, /^Proteção Completa/);
  await tap(page, 'Contratar');
  await answer(page, true);
  await tap(page, 'Voltar');
  await page.getByRole('switch', { name: /^Morte/ }).uncheck();
  await tap(page, 'Contratar');
  await fillPersonalData(page);
  await agree(page);
  await send(page);
  const { body } = sandbox.state.lifeProposals.at(-1)!;
  expect([body?.productIds, body?.declarations, body?.benefits]).toEqual([[4010, 4012], undefined, undefined]);

  await tap(page, 'Voltar');
  await quote(page);
  await tap(page, /^Vida em Família/);
  await tap(page, 'Contratar');
  await page.getByLabel('Herdeiros Legais').check();
  await tap(page, 'Confirmar e avançar');
  await pick(page, 'Categoria do trabalho', 'Autônomo');
  await page.getByLabel('Nome da empresa').fill('Própria');
  await expect(page.getByLabel('Número do RG')).toHaveCount(0);
  await tap(page, 'Continuar');
  await expect(page.getByText('123456789')).toBeVisible();
  await agree(page);
  await send(page);
  expect(sent()).toBe(2);
  expect(sandbox.state.lifeProposals.at(-1)?.body?.documentation).toEqual(body?.documentation);
});

test('a customer without insurance is led to a quote, also after a failure', async ({ page, sandbox, sent: _ }) => {
  sandbox.failNext('GET customs/mag/proposal', { answer: { status: 500 } });
  await tap(page, 'Meus seguros');
  await tap(page, 'Tentar novamente');
  await expect(page.getByText('Você não possui nenhum seguro ativo!')).toBeVisible();
  await tap(page, 'VER OPÇÕES');
  await expect(page.getByRole('heading', { name: 'Seguros de vida Orvane' })).toBeVisible();
});

base('shows the status of each proposal', async ({ page, sandbox }) => {
  const ana = sandbox.who('Ana');
  await holdSoftToken(page, ana);
  await signIn(page, ana);
  await openMenu(page);
  await tap(page, 'Meus seguros');
  const cards = page.locator('record-list .list > div');
  await expect(cards).toHaveCount(5);
  for (const text of ['Doenças Graves', '7004102', 'R$ 1.234,56/mês', 'Recusada']) {
    await expect(cards.nth(2)).toContainText(text);
  }
});

test('the coverage and the terms can be read before anything is accepted', async ({ page, sent: _ }) => {
  const body = '%PDF-1.4';
  await page.route('https://documentos.orvane.example/**', (route) =>
    route.request().url().includes('declaracao')
      ? route.fulfill({ body, contentType: 'application/pdf', headers: { 'access-control-allow-origin': '*' } })
      : route.fulfill({ status: 404 }),
  );
  await quote(page);
  await tap(page, /^Acidentes Pessoais/);
  const end = page.getByText('da função de um membro ou órgão.');
  await expect(end).toHaveCount(0);
  await tap(page, 'Saiba Mais');
  await expect(end).toBeVisible();
  await tap(page, 'Entendi!');
  await expect(end).toHaveCount(0);
  await tap(page, 'Contratar');
  await fillPersonalData(page);
  await tap(page, 'CONFIRMAR');
  const download = page.waitForEvent('download');
  await tap(page, 'Declaração do Proponente');
  expect((await download).suggestedFilename()).toBe('declaracao-proponente.pdf');
  await tap(page, 'Autorização de Pagamento');
  await expect(toast(page)).toContainText('Não foi possível abrir o documento.');
});

base.describe("in a company's account", () => {
  base.use({ business: true });

  base('only the holder can take out life insurance', async ({ page, sandbox }) => {
    const menu = [[{ title: 'Benefícios', key: 'beneficios' }]];
    Object.assign(sandbox.state.partners[1], { features: ['mag'], menu });
    const renata = sandbox.who('Renata');
    await holdSoftToken(page, renata);
    await signIn(page, renata);
    await openMenu(page);
    await expect(page.getByText('disponível somente para a administração da conta.')).toBeVisible();
    await expect(page.getByRole('heading', { name: 'Seguros' })).toBeVisible();
  });
});
