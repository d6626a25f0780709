import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/sandbox.ts';
import { expect, test as base } from './fixtures.ts';
import { button, openTab, tap } from './actions.ts';
import { PASSWORD, type Sent, sendsOnce } from './sent-once.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

const DONE = 'Alteração de senha do cartão realizada com sucesso!';
const cardOf = ({ who }: Sandbox) => who('Ana').customer.cards[0];

/** Signs a customer in and requests the code that a new PIN needs. */
async function askForCode(page: Page, sandbox: Sandbox, name: string) {
  await holdSoftToken(page, sandbox.who(name));
  await signIn(page, sandbox.who(name));
  await openTab(page, 'Opções');
  await tap(page, 'Meu Cartão');
  await tap(page, 'Alterar/Recuperar Senha do Cartão');
  await tap(page, 'Enviar Token');
  await expect(page.getByText('um código de verificação foi enviado para seu e-mail')).toBeVisible();
  await expect.poll(() => sandbox.state.outbox.length).toBe(1);
}

/** Requests the code for a new PIN as Ana. `sent` counts the changes to her card's PIN. */
const test = base.extend<Sent>({
  sent: async ({ page, sandbox }, use) => {
    await askForCode(page, sandbox, 'Ana');
    let [changes, last] = [0, cardOf(sandbox).pin];
    await use(() => {
      const { pin } = cardOf(sandbox);
      if (pin !== last) changes++;
      last = pin;
      return changes;
    });
  },
});

const codeOf = ({ state }: Sandbox) => /\d{6}/.exec(state.outbox[0].text)![0];
const typeCode = (page: Page, code: string) => page.getByLabel('Dígito 1').fill(code);

async function fillCard(page: Page, digits = '4827', pin = '2468') {
  await page.getByLabel('Informe os últimos 4 dígitos do cartão:').fill(digits);
  await page.getByLabel('Digite a última senha que você se lembra').fill(pin);
  await tap(page, 'Confirmar');
}

async function choosePin(page: Page) {
  await page.getByLabel('Nova senha do cartão').fill('1357');
  await page.getByLabel('Repetir Nova Senha').fill('1357');
  await tap(page, 'Confirmar');
}

test('changes the PIN only with the code, card and old PIN, and stores no PIN', async ({ page, sandbox, sent }) => {
  const code = codeOf(sandbox);
  await typeCode(page, code.slice(1));
  await expect(button(page, 'Validar Token')).toBeDisabled();
  await typeCode(page, code === '000000' ? '111111' : '000000');
  await tap(page, 'Validar Token');
  await expect(page.locator('.toast-error').last()).toContainText('Verifique se token está incorreto ou expirou.');
  await typeCode(page, code);
  await tap(page, 'Validar Token');

  await fillCard(page, '4827', '1111');
  await expect(page.locator('.toast-error')).toBeVisible();
  await fillCard(page);
  await page.getByLabel('Nova senha do cartão').fill('1357');
  await page.getByLabel('Repetir Nova Senha').fill('1358');
  await tap(page, 'Confirmar');
  await expect(page.getByText('As senhas informadas devem coincidirem.')).toBeVisible();
  await choosePin(page);
  await page.getByLabel('Digite sua senha').fill(PASSWORD);
  await tap(page, 'Atualizar Senha');
  await expect(page.getByRole('heading', { name: DONE })).toBeVisible();
  expect([cardOf(sandbox).pin, sent()]).toEqual(['1357', 1]);
  await expect(page.locator('ion-nav > .ion-page input')).toHaveCount(0);
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toMatch(/1357\b|2468/);
});

base.describe('in the edition for companies', () => {
  base.use({ business: true });

  base("changes the PIN of a company's card", async ({ page, sandbox }) => {
    await askForCode(page, sandbox, 'Ulisses');
    await typeCode(page, codeOf(sandbox));
    await tap(page, 'Validar Token');
    await fillCard(page, '6093');
    await choosePin(page);
    await page.getByLabel('Digite sua senha').fill(PASSWORD);
    await tap(page, 'Atualizar Senha');
    await expect(page.getByRole('heading', { name: DONE })).toBeVisible();
    expect(sandbox.who('Ulisses').customer.cards[0].pin).toBe('1357');
  });
});

test.describe(() => {
  let code: string;
  test.beforeEach(({ sandbox, sent: _ }) => {
    code = codeOf(sandbox);
  });

  sendsOnce(test, {
    title: 'a new card PIN',
    call: 'POST creditcard/password/changepassword',
    open: async (page) => {
      await typeCode(page, code);
      await tap(page, 'Validar Token');
      await fillCard(page);
      await choosePin(page);
    },
    confirm: 'Atualizar Senha',
    done: DONE,
    refusalMessage: 'Por favor, verifique os dados informados e tente novamente.',
    refusal: { status: 400 },
  });
});
