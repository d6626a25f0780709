import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { alert, choose, tap } from './actions.ts';
import { PASSWORD } from './sent-once.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

interface Way {
  title: string;
  call: `POST ${string}`;
  confirm: string;
  look: string;
  /** The operation's text in the list that the alert's button `look` opens. */
  shown: string;
  /** That list marks a tab whose period includes the operation. */
  hasTab?: boolean;
  hasFilter?: boolean;
  /** Opens the last page, where only the password is missing. */
  open: (page: Page) => Promise<void>;
}

const ways: Way[] = [
  {
    title: 'a Pix',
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
    title: 'a transfer',
    call: 'POST transfers/internal',
    confirm: 'Confirmar',
    look: 'Ver extrato',
    shown: 'Carla Moreira Dias',
    hasFilter: true,
    open: async (page: Page) => {
      await tap(page, 'Enviar Dinheiro');
      await page.getByLabel('CPF ou CNPJ').fill('11111100349');
      await tap(page, 'Confirmar');
      await page.getByLabel('Valor a ser transferido').fill('2531');
      await tap(page, 'Enviar');
    },
  },
  {
    title: 'a purchase',
    call: 'POST transfers/buy-sell',
    confirm: 'Continuar',
    look: 'Ver compras',
    shown: 'Quésia',
    hasFilter: true,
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
  {
    title: 'a purchase of cashback',
    call: 'POST transfers/cashback-transfers',
    confirm: 'Continuar',
    look: 'Ver extrato',
    shown: 'Ana Ribeiro Campos',
    hasTab: true,
    open: async (page: Page) => {
      await tap(page, 'Cashback');
      await tap(page, 'Comprar Cashback');
      await page.getByLabel('Digite o valor a ser convertido em cashback').fill('2531');
      await tap(page, 'Continuar');
    },
  },
];

for (const { title, call, confirm, look, shown, hasTab, hasFilter, open } of ways) {
  const send = async (page: Page) => {
    await open(page);
    await page.getByLabel(/Digite sua senha|Senha (com|de) 6 dígitos/).fill(PASSWORD);
    await tap(page, confirm);
  };
  const isShown = async (page: Page) => {
    const list = page.locator('ion-nav > .ion-page:last-child');
    await expect(list).toContainText(new RegExp(`${shown}.*25,31`, 's'));
    // A tab is marked only if the list shows its period, because a tap on a marked tab does nothing.
    await expect(list.locator('[aria-pressed=true]')).toHaveCount(hasTab ? 1 : 0);
  };

  test.describe(title, () => {
    test.beforeEach(async ({ page, sandbox }) => {
      const tile = (title: string, key: string) => ({ title, key });
      sandbox.state.partners[0].menu = [
        [tile('Comprar', 'buy-transfer'), tile('Enviar Dinheiro', 'enviar-dinheiro'), tile('Cashback', 'cashback')],
      ];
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

    test.describe('repeated after nine days', () => {
      test.use({ startsAt: '2026-02-25T21:10:00-03:00' });

      test('is listed on the page that the alert opens', async ({ page, sandbox }) => {
        const { now } = sandbox.state;
        sandbox.state.now = () => now() + 9 * 24 * 60 * 60_000;
        await page.clock.setSystemTime('2026-03-06T21:12:00-03:00');
        await signIn(page, sandbox.who('Ana'));
        await send(page);
        await expect(alert(page)).toContainText('Você já enviou esta operação em 25/02');
        await tap(page, look);
        await isShown(page);
      });
    });

    test.describe('sent late on the last evening of a month, west of Brasília', () => {
      test.use({ timezoneId: 'America/Manaus', startsAt: '2026-03-31T23:30:00-04:00' });

      test('is listed on the page that the alert opens', async ({ page }) => {
        await tap(page, look);
        await isShown(page);
        if (!hasFilter) return;
        // The filter starts with the days of this list, and accepts them.
        await tap(page, 'Filtrar');
        await page.locator('period-filter').getByRole('button', { name: 'Filtrar' }).click();
        await expect(page.locator('ion-nav > .ion-page:last-child')).toContainText('25,31');
      });
    });
  });
}
