import type { Page } from '@playwright/test';
import type { RequestName } from '../sandbox/operation.ts';
import { expect, type test as base } from './fixtures.ts';
import { alert, button, failure, tap } from './hands.ts';

export const PASSWORD = '135790';

/** How often the customer has sent it since the test began. */
export interface Sent {
  sent: () => number;
}
type Test = ReturnType<typeof base.extend<Sent>>;

interface Operation {
  /** Names it among the tests of its file. */
  way: string;
  call: RequestName;
  /** Leads to its last page, where only the password is missing. */
  open: (page: Page) => Promise<void>;
  confirm: string | RegExp;
  /** Heads the page that follows. */
  done: string;
  /** What the customer reads when the account holds too little. */
  poor: string;
  /** How the server says so. */
  refusal?: { status: number; message?: string };
  /** Without a password, an alert tells the outcome; this button closes it. */
  closes?: string;
  /** Of the password's field. */
  label?: string;
  /** How many pages are left when the outcome is closed: the home page alone, or those that the way began on. */
  left?: number;
}

/** Whatever the customer taps and the network does, the operation happens once, and nobody is told otherwise. */
export function sendsOnce(test: Test, operation: Operation) {
  const { way, call, open, confirm, done, poor, refusal = { status: 412 }, closes } = operation;
  const { label = 'Digite sua senha', left = 1 } = operation;
  const password = (page: Page) => page.getByLabel(label);
  const outcome = (page: Page) => page.getByRole('heading', { name: done });

  test.describe(`${way}, sent once`, () => {
    test.beforeEach(async ({ page, sent: _ }) => {
      await open(page);
      if (!closes) await password(page).fill(PASSWORD);
    });

    test('by a double tap, with no way back to the form', async ({ page, sent }) => {
      await button(page, confirm).dblclick();
      await expect(outcome(page)).toBeVisible();
      if (closes) await tap(page, closes);
      await tap(page, 'Voltar');
      await expect(page.locator('ion-nav > .ion-page')).toHaveCount(left);
      expect(sent()).toBe(1);
    });

    test('with a late answer', async ({ page, sandbox, sent }) => {
      sandbox.failNext(call, { done: true, delay: 2500 });
      await tap(page, confirm);
      // Until then the customer may still turn back.
      await expect.poll(sent).toBe(1);
      await expect(page.getByRole('status', { name: 'Carregando' })).toBeVisible();
      await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
      await button(page, confirm).click({ force: true });
      await expect(outcome(page)).toBeVisible();
      expect(sent()).toBe(1);
    });

    for (const [name, lost] of Object.entries({
      'a broken answer': { answer: 'half' },
      'the page of somebody else': { answer: 'markup' },
      'a cut connection': { answer: 'cut' },
      'no answer in time': { delay: 4000 },
      'a fault of the server': { answer: { status: 500 } },
    } as const)) {
      test(`with ${name}, which is no failure and no success`, async ({ page, sandbox, sent }) => {
        // Nobody waits a whole minute here.
        await page.evaluate(() => {
          const wait = AbortSignal.timeout.bind(AbortSignal);
          AbortSignal.timeout = () => wait(3000);
        });
        sandbox.failNext(call, { ...lost, done: true });
        await tap(page, confirm);
        await expect(alert(page)).toContainText('Ainda não recebemos a confirmação desta operação');
        expect(await failure(page).count()).toBe(0); // now, and not only once it has faded
        await expect(outcome(page)).toHaveCount(0);

        await alert(page).getByRole('button').last().click();
        await tap(page, confirm);
        await expect(alert(page)).toContainText('Você já enviou esta operação');
        expect(sent()).toBe(1);
      });
    }

    test('after a wrong password, and with too little money', async ({ page, sandbox, sent }) => {
      if (!closes) {
        await password(page).fill('000000');
        await tap(page, confirm);
        await expect(failure(page)).toHaveText('Senha incorreta. Tente novamente.');
        await password(page).fill(PASSWORD);
      }
      sandbox.failNext(call, { answer: refusal });
      await tap(page, confirm);
      await expect(failure(page)).toHaveText(poor);
      expect(sent()).toBe(0);

      await tap(page, confirm);
      await expect(outcome(page)).toBeVisible();
      expect(await failure(page).count()).toBe(0);
      expect(sent()).toBe(1);
    });
  });
}
