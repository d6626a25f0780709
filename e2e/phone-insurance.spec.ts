import type { Page } from '@playwright/test';
import type { Session } from '../sandbox/state.ts';
import { expect, test as base } from './fixtures.ts';
import { button, goBack, leadTo, pick, tap } from './actions.ts';
import { PASSWORD, type Sent, sendsOnce } from './sent-once.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

// The sandbox accepts any picture as the photo of a phone.
base.use({ cameraShows: { text: 'telefone', format: 'QRCode' } });

async function openMenu(page: Page, customer: Session) {
  await holdSoftToken(page, customer);
  await signIn(page, customer);
  await tap(page, /^Benefícios/);
  await tap(page, 'Seguros');
  await tap(page, 'Seguro Celular');
}

/** Starts on the phone insurance menu, signed in as Ana. `sent` counts the insurances that she takes out. */
const test = base.extend<Sent>({
  sent: async ({ page, sandbox }, use) => {
    const ana = sandbox.who('Ana');
    await openMenu(page, ana);
    const { policies } = ana.customer.phoneInsurance;
    const before = policies.length;
    await use(() => policies.length - before);
  },
});

const pickBrand = (page: Page, brand: string) => pick(page, 'Qual é a marca do seu aparelho?', brand);
const pickModel = (page: Page, model: string) => pick(page, 'Qual é o modelo do seu aparelho?', model);
const consent = (page: Page) => page.getByLabel('Autorizo compartilhar meus dados').check();

/** Gets a quote, up to the page that asks for the IMEI. */
async function quote(page: Page, plan: string) {
  await tap(page, 'Contratar Proteção de Celular');
  await pickBrand(page, 'Aurora');
  await pickModel(page, 'Aurora 5');
  await consent(page);
  await tap(page, 'Prosseguir');
  await page.getByLabel('Valor estimado').fill('200000');
  await tap(page, 'Prosseguir');
  await page.getByRole('radio', { name: plan }).check();
  await tap(page, 'Prosseguir');
}

async function identify(page: Page) {
  await page.getByLabel('NÃO').check();
  await page.getByLabel('IMEI', { exact: true }).fill('351234067890709');
  await tap(page, 'Prosseguir');
}

async function accept(page: Page) {
  await tap(page, 'Confirmar e avançar');
  await page.getByLabel('Declaro que li e concordo').check();
  await tap(page, 'Contratar');
  await page.getByLabel('Escolha o melhor dia').fill('10');
}

sendsOnce(test, {
  title: 'a phone insurance',
  call: 'POST userdata/insurance/perform-insurance',
  open: async (page) => {
    await quote(page, 'Proteção simples');
    await identify(page);
    await accept(page);
  },
  confirm: 'Confirmar',
  done: 'Parabéns pela compra do seu seguro!',
  refusalMessage: 'Você não possui saldo suficiente para ativar seu seguro.',
  refusal: { status: 400, message: 'Insuficient founds in wallet for insurance' },
  label: 'Senha com 6 dígitos numéricos',
  pagesLeft: 4,
});

