import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { alert, choose, tap } from './hands.ts';
import { PASSWORD } from './sent-once.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

/** Each way leads to its last page; `shown` is what the page says of it that the question opens. */
const ways = [
  {
    way: 'a Pix',
    call: 'POST pix/transfer/v2',
    confirm: 'Confirmar',
    look: 'Ver extrato',
    shown: 'Pago para Lúcia Prado Sá',
    open: async (page: Page) => {
      await tap(page, 'Pix');
      await tap(page, 'Enviar PIX');
      await choose(page, 'E-mail');
      await page.getByLabel('Chave:').fill('lucia@example.com');
      await page.getByLabel('Valor:').fill('2531');
      await tap(page, 'Prosseguir');
    },
  },
  {
    way: 'a transfer',
    call: 'POST transfers/internal',
    confirm: 'Confirmar',
    look: 'Ver extrato',
    shown: 'Carla Moreira Dias',
    open: async (page: Page) => {
      await tap(page, 'Enviar Dinheiro');
      await page.getByLabel('CPF ou CNPJ').fill('11111100349');
      await tap(page, 'Confirmar');
      await page.getByLabel('Valor a ser transferido').fill('2531');
      await tap(page, 'Enviar');
    },
  },
  {
    way: 'a purchase',
    call: 'POST transfers/buy-sell',
    confirm: 'Continuar',
    look: 'Ver compras',
    shown: 'Quésia',
    open: async (page: Page) => {
      await tap(page, 'Comprar');
      await tap(page, 'Pagar com Orvane');
      await page.getByLabel('CPF/CNPJ do Parceiro').check();
      await page.getByLabel('CPF/CNPJ', { exact: true }).fill('11111103100');
      await tap(page, 'Continuar');
      await page.getByLabel('Valor da compra').fill('2531');
      await tap(page, 'Continuar');
      await page.getByLabel('Usar saldo em conta').check();
      await tap(page, 'Continuar');
      await expect(page.getByLabel('Valor a pagar com saldo')).toHaveValue('25,31');
      await tap(page, 'Continuar');
      await expect(page.locator('cashback-compras-resumo-compra')).toBeVisible();
      await tap(page, 'Continuar');
    },
  },
] as const;

for (const { way, call, confirm, look, shown, open } of ways) {
  const send = async (page: Page) => {
    await open(page);
    await page.getByLabel(/Digite sua senha|Senha (com|de) 6 dígitos/).fill(PASSWORD);
    await tap(page, confirm);
  };
  const isShown = async (page: Page) => {
    const list = page.locator('ion-nav > .ion-page:last-child');
    await expect(list).toContainText(new RegExp(`${shown}.*25,31`, 's'));
    // Else a tap on that tab would do nothing.
    await expect(list.locator('[aria-pressed=true]')).toHaveCount(0);
  };

  test.describe(way, () => {
    test.beforeEach(async ({ page, sandbox }) => {
      const tile = (title: string, key: string) => ({ title, key });
      sandbox.state.partners[0].menu = [[tile('Comprar', 'buy-transfer'), tile('Enviar Dinheiro', 'enviar-dinheiro')]];
      await page.addInitScript(
        (key) => localStorage.setItem(key, 'true'),
        'CapacitorStorage.#Dashboard__CashbackCompras_PagarComParceiroPage--do_not_show_again',
      );
      sandbox.failNext(call, { answer: 'cut', done: true });
      await holdSoftToken(page, sandbox.who('Ana'));
      await signIn(page, sandbox.who('Ana'));
      await send(page);
      await expect(alert(page)).toContainText('Ainda não recebemos a confirmação desta operação');
    });

    test.describe('that is wanted again after nine days', () => {
      test.use({ startsAt: '2026-03-06T21:10:00-03:00' });

      test('is shown where the question leads', async ({ page, sandbox }) => {
        const { now } = sandbox.state;
        sandbox.state.now = () => now() + 9 * 24 * 60 * 60_000;
        await page.clock.setSystemTime('2026-03-15T21:12:00-03:00');
        await signIn(page, sandbox.who('Ana'));
        await send(page);
        await expect(alert(page)).toContainText('Você já enviou esta operação em 06/03');
        await tap(page, look);
        await isShown(page);
      });
    });

    test.describe('late in the evening, west of Brasília', () => {
      test.use({ timezoneId: 'America/Manaus', startsAt: '2026-03-10T23:30:00-04:00' });

      test('is shown where the alert leads', async ({ page }) => {
        await tap(page, look);
        await isShown(page);
      });
    });
  });
}
