import type { Page } from '@playwright/test';
import type { RequestName } from '../sandbox/operation.ts';
import { expect, type test as base } from './fixtures.ts';
import { alert, button, failure, tap } from './actions.ts';

export const PASSWORD = '135790';

/** How often the server has carried out the operation since the test began. */
export interface Sent {
  sent: () => number;
}
type Test = ReturnType<typeof base.extend<Sent>>;

interface Operation {
  /** Names the operation in the titles of its tests. */
  title: string;
  call: RequestName;
  /** Leads to the operation's last page, where only the password is missing. */
  open: (page: Page) => Promise<void>;
  confirm: string | RegExp;
  /** The heading of the page that follows a success. */
  done: string;
  /** The message that the app shows for `refusal`. */
  refusalMessage: string;
  /** How the server refuses the operation: by default, for an insufficient balance. */
  refusal?: { status: number; message?: string };
  /** For an operation without a password: the button that closes the alert with the outcome. */
  closes?: string;
  /** The label of the password field. */
  label?: string;
  /** The number of pages on the stack once the customer has left the outcome. */
  pagesLeft?: number;
}

/** Tests that an operation happens only once, and that the app reports its outcome correctly, whatever goes wrong. */
export function sendsOnce(test: Test, operation: Operation) {
  const { title, call, open, confirm, done, refusalMessage, refusal = { status: 412 }, closes } = operation;
  const { label = 'Digite sua senha', pagesLeft = 1 } = operation;
  const password = (page: Page) => page.getByLabel(label);
  const outcome = (page: Page) => page.getByRole('heading', { name: done });

  test.describe(`sends once: ${title}`, () => {
    test.beforeEach(async ({ page, sent: _ }) => {
      await open(page);
      if (!closes) await password(page).fill(PASSWORD);
    });

    test('on a double tap, and leaves no way back to the form', async ({ page, sandbox }) => {
      await button(page, confirm).dblclick();
      await expect(outcome(page)).toBeVisible();
      if (closes) await tap(page, closes);
      await tap(page, 'Voltar');
      await expect(page.locator('ion-nav > .ion-page')).toHaveCount(pagesLeft);
      expect(sandbox.received(call)).toBe(1);
    });

    test('when the response is late', async ({ page, sandbox }) => {
      sandbox.failNext(call, { done: true, delay: 2500 });
      await tap(page, confirm);
      // Waits until the request is sent, because before that the customer can still go back.
      await expect.poll(() => sandbox.received(call), { intervals: [100] }).toBe(1);
      await expect(page.getByRole('status', { name: 'Carregando' })).toBeVisible();
      await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
      await button(page, confirm).click({ force: true });
      await expect(outcome(page)).toBeVisible();
      expect(sandbox.received(call)).toBe(1);
    });

    for (const [name, lost] of Object.entries({
      'a broken response': { answer: 'half' },
      'a web page as the response': { answer: 'markup' },
      'a cut connection': { answer: 'cut' },
      'no response in time': { delay: 4000 },
      'a server error': { answer: { status: 500 } },
    } as const)) {
      test(`reports an unknown outcome after ${name}, and asks before repeating`, async ({ page, sandbox }) => {
        // Shortens the timeout of requests from one minute to three seconds.
        await page.evaluate(() => {
          const wait = AbortSignal.timeout.bind(AbortSignal);
          AbortSignal.timeout = () => wait(3000);
        });
        sandbox.failNext(call, { ...lost, done: true });
        await tap(page, confirm);
        await expect(alert(page)).toContainText('Ainda não recebemos a confirmação desta operação');
        expect(await failure(page).count()).toBe(0); // checked at once, because the toast would fade by itself
        await expect(outcome(page)).toHaveCount(0);

        await alert(page).getByRole('button').last().click();
        await tap(page, confirm);
        await expect(alert(page)).toContainText('Você já enviou esta operação');
        expect(sandbox.received(call)).toBe(1);
      });
    }

    test('after a wrong password and a refusal', async ({ page, sandbox, sent }) => {
      if (!closes) {
        await password(page).fill('000000');
        await tap(page, confirm);
        await expect(failure(page)).toHaveText('Senha incorreta. Tente novamente.');
        await password(page).fill(PASSWORD);
      }
      sandbox.failNext(call, { answer: refusal });
      await tap(page, confirm);
      await expect(failure(page)).toHaveText(refusalMessage);
      expect(sent()).toBe(0);

      await tap(page, confirm);
      await expect(outcome(page)).toBeVisible();
      expect(await failure(page).count()).toBe(0);
      expect(sent()).toBe(1);
    });
  });
}