test('insures a phone at the price of its latest quote, and keeps the other answers when one is changed', async ({
  page,
  sandbox,
  sent,
}) => {
  test.slow(); // a dozen pages
  await quote(page, 'Proteção completa');
  await tap(page, 'ALTERAR NÚMERO');
  await page.getByLabel('Número do aparelho segurado').fill('11987654321');
  await identify(page);

  // Otherwise the tap could target the same button on the page that is leaving.
  await expect(page.getByText('Para a proteção completa do seguro')).toBeVisible();
  await tap(page, 'Prosseguir');
  await expect(page.getByText('Precisamos de fotos de ambos os lados')).toBeVisible();
  for (const side of ['Foto da frente do aparelho', 'Foto do verso do aparelho']) {
    await tap(page, side);
    await page.getByRole('dialog').getByRole('button', { name: 'Tirar foto' }).click();
    await expect(button(page, `${side}: tirada`)).toBeVisible();
  }
  await tap(page, 'Prosseguir');
  await expect(page.getByText('(11) 98765-4321').last()).toBeVisible();
  await page.getByLabel('Complemento').fill('');
  await tap(page, 'Confirmar e avançar');
  await expect(page.getByText('R$ 2.000,00').last()).toBeVisible();
  await expect(page.getByText('R$ 33,00/mês').last()).toBeVisible();

  // Back on the first pages, another value changes the price, and every other answer is kept.
  await goBack(page, 6);
  await tap(page, 'Prosseguir');
  await expect(page.getByLabel('Valor estimado')).toHaveValue('2.000,00');
  await page.getByLabel('Valor estimado').fill('123456');
  await page.getByRole('slider').fill('70');
  await expect(page.getByText('R$ 864,19').last()).toBeVisible();
  await tap(page, 'Prosseguir');
  await expect(page.getByRole('radio', { name: 'Proteção completa' })).toBeChecked();
  await tap(page, 'Prosseguir');
  await expect(page.getByLabel('Número do aparelho segurado')).toHaveValue('(11) 98765-4321');
  await expect(page.getByLabel('NÃO')).toBeChecked();
  await tap(page, 'Prosseguir');
  await expect(button(page, 'Foto do verso do aparelho: tirada')).toBeVisible();
  await tap(page, 'Prosseguir');
  await expect(page.getByLabel('Complemento')).toHaveValue('');
  await tap(page, 'Confirmar e avançar');
  await expect(page.getByText('R$ 14,26/mês').last()).toBeVisible();
  await tap(page, 'Contratar');
  await expect(page.getByText('Para contratar o seguro você deve aceitar o termo de uso.')).toBeVisible();
  await page.getByLabel('Declaro que li e concordo').check();
  await tap(page, 'Contratar');

  await page.getByLabel('Escolha o melhor dia').fill('32');
  await page.getByLabel('Senha com 6 dígitos numéricos').fill(PASSWORD);
  await tap(page, 'Confirmar');
  await expect(page.getByText('Dia de vencimento inválido.')).toBeVisible();
  expect(sent()).toBe(0);
  await page.getByLabel('Escolha o melhor dia').fill('10');
  const proposal = page.waitForRequest((request) => request.url().endsWith('insurance/proposal'));
  await tap(page, 'Confirmar');
  expect((await proposal).postDataJSON()).toMatchObject({
    cellphoneValue: 864.192,
    cellphoneImei: '35-123406-789070-9',
    moreThanYear: false,
    cellphoneFront: expect.any(String),
    address: { zipCode: '01310100', number: '1000' },
  });
  await expect(page.getByRole('heading', { name: 'Parabéns pela compra do seu seguro!' })).toBeVisible();
  expect(sandbox.who('Ana').customer.phoneInsurance.policies.at(-1)).toMatchObject({ amount: 14.26, status: 'active' });
});

test('keeps unsent answers while the customer goes back and forth', async ({ page, sent: _ }) => {
  await quote(page, 'Proteção simples');
  await page.getByRole('radio', { name: 'SIM', exact: true }).check();
  await page.getByLabel('IMEI', { exact: true }).fill('3512340');
  await goBack(page);
  await page.getByRole('radio', { name: 'Proteção completa' }).check();
  await goBack(page);
  await page.getByRole('slider').fill('80');
  await page.getByLabel('Valor estimado').fill('300000');
  await goBack(page);

  await tap(page, 'Prosseguir');
  await expect(page.getByText('R$ 2.400,00')).toBeVisible();
  await tap(page, 'Prosseguir');
  await expect(page.getByRole('radio', { name: 'Proteção completa' })).toBeChecked();
  await page.getByRole('radio', { name: 'Proteção simples' }).check();
  await tap(page, 'Prosseguir');
  await expect(page.getByRole('radio', { name: 'SIM', exact: true })).toBeChecked();
  await expect(page.getByLabel('IMEI', { exact: true })).toHaveValue('35-12340');
  await identify(page);
  await page.getByLabel('CEP').fill('20040002');
  await page.getByLabel('Número').fill('77');
  await expect(page.getByLabel('Cidade')).toHaveValue('Rio de Janeiro');
  await goBack(page);
  await tap(page, 'Prosseguir');
  await expect(page.getByLabel('Número')).toHaveValue('77');
  await expect(page.getByLabel('Cidade')).toHaveValue('Rio de Janeiro');
  await accept(page);
  await goBack(page);
  await page.getByLabel('Declaro que li e concordo').check();
  await tap(page, 'Contratar');
  await expect(page.getByLabel('Escolha o melhor dia')).toHaveValue('10');
});

test('clears the model when the customer picks another brand', async ({ page, sent: _ }) => {
  await tap(page, 'Contratar Proteção de Celular');
  await pickBrand(page, 'Aurora');
  await pickModel(page, 'Aurora 5');
  await consent(page);
  await expect(button(page, 'Prosseguir')).toBeEnabled();
  await pickBrand(page, 'Kumo');
  await expect(button(page, 'Prosseguir')).toBeDisabled();
  await expect(page.getByText('Aurora 5')).toHaveCount(0);
  await pickModel(page, 'Kumo Fold');
  await consent(page);
  await tap(page, 'Prosseguir');
  await expect(page.getByText('Kumo > Kumo Fold')).toBeVisible();
});

test('offers no plan without a quote, and lets the customer try again', async ({ page, sandbox, sent: _ }) => {
  await page.route('**/insurance/policy-quote', (route) => route.fulfill({ json: [] }));
  await tap(page, 'Contratar Proteção de Celular');
  await pickBrand(page, 'Aurora');
  await pickModel(page, 'Aurora 5');
  await consent(page);
  await tap(page, 'Prosseguir');
  await page.getByLabel('Valor estimado').fill('200000');
  await tap(page, 'Prosseguir');
  await expect(page.getByText('Nenhuma sugestão de seguro encontrada.')).toBeVisible();
  await expect(page.locator('page-dashboard-seguros-seguro-celular-03-plano .action')).toHaveCount(0);

  await tap(page, 'Voltar');
  await page.unroute('**/insurance/policy-quote');
  sandbox.failNext('POST userdata/insurance/policy-quote', { answer: { status: 500 } });
  await tap(page, 'Prosseguir');
  await expect(page.getByText('No momento, não temos nenhuma proposta para os dados inseridos!')).toBeVisible();
  await tap(page, 'Prosseguir');
  await expect(page.getByText('R$ 18,00/mês').last()).toBeVisible();
});

test('requests the cancellation of an insurance once, and lists it as pending', async ({ page, sandbox, sent: _ }) => {
  sandbox.failNext('GET userdata/insurance/get-insurances', { answer: { status: 500 } });
  await tap(page, 'Seguros Ativos');
  await tap(page, 'Tentar novamente');
  await tap(page, 'Cancelar: Aurora Aurora 5 Pro');
  await tap(page, 'Solicitar cancelamento');
  await expect(page.getByText('Este campo é obrigatório.')).toBeVisible();
  await page.getByLabel('Descrição da solicitação').fill('Vendi o aparelho.');
  await button(page, 'Solicitar cancelamento').dblclick();
  await expect(page.getByText('Cancelamento solicitado com sucesso.')).toBeVisible();
  const policy = page.locator('.list > div').filter({ hasText: 'Aurora 5 Pro' });
  await expect(policy).toContainText('Pendente');
  expect(sandbox.received('POST userdata/insurance/cancel-policy')).toBe(1);
  expect(sandbox.who('Ana').customer.phoneInsurance.policies[1]).toMatchObject({ reason: 'Vendi o aparelho.' });
});

test('lists the payments of all policies', async ({ page, sent: _ }) => {
  await tap(page, 'Histórico de Pagamentos');
  const first = page.locator('.list > div').filter({ hasText: 'Aurora - Aurora 5 Pro' });
  await expect(first).toContainText('R$33,00');
  await expect(first).toContainText('Débito em conta');
  await expect(page.locator('page-dashboard-seguros-historico-pagamentos .list > div')).toHaveCount(6);
});

base('takes out the earlier kind of insurance, and pays its first month', async ({ page, sandbox }) => {
  await leadTo(page, 'contratar-seguro-celular', 'DashboardSegurosSeguroCelularPage');
  const ana = sandbox.who('Ana');
  await openMenu(page, ana);
  await tap(page, 'Contratar Proteção de Celular');
  await tap(page, 'Preciso');
  await page.getByLabel('Marca').fill('Aurora');
  await page.getByLabel('Modelo').fill('Aurora 5');
  await page.getByLabel('IMEI', { exact: true }).fill('351234067890709');
  await page.getByLabel('Preço Médio de Mercado').fill('200000');
  await tap(page, 'Calcular');
  await page.getByRole('radio', { name: 'roubos e furtos por apenas' }).check();
  await tap(page, 'Contratar');
  await expect(page.getByText('Você só poderá avançar se selecionar uma opção')).toBeVisible();
  await page.getByLabel('Declaro que li e concordo').check();
  await tap(page, 'Contratar');
  await page.getByLabel('Digite sua senha').fill(PASSWORD);
  await tap(page, 'Confirmar');
  await expect(page.getByText('Tudo certo com o pagamento')).toBeVisible();
  expect(ana.customer.phoneInsurance.earlier.at(-1)).toMatchObject({ Model: 'Aurora 5', IMEI: '35-123406-789070-9' });
});

base.describe('a company', () => {
  base.use({ business: true });

  base('insures a phone in its own name through an invited user', async ({ page, sandbox }) => {
    Object.assign(sandbox.state.partners[1], {
      features: ['insurance'],
      menu: [[{ title: 'Benefícios', key: 'beneficios' }]],
    });
    const renata = sandbox.who('Renata');
    renata.user.birthdate = '1985-01-02';
    sandbox.who('Paulo').user.cellphone = '1133334444';
    await openMenu(page, renata);
    await quote(page, 'Proteção simples');
    await expect(page.getByText('(11) 3333-4444')).toBeVisible();
    await identify(page);
    const holder = page.locator('detail-rows');
    const company = ['Padaria Aurora Ltda', '99.999.991/0001-25'];
    for (const text of [...company, 'Renata Sousa Gil', '111.111.017-44', '02/01/1985']) {
      await expect(holder).toContainText(text);
    }
    await accept(page);
    await page.getByLabel('Senha com 6 dígitos numéricos').fill(PASSWORD);
    await tap(page, 'Confirmar');
    await expect(page.getByRole('heading', { name: 'Parabéns pela compra do seu seguro!' })).toBeVisible();
    expect(renata.customer.phoneInsurance.policies).toHaveLength(1);
  });
});
